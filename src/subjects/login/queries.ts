import type { Queries } from '../../../tests/walk/queries'

export default {
  '/pages/indexPKG/login/main': { user: null },
} satisfies Queries
