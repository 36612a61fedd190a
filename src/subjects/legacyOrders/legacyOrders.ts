/*
 * Loads one legacy order for the detail pages, opens the right page for a list entry, and leads to
 * customer service in another mini program.
 */
import { showModal } from '@/platform/dialog'
import { launchMiniProgram } from '@/platform/wechat'
import { processEnv } from '@/process.env'
import { useMainStore } from '@/store/main'
import { ask } from '@/utils/ask'
import { $toast } from '@/utils/globalMethods'
import { useLoad } from '@/utils/load'
import { open } from '@/utils/open'
import { type LegacyKey, type LegacyMallOrder, legacyOrderDetail } from './api'
import { isGroup } from './texts'

/**
 * Without a token nothing is asked and the result is null; the token is also the load's `query`.
 */
export function useLegacyOrder(key: LegacyKey) {
  const store = useMainStore()
  return useLoad(async () => (store.userInfo.token ? ask(legacyOrderDetail, key) : null), {
    query: () => store.userInfo.token,
    refreshOnReturn: true,
  })
}

/**
 * The page follows from `orderList`, not from which id is present, and both ids are passed on.
 * With neither id a toast is shown and nothing opens.
 */
export function goOrderDetails(entry: LegacyMallOrder) {
  const { groupOrderId, orderId } = entry
  if (!groupOrderId && !orderId) return $toast('缺少订单号无法查看订单详情')
  const page = isGroup(entry)
    ? '/pages/myPKG/order/old-order-stay'
    : '/pages/myPKG/order/old-order-detail'
  return open(page, { groupOrderId, orderId })
}

/** The customer service of the earlier mall has stayed in its mini program. */
export async function contact() {
  const content = '旧商城订单的客服由Mirevo轻量版微信小程序提供，是否前往？'
  if (await showModal({ title: '提示', content, confirmText: '联系客服' }))
    await launchMiniProgram('', import.meta.env.VITE_LEGACY_MINI_PROGRAM_ID, processEnv.NODE_ENV)
}
