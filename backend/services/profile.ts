/*
 * Changes the logged-in user's profile in place and answers with the new record. Fields outside
 * EDITABLE are ignored.
 */
import dayjs from 'dayjs'
import { changeUser } from '../../src/subjects/member/api'
import { answer, Refusal } from '../service'
import { userRecordOf } from '../state/users'

const EDITABLE = [
  'nick',
  'avatar',
  'introduction',
  'sex',
  'birthday',
  'displaySex',
  'displayAge',
  'displayConstellation',
] as const

export default [
  answer(changeUser, (body, call) => {
    const user = call.login()
    if (body.birthday && !dayjs(body.birthday).isValid()) throw new Refusal('00001', '生日格式有误')
    // A key that is present is written even when its value is empty, while an absent key keeps the
    // old value.
    for (const key of EDITABLE) if (key in body) Object.assign(user, { [key]: body[key] })
    return userRecordOf(user)
  }),
]
