import {
  type RegisterForm,
  type Registration,
  registerAuditStatus,
} from '../../src/subjects/activities/api'
import { idOf } from '../world/entry'
import { newId, now, stamp, state } from './sample'
import type { User } from './users'

export interface SignUp extends Registration {
  /** The number of the user's account. */
  owner: string
  createTime: string
}

export function judge(signUp: SignUp, isApproved: boolean) {
  signUp.auditStatus = registerAuditStatus[isApproved ? 'approved' : 'rejected']
  if (!isApproved) signUp.auditReason = '报名资料与证件不符，请联系主办方核对'
}

function earlier(activity: string, isApproved: boolean, daysAgo: number) {
  const phone = '13800000002'
  const signUp: SignUp = {
    id: newId(),
    activityId: idOf('local', activity),
    owner: phone,
    name: '沈知行',
    phone,
    auditStatus: registerAuditStatus.pending,
    createTime: stamp(now().subtract(daysAgo, 'day')),
  }
  judge(signUp, isApproved)
  return signUp
}

/** Newest first. */
export const signUps = state(() => [
  earlier('古镇长街宴', true, 1),
  earlier('云海摄影周', false, 3),
])

export const signUpsOf = (user: User | undefined) =>
  signUps().filter(({ owner }) => owner === user?.phone)

export function addSignUp(user: User, form: RegisterForm) {
  const { activityId, name, phone, idNumber, registerAdd: registeredAdd } = form
  const signUp: SignUp = {
    id: newId(),
    activityId,
    owner: user.phone,
    name,
    phone,
    idNumber,
    registeredAdd,
    auditStatus: registerAuditStatus.pending,
    createTime: stamp(),
  }
  signUps().unshift(signUp)
  return signUp
}
