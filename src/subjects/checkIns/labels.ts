import { toPixels } from '@/platform/map/geometry'
import { windowWidth } from '@/platform/system'
import type { CheckInMarker } from './checkIns'

interface Box {
  left: number
  right: number
  top: number
  bottom: number
}

/** A label's size in design points, at most. */
const CHARACTER = 12
const PADDING = 18
const HEIGHT = 24
/** Where the middle of a label stands, as a part of its marker's height. */
const LEVEL = 0.42

const overlap = (a: Box, b: Box) =>
  a.left < b.right && b.left < a.right && a.top < b.bottom && b.top < a.bottom

/**
 * The side of its marker on which each label has room: inside the view, and free of markers and of
 * other labels. One that has none is left out until the visitor zooms in.
 */
export function labelSides(markers: readonly CheckInMarker[], zoom: number, middle: number) {
  const scale = windowWidth() / 375
  const centre = toPixels({ latitude: 0, longitude: middle }, zoom).x
  const isInView = ({ left, right }: Box) =>
    Math.max(centre - left, right - centre) <= windowWidth() / 2

  const shapes = markers.map(({ width, height, ...point }): Box => {
    const { x, y } = toPixels(point, zoom)
    return { left: x - width / 2, right: x + width / 2, top: y - height, bottom: y }
  })
  const taken = [...shapes]
  const sides: Record<string, 'before' | 'after'> = {}
  for (const [index, { id, name, height }] of markers.entries()) {
    if (!name) continue
    const { left, right, top } = shapes[index]
    const width = ([...name].length * CHARACTER + PADDING) * scale
    const level = top + height * LEVEL
    const band = { top: level - (HEIGHT / 2) * scale, bottom: level + (HEIGHT / 2) * scale }
    const places = {
      after: { ...band, left: right, right: right + width },
      before: { ...band, left: left - width, right: left },
    }
    for (const side of ['after', 'before'] as const) {
      const place = places[side]
      if (!isInView(place) || taken.some((box) => overlap(box, place))) continue
      sides[id] = side
      taken.push(place)
      break
    }
  }
  return sides
}
