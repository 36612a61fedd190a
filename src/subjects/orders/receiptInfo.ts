import type { AddressRecord } from '../contacts/api'
import type { ReceiptInfo } from './api'

/** Where goods are sent, as an order says it; in empty texts where no address is chosen. */
export const receiptInfoOf = (to?: AddressRecord): ReceiptInfo => ({
  areaName: to?.areaName ?? '',
  areaCode: to?.areaCode ?? '',
  address: to?.address ?? '',
})
