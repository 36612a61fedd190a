import type { Visits } from '../../../tests/walk/visits'

export default {
  '/pages/playToolsPKG/seenDetail/main': { query: { id: '370101000000' } },
} satisfies Visits
