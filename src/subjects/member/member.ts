import { processEnv } from '@/process.env'
import { useMainStore } from '@/store/main'
import { ask } from '@/utils/ask'
import { isSame } from '@/utils/ids'
import {
  changeMember,
  type Grade,
  gradeList,
  type MemberChanges,
  type MemberInfo,
  medalList,
  memberBalance,
  memberRecord,
} from './api'

/**
 * Loads the visitor's member record, which travels enciphered, into the user record. Rejects where
 * it cannot be read, or where the visitor has logged out or in meanwhile.
 */
export async function loadMember(): Promise<MemberInfo> {
  const store = useMainStore()
  const { id } = store.userInfo
  const cipherText = await ask(memberRecord)
  const { $decrypt } = await import('@/utils/decrypt')
  const memberInfo: MemberInfo = JSON.parse((cipherText && $decrypt(cipherText)) || 'null') ?? {}
  if (store.userInfo.id !== id) throw new Error('the login has changed')
  store.updateUserInfo({ memberInfo })
  return memberInfo
}

/** Every grade, lowest first. */
export const loadGrades = async () => (await ask(gradeList, { source: processEnv.SOURCE })) ?? []

/** The stored balance of a member, in fen. */
export const loadBalance = async (id?: string) =>
  Number((await ask(memberBalance, { id }))?.memberBalance) || 0

/** What a member has earned; the creator medals have the task type "mvhUser". */
export const loadMedals = async (id?: string, taskType?: string) =>
  (await ask(medalList, { id, taskType })) ?? []

/** Tells the member centre what has changed in the user record. */
export async function updateMember(changes: MemberChanges) {
  const { id, mobile } = useMainStore().userInfo.memberInfo ?? {}
  await ask(changeMember, { id, mobile, ...changes })
}

/** The grade of a member and the way to the next one. */
export function gradeProgress(grades: readonly Grade[], member?: MemberInfo | null) {
  const { gradeId, expValue } = member ?? {}
  const index = grades.findIndex(({ id }) => isSame(id, gradeId))
  const grade = grades[index]
  if (!grade) return undefined
  const next = grades[index + 1]
  const total = Number((next ?? grade).catchValue) || 0
  const share = total > 0 ? (Number(expValue) || 0) / total : 1
  return { grade, isHighest: !next, total, curr: Math.min(Math.max(share, 0), 1) }
}
