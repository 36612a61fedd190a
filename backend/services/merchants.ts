/*
 * Takes a merchant's application from picture captcha to verdict. A captcha is issued, may be
 * checked, and is used up when the text message code is sent; the form is then submitted with that
 * code and stored as pending until a review decides. Applications and captchas are kept in the
 * sample's state. Each application belongs to the phone number that sent it, and lookups go
 * through that owner.
 */
import { randomInt } from 'node:crypto'
import {
  applicationDetail,
  applicationRecords,
  auditState,
  businessAreas,
  type CaptchaAnswer,
  checkPictureCaptcha,
  industryList,
  pictureCaptcha,
  type SettleInApplication,
  type SettleInRecord,
  sendApplicationCode,
  submitApplication,
  systemDictionary,
} from '../../src/subjects/merchants/api'
import { idCard } from '../images/plates'
import { answer, type Call, door, Refusal } from '../service'
import { newId, now, review, stamp, state } from '../state/sample'
import { homeAreas } from '../world/areas'
import { picture, words } from '../world/entry'
import { checkCode, checkPhone } from './auth'

/**
 * The position makes the code: 有限责任公司 stands fourth and so is 04, the companyType of the sample
 * applications. A new type belongs at the end, or the codes of those behind it shift.
 */
const COMPANY_TYPES = words('个体工商户 个人独资企业 合伙企业 有限责任公司 股份有限公司')
/**
 * Ids count from 1 by position, so the order matters here too.
 */
const INDUSTRIES = words('文创产品 地方特产 餐饮美食 艺术培训 图书报刊 旅行社线路 影视音像')
const REASON = '营业执照照片不清晰，请重新上传'

/**
 * Form fields may be missing, those of the record may not. The owner is a phone number.
 */
type Application = Partial<SettleInApplication> & SettleInRecord & { owner: string }

/**
 * Base64 spares the SVG's quotes and hash signs from being escaped in the URL.
 */
const asPicture = (svg: string) =>
  `data:image/svg+xml;base64,${Buffer.from(svg).toString('base64')}`

/**
 * Dates count back from the sample's clock, so that the examples keep their age whenever the
 * sample starts.
 */
const earlier = (id: string, name: string, auditStatus: number, daysAgo: number): Application => ({
  id,
  companyId: id,
  owner: '13800000002',
  auditStatus,
  auditReason: REASON,
  createTime: stamp(now().subtract(daysAgo, 'day')),
  merchantName: name,
  companyName: `${name}文化有限公司`,
  legalPersonName: '沈知行',
  legalPersonIdCard: '990101199003070017',
  legalIdPicFront: asPicture(idCard()),
  legalIdPicBack: asPicture(idCard()),
  companyType: '04',
  merchantType: '商户',
  industryType: ['文创产品'],
  creditCode: `91990101MA0000${id}`,
  areaCode: homeAreas[0].child?.[1].data?.code,
  address: '百灯巷 18 号',
  companyFace: picture('shop', id),
  credentials: picture('goods', id, { subject: 'paper' }),
  contactName: '沈知行',
  contactPhone: '13800000002',
})

/** Newest first. */
const applications = state(() => [
  earlier('7402', '知行书屋', auditState.rejected, 3),
  earlier('7401', '灯下手作', auditState.approved, 40),
])

/**
 * The filter by owner is what keeps one login from reading or resubmitting the application of
 * another, as find builds on it.
 */
function applicationsOf(call: Call) {
  const { phone } = call.login()
  return applications().filter(({ owner }) => owner === phone)
}
const find = (id: unknown, call: Call) => applicationsOf(call).find((one) => one.companyId === id)

const captchas = state(() => new Map<string, string>())
/**
 * An unknown or used key gives undefined, which equals no string, so the answer is false. Small
 * letters are accepted, because the signs are all capitals and digits.
 */
const isRead = ({ verifyKey, verifyCode }: CaptchaAnswer) =>
  captchas().get(verifyKey) === String(verifyCode).toUpperCase()

function newCaptcha() {
  // Signs that are easily confused, such as 0 and O or 1 and I, are left out.
  const signs = 'ACDEFHKMNPRTWXY34679'
  const text = Array.from({ length: 5 }, () => signs[randomInt(signs.length)])
  const token = newId()
  captchas().set(token, text.join(''))
  // Each sign gets its own tilt from -16 to 15 degrees, as randomInt excludes its upper bound.
  const img = asPicture(`<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 120 48">
    <path d="M0 0h120v48H0z" fill="#e6f6f9"/><path d="M0 34Q30 4 60 26t60-12" fill="none" stroke="#51cadf"/>
    <text x="10" y="33" rotate="${text.map(() => randomInt(-16, 16))}" textLength="98" font-family="sans-serif"
      font-size="24" font-weight="700" fill="#0a7489">${text.join('')}</text></svg>`)
  return { img, token }
}

export default [
  answer(systemDictionary, () =>
    COMPANY_TYPES.map((dataName, index) => ({ dataName, dataValue: `0${index + 1}` })),
  ),
  answer(industryList, () =>
    INDUSTRIES.map((industry, index) => ({ id: String(index + 1), industry })),
  ),
  answer(businessAreas, () => homeAreas),
  answer(pictureCaptcha, newCaptcha),
  answer(checkPictureCaptcha, isRead),
  answer(sendApplicationCode, (body) => {
    checkPhone(body.phone)
    if (!isRead(body)) throw new Refusal('20004', '图形验证码已失效')
    // Sending uses the captcha up, so another code needs a new picture. Checking alone does not,
    // so a picture can be checked first and then still serve here.
    captchas().delete(body.verifyKey)
  }),
  answer(applicationRecords, (_, call) => applicationsOf(call)),
  answer(applicationDetail, ({ companyId }, call) => find(companyId, call)),
  answer(submitApplication, ({ smsCode, verifyKey: _, verifyCode: __, ...form }, call) => {
    const before = find(form.companyId, call)
    // A first application has no companyId and passes. With one, only the caller's own rejected
    // application may be sent again; an id that is not found has no status and is refused as well.
    if (form.companyId && before?.auditStatus !== auditState.rejected)
      throw new Refusal('00001', '该申请不能再次提交')
    checkCode(smsCode)
    // A resubmission keeps its id, so that it replaces the old application and does not stand
    // beside it.
    const id = before?.id ?? newId()
    const application: Application = {
      ...form,
      id,
      companyId: id,
      owner: call.login().phone,
      createTime: stamp(),
      auditStatus: auditState.pending,
      auditReason: '',
    }
    // Taking the old one out and putting the new one in front keeps the list newest first.
    if (before) applications().splice(applications().indexOf(before), 1)
    applications().unshift(application)
    // The callback changes the stored object itself, so the verdict shows in the records and the
    // detail.
    review(form.merchantName + form.companyName, (isApproved) => {
      application.auditStatus = isApproved ? auditState.approved : auditState.rejected
      if (!isApproved) application.auditReason = REASON
    })
  }),
  // Tells a journey what the newest picture says.
  door('/pictureCaptcha', () => [...captchas().values()].at(-1)),
]
