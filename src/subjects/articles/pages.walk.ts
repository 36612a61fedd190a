import type { Visits } from '../../../tests/walk/visits'

export default {
  '/pages/article/main': { query: { tag: 'tarn-qnd-yhxy' } },
} satisfies Visits
