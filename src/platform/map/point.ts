import type { Point } from './types'

type Coordinate = number | string | null

/** The point of a record, whose coordinates may be texts; undefined where one is missing. */
export function pointOf(
  record?: { latitude?: Coordinate; longitude?: Coordinate } | null,
): Point | undefined {
  const latitude = Number(record?.latitude)
  const longitude = Number(record?.longitude)
  return latitude && longitude ? { latitude, longitude } : undefined
}
