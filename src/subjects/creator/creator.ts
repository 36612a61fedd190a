import { processEnv } from '@/process.env'
import { useMainStore } from '@/store/main'
import { ask } from '@/utils/ask'
import { changeCreatorAccount, creatorAccount } from './api'

/** Loads the visitor's creator account into the user record and binds it to the user once. */
export async function loadCreatorAccount() {
  const store = useMainStore()
  const { id, phone } = store.userInfo
  const isSameUser = () => store.userInfo.id === id
  const account = await ask(
    creatorAccount,
    { phone, channelId: processEnv.SOURCE },
    { quiet: true },
  )
  if (!isSameUser()) return
  store.updateUserInfo({ mvh: account })
  if (!account || Number(account.isPerfect) !== 1 || account.userId) return
  const bound = await ask(changeCreatorAccount, { ...account, userId: id })
  if (isSameUser()) store.updateUserInfo({ mvh: bound })
}
