import { idOf } from '../../../backend/world/entry'
import type { Visits } from '../../../tests/walk/visits'

const place = (...name: Parameters<typeof idOf>) => ({ query: { id: idOf(...name) } })

export default {
  '/pages/indexPKG/foodsDetail/main': place('business', '灯下小海鲜'),
  '/pages/indexPKG/recreationDetail/main': place('recreation', '百灯夜场剧社'),
  '/pages/indexPKG/shopingDetail/main': place('mall', '观澜里购物中心'),
  '/pages/indexPKG/trafficDetail/main': place('traffic', '澜川北站'),
  '/pages/indexPKG/travelDetail/main': place('travel', '澜川山海国旅'),
  '/pages/indexPKG/shithouseDetail/main': place('toilet', '鲸歌崖旅游厕所'),
  '/pages/indexPKG/commonDetail/main': {
    query: { id: idOf('business', '灯下小海鲜'), dataType: 'food' },
  },
  '/pages/playToolsPKG/xcyDetail/main': place('country', '望海茶园'),
} satisfies Visits
