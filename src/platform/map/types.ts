/** A point on the globe, in GCJ-02. */
export interface Point {
  latitude: number
  longitude: number
}

export interface MapMarker extends Point {
  id: string
  /** What a screen reader calls it. A marker without a name cannot be tapped. */
  name?: string
  /** Its picture, unless the view's `marker` slot draws it. */
  icon?: string
  width: number
  height: number
  /** What stands on the point: the foot of a pin, as by default, or the middle of a disc. */
  anchor?: 'foot' | 'middle'
  /** Stands in front of the others. */
  raised?: boolean
  /** The text that a tap shows above it. */
  bubble?: string
}

interface Stroke {
  color: string
  width: number
}

export interface MapLine extends Stroke {
  points: readonly Point[]
}

export interface MapPolygon extends MapLine {
  fill: string
}

export interface MapCircle extends Point, Stroke {
  /** In metres. */
  radius: number
  fill: string
}
