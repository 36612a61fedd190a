import { serviceTime } from '@/platform/clock'
import { parseJson } from '@/platform/query'
import { dayOf } from '@/utils/time'
import type { RegisterField, RegisterState, RegisterTerms } from './api'

const isOver = ({ registerEndTime: last }: RegisterTerms, now: number) =>
  Boolean(last && dayOf(now) > dayOf(last))

const isAhead = ({ registerStartTime: first }: RegisterTerms, now: number) =>
  Boolean(first && dayOf(now) < dayOf(first))

export const isFull = ({ registeredNum = 0, registerNum }: RegisterTerms) =>
  registeredNum >= (registerNum ?? Number.POSITIVE_INFINITY)

/** Whether the page of an activity leads to its form, which it does before the first day too. */
export const offersSignUp = (terms: RegisterTerms, now = serviceTime()) =>
  Boolean(terms.registerStatus) && !isOver(terms, now)

/** What the button of the form says, and whether the form is locked. */
export function signUpButton(state: RegisterState, now = serviceTime()) {
  if (isOver(state, now)) return { text: '报名已结束', disabled: true }
  if (isAhead(state, now)) return { text: '报名未开始', disabled: true }
  const disabled = Boolean(state.id) || isFull(state) || state.registerStatus === 0
  return { text: '立即报名', disabled }
}

/** What the user has entered where there is a registration; `extras` are the activity's own fields. */
export function entryOf({ name = '', phone = '', idNumber = '', ...more }: RegisterState) {
  const { registerAdd, registeredAdd } = more
  const listed = registerAdd && parseJson<RegisterField[]>(registeredAdd || registerAdd)
  const fields = Array.isArray(listed) ? listed : []
  const extras = fields.map((one) => ({ ...one, value: one.value ?? '' }))
  return { person: { name, phone, idNumber }, extras }
}

export type Entry = ReturnType<typeof entryOf>

/** What the field of an activity asks for is a number that may not stay on the phone. */
const isSecret = ({ name }: RegisterField) => /身份|证|护照|卡|[账帐]/.test(name)

/** What of it may stay on the phone: no identity number and no bank account. */
export const harmlessPart = ({ person, extras }: Entry): Entry => ({
  person: { ...person, idNumber: '' },
  extras: extras.map((one) => (isSecret(one) ? { ...one, value: '' } : one)),
})

/** The service reads the values of these fields twice: under their keys, and in their list. */
export const extraValues = (extras: readonly RegisterField[]) => ({
  ...Object.fromEntries(extras.map(({ fields, value }) => [fields, value])),
  registerAdd: JSON.stringify(extras),
})

/** By `auditStatus`. */
export const VERDICTS = ['审核中', '已通过', '未通过']
