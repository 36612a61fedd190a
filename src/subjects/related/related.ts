import { computed, proxyRefs, shallowRef, watch } from 'vue'
import { appScenicCalls, productList, type ScenicCard } from '@/subjects/content/api'
import type { ProductRecord } from '@/subjects/products/api'
import { ask } from '@/utils/ask'
import { $getLocation } from '@/utils/globalMethods'
import { useLoad } from '@/utils/load'
import { type Links, linksOf } from './api'

export interface RelatedRows {
  pList: ProductRecord[]
  sList: ScenicCard[]
}

const TABS = [
  { name: '商品', value: 'goods', rows: 'pList' },
  { name: '景区', value: 'scenic', rows: 'sList' },
] as const

export type RelatedType = (typeof TABS)[number]['value']

/** The products and spots that are linked to a content; `report` hears of each whole load. */
export function useRelated(dataId: () => string | undefined, report: (rows: RelatedRows) => void) {
  let position: Record<'latitude' | 'longitude', number | ''> = { latitude: '', longitude: '' }
  let kept: Links = {}
  /** What the next load is to show, and whether the visitor is looking. */
  let wish: { links?: Links; locates?: boolean } = {}

  const products = async ({ productList: productIds }: Links) =>
    productIds?.length ? ask(productList, { productIds, orderIds: true, status: 1 }) : []

  async function scenics({ scenicList: ids }: Links) {
    if (!ids?.length) return []
    const { latitude, longitude } = position
    const here = { latitude, longitude, currentLatitude: latitude, currentLongitude: longitude }
    return ask(appScenicCalls.all, { ids, orderIds: true, ...here, status: 1 })
  }

  const all = useLoad<RelatedRows & { links: Links }>(
    async () => {
      const { links: given, locates } = wish
      const id = dataId()
      if (locates) position = await $getLocation()
      const links = given ?? (id ? await ask(linksOf, { dataId: id }) : null) ?? {}
      return { links, pList: (await products(links)) ?? [], sList: (await scenics(links)) ?? [] }
    },
    {
      lazy: true,
      shown({ links, pList, sList }) {
        kept = links
        report({ pList, sList })
      },
    },
  )

  const tabs = computed(() => TABS.filter(({ rows }) => all.data?.[rows].length))
  const chosen = shallowRef<RelatedType>()
  const ofTab = useLoad<RelatedRows>(
    async () => ({
      pList: (chosen.value === 'goods' && (await products(kept))) || [],
      sList: (chosen.value === 'scenic' && (await scenics(kept))) || [],
    }),
    { lazy: true },
  )

  function load(next: typeof wish = {}) {
    wish = next
    chosen.value = undefined
    return all.restart()
  }
  watch(dataId, (id) => id && load(), { immediate: true })

  return proxyRefs({
    tabs,
    active: computed(() => chosen.value ?? tabs.value[0]?.value),
    rows: computed(() => (chosen.value ? ofTab : all)),
    load,
    choose(type: RelatedType) {
      chosen.value = type
      return ofTab.restart()
    },
  })
}
