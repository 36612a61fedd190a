import { processEnv } from '@/process.env'
import { $goHotelDetail, $toast } from '@/utils/globalMethods'
import { open } from '@/utils/open'
import { type CouponShopRecord, merchantType } from './activities.api'

/** The `dataSource` of the platform's own hotels. */
const OWN_HOTEL = 3

/** Opens a shop that takes a coupon. A kind that has no name here is a supplier of hotels. */
export function openShop({ subMchId: id, platformScenicId, ...shop }: CouponShopRecord) {
  switch (Number(shop.merchantType)) {
    case merchantType.store:
      return open('/pages/shopPKG/storeDetail/main', { id })
    case merchantType.scenic:
      return platformScenicId
        ? open('/pages/scenicPKG/detail/main', { id: platformScenicId })
        : $toast('该店铺不支持跳转')
    case merchantType.hotel:
      return $goHotelDetail({ id, dataSource: OWN_HOTEL })
    default:
      return $goHotelDetail({ id, dataSource: shop.merchantType })
  }
}

export const logoOf = ({ logo }: CouponShopRecord) =>
  logo || `${processEnv.IMG_URL}/public/noshop.png`

export const shortAddress = ({ address }: CouponShopRecord) =>
  address && address.length > 22 ? `${address.slice(0, 22)}...` : address
