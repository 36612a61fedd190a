import type { Medal } from '../member/api'
import { loadMedals, loadMember } from '../member/member'

/** By member: one that has not been shown yet. A service may call it unread only once. */
const unshown = new Map<string | undefined, Medal>()

/** The creator's new medal. Where it may not be shown by now, it waits for the next call. */
export async function takeNewMedal(mayShow: () => boolean) {
  const { id } = await loadMember()
  const medals = await loadMedals(id, 'mvhUser')
  const medal = medals.find(({ readStatus }) => readStatus === 0) ?? unshown.get(id)
  if (!medal) return undefined
  unshown.set(id, medal)
  if (!mayShow()) return undefined
  unshown.delete(id)
  return medal
}
