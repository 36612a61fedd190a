import { $toast } from '@/utils/globalMethods'
import { open } from '@/utils/open'
import { callPhone, numberIn } from '@/utils/phone'
import type { StoreDetail } from './api'

export const toShop = (subMchId?: string) =>
  open('/pages/shopPKG/storeDetail/main', { id: subMchId })

export const phonesOfSeller = (seller?: StoreDetail) =>
  seller?.phone?.filter((number) => number.trim()) ?? []

export function callSeller(seller?: StoreDetail) {
  const phones = phonesOfSeller(seller)
  return phones.length ? callPhone(phones, numberIn) : $toast('该商户没有联系电话')
}
