import { noting, reading } from '../../utils/endpoint'
import type { UserInfo } from '../member/api'

/** A slider puzzle: the piece fits the hole once it is moved right by the distance asked for. */
export interface CaptchaPuzzle {
  id: string
  /** Size of the picture, in points; the piece is as high as the picture. */
  width: number
  height: number
  pieceWidth: number
  /** Both as addresses of their own data. */
  picture: string
  piece: string
}

/** A picture that the member centre recommends after a login. */
export interface RecommendNode {
  id: string
  /** When set, the node is never chosen. */
  isPopup?: boolean | number | null
  /** 1 member grade, 2 calendar day, 3 points, 4 always, 5 member label. */
  triggerType: number
  triggerValue?: string | number | null
  popupImage?: string | null
  /** Page opened by a tap on the picture. */
  popupAssociation?: string | null
  mbUserId?: string
}

export const appLogin = noting<
  { phone: string; phoneCode: string; nick?: string; avatar?: string },
  UserInfo
>('BASE_URL', '/auth/appLogin')

export const captchaPuzzle = reading<{ captchaType: 'blockPuzzle' }, CaptchaPuzzle>(
  'BASE_URL',
  '/captcha/puzzle',
)
/** Gives the proof of a solved puzzle. */
export const checkCaptcha = noting<{ id: string; x: number }, string>('BASE_URL', '/captcha/check')
export const sendLoginCode = noting<{ phone: string; captchaInfo: string; type: string }>(
  'BASE_URL',
  '/sms/sendAppLoginPhoneCode',
)

export const recommendNodes = reading<{ mbUserId?: string }, RecommendNode[]>(
  'MEMBERS',
  '/member/openapi/recommendNodesList',
)
/** Notes that a member has seen a recommendation. */
export const markRecommended = noting<{ recommendId: string; mbUserId?: string }>(
  'MEMBERS',
  '/member/recommendNodeRelation/mark',
)
