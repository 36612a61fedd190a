import { idOf } from '../../../backend/world/entry'
import type { Visits } from '../../../tests/walk/visits'

export default {
  '/pages/hotelPKG/search/main': {
    query: { classify: '1', areaCode: '370100000000', areaName: '澜川市' },
  },
  '/pages/hotelPKG/keyword/list': { query: { title: '景点' } },
  '/pages/hotelPKG/hotelDetail/main': {
    query: { id: idOf('hotel', '观澜花园酒店'), dataSource: 2 },
  },
} satisfies Visits
