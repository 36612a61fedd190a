import { openExternal, platform } from './system'
import { hasTap } from './tap'

export interface Position {
  latitude: number
  longitude: number
  accuracy?: number
}

const TIMEOUT = 10_000

/** The phone's position in GCJ-02; rejects when it is refused or cannot be had. */
export async function getPosition(): Promise<Position> {
  const [{ default: gcoord }, { coords }] = await Promise.all([
    import('gcoord'),
    new Promise<GeolocationPosition>((resolve, reject) => {
      navigator.geolocation.getCurrentPosition(resolve, reject, { timeout: TIMEOUT })
      // The browser's own limit does not count the time in which its question stays unanswered.
      setTimeout(reject, TIMEOUT)
    }),
  ])
  const [longitude, latitude] = gcoord.transform(
    [coords.longitude, coords.latitude],
    gcoord.WGS84,
    gcoord.GCJ02,
  )
  return { latitude, longitude, accuracy: coords.accuracy }
}

export interface Place extends Position {
  name?: string
  address?: string
}

/** Shows a place, given in GCJ-02, in the phone's own map app. */
export async function openLocation({ latitude, longitude, name, address }: Place) {
  const label = encodeURIComponent([name, address].filter(Boolean).join(' '))
  if (platform === 'ios') return openExternal(`maps://?ll=${latitude},${longitude}&q=${label}&z=18`)
  const { default: gcoord } = await import('gcoord')
  const [x, y] = gcoord.transform([longitude, latitude], gcoord.GCJ02, gcoord.WGS84)
  if (!(await hasTap())) return
  openExternal(`geo:${y},${x}?z=18&q=${y},${x}(${label})`)
}
