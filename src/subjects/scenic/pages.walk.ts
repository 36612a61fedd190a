import { requestFor } from '../../../backend/client'
import { idOf } from '../../../backend/world/entry'
import { scenicNamed } from '../../../backend/world/scenic'
import type { Visits } from '../../../tests/walk/visits'
import { spotCultureDetail } from './api'

const { id, areaCode, latitude, longitude } = scenicNamed('鲸歌崖')

export default {
  '/pages/scenic/main': { query: { id } },
  '/pages/scenicPKG/detail/main': { query: { id } },
  '/pages/scenicPKG/detailMore/main': { query: { id } },
  '/pages/scenicPKG/noticeDetail/main': { query: { id: `${id}1` } },
  '/pages/scenicPKG/shop/main': { query: { id } },
  '/pages/scenicPKG/my/main': { query: { id } },
  '/pages/scenicPKG/hotelList/main': {
    query: { areaCode, scenicLat: String(latitude), scenicLng: String(longitude) },
  },
  '/pages/indexPKG/scenicSpots/main': { query: { id: '6101' } },
  '/pages/indexPKG/spotVideos/main': { query: { scenicId: id } },
  '/pages/indexPKG/spotCultures/main': { query: { scenicId: id } },
  '/pages/indexPKG/scenicCulture/main': {
    prepare: async ({ sample }) => ({
      url: `${sample.baseURL}${requestFor(spotCultureDetail, { id }).url}`,
      detailId: idOf('culture', '渔民号子'),
    }),
  },
} satisfies Visits
