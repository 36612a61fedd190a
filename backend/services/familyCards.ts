/*
 * Answers the calls about family cards, with which one user lets another spend up to a limit.
 * Cards sit in one shared list, name their two members by phone number, and are found from the
 * login's side as given or received. Before a card goes out, shown() turns it into the view of the
 * member who asks.
 */
import {
  cardDetail,
  cardSpendings,
  giveCard,
  givenCards,
  memberByPhone,
  receivedCards,
  unbindCard,
} from '../../src/subjects/familyCards/api'
import { answer, paged, Refusal } from '../service'
import { cardsGivenBy, cardsGivenTo, type FamilyCard, familyCards } from '../state/funds'
import { newId } from '../state/sample'
import { knownUser, type User, userOf } from '../state/users'

/** A card as one of its two members sees it: under the name of the other. */
function shown({ id, giver, receiver, cardBalance, cardGiveLimit }: FamilyCard, user: User) {
  const { member, creator, nick, avatar, phone } = userOf(user.phone === giver ? receiver : giver)
  // Uses || so that an empty name also falls through, first to the creator's full name and then to
  // the nickname.
  const name = member.name || creator?.fullName || nick
  return { id, name, avatar, phone, cardBalance, cardGiveLimit }
}

/**
 * Searches only the user's own cards, in both directions, so a stranger's id finds nothing.
 */
const cardOf = (user: User, id: string) =>
  [...cardsGivenTo(user), ...cardsGivenBy(user)].find((card) => card.id === id)

const listOf = (call: typeof givenCards, cardsOf: (user: User) => FamilyCard[]) =>
  answer(call, (page, { login }) =>
    paged(
      cardsOf(login()).map((card) => shown(card, login())),
      page,
      100,
    ),
  )

export default [
  listOf(receivedCards, cardsGivenTo),
  listOf(givenCards, cardsGivenBy),
  answer(cardDetail, ({ id }, call) => {
    const card = cardOf(call.login(), id)
    return card && shown(card, call.login())
  }),
  answer(cardSpendings, (query, call) =>
    paged(cardOf(call.login(), query.id)?.spendings ?? [], query, 15),
  ),
  answer(unbindCard, ({ id }, call) => {
    // Only given cards are searched, so a receiver gets the same refusal as for a card that does
    // not exist.
    const card = cardsGivenBy(call.login()).find((one) => one.id === id)
    if (!card) throw new Refusal('30012', '亲属卡不存在')
    // The card is marked and stays in the list.
    card.isUnbound = true
  }),

  answer(memberByPhone, ({ mobile }, call) => {
    const found = call.login() && knownUser(mobile)
    // For an unknown number all three are undefined, and so is the answer.
    const { avatar, nick, member } = found ?? {}
    // Keeps the first three digits and hides the next four: 13800000002 becomes 138****0002.
    const masked = mobile.replace(/^(...)..../, '$1****')
    return member && { id: `${member.id}`, avatar, nick, mobile: masked }
  }),
  answer(giveCard, ({ receiveUserId, money }, call) => {
    const giver = call.login()
    // A member's id ends with the phone number.
    const receiver = knownUser(String(receiveUserId).slice(-11))
    if (!receiver) throw new Refusal('30013', '没有该用户')
    // Compares the user objects themselves, so both lookups must give the same object for one
    // user.
    if (receiver === giver) throw new Refusal('30014', '不能赠送给自己')
    // The amount is in fen, so 100 is the least and a fraction such as 1998.9999 is refused.
    if (!Number.isInteger(money) || money < 100) throw new Refusal('30015', '赠送金额有误')
    // The balance is only compared here; giving a card takes nothing from it.
    if (money > giver.balance) throw new Refusal('30016', '额度不能超过我的余额')
    // Put at the front, so the newest card comes first.
    familyCards().unshift({
      id: newId(),
      giver: giver.phone,
      receiver: receiver.phone,
      cardGiveLimit: money,
      cardBalance: money,
      spendings: [],
    })
  }),
]
