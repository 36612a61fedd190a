import type { Queries } from '../../../tests/walk/queries'

export default {
  '/pages/playToolsPKG/seenDetail/main': { query: { id: '370101000000' } },
} satisfies Queries
