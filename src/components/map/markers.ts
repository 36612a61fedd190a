/*
 * Builds the markers of a map from its places, with the visitor's pin last if the position is
 * known. Each place's marker carries the `place` itself, so a marker leads straight back to its
 * row.
 */
import { pointOf } from '@/platform/map/point'
import type { MapMarker, Point } from '@/platform/map/types'
import type { Destination } from '@/subjects/nearby/navigate'

/** A place on the map. With a `title` a tap shows its bubble. */
export interface MapPlace extends Destination {
  id?: string
  iconPath?: string
  width?: number
  height?: number
}

/** The visitor's pin has no place. */
export type PlaceMarker<P> = MapMarker & { place?: P }

export function markersOf<P extends MapPlace>(places: readonly P[], visitor?: Point) {
  // A place without a usable point yields no marker, but `index` still counts it. The prefixes
  // keep "row 1", for a second place without an id, apart from "place 1" and from "visitor".
  const markers = places.flatMap((place, index): PlaceMarker<P>[] => {
    const point = pointOf(place)
    if (!point) return []
    const { id, title, name, iconPath = './static/icon/point.png', width = 20, height = 20 } = place
    return [
      {
        ...point,
        id: id === undefined ? `row ${index}` : `place ${id}`,
        name: title || name || '地点',
        bubble: title,
        icon: iconPath,
        anchor: 'middle',
        width,
        height,
        place,
      },
    ]
  })
  if (visitor)
    markers.push({
      ...visitor,
      id: 'visitor',
      icon: './static/icon/pin.png',
      width: 18,
      height: 30,
    })
  return markers
}
