import type { Visits } from '../../../tests/walk/visits'

export default {
  '/pages/shopPKG/shopSettled/main': { query: { id: '7402', auditStatus: '2' } },
  '/pages/shopPKG/article/main': { query: { tag: 'settle' } },
} satisfies Visits
