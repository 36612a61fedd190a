// Pages that are laid out on the server.

import { reading } from '../../utils/endpoint'

/** A layout as the service keeps it; `readLayout` gives it as it is drawn. */
export interface LayoutRecord {
  name?: string
  shareTitle?: string
  sharePic?: string
  areaCode?: string
  /** JSON text of the widgets, in their order. */
  schema?: string | null
  background?: { bgImage?: string; bgColor?: string } | null
  /** Older layouts have their background here. */
  bgImage?: string
  bgColor?: string
}

/** The layouts of a route theme's small site. */
export interface RouteSite {
  indexSourceId?: string
  shopSourceId?: string
}

export const layoutDetail = reading<{ id: string }, LayoutRecord>('BASE_URL', '/appPage/details')
export const routeSite = reading<{ id?: string }, RouteSite>(
  'BASE_URL',
  '/route-index-shop/queryForDetail',
)
