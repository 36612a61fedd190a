/*
 * Answers the calls about activities: lists, areas and details, and signing up for one. `termsNow`
 * adds the sign-ups made here to the number an activity starts with, and both the state reply and
 * the registration check rely on that sum. A new sign-up is stored first and then handed to
 * `review`, whose verdict goes to `judge`.
 */
import { register, registerPage, registerState } from '../../src/subjects/activities/api'
import { activityCalendar, contentCalls } from '../../src/subjects/content/api'
import { answer, paged, Refusal } from '../service'
import { now, review, stamp } from '../state/sample'
import { addSignUp, judge, signUps, signUpsOf } from '../state/signUps'
import type { User } from '../state/users'
import { activities, descriptionOf, termsOf } from '../world/activities'
import { listOf, orders, retold } from './lists'

const monthOf = (time: string) => time.slice(0, 7)

const list = listOf(activities, {
  sorts: { 1: orders.best, 2: orders.near },
  // A month matches when the activity touches it, so one running from March to May is found under
  // April. An empty name matches everything.
  keep: ({ name, startTime, endTime }, { activityName = '', activityTime, activityStatus }) =>
    // A status leaves out what is over.
    (!activityStatus || endTime > stamp()) &&
    name.includes(activityName.trim()) &&
    (!activityTime ||
      (monthOf(startTime) <= monthOf(activityTime) && monthOf(activityTime) <= monthOf(endTime))),
})

/**
 * With 30 already registered and 2 sign-ups here, the reply says 32. An unknown id is refused.
 */
function termsNow(id: string) {
  const activity = activities.find((one) => one.id === id)
  if (!activity) throw new Refusal('00001', '活动不存在')
  const terms = termsOf(activity)
  const taken = signUps().filter(({ activityId }) => activityId === id).length
  return { ...terms, registeredNum: terms.registeredNum + taken }
}

/**
 * Undefined when there is none; spread into the state reply, that adds no fields.
 */
const signUpFor = (id: string, user: User | undefined) =>
  signUpsOf(user).find(({ activityId }) => activityId === id)

export default [
  answer(contentCalls.local.page, list.page),
  answer(activityCalendar, list.page),
  answer(contentCalls.local.areas, list.areas),
  answer(contentCalls.local.detail, (query, call) => {
    const activity = list.detail(query, call)
    if (!activity) return null
    const { registerStatus, registerEndTime } = termsOf(activity)
    return {
      ...activity,
      descriptionPlus: descriptionOf(activity),
      registerStatus,
      registerEndTime,
    }
  }),

  answer(registerState, ({ id }, { user }) => ({ ...termsNow(id), ...signUpFor(id, user) })),
  answer(register, (form, call) => {
    const user = call.login()
    const terms = termsNow(form.activityId)
    const isOpen =
      terms.registerStatus &&
      !now().isBefore(terms.registerStartTime, 'day') &&
      !now().isAfter(terms.registerEndTime, 'day')
    // Compared by day, so the first and the last day are open in full.
    if (!isOpen) throw new Refusal('00001', '不在报名时间内')
    // Comes before the count, so someone already signed up hears that even when the activity is
    // full.
    if (signUpFor(form.activityId, user)) throw new Refusal('00001', '您已报名，请勿重复提交')
    // With 50 places the fiftieth person still gets in and the next is refused.
    if (terms.registeredNum >= terms.registerNum) throw new Refusal('00001', '报名人数已满')
    const signUp = addSignUp(user, form)
    review(form.name + form.registerAdd, (isApproved) => judge(signUp, isApproved))
  }),
  answer(registerPage, (page, call) =>
    retold(paged(signUpsOf(call.login()), page), ({ id, activityId, createTime, auditStatus }) => ({
      id,
      activityId,
      activityName: termsNow(activityId).activityName,
      createTime,
      auditStatus,
    })),
  ),
]
