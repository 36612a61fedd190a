import { processEnv } from '@/process.env'
import { useMainStore } from '@/store/main'
import type { CreatorAccount } from '@/subjects/member/api'
import { $http, succeeded } from '@/utils/http'

/** Loads the visitor's creator account into the user record and binds it to the user once. */
export async function loadCreatorAccount() {
  const store = useMainStore()
  const { id, phone } = store.userInfo
  const service = `${processEnv.SCENIC_API}/business/app/mvh-user`
  const found = await $http.post<CreatorAccount | null>(
    `${service}/queryForDetail`,
    { phone, channelId: processEnv.SOURCE },
    { custom: { hideToast: true } },
  )
  const isSameUser = () => store.userInfo.id === id
  if (!succeeded(found) || !isSameUser()) return
  const account = found.data
  store.updateUserInfo({ mvh: account || null })
  if (!account || Number(account.isPerfect) !== 1 || account.userId) return
  const bound = await $http.post<CreatorAccount | null>(`${service}/update`, {
    ...account,
    userId: id,
  })
  if (succeeded(bound) && isSameUser()) store.updateUserInfo({ mvh: bound.data || null })
}
