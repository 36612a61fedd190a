import { processEnv } from '@/process.env'
import { useMainStore } from '@/store/main'
import type { UserInfo } from '@/subjects/member/api'
import { ask } from '@/utils/ask'
import { changeCreatorAccount, creatorAccount, isApproved } from './api'

/** Loads the visitor's creator account into the user record; gives nothing once that is another's. */
export async function lookUpCreatorAccount() {
  const store = useMainStore()
  const { id, phone } = store.userInfo
  const account = await ask(creatorAccount, { phone, channelId: processEnv.SOURCE })
  if (store.userInfo.id !== id) return null
  store.updateUserInfo({ mvh: account })
  return account
}

/** The same once only: right after a login nobody has looked yet whether there is one. */
export async function knownAccount() {
  const { mvh = await lookUpCreatorAccount() } = useMainStore().userInfo
  return mvh
}

/** Looks it up without a word of a failure; a complete account is bound to the user once. */
export async function loadCreatorAccount() {
  const store = useMainStore()
  const { id } = store.userInfo
  const account = await lookUpCreatorAccount()
  if (!account || Number(account.isPerfect) !== 1 || account.userId) return
  const bound = await ask(changeCreatorAccount, { ...account, userId: id })
  if (store.userInfo.id === id) store.updateUserInfo({ mvh: bound })
}

/** How the community shows a user: as the creator account, once that is approved. */
export const profileOf = ({ mvh, nick, avatar, introduction }: UserInfo) =>
  mvh && isApproved(mvh)
    ? { nick: mvh.nickname, avatar: mvh.headImg, introduction: mvh.introduction }
    : { nick, avatar, introduction }
