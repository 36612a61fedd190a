import type { Queries } from '../../../tests/walk/queries'
import { orderAtCounter } from '../scanPay/queries'

export default {
  '/pages/pay/main': {
    async prepare(tools) {
      const { weChatAdvancedOrderRespVO: instruction } = await orderAtCounter(tools)
      return { data: JSON.stringify(instruction?.unifiedOrderSignRsp) }
    },
  },
} satisfies Queries
