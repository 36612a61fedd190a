import { pointOf } from '@/platform/map/point'
import type { Point } from '@/platform/map/types'
import { distance, isPointInPolygon, type Position } from '@/utils/filters'
import type { CardActivity } from './activities.api'

/** What the check-in map is opened with, as the JSON text `params`. */
export interface MapParams {
  activityId?: string
  isPreview?: boolean
}

type Range = Pick<CardActivity, 'boundary' | 'locations' | 'centralRange'>

const positionOf = ({ longitude, latitude }: Point): Position => [longitude, latitude]

export function isInArea({ boundary, locations, centralRange = 0 }: Range, visitor: Point) {
  const here = positionOf(visitor)
  const isNear = (centre: Point) =>
    Math.round(Number(distance(here, positionOf(centre))) * 1000) < centralRange
  return Boolean(
    boundary?.some(({ path }) => isPointInPolygon(here, path ?? [])) || locations?.some(isNear),
  )
}

const AREA = '#03a9f480'

const pointsOf = (records?: Partial<Point>[] | null) =>
  (records ?? []).flatMap((record) => pointOf(record) ?? [])

/** The range of an activity and the user's check-in, as a map draws them. */
export function shapesOf(activity: CardActivity) {
  const centres = pointsOf(activity.locations)
  const { userClockInFlag, userClockLongitude: longitude, userClockLatitude: latitude } = activity
  const checkIns = pointsOf(userClockInFlag ? [{ longitude, latitude }] : [])
  const radius = Number(activity.centralRange) || 0
  return {
    polygons: (activity.boundary ?? []).map(({ path }) => ({
      points: pointsOf(path),
      fill: AREA,
      color: '#fff',
      width: 2,
    })),
    circles: centres.map((centre) => ({ ...centre, radius, fill: AREA, color: AREA, width: 1 })),
    markers: [
      ...centres.map((point) => ({ ...point, icon: './static/icon/icon-location.png' })),
      ...checkIns.map((point) => ({ ...point, icon: './static/icon/icon-location-p.png' })),
    ].map((marker, index) => ({ ...marker, id: String(index), width: 25, height: 25 })),
  }
}
