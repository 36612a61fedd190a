import { campaignIds } from '../../../backend/world/couponActivities'
import { promos } from '../../../backend/world/promos'
import type { Visits } from '../../../tests/walk/visits'
import { walletPage } from './api'

const activityId = campaignIds.plain
const promo = { query: { id: promos.byLink.cardCouponId } }

export default {
  '/pages/couponPKG/couponCenterDetail/main': { query: { activityId } },
  '/pages/couponPKG/couponCenterShop/main': { query: { activityId } },
  '/pages/couponPKG/couponCenterMap/main': {
    query: { params: { activityId: campaignIds.checkIn } },
  },
  '/pages/couponPKG/myCpList/detail': {
    async prepare({ sample, user }) {
      const { records } = await sample.ask(
        walletPage,
        { pageNo: 1, pageSize: 1, frontStatus: null },
        user,
      )
      return { id: records[0].id }
    },
  },
  '/pages/couponPKG/couponPackage/coupon-goods': promo,
  '/pages/couponPKG/promoCode/main': promo,
} satisfies Visits
