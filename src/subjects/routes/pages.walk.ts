import type { Visits } from '../../../tests/walk/visits'

export default {
  '/pages/linesPKG/linesDetail/main': { query: { id: '255429863' } },
  '/pages/linesPKG/linesDetail/linesMap': { query: { id: '255429863', index: '1' } },
  '/pages/linesPKG/my/main': { query: { id: '3610001' } },
  '/pages/playToolsPKG/jplxDetails/main': { query: { id: '255429863' } },
  '/pages/indexPKG/album/main': {
    query: { id: '255429863', postUrl: '/lineSuggestion/queryForDetail', dataKey: 'pictures' },
  },
} satisfies Visits
