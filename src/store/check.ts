import dayjs from 'dayjs'
import { defineStore } from 'pinia'
import { ref, shallowRef } from 'vue'
import type { DateTarget } from '@/subjects/staff/api'

/** The records, the profile, or neither while a code is written off. */
export type RoutePage = 'index' | 'my' | 'code'

/** What the staff's pages show. Their login is in the main store. */
export const useCheckStore = defineStore('checkStore', () => {
  const today = dayjs().format('YYYY-MM-DD')
  const routePage = ref<RoutePage>('index')
  const dateTarget = shallowRef<DateTarget>({
    type: 1,
    month: today.slice(0, 7),
    startTime: today,
    endTime: today,
  })

  function setRoutePage(page: RoutePage) {
    routePage.value = page
  }
  function setDateTarget(part: Partial<DateTarget>) {
    dateTarget.value = { ...dateTarget.value, ...part }
  }
  return { routePage, dateTarget, setRoutePage, setDateTarget }
})
