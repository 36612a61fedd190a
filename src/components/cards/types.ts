import type { CardLayout, ContentType } from '@/subjects/content/api'

/** What every card list takes, so that a page can place any of them alike. */
export interface CardProps<T> {
  list?: readonly T[]
  type?: CardLayout
  /** The content type, for the lists that serve several. */
  dataType?: ContentType
}

/** One column, two columns, or a row that scrolls sideways. */
export type Arrangement = 'column' | 'columns' | 'row'

/** Where a card has its picture, the picture's size in design points, and the lines of the name. */
export interface Shape {
  picture: 'left' | 'right' | 'top' | 'behind' | 'none'
  width: number
  height: number
  lines: number
}

export type Shapes = Record<Arrangement, Shape>

export const shape = (
  picture: Shape['picture'],
  width: number,
  height: number,
  lines: number,
): Shape => ({ picture, width, height, lines })
