import { useMainStore } from '@/store/main'
import { contentCalls } from '@/subjects/content/api'
import { nearbyHotels } from '@/subjects/nearby/api'
import { ask } from '@/utils/ask'
import { todayAndTomorrow } from '@/utils/filters'
import type { ScenicAppInfo } from './api'
import { productsAround } from './shop.api'
import type { Visit } from './visit'

/** The hotels for tonight within fifty kilometres, the nearest first. */
export const hotelsTonight = () => ({
  beginDate: todayAndTomorrow(),
  endDate: todayAndTomorrow('tomorrow'),
  distance: '50000',
  sortType: 5,
})

const pageSize = 50

const around = (spot: ScenicAppInfo, { position, inScenic }: Visit) =>
  ({
    latitude: Number(spot.latitude) || '',
    longitude: Number(spot.longitude) || '',
    currentLatitude: position?.latitude ?? '',
    currentLongitude: position?.longitude ?? '',
    boundaryStatus: Number(inScenic),
    pageSize,
  }) as const

/** Asks for what lies around a spot, by the type of its cards. */
export const surroundings = {
  business: (spot: ScenicAppInfo, visit: Visit) =>
    ask(contentCalls.business.page, { ...around(spot, visit), status: 1 }),

  hotel: (spot: ScenicAppInfo, visit: Visit) =>
    ask(nearbyHotels, { ...around(spot, visit), ...hotelsTonight(), pageNo: 1 }),

  strategy(_: ScenicAppInfo, { id }: Visit) {
    const { userInfo } = useMainStore()
    return ask(contentCalls.strategy.page, {
      pageNo: 1,
      pageSize,
      scenicIds: [id],
      status: 1,
      publishSource: 2,
      userTags: userInfo.memberInfo?.lableList ?? [],
      velmoUser: userInfo.id,
    })
  },

  goods: (spot: ScenicAppInfo, visit: Visit) =>
    ask(productsAround, { ...around(spot, visit), status: 1 }),
}
