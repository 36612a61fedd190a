/*
 * Gives the query for visiting each coupon page, all built on one voucher group. Static pages take
 * its id directly, while the session pages ask the backend first.
 */
import { VOUCHER_GROUP as groupId } from '../../../backend/world/draws'
import type { Visit, Visits } from '../../../tests/walk/visits'
import { voucherGroup } from './api'

const session: Visit = {
  async prepare({ sample, user }) {
    const group = await sample.ask(voucherGroup, { groupId }, user)
    // A group without sessions fails here, on destructuring the missing first entry.
    const [{ id, startTime, endTime }] = group.couponActivityEntityList ?? []
    return { id, startTime, endTime, vouchersId: groupId }
  },
}

export default {
  '/pages/couponPKG/coupon/main': { query: { id: groupId } },
  '/pages/couponPKG/cpList/main': { query: { vouchersId: groupId } },
  '/pages/couponPKG/cpRob/main': session,
  '/pages/couponPKG/cpRule/main': session,
} satisfies Visits
