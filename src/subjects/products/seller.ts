import { showToast } from '@/platform/dialog'
import { open } from '@/utils/open'
import { callPhone } from '@/utils/phone'
import type { StoreDetail } from './api'

export const toShop = (subMchId?: string) =>
  open('/pages/shopPKG/storeDetail/main', { id: subMchId })

const NUMBER = /(?:\+86-?)?(400\d{6,10}|0\d{2,3}-?\d{7,8}(?:-?\d{1,4})?|1[3-9]\d{9})/g

/** The numbers among the words of an entry, without the country code. */
export const extractPhoneNumbers = (entry: string) =>
  [...entry.matchAll(NUMBER)].map(([, number]) => number)

export function callSeller(seller?: StoreDetail) {
  if (!seller?.phone?.length) return showToast('该商户没有联系电话')
  return callPhone(seller.phone, (entry) => extractPhoneNumbers(entry)[0] ?? entry)
}
