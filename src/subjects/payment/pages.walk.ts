import type { Visits } from '../../../tests/walk/visits'
import { orderAtCounter } from '../scanPay/pages.walk'

export default {
  '/pages/pay/main': {
    async prepare(tools) {
      const { weChatAdvancedOrderRespVO: instruction } = await orderAtCounter(tools)
      return { data: JSON.stringify(instruction?.unifiedOrderSignRsp) }
    },
  },
} satisfies Visits
