import { computed, proxyRefs, ref, watch } from 'vue'
import type { ContactRecord } from '../contacts/api'

/** Who books and who comes along. Only ids are kept, so both follow the contacts as they are now. */
export function useParty(contacts: () => readonly ContactRecord[]) {
  const bookerId = ref<string>()
  const booker = computed(() => contacts().find(({ contactId }) => contactId === bookerId.value))

  const hasCompany = ref(false)
  const companionIds = ref(new Set<string>())
  const isBooker = ({ cardId }: ContactRecord) => cardId === booker.value?.cardId
  const companions = computed(() =>
    contacts().filter((one) => companionIds.value.has(one.contactId) && !isBooker(one)),
  )

  function toggle({ contactId }: ContactRecord) {
    if (!companionIds.value.delete(contactId)) companionIds.value.add(contactId)
  }

  watch(
    [booker, hasCompany],
    () => {
      const kept = hasCompany.value ? companions.value : []
      companionIds.value = new Set(kept.map(({ contactId }) => contactId))
    },
    { flush: 'sync' },
  )

  const objection = computed(() => {
    if (!booker.value?.name?.trim()) return '请选择预订人'
    return hasCompany.value && !companions.value.length && '请选择同行人'
  })

  return proxyRefs({ bookerId, booker, hasCompany, companions, toggle, objection })
}
