import type { Visits } from '../../../tests/walk/visits'

export default {
  '/pages/playToolsPKG/dzyDetail/main': {
    query: { areaCode: '370100000000', days: '2', title: '澜川市' },
  },
} satisfies Visits
