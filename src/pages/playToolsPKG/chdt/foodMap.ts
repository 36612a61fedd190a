import { ref } from 'vue'
import { useMainStore } from '@/store/main'
import { type ContentRequest, contentCalls, keyOfRecord } from '@/subjects/content/api'
import { ask } from '@/utils/ask'
import { constants } from '@/utils/constants'
import { useLoad } from '@/utils/load'
import { usePagedList } from '@/utils/pagedList'
import { useVisitorPosition } from '@/utils/visitorPosition'

const labelled = ({ text, value }: { text: string; value: string | null }) => ({
  label: text,
  value: value ?? '',
})
export const categories = constants.eat.map(labelled)
export const orders = constants.sort.map(labelled)

/** The restaurants of the current city: the best of them, all of them, and those of a name. */
export function useFoodMap() {
  const store = useMainStore()
  const visitor = useVisitorPosition(() => restaurants.reload())

  async function askFor(wishes: ContentRequest) {
    const position = await visitor.read()
    const { areaCode, latitude, longitude } = store.city
    return ask(contentCalls.business.page, {
      status: 1,
      areaCode,
      latitude,
      longitude,
      currentLatitude: position.latitude,
      currentLongitude: position.longitude,
      ...wishes,
    })
  }

  const merchants = useLoad(
    async () => (await askFor({ pageSize: 8, descs: ['rating'], ascs: ['distance'] }))?.records,
  )

  const category = ref('')
  const order = ref('ascs,distance')
  const restaurants = usePagedList(
    (page, { storeType, sorting: [direction, key] }) =>
      askFor({ ...page, storeType, ascs: null, descs: null, [direction]: [key] }),
    {
      pageSize: 15,
      key: keyOfRecord,
      query: () => ({ storeType: category.value, sorting: order.value.split(',') }),
    },
  )

  const search = async (storeName: string) =>
    (await askFor({ storeName, pageSize: 50 }))?.records ?? []

  return { merchants, restaurants, category, order, search }
}
