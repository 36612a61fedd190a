import type { Queries } from '../../../tests/walk/queries'

export default {
  '/pages/shopPKG/shopDetail/main': { query: { id: '332313461' } },
} satisfies Queries
