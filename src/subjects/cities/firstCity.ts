import { soon } from '@/platform/timers'
import { useMainStore } from '@/store/main'
import { $getCitys } from '@/utils/globalMethods'

let choosing: Promise<void> | undefined

/** Chooses a city for a visitor who has none yet: the first that is shown. */
async function choose() {
  const cities = await $getCitys()
  const { city, setCity } = useMainStore()
  if (!city.areaCode) setCity(cities.find((entry) => entry.show) ?? null)
  return true
}

/** Where no reply comes, another request soon stands beside the first, and whichever is answered counts. */
async function chooseSoon() {
  const isDone = (await soon(choose())) ?? (await soon(choose()))
  if (!isDone && !useMainStore().city.areaCode) throw new Error('no reply yet')
}

/** The same for all who ask at the same time. */
export function chooseFirstCity() {
  choosing ??= chooseSoon().finally(() => {
    choosing = undefined
  })
  return choosing
}
