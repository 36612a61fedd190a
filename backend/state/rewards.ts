/*
 * Logs each user's changes in points and experience and turns them into display rows.
 */
import type { Dayjs } from 'dayjs'
import type { RewardRecord } from '../../src/subjects/rewards/api'
import { stamp, state } from './sample'
import type { User } from './users'

interface Reward {
  points: number
  experience: number
  why: string
  at: Dayjs
}

const logs = state(() => new Map<string, Reward[]>())

/** The newest first. */
export const rewardsOf = ({ id }: User) => logs().get(id) ?? []

/**
 * Builds a new array, so a list handed out earlier stays as it was.
 */
export const noteReward = (user: User, reward: Reward) =>
  logs().set(user.id, [reward, ...rewardsOf(user)])

/**
 * A reward with 0 of this kind is left out; 50 shows as "+50" and -50 as "-50".
 */
export const historyOf = (user: User, kind: 'points' | 'experience'): RewardRecord[] =>
  rewardsOf(user)
    .filter((reward) => reward[kind])
    .map(({ why, at, [kind]: change }) => ({
      pointType: why,
      createTime: stamp(at),
      pointChange: change > 0 ? `+${change}` : String(change),
    }))
