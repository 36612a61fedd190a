import type { Point } from '@/platform/map/types'
import { kilometres } from '@/utils/located'

/** Kilometres within which a place counts as near the centre. */
const REACH = 30
/** How many places the map shows at least, where so many are near. */
const AT_LEAST = 5

/** The nearest first. */
export const byDistance = <P extends Point>(from: Point, places: readonly P[]) =>
  places.map((place) => ({ place, away: kilometres(from, place) })).sort((a, b) => a.away - b.away)

/**
 * The points that a map has to hold for a new list: the centre stays in the middle, with its
 * nearest places around it, and the visitor where that is not far. A list of another area is shown
 * where it lies.
 */
export function framing(centre: Point, places: readonly Point[], visitor?: Point): Point[] {
  const around = (from: Point) =>
    byDistance(from, places)
      .filter(({ away }) => away <= REACH)
      .slice(0, AT_LEAST)
      .map(({ place }) => place)

  const near = around(centre)
  if (!near.length && places.length) return around(byDistance(centre, places)[0].place)
  const opposite = ({ latitude, longitude }: Point) => ({
    latitude: 2 * centre.latitude - latitude,
    longitude: 2 * centre.longitude - longitude,
  })
  const held = visitor && kilometres(centre, visitor) <= REACH ? [...near, visitor] : near
  return [centre, ...held, ...held.map(opposite)]
}
