import type { CreatorAccount, MemberInfo } from '../../src/types/user'

/** Everything the sample keeps of one visitor. */
export interface User {
  id: string
  phone: string
  nick: string
  avatar: string
  registerSort: number
  /** Raised to end the logins of this user. */
  loginRound: number
  member: MemberInfo
  creator: CreatorAccount | null
}

const users = new Map<string, User>()

/** The user of a phone number, registered on first sight. */
export function userOf(phone: string): User {
  const known = users.get(phone)
  if (known) return known
  const id = `9${phone}`
  const user: User = {
    id,
    phone,
    nick: 'APP用户',
    avatar: '',
    registerSort: users.size + 36,
    loginRound: 0,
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
  users.set(phone, user)
  return user
}
