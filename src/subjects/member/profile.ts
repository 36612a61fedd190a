import { useMainStore } from '@/store/main'
import { ask } from '@/utils/ask'
import { changeUser, MEMBER_FIELDS, type UserProfile } from './api'
import { updateMember } from './member'

/** Saves fields of the user record, and passes those that it shares on to the member centre. */
export async function saveUser(changes: UserProfile) {
  const store = useMainStore()
  const { token } = store
  const stored = await ask(changeUser, { id: store.userInfo.id, ...changes })
  if (store.token !== token) return
  store.updateUserInfo({ ...stored, ...changes, token: store.userInfo.token })

  const shared = MEMBER_FIELDS.filter((key) => key in changes).map((key) => [key, changes[key]])
  if (shared.length && store.userInfo.memberInfo?.id)
    updateMember(Object.fromEntries(shared)).catch(() => {})
}
