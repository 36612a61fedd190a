// What configured content opens, and what the services tell of it before it can be opened.

import { reading } from '../../utils/endpoint'

/** A configured target: a content type code and the id of the content. */
export interface Jump {
  type?: string
  sourceId?: string | number
  sourceName?: string
}

/** A tab page as one city shows it. */
export interface MenuTarget {
  areaCode: string
  url: string
}

/** A page path with an optional query. */
export const appletPath = reading<{ id: string }, { path: string }>(
  'BASE_URL',
  '/appletpath/queryPathById',
)

export const menuTarget = reading<{ id: string }, MenuTarget>('BASE_URL', '/appMenu/queryForDetail')

/** A link that opens a page of the app from a browser. */
export const pageLink = reading<{ path: string; query: string; envVersion: string }, string>(
  'BASE_URL',
  '/scheme/getUrlLink',
)
