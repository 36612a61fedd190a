import type { Visits } from '../../../tests/walk/visits'

export default {
  '/pages/playToolsPKG/pms/detail': { query: { id: '139694564' } },
} satisfies Visits
