import { createPinia, setActivePinia } from 'pinia'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { showModal } from '@/platform/dialog'
import { storage } from '@/platform/storage'
import { processEnvInit } from '@/process.env'
import { useMainStore } from '@/store/main'
import { constants } from './constants'
import { $getCitys, $getLocation, recentPosition } from './globalMethods'
import { $http } from './http'

vi.mock('@/platform/dialog')

processEnvInit()
const post = vi.spyOn($http, 'post')
beforeEach(() => {
  localStorage.clear()
  setActivePinia(createPinia())
})
afterEach(() => vi.useRealTimers())

test('weather without its city leaves the other cities alone, and nobody is in one by default', async () => {
  const area = { id: '1', areaCode: '990100', name: '澜川市' }
  post.mockImplementation(async () => ({
    errorCode: '00000',
    data: {
      areaWeatherVoList: [{ areaInfoEntity: null }, { areaInfoEntity: area, tmpMax: 8 }],
      currentIndex: 1,
      locateOn: true,
    },
  }))
  const store = useMainStore()
  store.setCity({ areaCode: '990100', name: '旧名' })
  await $getCitys(36, 120)
  expect(store.city).toMatchObject({ ...area, text: '澜川市', tmpMax: 8, boundaryStatus: 1 })

  const { latitude, longitude } = constants.location
  await $getCitys(latitude, longitude)
  expect(store.city.boundaryStatus).toBe(0)
})

test.each([
  [59_000, true],
  [61_000, false],
  [-3_600_000, false],
  [undefined, false],
])('a position found %s ms ago is used again: %s', (age, isRecent) => {
  const createTime = age && Date.now() - age
  storage.set('cLocation', { latitude: 36, longitude: 120, createTime })
  expect(Boolean(recentPosition())).toBe(isRecent)
})

test('there is a position even where the question for it cannot be shown', async () => {
  vi.mocked(showModal).mockRejectedValueOnce(new Error('offline'))
  expect(await $getLocation()).toEqual(constants.location)
  expect(storage.get('getLocation_permission')).toBeUndefined()
})
