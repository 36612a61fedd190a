import { expect, test } from 'vitest'
import { $unit } from '@/subjects/layouts/widgetStyle'
import { cellSide, cellStyle } from './cell'

test('pictures keep one gap to the border and share it with a neighbour', () => {
  const grid = { rows: 2, side: cellSide(0), gap: 8 }
  expect(grid.side).toBe(62.5)

  const left = { jump: {}, top: 0, left: 0, right: 4, bottom: 2 }
  const lowerRight = { jump: {}, top: 1, left: 4, right: 6, bottom: 2 }
  expect(cellStyle(left, grid)).toEqual({
    top: '0vw',
    left: '0vw',
    width: $unit(250),
    height: $unit(125),
    paddingTop: $unit(8),
    paddingRight: $unit(4),
    paddingBottom: $unit(8),
    paddingLeft: $unit(8),
  })
  expect(cellStyle(lowerRight, grid)).toMatchObject({
    left: $unit(250),
    paddingTop: $unit(4),
    paddingRight: $unit(8),
    paddingLeft: $unit(4),
  })
})
