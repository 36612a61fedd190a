import type { Tools, Visits } from '../../../tests/walk/visits'
import { channelCodes } from '../payment/api'
import { placeOfflineOrder } from './api'

const subMchId = '322652283'

export function orderAtCounter({ sample, user }: Tools) {
  const form = { subMchId, price: 1234, receiveIdList: [], remark: '两盏灯笼', subAppId: '' }
  return sample.ask(placeOfflineOrder, { ...form, ...channelCodes('02') }, user)
}

export default {
  '/pages/myPKG/scanPay/index/main': { query: { subMchId } },
  '/pages/myPKG/scanPay/order/main': { prepare: (tools) => orderAtCounter(tools).then(() => ({})) },
  '/pages/myPKG/scanPay/orderDetail/main': {
    prepare: async (tools) => ({ orderId: (await orderAtCounter(tools)).orderId }),
  },
} satisfies Visits
