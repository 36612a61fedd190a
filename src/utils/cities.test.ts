import { createPinia, setActivePinia } from 'pinia'
import { expect, test, vi } from 'vitest'
import { useMainStore } from '@/store/main'
import type { City } from '@/subjects/cities/api'
import { byHand, settled } from '../../tests/mount'
import { chooseCity } from './cities'
import { $getCitys } from './globalMethods'

vi.mock('./globalMethods', { spy: true })

test('the newest link to a city counts with the first list, whoever asked for that, and undoes no choice', async () => {
  setActivePinia(createPinia())
  const store = useMainStore()
  const late = byHand<City[]>()
  vi.mocked($getCitys).mockImplementation(late.call)
  const cities = ['1', '2'].map((areaCode) => ({ areaCode }) as City)
  for (const areaCode of ['1', '2']) chooseCity(areaCode)
  store.setCityList(cities)
  await settled()
  expect(store.city.areaCode).toBe('2')
  store.setCity(cities[0])
  for (const { answer } of late.asked) await answer(cities)
  expect(store.city.areaCode).toBe('1')
})
