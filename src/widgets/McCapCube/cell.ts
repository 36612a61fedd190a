import type { CSSProperties } from 'vue'
import { $unit } from '@/subjects/layouts/widgetStyle'
import type { CubeCell } from '@/subjects/layouts/widgets'

/** A cube is this many cells wide. */
const COLUMNS = 6

/** The side of one cell in points. */
export const cellSide = (pagePadding = 0) => (375 - 2 * pagePadding) / COLUMNS

/**
 * Where a picture lies in the cube. Pictures keep one gap between each other and from the border,
 * so each pays half of the gap towards a neighbour.
 */
export function cellStyle(
  { top, left, bottom, right }: CubeCell,
  { rows, side, gap }: { rows: number; side: number; gap: number },
): CSSProperties {
  const margin = (atBorder: boolean) => $unit(atBorder ? gap : gap / 2)
  return {
    top: $unit(top * side),
    left: $unit(left * side),
    width: $unit((right - left) * side),
    height: $unit((bottom - top) * side),
    paddingTop: margin(top === 0),
    paddingRight: margin(right === COLUMNS),
    paddingBottom: margin(bottom === rows),
    paddingLeft: margin(left === 0),
  }
}
