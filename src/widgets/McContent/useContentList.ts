import { type Ref, shallowRef, watch } from 'vue'
import { cards } from '@/components/cards'
import { useMainStore } from '@/store/main'
import { getPickCitys } from '@/subjects/cities/pickCitys'
import type { AreaOption, FilterRecord } from '@/subjects/content/api'
import { keyOfRecord } from '@/subjects/content/api'
import {
  areaRequest,
  type ListQuery,
  listRequest,
  needsPosition,
} from '@/subjects/content/contentLists'
import { ask } from '@/utils/ask'
import { isSame } from '@/utils/ids'
import { latest } from '@/utils/latest'
import { usePagedList } from '@/utils/pagedList'
import { useVisitorPosition } from '@/utils/visitorPosition'

const firstChoice = (query?: ListQuery): FilterRecord => ({ sortValue: query?.sortType ?? null })

/**
 * The records of a configured query and what the visitor has chosen to see of them. Nothing is
 * asked for until the list comes near the screen.
 */
export function useContentList(
  query: Readonly<Ref<ListQuery | undefined>>,
  isNear: Readonly<Ref<boolean>>,
  grows: () => boolean,
) {
  const store = useMainStore()
  const choice = shallowRef(firstChoice(query.value))
  const areas = shallowRef<AreaOption[]>([])
  const newest = latest()

  /** An area menu begins with the visitor's city, where the list has anything there. */
  async function chooseArea(wanted: ListQuery): Promise<ListQuery> {
    const isNewest = newest()
    const request = wanted.filters.includes('area') && areaRequest(wanted)
    if (!request) return wanted
    const found = await getPickCitys(request.call, request.body).catch(() => [])
    if (!isNewest()) return wanted
    areas.value = found
    const { areaCode } = store.city
    if (found.length && !found.some((area) => isSame(area.areaCode, areaCode)))
      return { ...wanted, areaCode: undefined }
    choice.value = { ...choice.value, areaValue: areaCode }
    return wanted
  }

  /** Lists come unasked for, so they put no dialog of ours in the visitor's way. */
  const visitor = useVisitorPosition(() => rows.reload(), false)

  function prepare(wanted: ListQuery) {
    choice.value = firstChoice(wanted)
    areas.value = []
    return chooseArea(wanted)
  }
  let prepared: ReturnType<typeof prepare> | undefined

  const rows = usePagedList(
    async (page) => {
      if (!query.value) return null
      prepared ??= prepare(query.value)
      const [asked, position] = await Promise.all([
        prepared,
        needsPosition(query.value.type) ? visitor.read() : undefined,
      ])
      const { call, body } = listRequest(asked, choice.value, {
        ...position,
        id: store.userInfo.id,
      })
      const [found] = await Promise.all([ask(call, { ...body, ...page }), cards[asked.type].load()])
      return found
    },
    { grows, key: keyOfRecord, lazy: true },
  )

  watch(isNear, (near) => near && rows.loadMore(), { immediate: true })
  watch([query, grows], ([now], [before]) => {
    if (!isNear.value) return
    // A layout that is loaded anew brings the same query: what is on the screen stays until then.
    const isUnchanged = JSON.stringify(now) === JSON.stringify(before)
    if (!isUnchanged) prepared = undefined
    visitor.forget()
    isUnchanged ? rows.reload() : rows.restart()
  })

  async function filter(record: FilterRecord) {
    await prepared
    choice.value = record
    await rows.restart()
  }

  return { rows, choice, areas, filter }
}
