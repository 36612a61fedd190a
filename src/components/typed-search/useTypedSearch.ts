import { computed, shallowRef, watch } from 'vue'
import type { FilterRecord } from '@/components/filter-choose/types'
import { usePage } from '@/platform/lifecycle'
import { useMainStore } from '@/store/main'
import { getPickCitys } from '@/subjects/cities/pickCitys'
import type { AreaOption, FilterOption } from '@/subjects/content/api'
import { contentCalls, keyOfRecord, type ListCalls, labelList } from '@/subjects/content/api'
import type { SearchPageConfig } from '@/subjects/search/api'
import { searchPageConfigs } from '@/subjects/search/api'
import { ask } from '@/utils/ask'
import { useTypedWord } from '@/utils/debounce'
import { isSame } from '@/utils/ids'
import { useLoad } from '@/utils/load'
import { usePagedList } from '@/utils/pagedList'
import { useVisitorPosition } from '@/utils/visitorPosition'
import type { Menu, SearchKind } from './types'

function configuredMenus(kind: SearchKind, { filterItems = [], labelType }: SearchPageConfig) {
  const items = { ...kind.items, ...(labelType === 'revolution' && kind.relicItems) }
  const shown = new Set<Menu>()
  for (const { key, checked } of filterItems)
    for (const menu of items[key] ?? []) checked ? shown.add(menu) : shown.delete(menu)
  return [...shown]
}

/** A list of one kind of content that a text and the filter bar narrow. */
export function useTypedSearch(kind: SearchKind) {
  const page = usePage()
  const store = useMainStore()
  const { labelMenu = 'label', labelField = 'labelIds' } = kind
  const hasConfiguration = kind.configuration !== undefined
  const calls: ListCalls = kind.calls ?? contentCalls[kind.card]

  const { text: keyword, word } = useTypedWord()
  const menus = shallowRef<readonly Menu[]>([])
  const areas = shallowRef<AreaOption[]>([])
  const firstFilter: FilterRecord = {
    areaValue:
      kind.area ?? (hasConfiguration ? page.options.areaCode || store.city.areaCode : undefined),
    sortValue: kind.sort,
  }
  /** Where the menus begin, and what the visitor has chosen in them since. */
  const start = shallowRef(firstFilter)
  const choice = shallowRef<FilterRecord>()
  const begin = (filter: FilterRecord) => {
    start.value = { ...start.value, ...filter }
  }

  /** The labels that the page is limited to. */
  let labelIds: string[] | undefined
  const visitor = useVisitorPosition(() => rows.reload())

  /** The configuration did not come, so the page has no menus. */
  let isMissed = false

  page.title.value = kind.title

  async function configure() {
    const data = await ask(searchPageConfigs, { type: kind.configuration })
    if (data?.length !== 1) return kind.menus
    const [configuration] = data
    if (configuration.title) page.title.value = configuration.title
    labelIds = configuration.labelIds
    return configuredMenus(kind, configuration)
  }

  const labels = useLoad(
    async () => {
      const { labelType: type } = kind
      const wanted = labelIds?.length ? { labelIds } : type && { type }
      const data = wanted && (await ask(labelList, wanted))
      return (data || []).map(({ id, name }): FilterOption => ({ label: name, value: id }))
    },
    { lazy: true },
  )

  async function loadAreas() {
    if (!calls.areas) return
    areas.value = await getPickCitys(calls.areas, {
      status: 1,
      ...kind.scope,
      [labelField]: labelIds,
    })
    const wanted = start.value.areaValue
    if (areas.value.some(({ areaCode }) => isSame(areaCode, wanted))) return
    const [first] = areas.value
    begin({ areaValue: kind.firstArea ? (first?.areaCode ?? wanted) : null })
  }

  /** What must be known before the first request; where a step fails, the others go on. */
  async function prepare() {
    isMissed = false
    start.value = firstFilter
    menus.value = hasConfiguration
      ? await configure().catch(() => {
          isMissed = true
          return []
        })
      : kind.menus
    if (menus.value.includes(labelMenu)) labels.reload()
    // The only order there is has been chosen.
    const { sortList = [] } = kind
    if (menus.value.includes('sort') && sortList.length === 1)
      begin({ sortValue: sortList[0].value })
    if (kind.area) return
    if (menus.value.includes('area')) await loadAreas().catch(() => {})
    else begin({ areaValue: null })
  }
  let ready = prepare()

  const rows = usePagedList(
    async (request, wish) => {
      if (isMissed && request.pageNo === 1) ready = prepare()
      const [position] = await Promise.all([hasConfiguration && visitor.read(), ready])
      const filter = wish.choice ?? start.value
      const { areaValue, levelValue, labelValue, sortValue } = filter
      const label = filter[`${labelMenu}Value`]
      return ask(calls.page, {
        status: 1,
        ...request,
        ...kind.scope,
        [labelField]: label ? [label] : labelIds,
        ...kind.request({
          keyword: wish.keyword,
          area: areaValue ? String(areaValue) : null,
          level: levelValue,
          label: labelValue,
          sort: sortValue,
          ...position,
          userId: store.userInfo.id,
        }),
      })
    },
    { key: keyOfRecord, query: () => ({ keyword: word.value, choice: choice.value }) },
  )

  watch([word, choice], () => page.element?.scrollTo({ top: 0 }))

  function filterChange(chosen: FilterRecord) {
    choice.value = chosen
  }

  /** What the filter bar shows. */
  const bar = computed(() => {
    const shows = (menu: Menu) => menus.value.includes(menu)
    const { areaValue, levelValue, classValue, labelValue, sortValue } = choice.value ?? start.value
    return {
      isArea: shows('area'),
      areaVal: areaValue,
      pickCitys: areas.value,
      isLevel: shows('level'),
      levelVal: levelValue,
      isClass: shows('class'),
      classVal: classValue,
      classText: kind.classText,
      classList: labels.data,
      isLabel: shows('label'),
      labelVal: labelValue,
      labelText: kind.labelText,
      labelsOf: labels,
      labelList: kind.labelList ?? labels.data,
      isSort: shows('sort'),
      sortVal: sortValue,
      sortList: kind.sortList,
    }
  })

  return { keyword, menus, bar, filterChange, rows }
}
