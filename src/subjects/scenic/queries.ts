import { scenicNamed } from '../../../backend/world/scenic'
import type { Queries } from '../../../tests/walk/queries'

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
} satisfies Queries
