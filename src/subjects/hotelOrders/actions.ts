/*
 * Carries out what a visitor does with a hotel order, from paying and closing to asking for a
 * refund. The order's type picks the calls to use. useHotelOrderActions runs its works through one
 * outer action keyed by order, and a shared useLatest lets a later tap overtake a payment that
 * still waits for its instruction.
 */
import { showModal } from '@/platform/dialog'
import { here } from '@/platform/onTop'
import { type Shown, useAction } from '@/utils/action'
import { ask } from '@/utils/ask'
import { $goHotelDetail, $toast } from '@/utils/globalMethods'
import { useLatest } from '@/utils/latest'
import { open, openInstead } from '@/utils/open'
import { hotelSource } from '../hotels/api'
import type { PayInstruction, SignedOrder } from '../payment/api'
import { payDispatch } from '../payment/payDispatch'
import {
  type HotelOrderRecord,
  HotelOrderStatus,
  hotelOfOrder,
  orderKind,
  refundResult,
} from './api'
import { callsOf, recordCallsOf } from './order'
import { type ActionName, refundNews } from './states'

export const ORDER_LIST = '/pages/hotelPKG/order/list'

/** Tells the pay bridge to go on to the hotel orders. */
const HOTEL_PAY_TYPE = 2

type Payable = Pick<HotelOrderRecord, 'orderId' | 'orderType' | 'subAppId' | 'currentPrice'>

/**
 * Either part is enough to pay with; null or an instruction with neither part is refused.
 */
const isGiven = (instruction?: PayInstruction | null): instruction is PayInstruction =>
  Boolean(instruction?.content || instruction?.unifiedOrderSignRsp)

/**
 * `more` overrides signed fields of the same name, and payType comes last so that nothing replaces
 * it. Without signed data, `content` goes on alone.
 */
function handOver({ content, unifiedOrderSignRsp: signed }: PayInstruction, more: SignedOrder) {
  const unifiedOrderSignRsp = signed && { ...signed, ...more, payType: HOTEL_PAY_TYPE }
  return payDispatch({ weChatAdvancedOrderRespVO: { content, unifiedOrderSignRsp } })
}

/** Answers what sends the visitor to pay an order: by the instruction that came with it, or a new one. */
export function useOrderPay(newest = useLatest()) {
  return async (order: Payable, given?: PayInstruction | null) => {
    const { orderId, orderType, subAppId, currentPrice: fee } = order
    if (isGiven(given)) return handOver(given, { orderId, subAppId })
    // Marks this payment as the newest before the wait. If another tap has come in by the time of
    // the reply, it stops silently, so a late answer opens no second cashier.
    const isNewest = newest()
    const reply = await here(ask(callsOf(orderType).pay, { id: orderId }))
    if (!isNewest()) return
    // The instruction can sit in its own field or be the reply itself, when that carries
    // `content`. The first usable one wins.
    const instruction = [reply?.weChatAdvancedOrderRespVO, reply].find(isGiven)
    return instruction ? handOver(instruction, { orderId, fee }) : $toast('支付失败，请联系管理员')
  }
}

async function bookAgain({ orderId: id, orderType, hotelId }: HotelOrderRecord) {
  // An order of an own hotel already holds the platform's id, so it needs no request.
  const hotel =
    orderType === orderKind.own
      ? { id: hotelId, dataSource: hotelSource.own }
      : await here(ask(hotelOfOrder, { id }))
  await (hotel ? $goHotelDetail(hotel) : $toast('未能查询到酒店详情'))
}

async function refundDetail({ orderId: id }: HotelOrderRecord) {
  const news = refundNews(await here(ask(refundResult, { id })))
  if (news) showModal({ ...news, showCancel: false })
  else $toast('暂未查询到退款结果，请稍后再试')
}

/**
 * A missing order gives NaN, which equals no status and fails `>=`, so it never passes for closed
 * or refunded.
 */
const statusNow = async (id: string, orderType?: number) =>
  Number((await ask(recordCallsOf(orderType).detail, { id }))?.orderStatus)

/** What a visitor can do with a hotel order, one thing at a time each; `of` shows it. */
export function useHotelOrderActions(of: Shown | Shown[]) {
  /** Only the order that was tapped last leads to a cashier. */
  const newest = useLatest()
  // The order's id is the key, so work on one order does not count as work on another.
  const each = ({ orderId }: { orderId: string }) => orderId
  const works: Record<ActionName, (order: HotelOrderRecord) => Promise<unknown>> = {
    bookAgain,
    refundDetail,
    pay: useAction(useOrderPay(newest), { each, of }),
    refund: ({ orderId, orderType }) =>
      open('/pages/hotelPKG/order/refund', { orderId, orderType }),
    rate: ({ orderId: id, orderType }) =>
      open('/pages/hotelPKG/order/order-rate', { id, orderType }),
    close: useAction(({ orderId: id, orderType }) => ask(recordCallsOf(orderType).close, { id }), {
      each,
      of,
      isDone: async ({ orderId, orderType }) =>
        (await statusNow(orderId, orderType)) === HotelOrderStatus.closed,
      confirm: { content: '确认关闭订单吗?', confirmText: '确认关闭' },
      done: '关闭成功',
    }),
  }

  const run = useAction(
    (action: ActionName, order: HotelOrderRecord) => {
      // Taken for every action, not just pay: starting anything else also cancels the cashier of a
      // payment still waiting. The pay work then marks itself anew.
      newest()
      return works[action](order)
    },
    { each: (_, order) => each(order) },
  )
  // The run under way keeps its arguments, the first being the action, so just the tapped button
  // of an order shows as busy.
  const isBusy = (action: ActionName, order: HotelOrderRecord) =>
    run.underWay(each(order))?.[0] === action

  return { run, isBusy }
}

export type HotelOrderActions = ReturnType<typeof useHotelOrderActions>

/** Asks for an order to be cancelled and refunded; the list takes the place of the form. */
export const useRefund = (orderId: string, orderType: number) =>
  useAction((reason: string) => ask(callsOf(orderType).refund, { orderId, reason }), {
    asksOnBack: true,
    // Covers refundAsked (30), cancelled (31) and refunded (32), since the request may have moved
    // on by the time of asking. New statuses above 30 would count as well.
    isDone: async () => (await statusNow(orderId, orderType)) >= HotelOrderStatus.refundAsked,
    // Gives the message for an empty reason and false for any other.
    check: (reason) => !reason && '请选择取消原因',
    confirm: { content: '确认取消吗?', confirmText: '确认' },
    // The dialog is awaited, so the list opens after it has been answered.
    async after() {
      await showModal({
        title: '取消申请已提交，请等候审核',
        content: '订单取消结果请已短信为准',
        confirmText: '返回列表',
        showCancel: false,
      })
      await openInstead(ORDER_LIST)
    },
  })
