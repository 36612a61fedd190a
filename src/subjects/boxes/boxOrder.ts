import { showModal } from '@/platform/dialog'
import type { PageQuery } from '@/platform/page'
import { pageUrl } from '@/platform/query'
import { isWeChat } from '@/platform/system'
import { hasMiniProgram } from '@/platform/wechat'
import { useMainStore } from '@/store/main'
import type { OrderForm } from '@/subjects/orders/api'
import { usePlacing } from '@/subjects/orders/placing'
import { channelCodes } from '@/subjects/payment/api'
import { usePayRows } from '@/subjects/payment/payRows'
import { ask } from '@/utils/ask'
import { $jumpMp, $toast } from '@/utils/globalMethods'
import { unlessOff, useGone } from '@/utils/gone'
import { useLoad } from '@/utils/load'
import { BOX_TYPE, boxDetail } from './api'

export const STOPPED = '当前活动已停用'
const LONGEST_TOAST = 19

const explain = (content: string) =>
  showModal({ title: '温馨提示', content, showCancel: false, confirmText: '我知道了' })

/** The order of the mystery box that a checkout's query names. */
export function useBoxOrder({ id = '', recordId }: PageQuery) {
  const store = useMainStore()
  const pay = usePayRows()
  const box = useLoad(async () => unlessOff(await ask(boxDetail, { id })), {
    refreshOnReturn: true,
    gone: useGone(STOPPED, { confirmText: '确认' }),
  })

  const form = (): OrderForm => ({
    productId: id,
    businessTypeId: BOX_TYPE,
    quantity: 1,
    combineProd: false,
    purchaserName: store.userInfo.nick ?? '',
    purchaserPhone: store.userInfo.phone ?? '',
    luckyDrawWinRecordId: recordId || undefined,
    ...channelCodes(pay.chosen.payMode ?? '02'),
  })

  async function mayBegin() {
    if (box.data?.isLuckyDraw && !recordId) {
      explain('当前盲盒活动仅限转盘活动中获得对应中奖奖项的用户参与')
      return false
    }
    // WeChat's own browser leads to no mini program, nor does an app that has none.
    if (store.userInfo.openId || isWeChat || !hasMiniProgram) return true
    // It is only offered. Whoever goes there orders there, and not here as well.
    const url = pageUrl('/pages/myPKG/order/box-pay', { id, recordId: recordId ?? '' })
    return !(await $jumpMp(url).catch(() => true))
  }

  const refused = (message: string) => (message.length > LONGEST_TOAST ? explain : $toast)(message)

  const submit = usePlacing({ form, amount: () => box.data?.price ?? NaN, mayBegin, refused })
  return { box, pay, submit }
}
