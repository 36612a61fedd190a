import type { Visits } from '../../../tests/walk/visits'

export default {
  '/pages/shopPKG/storeDetail/main': { query: { id: '324179981' } },
  '/pages/shopPKG/storeIntro/main': { query: { id: '324179981', banner: '' } },
  '/pages/shopPKG/shopMenu/main': { query: { pageType: 'shop', indexA: '4' } },
  '/pages/shopPKG/shopDetail/group': { query: { id: '7301' } },
} satisfies Visits
