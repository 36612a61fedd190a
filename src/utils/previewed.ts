import { shallowRef } from 'vue'
import { onParentMessage } from '@/platform/embedding'
import { parseJson } from '@/platform/query'
import { isTrusted, webAddress } from './webAddress'

/** The record that an editor's page, on a trusted host, last posted as JSON into the app's frame. */
export function usePreviewed<T extends object>() {
  const record = shallowRef<Partial<T>>({})
  onParentMessage((data, origin) => {
    const sender = webAddress(origin)
    if (typeof data !== 'string' || !sender || !isTrusted(sender)) return
    const posted = parseJson<unknown>(data)
    if (posted && typeof posted === 'object') record.value = posted
  })
  return record
}
