import { useMainStore } from '@/store/main'
import { ask } from '@/utils/ask'
import { changeUser, MEMBER_FIELDS, type UserProfile } from './api'
import { updateMember } from './member'

/** Saves fields of the user record, and passes those that it shares on to the member centre. */
export async function saveUser(changes: UserProfile) {
  const store = useMainStore()
  const { id } = store.userInfo
  const stored = await ask(changeUser, { id, ...changes })
  // A native page may have renewed the tokens meanwhile.
  const { id: present, token, merchantToken, openId } = store.userInfo
  if (present !== id) return
  store.updateUserInfo({ ...stored, ...changes, id, token, merchantToken, openId })

  const shared = MEMBER_FIELDS.filter((key) => key in changes).map((key) => [key, changes[key]])
  if (shared.length && store.userInfo.memberInfo?.id)
    updateMember(Object.fromEntries(shared)).catch(() => {})
}
