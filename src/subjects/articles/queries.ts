import type { Queries } from '../../../tests/walk/queries'

export default {
  '/pages/article/main': { query: { tag: 'tarn-qnd-yhxy' } },
} satisfies Queries
