import { expect, test } from 'vitest'
import { useMainStore } from '@/store/main'
import { settled, setUp } from '../../../tests/mount'
import type { City } from '../cities/api'
import { chooseHotelCity, useOwnHotelCity } from './place'
import { useHotelCityStore } from './stores'

test('the hotel city follows the visitor’s position until the visitor chooses one', async () => {
  async function standIn(located?: string) {
    const cities = ['1', '2'].map((areaCode) => ({
      areaCode,
      boundaryStatus: +(areaCode === located),
    }))
    useMainStore().setCityList(cities as City[])
    await settled()
    return useHotelCityStore().aCity.areaCode
  }
  setUp(useOwnHotelCity)
  expect(await standIn()).toBe('1')
  expect(await standIn('2')).toBe('2')
  // A search that knows no city chooses none.
  useHotelCityStore().setHotelCity({})
  expect(await standIn('1')).toBe('1')
  chooseHotelCity({ name: '墨溪市', areaCode: '3' })
  expect(await standIn('2')).toBe('3')
})
