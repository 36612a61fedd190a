import { push } from '@/platform/pageStack'
import { pageUrl } from '@/platform/query'

/** Opens a page on a tap. The page stack itself tells the visitor of a page that is not there. */
export const open = (route: string, query?: Record<string, unknown>): Promise<void> =>
  push(pageUrl(route, query)).catch(() => {})
