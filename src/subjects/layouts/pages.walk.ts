/*
 * Maps page paths to the query each is opened with: the `diyPKG` pages take a `pageId`, the
 * `linesPKG` pages an `id`. `satisfies` checks the shape at compile time.
 */
import type { Visits } from '../../../tests/walk/visits'

export default {
  '/pages/diyPKG/diy0/main': { query: { pageId: '5401' } },
  '/pages/diyPKG/diy1/main': { query: { pageId: '5503' } },
  '/pages/diyPKG/diy2/main': { query: { pageId: '5501' } },
  '/pages/diyPKG/diy3/main': { query: { pageId: '5401' } },
  '/pages/diyPKG/diy4/main': { query: { pageId: '5503' } },
  '/pages/linesPKG/detail/main': { query: { id: '3610001' } },
  '/pages/linesPKG/shop/main': { query: { id: '3610001' } },
} satisfies Visits
