import type { Queries } from '../../../tests/walk/queries'

export default {
  '/pages/playToolsPKG/pms/detail': { query: { id: '139694564' } },
} satisfies Queries
