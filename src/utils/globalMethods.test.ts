import { createPinia, setActivePinia } from 'pinia'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { processEnvInit } from '@/process.env'
import { useMainStore } from '@/store/main'
import { $getCitys, defaultShareCard } from './globalMethods'
import { $http } from './http'

vi.mock('@/platform/dialog')

processEnvInit()
const post = vi.spyOn($http, 'post')
beforeEach(() => {
  localStorage.clear()
  setActivePinia(createPinia())
})
afterEach(() => vi.useRealTimers())

test('weather without its city leaves the other cities alone', async () => {
  const area = { id: '1', areaCode: '990100', name: '澜川市' }
  post.mockResolvedValue({
    errorCode: '00000',
    data: {
      areaWeatherVoList: [{ areaInfoEntity: null }, { areaInfoEntity: area, tmpMax: 8 }],
      currentIndex: 1,
      locateOn: true,
    },
  })
  const store = useMainStore()
  store.setCity({ areaCode: '990100', name: '旧名' })
  await $getCitys()
  expect(store.city).toMatchObject({ ...area, text: '澜川市', tmpMax: 8, boundaryStatus: 1 })
})

test('a share does not wait for a service that hangs', async () => {
  vi.useFakeTimers()
  post.mockReturnValue(new Promise(() => {}))
  useMainStore().setCity({ coverUrl: '/cover.webp' })
  const card = defaultShareCard()
  await vi.advanceTimersByTimeAsync(1000)
  expect(await card).toEqual({ imageUrl: '/cover.webp' })
}, 2000)
