import type { Visits } from '../../../tests/walk/visits'

export default {
  '/pages/indexPKG/login/main': { user: null },
} satisfies Visits
