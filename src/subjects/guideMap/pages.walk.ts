/*
 * Lists the queries for visiting the map pages; the two that show a single place share it and lead
 * on.
 */
import type { Visits } from '../../../tests/walk/visits'

const place = { latitude: '35.9913', longitude: '120.3852', name: '鲸歌崖' }

export default {
  '/pages/h5PKG/h5Map/main': { query: { scenicId: '118043150' } },
  '/pages/linesPKG/travelMap/main': { query: { routeId: '3610001' } },
  '/pages/h5PKG/h5Map/transfer': { query: place, leadsOn: true },
  '/pages/indexPKG/travelMapGo/main': { query: place, leadsOn: true },
} satisfies Visits
