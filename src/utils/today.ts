import { readonly, shallowRef } from 'vue'
import { serviceTime } from '@/platform/clock'
import { addDays, dayOf, momentOf } from './time'

const day = shallowRef(dayOf())
let midnight: ReturnType<typeof setTimeout>

/** The province's day. It turns at midnight on whatever page is open. */
export const today = readonly(day)

/** Reads the day, now and at each midnight. A phone at rest misses those, so each return reads it anew. */
export function followDay() {
  clearTimeout(midnight)
  day.value = dayOf()
  midnight = setTimeout(followDay, momentOf(addDays(day.value, 1)) - serviceTime())
}
