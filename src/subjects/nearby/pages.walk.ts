import type { Visits } from '../../../tests/walk/visits'

export default {
  '/pages/playToolsPKG/around/main': { query: { tab: 'jd', latitude: 36.08, longitude: 120.4 } },
  '/pages/playToolsPKG/trip/main': { query: { tab: '05' } },
} satisfies Visits
