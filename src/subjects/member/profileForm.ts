import { serviceTime } from '@/platform/clock'
import { dayOf, momentOf } from '@/utils/time'
import { isIdCard } from '@/utils/validate'
import type { MemberInfo, MemberProfile } from './api'

const choices = (texts: Record<string, string>) =>
  Object.entries(texts).map(([value, text]) => ({ value, text }))

export const SEXES = choices({ 0: '男', 1: '女' })

export const EDUCATIONS = choices({
  primary: '小学',
  junior: '初中',
  Higher: '中专/高中',
  specialty: '专科',
  bachelor: '本科',
  master: '硕士',
  doctor: '博士',
})

export const INCOMES = choices({
  zero: '0-1万',
  one: '1-5万',
  five: '5-10万',
  ten: '10-20万',
  twenty: '20-30万',
  thirty: '30-50万',
  fifty: '50-100万',
  one_hundred: '100-200万',
  two_hundred: '200-500万',
  five_hundred: '500万以上',
})

export const PROVINCES =
  `北京市 天津市 上海市 广东省 ${import.meta.env.VITE_PROVINCE} 江苏省 河南省 河北省
  浙江省 陕西省 湖南省 重庆市 福建省 云南省 四川省 安徽省 海南省 江西省 湖北省 山西省 辽宁省 台湾省
  黑龙江省 贵州省 甘肃省 青海省 西藏区 吉林省 新疆维吾尔自治区 内蒙古自治区 广西壮族自治区
  宁夏回族自治区 香港特别行政区 澳门特别行政区`
    .split(/\s+/)
    .map((name) => ({ value: name, text: name }))

export const BAD_ID_NUMBER = '请正确输入证件号'

/** The birthday within an identity number, if that is a day which has been. */
export function birthdayIn(idcard: string) {
  if (!isIdCard(idcard)) return undefined
  const day = idcard.replace(/^.{6}(.{4})(..)(..).*/, '$1-$2-$3')
  const isReal = day >= '1900' && dayOf(day) === day
  return isReal && day <= dayOf() ? day : undefined
}

/** Name and number come together or not at all. */
export function identityObjection({ name, idcard }: MemberProfile) {
  if (!name?.trim() && !idcard?.trim()) return undefined
  if (!name?.trim()) return '请输入姓名'
  return isIdCard(idcard) ? undefined : BAD_ID_NUMBER
}

const textOf = (list: typeof SEXES, code?: string) => list.find(({ value }) => value === code)?.text

const sexText = (sex: MemberProfile['sex']) =>
  (sex ?? '') === '' ? undefined : SEXES[Number(sex) === 0 ? 0 : 1].text

/** The record with its codes spelled out, as the form shows it and the service takes it. */
export const withTexts = (form: MemberInfo) => ({
  ...form,
  _sex: sexText(form.sex),
  _birthday: momentOf(form.birthday || serviceTime()),
  _education: textOf(EDUCATIONS, form.education),
  _income: textOf(INCOMES, form.income),
  _address: form.address,
})
