import { computed, proxyRefs, shallowRef, watch } from 'vue'
import { $toast } from '@/utils/globalMethods'
import { useChosen } from '@/utils/written'
import type { ContactRecord } from './api'
import { useContacts } from './contacts'

export const toggled = (ids: string[], id: string) =>
  ids.includes(id) ? ids.filter((other) => other !== id) : [...ids, id]

/** Up to `limit` of the user's travellers, beginning with the default one. `title` says what for. */
export function useContactChoice(limit: () => number, title = '') {
  /** None until there is anybody to tick: whoever is unticked then stays so, also after a reload. */
  const chosenIds = shallowRef<string[]>()
  useChosen(title, [chosenIds])
  /** Ticked in the sheet, and not confirmed yet. */
  const pendingIds = shallowRef<string[]>([])

  const book = useContacts(([first]) => {
    if (first) chosenIds.value ??= first.defaultSelection ? [first.contactId] : []
    keepTo(limit())
  })
  const contacts = computed(() => book.data ?? [])
  const chosen = computed(() =>
    (chosenIds.value ?? []).flatMap(
      (id) => contacts.value.find((one) => one.contactId === id) ?? [],
    ),
  )
  const idsOf = (records: ContactRecord[]) => records.map((one) => one.contactId)
  const pending = () => idsOf(contacts.value).filter((id) => pendingIds.value.includes(id))
  const tellLimit = () => $toast(`最多可选${limit()}项`)

  function toggle({ contactId }: ContactRecord) {
    const ids = toggled(idsOf(chosen.value), contactId)
    if (ids.length > limit()) tellLimit()
    else chosenIds.value = ids
  }

  function begin() {
    pendingIds.value = idsOf(chosen.value)
  }

  function tick({ contactId }: ContactRecord) {
    pendingIds.value = toggled(pendingIds.value, contactId)
    if (pending().length > limit()) tellLimit()
  }

  function confirm() {
    chosenIds.value = pending().slice(-limit())
  }

  function keepTo(most: number) {
    // A quantity that is being typed is none for a moment.
    if (most < 1 || chosen.value.length <= most) return
    $toast(`当前购买数量为${most}`)
    chosenIds.value = idsOf(chosen.value).slice(0, most)
  }
  watch(limit, keepTo)

  return proxyRefs({ book, contacts, chosen, pendingIds, toggle, begin, tick, confirm })
}
