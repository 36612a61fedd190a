import type { Queries } from '../../../tests/walk/queries'
import { channelCodes } from '../payment/api'
import { placeOfflineOrder } from './api'

const subMchId = '322652283'

export default {
  '/pages/myPKG/scanPay/index/main': { query: { subMchId } },
  '/pages/myPKG/scanPay/orderDetail/main': {
    async prepare({ sample, user }) {
      const form = { subMchId, price: 1234, receiveIdList: [], remark: '', subAppId: '' }
      const { orderId } = await sample.ask(
        placeOfflineOrder,
        { ...form, ...channelCodes('02') },
        user,
      )
      return { orderId }
    },
  },
} satisfies Queries
