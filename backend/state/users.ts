import type { CreatorAccount, MemberInfo } from '../../src/types/user'
import { image } from '../world/images'

/** Everything the sample keeps of one visitor. */
export interface User {
  id: string
  phone: string
  nick: string
  avatar: string
  registerSort: number
  /** Raised to end the logins of this user. */
  loginRound: number
  /** The account was cancelled; the next login restores it and says so. */
  isCancelled: boolean
  /** Day of the last points for logging in. */
  rewardedOn: string
  member: MemberInfo
  creator: CreatorAccount | null
}

const users = new Map<string, User>()

/** Numbers that come with a story of their own. */
const stories: Record<string, (user: User) => void> = {
  // A complete creator account that no user is bound to yet.
  '13800000001': (user) => {
    user.creator = {
      id: `7${user.phone}`,
      userId: '',
      isPerfect: 1,
      auditStatus: 2,
      status: 1,
      nickname: '山野拾光',
      headImg: image('/public/avatar.png'),
      fullName: '林见溪',
      phone: user.phone,
      introduction: '走小路，看大山，慢慢写给你看。',
      labelList: [],
    }
  },
  // A gold member, for whom the member centre has a recommendation.
  '13800000002': ({ member }) => {
    Object.assign(member, { gradeId: '3', gradeName: '金卡会员', point: 2680, expValue: 1260 })
  },
  '13800000003': (user) => {
    user.isCancelled = true
  },
}

/** The user of a phone number, registered on first sight. */
export function userOf(phone: string): User {
  const known = users.get(phone)
  if (known) return known
  const id = `9${phone}`
  const user: User = {
    id,
    phone,
    nick: 'APP用户',
    avatar: image('/public/avatar.png'),
    registerSort: users.size + 36,
    loginRound: 0,
    isCancelled: false,
    rewardedOn: '',
    member: {
      id: `8${phone}`,
      mobile: phone,
      userNo: `MV${phone.slice(3)}`,
      status: 1,
      gradeId: '2',
      gradeName: '银卡会员',
      point: 560,
      expValue: 320,
      relativesCardNum: 0,
      isFinish: 1,
      lableList: [],
    },
    creator: null,
  }
  stories[phone]?.(user)
  users.set(phone, user)
  return user
}
