// Stands in the document itself and runs while the app is still on its way (see scripts/ahead.ts).
// A new visitor's home tab waits for the cities, and then for the picture of the first.
import '@/platform/olderPhones'
import { fetchPictureAhead, handOver, isPlainStart } from '@/platform/ahead'
import { followFirstFiles } from '@/platform/firstFiles'
import { withoutNulls } from '@/platform/query'
import { storage } from '@/platform/storage'
import { processEnvInit } from '@/process.env'
import { type AreaWeatherReply, citiesWithWeather } from '@/subjects/cities/api'
import { channelHeaders } from '@/utils/headers'

async function askForCities() {
  const { service, path } = citiesWithWeather
  const response = await fetch(processEnvInit('production')[service] + path, {
    method: 'POST',
    headers: { 'Content-Type': 'application/json', ...channelHeaders('') },
    body: JSON.stringify({ status: 1 }),
    signal: AbortSignal.timeout(10_000),
  })
  const cities: AreaWeatherReply = withoutNulls((await response.json()).data)
  const first = cities.areaWeatherVoList.find(({ areaInfoEntity: city }) => city?.show)
  fetchPictureAhead(first?.areaInfoEntity?.coverUrl)
  return cities
}

followFirstFiles()
if (isPlainStart() && !storage.get('city') && !storage.get('userInfo'))
  handOver('cities', askForCities())
