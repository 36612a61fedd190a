import { showToast } from './dialog'
import { findPage, push, switchTab } from './pageStack'
import { outsideUrl } from './query'
import { isWeChat, openExternal } from './system'

interface WeChatBridge {
  invoke(name: string, request: object, reply: (result: { err_msg?: string }) => void): void
}

/** What WeChat's own browser offers to its pages. It may come later than the page. */
export async function weChatBridge() {
  const scope = window as { WeixinJSBridge?: WeChatBridge }
  if (!scope.WeixinJSBridge)
    await new Promise((come) => document.addEventListener('WeixinJSBridgeReady', come))
  return scope.WeixinJSBridge as WeChatBridge
}

const FIELDS = ['appId', 'timeStamp', 'nonceStr', 'package', 'signType', 'paySign'] as const

export type SignedFields = Partial<Record<(typeof FIELDS)[number], string>>

/** What WeChat is told of a signed order, which may carry more. */
export const paymentRequest = (order: SignedFields) =>
  Object.fromEntries(FIELDS.map((field) => [field, order[field] ?? '']))

/** Where a signed order is paid outside WeChat, if the settings name a place. */
export function weChatCashier(order: SignedFields) {
  const setting = import.meta.env.VITE_WECHAT_CASHIER
  if (isWeChat || !setting) return
  return new URL(`${setting}?${new URLSearchParams(paymentRequest(order))}`, location.href)
}

/** The mini program that belongs to this app; without an id its pages open here. */
const ownId: string = import.meta.env.VITE_MINI_PROGRAM_ID

export const hasMiniProgram = Boolean(ownId)

const versions: Record<string, string> = { development: 'develop', test: 'trial' }

/** WeChat cuts what is longer behind the page in a link to a mini program. */
const LONGEST_QUERY = 512

const fits = (path: string) => (path.split('?')[1] ?? '').length <= LONGEST_QUERY

/** Whether our mini program learns all that the address of one of its pages says. */
export const fitsMiniProgram = (path: string) => !ownId || fits(path)

/** Opens a mini program in WeChat at one of its pages. */
export function launchMiniProgram(path: string, appId = ownId, mode = 'production') {
  if (appId) {
    if (!fits(path)) return showToast('内容过多，无法带到微信，请分次操作')
    const [page, query = ''] = path.replace(/^\//, '').split('?')
    const link = new URLSearchParams({
      appid: appId,
      path: page,
      query,
      env_version: versions[mode] ?? 'release',
    })
    return openExternal(`weixin://dl/business/?${link}`)
  }
  const url = outsideUrl(path)
  return findPage(url)?.tab ? switchTab(url) : push(url)
}
