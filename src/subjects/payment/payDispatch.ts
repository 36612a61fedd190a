import { showModal } from '@/platform/dialog'
import { hasSessionInFrame, leaveFor } from '@/platform/leaveFor'
import { useOnTop } from '@/platform/onTop'
import { leftBehind, type Page, relaunch, replace } from '@/platform/pageStack'
import { pageUrl } from '@/platform/query'
import { storage } from '@/platform/storage'
import { isWeChat } from '@/platform/system'
import { fitsMiniProgram, hasMiniProgram, weChatCashier } from '@/platform/wechat'
import { $jumpMp, $toast } from '@/utils/globalMethods'
import { open } from '@/utils/open'
import { webAddress } from '@/utils/webAddress'
import type { PayInstruction, SignedOrder } from './api'

interface Payment {
  weChatAdvancedOrderRespVO?: PayInstruction | null
  /** 0: it can be paid only in the mall of the official account. */
  source?: number
}

const CASHIER = 'cashier'

/** A web cashier may lead to the bank and back as it needs to. No link can say that a page is one. */
export const isCashier = (address: string) => storage.get(CASHIER) === address

/** Another user was sent to this address to pay, and the bill is theirs. */
export const isOthersBill = (page: Page) => leftBehind(page).some(({ kept }) => Boolean(kept))

/** WeChat's own browser pays by itself, and follows no link to a mini program. */
async function payByWeChat(order: SignedOrder) {
  const page = pageUrl('/pages/pay/main', { data: JSON.stringify(order) })
  const mayJump = !isWeChat && fitsMiniProgram(page)
  const cashier = mayJump && hasMiniProgram ? undefined : weChatCashier(order)
  if (cashier && !hasSessionInFrame(cashier)) return leaveFor(cashier)
  return mayJump ? $jumpMp(page).catch(() => {}) : open(page)
}

/**
 * Sends the visitor to WeChat or to a web cashier. Resolves once they are on their way, and answers
 * false where they have declined; what becomes of the payment, only the service knows.
 */
export async function payDispatch({ weChatAdvancedOrderRespVO, source }: Payment) {
  if (source === 0) return $toast('请在公众号微商城中进行支付')
  const { unifiedOrderSignRsp: signed, content } = weChatAdvancedOrderRespVO ?? {}
  if (signed?.appId) return payByWeChat(signed)
  if (content) {
    const address = webAddress(content)
    if (address && !hasSessionInFrame(address)) return leaveFor(address)
    storage.set(CASHIER, content)
    await open('/pages/indexPKG/webView/main', { url: content })
  }
}

/**
 * The question that follows a payment, asked as soon as the calling page is on top, but not of whoever
 * has declined to leave for it. Answers whether the visitor says that they have paid.
 */
export function usePaidCheck(content = '请确认当前订单是否已支付完成？') {
  const onTop = useOnTop()
  return async (hasLeft?: unknown) => {
    await onTop()
    const question = { title: '提示', content, cancelText: '取消支付', confirmText: '我已支付' }
    const saysPaid = hasLeft !== false && (await showModal(question))
    await onTop()
    return saysPaid
  }
}

/** Leaves a page that has paid, so that it cannot be used a second time. */
export const goOnTo = (url: Parameters<typeof replace>[0]) =>
  replace(url).catch(() => relaunch(url).catch(() => {}))
