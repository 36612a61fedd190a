import { CRS, circle, type LatLngTuple, latLng, type Path, polygon, polyline } from 'leaflet'
import type { MapCircle, MapLine, MapPolygon, Point } from './types'

export const toLatLng = ({ latitude, longitude }: Point): LatLngTuple => [latitude, longitude]

/** Where a point lies on the whole map at a zoom, in pixels. */
export const toPixels = (point: Point, zoom: number) =>
  CRS.EPSG3857.latLngToPoint(latLng(toLatLng(point)), zoom)

export interface Shapes {
  lines?: readonly MapLine[]
  polygons?: readonly MapPolygon[]
  circles?: readonly MapCircle[]
}

/** Colours bring their own transparency. */
const style = ({ color, width, fill }: { color: string; width: number; fill?: string }) => ({
  color,
  weight: width,
  fillColor: fill,
  fillOpacity: 1,
  interactive: false,
})

export const pathsOf = ({ lines = [], polygons = [], circles = [] }: Shapes): Path[] => [
  ...polygons.map((shape) => polygon(shape.points.map(toLatLng), style(shape))),
  ...circles.map((shape) => circle(toLatLng(shape), { ...style(shape), radius: shape.radius })),
  ...lines.map((shape) => polyline(shape.points.map(toLatLng), style(shape))),
]
