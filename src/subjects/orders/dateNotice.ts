import { shallowRef, watch } from 'vue'
import { showModal } from '@/platform/dialog'
import { useOnTop } from '@/platform/onTop'
import { formatDate } from '@/utils/filters'
import { useLatest } from '@/utils/latest'
import { nightsBetween } from '@/utils/time'
import { useChosen } from '@/utils/written'

function textOf([start, end]: string[]) {
  const [first, last] = [start, end].map((day) => formatDate(day, 'M月d日'))
  return end ? `${first}至${last}，共${nightsBetween(start, end)}晚` : first
}

/**
 * Tells the visitor when the day or the stay of an order changes by itself, since it has passed or is
 * booked up. It is empty while the visitor's own choice holds, and missing while no day can be had.
 * What is sent already keeps its dates.
 */
export function useDateNotice(
  days: () => string[] | undefined,
  isSent: () => boolean,
  known = days(),
) {
  const onTop = useOnTop()
  const newest = useLatest()
  /** The dates that the visitor knows of, also from before a reload. */
  const told = shallowRef<string[]>()
  useChosen('dates', [told])
  told.value ??= known

  async function tell() {
    const isNewest = newest()
    await onTop()
    const present = days()
    if (!present || !isNewest() || isSent()) return
    const isNews = told.value && String(present) !== String(told.value)
    told.value = present
    if (!isNews || !present.length) return
    await showModal({
      title: '日期有变',
      content: `原来的日期已不可订，现改为\n${textOf(present)}\n请核对后再提交`,
      showCancel: false,
      confirmText: '我知道了',
    })
  }
  watch([() => String(days()), isSent], tell, { immediate: true })
}
