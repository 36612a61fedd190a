import { useMainStore } from '@/store/main'
import { $getCitys } from '@/utils/globalMethods'

let choosing: Promise<void> | undefined

/** Chooses a city for a visitor who has none yet: the first that is shown. */
export function chooseFirstCity() {
  const choose = async () => {
    const cities = await $getCitys()
    const { city, setCity } = useMainStore()
    if (!city.areaCode) setCity(cities.find((entry) => entry.show) ?? null)
  }
  choosing ??= choose().finally(() => {
    choosing = undefined
  })
  return choosing
}
