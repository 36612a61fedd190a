import { computed, proxyRefs, ref, watch } from 'vue'
import { useChosen } from '@/utils/written'
import type { ContactRecord } from '../contacts/api'
import { toggled } from '../contacts/choice'

/** Who books and who comes along. Only ids are kept, so both follow the contacts as they are now. */
export function useParty(contacts: () => readonly ContactRecord[]) {
  const bookerId = ref<string>()
  const hasCompany = ref(false)
  const companionIds = ref<string[]>([])
  const forget = useChosen('party', [bookerId, hasCompany, companionIds])

  const booker = computed(() => contacts().find(({ contactId }) => contactId === bookerId.value))

  const isBooker = ({ cardId }: ContactRecord) => cardId === booker.value?.cardId
  const companions = computed(() =>
    contacts().filter((one) => companionIds.value.includes(one.contactId) && !isBooker(one)),
  )

  function toggle({ contactId }: ContactRecord) {
    companionIds.value = toggled(companionIds.value, contactId)
  }

  watch(
    [booker, hasCompany],
    () => {
      const kept = hasCompany.value ? companions.value : []
      companionIds.value = kept.map(({ contactId }) => contactId)
    },
    { flush: 'sync' },
  )

  const objection = computed(() => {
    if (!booker.value?.name?.trim()) return '请选择预订人'
    return hasCompany.value && !companions.value.length && '请选择同行人'
  })

  return proxyRefs({ bookerId, booker, hasCompany, companions, toggle, objection, forget })
}
