import { openExternal, platform } from './system'
import { hasTap } from './tap'

export interface Position {
  latitude: number
  longitude: number
  accuracy?: number
}

const TIMEOUT = 10_000

async function read(found: GeolocationPosition | Promise<GeolocationPosition>): Promise<Position> {
  const [{ default: gcoord }, { coords }] = await Promise.all([import('gcoord'), found])
  const [longitude, latitude] = gcoord.transform(
    [coords.longitude, coords.latitude],
    gcoord.WGS84,
    gcoord.GCJ02,
  )
  return { latitude, longitude, accuracy: coords.accuracy }
}

/** The phone's position in GCJ-02; rejects when it is refused or cannot be had soon. */
export const getPosition = () =>
  read(
    new Promise((resolve, reject) => {
      navigator.geolocation.getCurrentPosition(resolve, reject, { timeout: TIMEOUT })
      // The browser's own limit does not count the time in which its question stays unanswered.
      setTimeout(reject, TIMEOUT)
    }),
  )

/**
 * Tells of each position that the phone finds, as exact as it can and however long that takes. Only
 * a refusal ends the search by itself. Answers what ends it otherwise.
 */
export function followPosition(
  found: (position: Position) => unknown,
  refused: () => unknown,
  maximumAge: number,
) {
  const id = navigator.geolocation.watchPosition(
    (position) => read(position).then(found, () => {}),
    ({ code, PERMISSION_DENIED }) => code === PERMISSION_DENIED && refused(),
    { enableHighAccuracy: true, maximumAge },
  )
  return () => navigator.geolocation.clearWatch(id)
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
