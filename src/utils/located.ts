import { pointOf } from '@/platform/map/point'
import type { Point } from '@/platform/map/types'
import type { StoredPosition } from '@/subjects/cities/api'
import { constants } from './constants'
import { greatCircle } from './filters'

export const kilometres = (a: Partial<Point>, b: Partial<Point>) =>
  greatCircle([a.longitude, a.latitude], [b.longitude, b.latitude])

/** Where the phone has said that the visitor is; nobody stands at the default position. */
export const visitorAt = (position?: Partial<StoredPosition>) =>
  position?.createTime ? pointOf(position) : undefined

type Fields = Record<string, unknown>
const isRecord = (value: unknown): value is Fields => typeof value === 'object' && value !== null

/** What a service concludes from the position that it is sent. */
const CONCLUSIONS = ['distance', 'dirverDistance', 'dirverTime', 'locateOn']

/**
 * Whether a request wants to say where the visitor is and cannot: the default position serves the
 * services until the phone has given one, and nobody stands there.
 */
export function isUnlocated(body: unknown): boolean {
  if (!isRecord(body)) return false
  const key = ['currentLatitude', 'latitude'].find((name) => name in body)
  if (!key) return isUnlocated(body.location)
  return !body[key] || body[key] === constants.location.latitude
}

/** Takes what such a request was told of the visitor out of its reply. */
export function forgetVisitor(reply: unknown): void {
  if (!isRecord(reply)) return
  // What a place tells of its surroundings is measured from there.
  const isPlace = 'latitude' in reply || CONCLUSIONS.some((name) => name in reply)
  for (const name of CONCLUSIONS) delete reply[name]
  if (!isPlace) Object.values(reply).forEach(forgetVisitor)
}
