import dayjs from 'dayjs'
import { collectionType } from '../../src/subjects/collections/api'
import type { CreatorAccount, MemberInfo, UserProfile } from '../../src/subjects/member/api'
import { idOf } from '../world/entry'
import { gradeFor } from '../world/grades'
import { image } from '../world/images'
import { setMark } from './collections'
import { noteReward } from './rewards'
import { now, state } from './sample'

/** Everything the sample keeps of one visitor. */
export interface User extends UserProfile {
  id: string
  phone: string
  nick: string
  avatar: string
  registerSort: number
  /** Whom WeChat knows has one. */
  openId?: string
  /** Raised to end the logins of this user. */
  loginRound: number
  /** The account was cancelled; the next login restores it and says so. */
  isCancelled: boolean
  /** Day of the last points for logging in. */
  rewardedOn: string
  member: MemberInfo
  /** Fen. */
  balance: number
  creator: CreatorAccount | null
}

const users = state(() => new Map<string, User>())

/** Numbers that come with a story of their own. */
const stories: Record<string, (user: User) => void> = {
  // A complete creator account that no user is bound to yet.
  '13800000001': (user) => {
    user.nick = '见溪'
    user.creator = {
      id: `7${user.phone}`,
      userId: '',
      isPerfect: 1,
      auditStatus: 1,
      status: 1,
      nickname: '山野拾光',
      headImg: image('/public/avatar.png'),
      fullName: '林见溪',
      phone: user.phone,
      introduction: '走小路，看大山，慢慢写给你看。',
      labelList: [],
    }
    user.balance = 30_000
  },
  // A gold member, for whom the member centre has a recommendation.
  '13800000002': (user) => {
    user.nick = '知行'
    for (let days = 19; days > 0; days--) {
      const day = now().subtract(days, 'day')
      if (days % 4 === 3) reward(user, 504, 220, '下单消费', day)
      else reward(user, 10, 10, '每日签到', day)
    }
    user.balance = 50_000
    for (const [type, sourceId] of [
      [collectionType.scenic, idOf('scenic', '七星岛灯塔群')],
      [collectionType.scenic, idOf('scenic', '墨溪古镇')],
      [collectionType.strategy, idOf('strategy', '鲸歌崖日出，我替你踩好了点')],
      [collectionType.shortVideo, idOf('ugcvideo', '帐篷外面是银河')],
    ] as const)
      setMark(user, 'collect', { type, sourceId }, true)
  },
  '13800000003': (user) => {
    user.isCancelled = true
  },
  '13800000004': ({ member }) => {
    member.status = 0
  },
  '13800000006': (user) => {
    user.openId = undefined
  },
}

/** Adds points and experience; enough experience reaches the next grade. */
export function reward(user: User, points: number, experience = 0, why = '活动奖励', at = now()) {
  const { member } = user
  noteReward(user, { points, experience, why, at })
  member.point = (member.point ?? 0) + points
  member.expValue = (member.expValue ?? 0) + experience
  const { id, name } = gradeFor(member.expValue)
  Object.assign(member, { gradeId: id, gradeName: name })
}

/** The user of an id; the world's people are no users. */
export const userWithId = (id = '') => (/^91\d{10}$/.test(id) ? userOf(id.slice(1)) : undefined)

/** The user of a phone number, registered on first sight. */
export function userOf(phone: string): User {
  const known = users().get(phone)
  if (known) return known
  const id = `9${phone}`
  const user: User = {
    id,
    phone,
    nick: 'APP用户',
    avatar: image('/public/avatar.png'),
    registerSort: users().size + 36,
    openId: `o${id}`,
    loginRound: 0,
    isCancelled: false,
    rewardedOn: '',
    member: {
      id: `8${phone}`,
      mobile: phone,
      userNo: `MV${phone.slice(3)}`,
      status: 1,
      isFinish: 1,
      lableList: [],
    },
    balance: 0,
    creator: null,
  }
  reward(user, 20, 20, '注册会员', now().subtract(phone in stories ? 30 : 0, 'day'))
  stories[phone]?.(user)
  users().set(phone, user)
  return user
}

/** The user of a number that has been seen or has a story; nobody is registered by asking. */
export const knownUser = (phone: string) =>
  users().has(phone) || Object.hasOwn(stories, phone) ? userOf(phone) : undefined

/** Each star sign, from January on, with the last of its days in that month. */
const SIGNS = Object.entries({
  摩羯座: 19,
  水瓶座: 18,
  双鱼座: 20,
  白羊座: 19,
  金牛座: 20,
  双子座: 21,
  巨蟹座: 22,
  狮子座: 22,
  处女座: 22,
  天秤座: 23,
  天蝎座: 22,
  射手座: 21,
})

function fromBirthday(birthday: string) {
  const day = dayjs(birthday)
  const month = day.month() + Number(day.date() > SIGNS[day.month()][1])
  return { age: now().diff(day, 'year'), constellation: SIGNS[month % 12][0] }
}

/** The user record, as its owner sees it. */
export function userRecordOf(user: User) {
  const { id, phone, nick, avatar, introduction, sex, birthday } = user
  const { displaySex, displayAge, displayConstellation } = user
  return {
    ...{ id, phone, nick, avatar, introduction, sex, birthday },
    ...{ displaySex, displayAge, displayConstellation },
    ...(birthday && fromBirthday(birthday)),
  }
}
