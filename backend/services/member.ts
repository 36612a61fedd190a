/*
 * Answers queries about the member who is logged in: record, balance, medals, profile,
 * registration and the daily points. All but the grade list ask call.login() for the user first.
 * Changes are written into that user's own member object, so that later answers show them.
 */
import { markRecommended, type RecommendNode, recommendNodes } from '../../src/subjects/login/api'
import {
  changeMember,
  claimLoginPoints,
  gradeList,
  MEMBER_FIELDS,
  medalList,
  memberBalance,
  memberRecord,
  registerMember,
  sendRegistrationCode,
} from '../../src/subjects/member/api'
import { aesEncrypt } from '../../src/utils/cipher'
import { scene } from '../images'
import { answer, Refusal } from '../service'
import { cardsGivenBy, cardsGivenTo } from '../state/funds'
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

const DAILY_POINTS = 5

export default [
  answer(memberRecord, (_, call) => {
    const user = call.login()
    const relativesCardNum = cardsGivenTo(user).length + cardsGivenBy(user).length
    // The number of family cards is worked out at each call, from those received and those given,
    // and overrides one that the member may hold.
    const record = JSON.stringify({ ...user.member, relativesCardNum })
    return aesEncrypt(record, import.meta.env.VITE_MEMBER_KEY)
  }),
  answer(gradeList, () => grades),
  answer(memberBalance, ({ id }, call) => {
    // The id may be left out, which asks for one's own balance. A foreign id gets an empty object,
    // not an error.
    const { member, balance } = call.login()
    // It knows the ids of members only.
    return id && id !== member.id ? {} : { memberBalance: balance }
  }),
  answer(medalList, ({ taskType }, call) => medalsOf(call.login(), taskType)),
  answer(changeMember, (body, call) => {
    const { member } = call.login()
    // Only the listed fields are copied, and only if the body names them. A field that is present
    // but empty does overwrite the old value.
    for (const key of MEMBER_FIELDS) if (key in body) Object.assign(member, { [key]: body[key] })
  }),
  answer(recommendNodes, (_, call) => call.login() && recommendations),
  answer(markRecommended, (_, call) => void call.login()),

  answer(sendRegistrationCode, (_, call) => void call.login()),
  answer(registerMember, (body, call) => {
    const { member } = call.login()
    // Trimming first makes a name of blanks count as empty. The checks stand before the
    // assignment, so a refusal leaves the member unchanged.
    const name = body.name.trim()
    if (!name) throw new Refusal('20005', '请输入姓名')
    // A small x at the end passes here and is stored as a capital.
    if (!/^\d{17}[\dX]$/i.test(body.identityCard)) throw new Refusal('20006', '身份证号码格式有误')
    checkCode(body.smsCode)
    Object.assign(member, { name, idcard: body.identityCard.toUpperCase() })
  }),
  answer(claimLoginPoints, (_, call) => {
    const user = call.login()
    const today = now().format('YYYY-MM-DD')
    // The first claim of a day notes the date and pays; a later one on that day ends here.
    if (user.rewardedOn === today) return
    user.rewardedOn = today
    reward(user, DAILY_POINTS, 0, '每日登录')
  }),
]
