import { expect, it, vi } from 'vitest'
import { shallowRef } from 'vue'
import type { PageQuery } from '@/platform/page'
import { useMainStore } from '@/store/main'
import type { City } from '@/subjects/cities/api'
import type { Paged } from '@/utils/endpoint'
import { byHand, settled, setUp } from '../../../tests/mount'
import type { NearbyRecord } from './api'
import { framing } from './framing'
import type { PlaceKind } from './kinds'
import { usePicks } from './picks'
import { hoursText, parkTypeText, toPlaceItem } from './placeItem'
import { useNearby } from './useNearby'

vi.mock('@/utils/globalMethods', () => ({
  $getLocation: async () => ({ latitude: 36, longitude: 120 }),
}))
vi.mock('@/subjects/cities/firstCity', () => ({ chooseFirstCity: async () => {} }))

/** The screen's places, once the visitor sees it. */
function open(kind: () => PlaceKind, query?: PageQuery) {
  const { result, page } = setUp(() => useNearby(kind), query)
  page.emit('show')
  return result
}

const rows = (count: number, from = 0) =>
  Array.from({ length: count }, (_, index) => ({ id: String(from + index) }))
const kindOf = (list: PlaceKind['list'], most?: number): PlaceKind => ({
  title: '',
  fields: {},
  open() {},
  list,
  most,
})

it('drops the late reply of the kind before', async () => {
  const { call, asked } = byHand<Paged<NearbyRecord>>()
  const kind = shallowRef(kindOf(call))
  const { places } = open(() => kind.value)
  await settled()
  kind.value = { ...kindOf(call), title: '另一类' }
  await settled()
  await asked[1].answer({ records: [{ id: 'new' }], total: 1 })
  await asked[0].answer({ records: [{ id: 'old' }], total: 1 })
  expect(places.list).toEqual([{ id: 'new' }])
})

it.each([
  [undefined, 30],
  [60, 60],
])('lists at most %s of many places as %i', async (most, count) => {
  const kind = kindOf(
    async (_, { pageNo }) => ({ records: rows(30, pageNo * 30), total: 200 }),
    most,
  )
  const { places } = open(() => kind)
  await settled()
  await places.loadMore()
  await places.loadMore()
  expect(places.list).toHaveLength(count)
})

it('follows the chosen city, unless its link named a point, or that and a city', async () => {
  const at = (areaCode: string, latitude: number) => ({ areaCode, latitude, longitude: 120 })
  const asked: unknown[] = []
  const kind = kindOf(async ({ latitude }, { city }) => {
    asked.push([city.areaCode, latitude])
    return null
  })
  const linked = { latitude: '38.1', longitude: '120' }
  const district = { ...linked, areaCode: 'here1' }
  for (const query of [undefined, linked, { ...linked, areaCode: 'here' }, district]) {
    const { page } = setUp(() => {
      const store = useMainStore()
      store.setCityList([at('here', 36), at('there', 38)] as City[])
      store.setCity(store.cityList[0])
      return useNearby(() => kind)
    }, query)
    page.emit('show')
    await settled()
    const store = useMainStore()
    store.setCity(store.cityList[1])
    page.emit('show')
    await settled()
  }
  expect(asked).toEqual([
    ['here', 36],
    ['there', 38],
    ['there', 38.1],
    ['here', 38.1],
    ['there', 38.1],
  ])
})

it("reads a record's own field before the one that is mapped to it", () => {
  const record = { id: '1', address: 'own', detailArea: 'mapped', cnName: 'name' }
  expect(toPlaceItem(record, { address: 'detailArea', title: 'cnName' })).toMatchObject({
    address: 'own',
    title: 'name',
  })
})

it('words parking types and hours', () => {
  expect([0, '1', 2, 3].map((parkType) => parkTypeText({ parkType }))).toEqual([
    '',
    '地下停车场',
    '地面停车场',
    '路边停车场',
  ])
  expect(hoursText({ endTime: '18:00' })).toBe('~ 18:00')
})

it('keeps the centre in the middle of the map, unless all places lie elsewhere', () => {
  const at = (latitude: number) => ({ latitude, longitude: 120 })
  expect(framing(at(36), [at(38), at(36.125)])).toEqual([at(36), at(36.125), at(35.875)])
  expect(framing(at(36), [at(40), at(38), at(38.125)])).toEqual([at(38), at(38.125)])
  expect(framing(at(36), [at(36)], at(36.25))).toContainEqual(at(36.25))
  expect(framing(at(36), [at(36)], at(37))).not.toContainEqual(at(37))
})

it('takes the last of a burst of picks from the embedding page, and none from others', async () => {
  vi.useFakeTimers()
  const parent = document.body.appendChild(document.createElement('iframe')).contentWindow
  vi.stubGlobal('parent', parent)
  const picks = setUp(() => usePicks('travelConfig'), { hideBar: '1' }).result
  const post = (id: string, source: Window | null) =>
    dispatchEvent(new MessageEvent('message', { source, data: { config: { ids: [id] } } }))
  post('first', parent)
  vi.advanceTimersByTime(100)
  post('last', parent)
  post('stranger', null)
  vi.advanceTimersByTime(150)
  expect(await picks.value()).toBeUndefined()
  vi.advanceTimersByTime(50)
  expect(await picks.value()).toEqual({ ids: ['last'] })
  vi.useRealTimers()
  vi.unstubAllGlobals()
})
