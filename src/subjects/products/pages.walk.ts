import type { Visits } from '../../../tests/walk/visits'

export default {
  '/pages/shopPKG/shopDetail/main': { query: { id: '332313461' } },
} satisfies Visits
