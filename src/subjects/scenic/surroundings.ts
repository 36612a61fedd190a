import { useMainStore } from '@/store/main'
import { contentCalls } from '@/subjects/content/api'
import { nearbyHotels } from '@/subjects/nearby/api'
import { ask } from '@/utils/ask'
import { todayAndTomorrow } from '@/utils/filters'
import type { ScenicAppInfo } from './api'
import { productsAround } from './shop.api'
import type { SpotHere } from './spot'

/** The hotels for tonight within fifty kilometres, the nearest first. */
export const hotelsTonight = () => ({
  beginDate: todayAndTomorrow(),
  endDate: todayAndTomorrow('tomorrow'),
  distance: '50000',
  sortType: 5,
})

const pageSize = 50

const around = (info: ScenicAppInfo, { position, inScenic }: SpotHere) =>
  ({
    latitude: Number(info.latitude) || '',
    longitude: Number(info.longitude) || '',
    currentLatitude: position?.latitude ?? '',
    currentLongitude: position?.longitude ?? '',
    boundaryStatus: Number(inScenic),
    pageSize,
  }) as const

/** Asks for what lies around a spot, by the type of its cards. */
export const surroundings = {
  business: (info: ScenicAppInfo, spot: SpotHere) =>
    ask(contentCalls.business.page, { ...around(info, spot), status: 1 }),

  hotel: (info: ScenicAppInfo, spot: SpotHere) =>
    ask(nearbyHotels, { ...around(info, spot), ...hotelsTonight(), pageNo: 1 }),

  strategy(_: ScenicAppInfo, { id }: SpotHere) {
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

  goods: (info: ScenicAppInfo, spot: SpotHere) =>
    ask(productsAround, { ...around(info, spot), status: 1 }),
}
