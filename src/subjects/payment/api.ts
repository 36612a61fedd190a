/** "02" WeChat, "03" Alipay, "17" UnionPay. */
export type PayMode = '02' | '03' | '17'

/** How something is paid; the same in every order, recharge and scan-to-pay request. */
export interface PayCodes {
  /** Absent: WeChat. */
  payMode?: PayMode
  tradeType: '01' | '04'
  /** 4: the channel of `payMode`; 20: the balance or a family card. */
  payMethod: 4 | 20
}

/** The online channels, in the order in which they are offered. */
export const payChannels = [
  { payMode: '02', label: '微信支付' },
  { payMode: '03', label: '支付宝支付' },
  { payMode: '17', label: '云闪付支付' },
] as const

export const channelCodes = (payMode: PayMode): Required<PayCodes> => ({
  payMode,
  tradeType: payMode === '02' ? '01' : '04',
  payMethod: 4,
})

/** A payment order that is signed for WeChat, with what its caller adds for the bridge page. */
export interface SignedOrder {
  appId?: string
  timeStamp?: string
  nonceStr?: string
  package?: string
  signType?: string
  paySign?: string
  /** 1 or absent: a product order; 2: a hotel order; 3: a scan-to-pay order. */
  payType?: number
  orderId?: string
  subAppId?: string
  fee?: number
}

/** What every service answers when something is to be paid online. */
export interface PayInstruction {
  unifiedOrderSignRsp?: SignedOrder
  tradeNo?: string
  /** The address of a web cashier. */
  content?: string
}

/** The reply of a service that takes an order and has it paid in one step. */
export interface PlacedOrder {
  orderId: string
  weChatAdvancedOrderRespVO?: PayInstruction | null
}
