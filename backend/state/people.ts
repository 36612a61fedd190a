import { isApproved } from '../../src/subjects/creator/api'
import type { Author } from '../world/authors'
import { people } from '../world/people'
import { type User, userWithId } from './users'

/** A user as others see them. */
export function figureOf({ id, nick, avatar, creator }: User): Author {
  const account = isApproved(creator) ? creator : null
  return { id, name: account?.nickname ?? nick, avatar: account?.headImg ?? avatar }
}

/** A user, or one of the world's people. */
export function figureWithId(id: string): Author | undefined {
  const user = userWithId(id)
  return user ? figureOf(user) : people.find((person) => person.id === id)
}
