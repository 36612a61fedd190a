import { defineStore } from 'pinia'
import { computed, ref, shallowRef } from 'vue'
import type { DateTarget } from '@/subjects/staff/api'
import { today } from '@/utils/today'

/** The records, the profile, or neither while a code is written off. */
export type RoutePage = 'index' | 'my' | 'code'

/** What the staff's pages show. Their login is in the main store. */
export const useCheckStore = defineStore('checkStore', () => {
  const routePage = ref<RoutePage>('index')
  const chosenDates = shallowRef<Partial<DateTarget>>({})
  /** Where nothing has been chosen, the present month and day. */
  const dateTarget = computed(
    (): DateTarget => ({
      type: 1,
      month: today.value.slice(0, 7),
      startTime: today.value,
      endTime: today.value,
      ...chosenDates.value,
    }),
  )

  function setRoutePage(page: RoutePage) {
    routePage.value = page
  }
  function setDateTarget(part: Partial<DateTarget>) {
    chosenDates.value = { ...chosenDates.value, ...part }
  }
  return { routePage, dateTarget, setRoutePage, setDateTarget }
})
