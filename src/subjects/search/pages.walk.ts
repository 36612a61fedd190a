import type { Visits } from '../../../tests/walk/visits'

export default {
  '/pages/indexPKG/globalSearch/search': { query: { searchKey: '亲子' } },
  '/pages/searchPKG/around/main': { query: { dataType: 'business' } },
  '/pages/searchPKG/browse/main': { query: { dataType: 'strategy' } },
  '/pages/searchPKG/playback/main': { query: { dataType: 'video' } },
  '/pages/searchPKG/scenic/main': { query: { dataType: '01' } },
} satisfies Visits
