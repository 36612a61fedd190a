import { road } from '../images/tiles'

interface Point {
  latitude: number
  longitude: number
}
type Pair = [number, number]

const RADIAN = Math.PI / 180

/** A place as the drawn map counts it, and back. */
const onMap = ({ latitude, longitude }: Point): Pair => [
  longitude / 360 + 0.5,
  0.5 - Math.asinh(Math.tan(latitude * RADIAN)) / (2 * Math.PI),
]
const onGlobe = ([x, y]: Pair): Point => ({
  longitude: (x - 0.5) * 360,
  latitude: Math.atan(Math.sinh((0.5 - y) * 2 * Math.PI)) / RADIAN,
})

const STEPS_A_BLOCK = 6

/** The first road on the way along one axis; the end of the way if it meets none. */
const firstRoad = (from: number, to: number) =>
  from < to ? Math.min(Math.ceil(from), to) : Math.max(Math.floor(from), to)

/** The way along the roads of the drawn map: by highway between cities, by street inside one. */
export function wayBetween(from: Point, to: Point): Point[] {
  const isFar = Math.hypot(to.latitude - from.latitude, to.longitude - from.longitude) > 0.4
  const level = isFar ? 11 : 14
  const axes = [road(level, 0), road(level, 1)]
  const gridAt = (place: Pair) => axes.map((axis) => axis(...place)) as Pair

  // By a lane to the first road, along it, across on another, and by a lane to the goal.
  const [u0, v0] = gridAt(onMap(from))
  const [u1, v1] = gridAt(onMap(to))
  const first = firstRoad(u0, u1)
  const last = firstRoad(u1, first)
  const across = firstRoad((v0 + v1) / 2, v1)
  const turns: Pair[] = [
    [u0, v0],
    [first, v0],
    [first, across],
    [last, across],
    [last, v1],
    [u1, v1],
  ]

  // The roads are bent, so each point is felt for from the one before it.
  let place = onMap(from)
  function reach(wanted: Pair) {
    for (let round = 0; round < 20; round++) {
      const grid = gridAt(place)
      place = place.map(
        (value, axis) => value + (wanted[axis] - grid[axis]) / 2 ** (level + 1),
      ) as Pair
    }
    return onGlobe(place)
  }

  const along = turns.slice(1).flatMap(([u, v], index) => {
    const [uBefore, vBefore] = turns[index]
    const steps = Math.ceil(Math.abs(u - uBefore + v - vBefore) * STEPS_A_BLOCK)
    return Array.from({ length: steps }, (_, step) =>
      reach([uBefore + ((u - uBefore) * step) / steps, vBefore + ((v - vBefore) * step) / steps]),
    )
  })
  return [from, ...along, to]
}
