import type { RecommendNode } from '../../src/subjects/login/api'
import { aesEncrypt } from '../../src/utils/cipher'
import { scene } from '../images'
import { Refusal, service } from '../service'
import { now } from '../state/sample'
import { reward } from '../state/users'
import { grades } from '../world/grades'
import { captioned, image } from '../world/images'
import { medalsOf } from '../world/medals'
import { checkCode } from './auth'

const recommendations: RecommendNode[] = [
  {
    id: '6001',
    triggerType: 1,
    triggerValue: 2,
    popupImage: captioned(image(scene('popup', 'gold')), [
      '金卡礼遇',
      '先走一步，少排一队',
      '点开看推荐',
    ]),
    popupAssociation: '/pages/find/main',
  },
]

/** What the member centre keeps in step with the user record. */
const SHARED = ['nick', 'avatar', 'sex', 'birthday'] as const

/** The member centre: who the visitor is as a member. */
const member = service({
  '/member/openapi/get-mbuser': (_, call) =>
    aesEncrypt(JSON.stringify(call.login().member), import.meta.env.VITE_MEMBER_KEY),
  '/member/award/grade-list': () => grades,
  '/api/user/queryUserBalance': (_, call) => ({ memberBalance: call.login().balance }),
  '/member/openapi/queryMedal': ({ taskType }: { taskType?: string }, call) =>
    medalsOf(call.login(), taskType),
  '/member/award/updateMUser': (body: Record<string, unknown>, call) => {
    const { member } = call.login()
    for (const key of SHARED) if (key in body) Object.assign(member, { [key]: body[key] })
  },
  '/member/openapi/recommendNodesList': (_, call) => call.login() && recommendations,
  '/member/recommendNodeRelation/mark': (_, call) => void call.login(),
})

interface Registration {
  name: string
  identityCard: string
  smsCode: string
}

const DAILY_POINTS = 5

/** Registration as a member of the VIP centre. */
const vip = service({
  '/vip/sms/sendPhoneCode': (_, call) => void call.login(),
  '/vip/app/vip-member-info/register': (body: Registration, call) => {
    const { member } = call.login()
    const name = body.name.trim()
    if (!name) throw new Refusal('20005', '请输入姓名')
    if (!/^\d{17}[\dX]$/i.test(body.identityCard)) throw new Refusal('20006', '身份证号码格式有误')
    checkCode(body.smsCode)
    Object.assign(member, { name, idcard: body.identityCard.toUpperCase() })
  },
  '/vip/app/integral/loginIntegral': (_, call) => {
    const user = call.login()
    const today = now().format('YYYY-MM-DD')
    if (user.rewardedOn === today) return
    user.rewardedOn = today
    reward(user, DAILY_POINTS)
  },
})

export default [...member('member-center'), ...vip('kvt')]
