export interface MarkedPicture {
  /** JSON of the place and of the tag's offset inside the picture. */
  point?: string
}

/** A place on a picture, with the offset of its tag. */
export interface ImageMarker {
  x?: number
  y?: number
  name?: string
  address?: string
  latitude?: number
  longitude?: number
}
