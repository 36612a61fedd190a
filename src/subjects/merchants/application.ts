import { isSame } from '@/utils/ids'
import { auditState, type SettleInApplication } from './api'

/** The type of merchant that sells tickets and goods; only it names industries. */
const SELLER = '商户'

export const merchantTypes = {
  [SELLER]: '商家入驻后可销售门票、文创类实物商品',
  酒店: '酒店商户可进行自身酒店房型等信息管理，提供酒店线上预订服务。',
  景区: '景区入驻平台，实现景区信息推介，提高曝光度。',
}

/** The industries that need a licence. */
export const licensed = ['艺术培训', '图书报刊', '旅行社线路', '影视音像'] as const
type Licensed = (typeof licensed)[number]

export interface PhotoKind {
  title: string
  max: number
  /** The form is not sent without it. */
  required?: boolean
  /** Its hint says that it may be left out. */
  optional?: boolean
  megabytes?: number
}

const kinds = {
  legalIdPicFront: { title: '请上传法人身份证正面照片', max: 1, required: true },
  legalIdPicBack: { title: '请上传法人身份证反面照片', max: 1, required: true },
  companyFace: { title: '请上传店铺门头/公司照片', max: 1, required: true },
  credentials: { title: '请上传营业执照', max: 1, required: true },
  艺术培训: { title: '请上传民办学校办学许可证', max: 10 },
  图书报刊: { title: '请上传出版物经营许可证', max: 10 },
  旅行社线路: {
    title: '请上传旅行社线路-旅行经营许可证、旅行社责任保险单、旅行社分社备案登记证明',
    max: 10,
  },
  影视音像: { title: '请上传影视音像-出版物经营许可证', max: 10 },
  otherPics: { title: '其他可以证明企业实力的证书或奖励', max: 5, optional: true },
  merchantContractImg: { title: '商户合同', max: 1, optional: true, megabytes: 3 },
}
export type PhotoName = keyof typeof kinds
export const photoKinds: Record<PhotoName, PhotoKind> = kinds
export const photoNames = Object.keys(kinds) as PhotoName[]

/** What each uploader holds. */
export type Photos = Record<
  PhotoName,
  { entries: unknown[]; urls: string[]; objection: string | false }
>

export const blankApplication = (): SettleInApplication => ({
  merchantName: '',
  companyName: '',
  legalPersonName: '',
  legalPersonIdCard: '',
  legalIdPicFront: '',
  legalIdPicBack: '',
  companyType: '04',
  companyTypeString: '有限责任公司',
  industryType: [],
  industryTypeString: '',
  creditCode: '',
  merchantTypeList: [SELLER],
  merchantType: '',
  areaCode: '',
  areaCodeString: '',
  address: '',
  companyFace: '',
  credentials: '',
  industryQualificationPics: {},
  otherPics: [],
  contactName: '',
  contactPhone: '',
  smsCode: '',
})

/**
 * What of a form may stay on the phone: nothing of an identity card, whose number comes back empty where
 * it was changed. A puzzle is solved only once.
 */
export function harmlessPart(
  form: SettleInApplication,
  stored: SettleInApplication,
): Partial<SettleInApplication> {
  const { legalPersonIdCard, legalIdPicFront, legalIdPicBack, smsCode, ...harmless } =
    blankApplication()
  const names = [...Object.keys(harmless), 'verifyKey', 'verifyCode'] as (keyof typeof form)[]
  const isChanged = form.legalPersonIdCard !== stored.legalPersonIdCard
  return {
    ...Object.fromEntries(names.map((name) => [name, form[name]])),
    ...(isChanged && { legalPersonIdCard: '' }),
  }
}

export interface Choice {
  text: string
  value: string
  children?: Choice[]
}

export interface Choices {
  companyTypes: Choice[]
  industries: string[]
  areas: Choice[]
}

/** A stored application as the form holds it, with the names of its codes. */
export function reopened(
  stored: Partial<SettleInApplication>,
  { companyTypes, areas }: Choices,
): SettleInApplication {
  const given = Object.entries(stored).filter(([, value]) => value !== undefined)
  const form: SettleInApplication = { ...blankApplication(), ...Object.fromEntries(given) }
  const [areaCodeString = ''] = areas.flatMap(({ text: city, children = [] }) =>
    children
      .filter(({ value }) => isSame(value, form.areaCode))
      .map(({ text }) => `${city} ${text}`),
  )
  return {
    ...form,
    areaCodeString,
    companyTypeString:
      companyTypes.find(({ value }) => isSame(value, form.companyType))?.text ?? '',
    industryTypeString: form.industryType.join(','),
    merchantTypeList: form.merchantType.split(',').filter(Boolean),
  }
}

export const isEditable = ({ companyId, auditStatus }: SettleInApplication) =>
  !companyId || Number(auditStatus) === auditState.rejected

export const isSeller = (form: SettleInApplication) => form.merchantTypeList.includes(SELLER)

const isLicensed = (name: string): name is Licensed => licensed.includes(name as Licensed)

export const isAskedFor = (name: PhotoName, form: SettleInApplication) =>
  !isLicensed(name) || (isSeller(form) && form.industryType.includes(name))

export const storedPhotos = (name: PhotoName, form: SettleInApplication) =>
  [(isLicensed(name) ? form.industryQualificationPics[name] : form[name]) || []]
    .flat()
    .filter(Boolean)

/** What keeps the application from being sent, besides the rules of its fields, and where. */
export function objectionTo(form: SettleInApplication, photos: Photos) {
  if (isSeller(form) && !form.industryTypeString)
    return { field: 'industryType', text: '请填写企业行业分类' }
  const asked = photoNames.filter((name) => isAskedFor(name, form))
  const missing = asked.find((name) => photoKinds[name].required && !photos[name].entries.length)
  if (missing) return { field: missing, text: photoKinds[missing].title }
  const stuck = asked.find((name) => photos[name].objection)
  return stuck && { field: stuck, text: photos[stuck].objection }
}

function licencesOf(form: SettleInApplication, photos: Photos) {
  const licences = { ...form.industryQualificationPics }
  for (const name of licensed) {
    const { urls } = photos[name]
    if (isSeller(form)) licences[name] = isAskedFor(name, form) ? urls : []
    else if (licences[name]) licences[name] = licences[name].filter((url) => urls.includes(url))
  }
  return licences
}

/** The application as it is sent. */
export const assembled = (form: SettleInApplication, photos: Photos): SettleInApplication => ({
  ...form,
  legalIdPicFront: photos.legalIdPicFront.urls[0],
  legalIdPicBack: photos.legalIdPicBack.urls[0],
  companyFace: photos.companyFace.urls[0],
  credentials: photos.credentials.urls[0],
  otherPics: photos.otherPics.urls,
  merchantContractImg: photos.merchantContractImg.urls[0] ?? '',
  industryQualificationPics: licencesOf(form, photos),
  industryType: isSeller(form) ? form.industryType : [],
  merchantType: form.merchantTypeList.join(','),
})
