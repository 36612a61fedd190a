import { processEnv } from '@/process.env'
import { useMainStore } from '@/store/main'
import type { CreatorAccount, UserProfile } from '@/subjects/member/api'
import { saveUser } from '@/subjects/member/profile'
import { ask } from '@/utils/ask'
import { lengthOf } from '@/utils/validate'
import { changeCreatorAccount, isApproved, stopAccount } from './api'
import { knownAccount } from './creator'

export const NO_INTRODUCTION = '快做个介绍吧~'

export const cleanName = (text: string) => text.trim().replace(/[@<\-/]/g, '')

export function checkName(name: string) {
  if (!name) return '请填写昵称'
  if (lengthOf(name.trim()) < 2) return '请设置2-24个字符'
}

export const sexText = (sex: UserProfile['sex']) =>
  (sex ?? '') === '' ? '设置性别' : (['男', '女'][Number(sex)] ?? '未知')

/** The fields of a profile that an approved account has for itself, under its own names. */
const ofAccount: Record<string, keyof CreatorAccount | undefined> = {
  nick: 'nickname',
  avatar: 'headImg',
  introduction: 'introduction',
}

function keep(id: string, changes: Partial<CreatorAccount>) {
  const store = useMainStore()
  const { mvh } = store.userInfo
  if (mvh?.id === id) store.updateUserInfo({ mvh: { ...mvh, ...changes } })
}

async function saveAccount(account: CreatorAccount, changes: Partial<CreatorAccount>) {
  const { id, nickname, fullName, phone } = account
  const owner = { userId: useMainStore().userInfo.id, channelId: processEnv.SOURCE }
  await ask(changeCreatorAccount, { id, nickname, fullName, phone, ...owner, ...changes })
  keep(id, changes)
}

/** Saves what one editor has changed: to the creator account if it is that one's, else to the user. */
export async function saveProfile(changes: UserProfile) {
  const mvh = await knownAccount()
  const renamed = Object.entries(changes).map(([key, value]) => [ofAccount[key], value])
  if (mvh && isApproved(mvh) && renamed.every(([key]) => key))
    return saveAccount(mvh, Object.fromEntries(renamed))
  await saveUser(changes)
}

/** Only the platform starts it again. */
export async function stopCreatorAccount(id: string) {
  await ask(stopAccount, { id, status: 0 })
  keep(id, { status: 0 })
}
