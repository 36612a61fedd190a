import { changing, noting, reading } from '../../utils/endpoint'

/** A creator account. */
export interface CreatorAccount {
  id: string
  /** The app user bound to the account; empty until it is bound. */
  userId?: string
  /** 1 when the account's user information is complete. */
  isPerfect?: number | string
  /** One of `accountAudit`. */
  auditStatus?: number
  auditReason?: string
  /** 1: active; 0: stopped. */
  status?: number
  nickname?: string
  headImg?: string
  fullName?: string
  phone?: string
  introduction?: string
  labelList?: { labelName?: string }[] | null
  /** Whether its home shows the labels. */
  showLable?: number | boolean
  lastLoginIp?: string
}

/** What a member tells of themselves. */
export interface MemberProfile {
  nick?: string
  avatar?: string
  name?: string
  idcard?: string
  /** 0: male; anything else: female. */
  sex?: number | string | null
  /** "YYYY-MM-DD". */
  birthday?: string
  /** A code of `EDUCATIONS`. */
  education?: string
  interest?: string
  occupation?: string
  /** A code of `INCOMES`. */
  income?: string
  /** The home province, by name. */
  address?: string
}

export interface MemberInfo extends MemberProfile {
  id?: string
  mobile?: string
  userNo?: string
  /** 1: active; anything else: frozen. */
  status?: number
  gradeId?: string | number
  gradeName?: string
  point?: number
  expValue?: number
  relativesCardNum?: number
  /** 0: the profile has been completed. */
  isFinish?: number
  lableList?: { id: string | number; name?: string }[]
}

/** A grade of the members; lists of grades begin with the lowest. */
export interface Grade {
  id: string | number
  name?: string
  /** Experience that reaches it. */
  catchValue: number
  /** The ground of its member card. */
  cardUrl?: string
  /** Its badge. */
  mark?: string
  /** Colour of its name on the card. */
  backColor?: string
  equitiesList?: { iconUrl: string; name: string }[]
  userPrivilege?: string
}

export interface Medal {
  name: string
  pic: string
  /** The large picture that announces it. */
  popPic: string
  /** 0: not announced yet. */
  readStatus: number
  describes?: string
}

/** What users may change of their own record. */
export interface UserProfile {
  nick?: string
  avatar?: string
  introduction?: string
  /** 0: male; 1: female. */
  sex?: number | string | null
  /** "YYYY-MM-DD". */
  birthday?: string
  /** 1: the creator pages show it. */
  displaySex?: number
  displayAge?: number
  displayConstellation?: number
}

/** The login reply, with the member record and the creator account merged in later. */
export interface UserInfo extends UserProfile {
  id?: string
  phone?: string
  /** The service works these out from the birthday. */
  age?: number
  constellation?: string
  lastLoginIp?: string
  token?: string
  merchantToken?: string
  /** The user's id in the mall and the order centre. */
  platformUserId?: string
  /** The user's id in the merchant service. */
  mchUserId?: string
  openId?: string
  /** 1: data of an earlier, cancelled account was restored. */
  isLogOut?: number
  registerSort?: number
  memberInfo?: MemberInfo
  mvh?: CreatorAccount | null
}

/** The record of the staff's login reply, with its token. */
export interface CheckUserInfo {
  token?: string
  userId?: string
  name?: string
  phone?: string
  avatar?: string
  roleName?: string
}

/** What the member centre keeps in step with the user record. */
export const MEMBER_FIELDS = ['nick', 'avatar', 'sex', 'birthday'] as const
export type MemberChanges = Pick<UserProfile, (typeof MEMBER_FIELDS)[number]>

export interface Registration {
  name: string
  identityCard: string
  smsCode: string
  phone?: string
}

/** Takes the changed fields, and gives the record as it is stored. */
export const changeUser = changing<UserProfile & { id?: string }, UserInfo>(
  'BASE_URL',
  '/user/updateUserInfo',
)

/** The visitor's `MemberInfo`, as enciphered JSON text. */
export const memberRecord = reading<void, string>('MEMBERS', '/member/openapi/get-mbuser')
export const gradeList = reading<{ source: string }, Grade[]>('MEMBERS', '/member/award/grade-list')
export const memberBalance = reading<{ id?: string }, { memberBalance?: number }>(
  'MEMBERS',
  '/api/user/queryUserBalance',
)
export const medalList = reading<{ id?: string; taskType?: string }, Medal[]>(
  'MEMBERS',
  '/member/openapi/queryMedal',
)
export const changeMember = changing<MemberChanges & { id?: string; mobile?: string }>(
  'MEMBERS',
  '/member/award/updateMUser',
)

/** Refuses unless the name and the number belong together. */
export const checkRealName = reading<{ name: string; cardId: string }>(
  'MEMBERS',
  '/realName/realNameInfo',
)
/** Takes the whole record; a complete profile is rewarded. */
export const completeProfile = changing<MemberInfo>(
  'MEMBERS',
  '/member/award/perfect-info?taskType=info',
)

export const sendRegistrationCode = noting<{ phone?: string }>('KVT_API', '/vip/sms/sendPhoneCode')
export const registerMember = changing<Registration>('KVT_API', '/vip/app/vip-member-info/register')
/** Grants the day's points for logging in. */
export const claimLoginPoints = changing('KVT_API', '/vip/app/integral/loginIntegral')
