import { type Ref, shallowRef, watch } from 'vue'
import { cards } from '@/components/cards'
import { useMainStore } from '@/store/main'
import type { StoredPosition } from '@/subjects/cities/api'
import { getPickCitys } from '@/subjects/cities/pickCitys'
import type { AreaOption, FilterRecord } from '@/subjects/content/api'
import {
  areaRequest,
  type ListQuery,
  listRequest,
  needsPosition,
} from '@/subjects/content/contentLists'
import { constants } from '@/utils/constants'
import type { Paged } from '@/utils/endpoint'
import { $getCitys, $getLocation } from '@/utils/globalMethods'
import { $http } from '@/utils/http'
import { latest } from '@/utils/latest'
import { usePagedRefs } from '@/utils/pagedList'

/** A record of any type; some services have their own name for the id. */
interface Row {
  id?: string
  scenicId?: string
  subMchId?: string
}

/** How long a list waits for the phone's position before it makes do with the last one. */
const PATIENCE = 2000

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
    const request = wanted.filters?.includes('area') && areaRequest(wanted)
    if (!request) return wanted
    const { address: url, body: params } = request
    const found = await getPickCitys({ url, params }).catch(() => [])
    if (!isNewest()) return wanted
    areas.value = found
    // Without areas of its own the menu offers all cities.
    if (!found.length && !store.cityList.length) $getCitys().catch(() => {})
    const { areaCode } = store.city
    if (found.length && !found.some((area) => area.areaCode === areaCode))
      return { ...wanted, areaCode: undefined }
    choice.value = { ...choice.value, areaValue: areaCode }
    return wanted
  }

  /** Lists come unasked for, so they put no dialog of ours in the visitor's way. */
  const findVisitor = () =>
    Promise.race([
      $getLocation(false),
      new Promise<Partial<StoredPosition>>((resolve) => {
        setTimeout(() => resolve({ ...constants.location, ...store.cLocation }), PATIENCE)
      }),
    ])

  const locate = ({ type }: ListQuery) => (needsPosition(type) ? findVisitor() : undefined)

  function prepare(wanted: ListQuery) {
    choice.value = firstChoice(wanted)
    areas.value = []
    return Promise.all([chooseArea(wanted), locate(wanted)])
  }
  let prepared: ReturnType<typeof prepare> | undefined

  const pages = usePagedRefs<Row>(
    async (page) => {
      if (!query.value) return null
      prepared ??= prepare(query.value)
      const [asked, position] = await prepared
      const visitor = { ...position, id: store.userInfo.id }
      const { address, body } = listRequest(asked, choice.value, visitor)
      const [{ data }] = await Promise.all([
        $http.post<Paged<Row> | null>(address, { ...body, ...page }),
        cards[asked.type].load(),
      ])
      return data
    },
    { grows, key: ({ id, scenicId, subMchId }) => id ?? scenicId ?? subMchId },
  )

  watch(isNear, (near) => near && pages.loadMore(), { immediate: true })
  watch([query, grows], ([now], [before]) => {
    if (!isNear.value) return
    // A layout that is loaded anew brings the same query: what is on the screen stays until then.
    const isSame = JSON.stringify(now) === JSON.stringify(before)
    prepared = isSame ? prepared?.then(([asked]) => Promise.all([asked, locate(asked)])) : undefined
    pages.reload({ clear: !isSame })
  })

  async function filter(record: FilterRecord) {
    await prepared
    choice.value = record
    await pages.reload({ clear: true })
  }

  return { ...pages, choice, areas, filter }
}
