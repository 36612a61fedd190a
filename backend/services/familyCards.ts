import { receivedCards } from '../../src/subjects/familyCards/api'
import { answer, paged } from '../service'
import { cardsGivenTo, type FamilyCard } from '../state/funds'
import { userOf } from '../state/users'

/** A card as one of its two members sees it: under the name of the other. */
function shown({ id, cardBalance, cardGiveLimit }: FamilyCard, phone: string) {
  const { member, creator, nick, avatar } = userOf(phone)
  const name = member.name ?? creator?.fullName ?? nick
  return { id, name, avatar, phone, cardBalance, cardGiveLimit }
}

export default [
  answer(receivedCards, (page, call) =>
    paged(
      cardsGivenTo(call.login()).map((card) => shown(card, card.giver)),
      page,
    ),
  ),
]
