import type { Queries } from '../../../tests/walk/queries'

export default {
  '/pages/shopPKG/shopSettled/main': { query: { id: '7402', auditStatus: '2' } },
  '/pages/shopPKG/article/main': { query: { tag: 'settle' } },
} satisfies Queries
