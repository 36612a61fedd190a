import { showToast } from '@/platform/dialog'
import { open } from '@/utils/open'
import { callPhone, numberIn } from '@/utils/phone'
import type { StoreDetail } from './api'

export const toShop = (subMchId?: string) =>
  open('/pages/shopPKG/storeDetail/main', { id: subMchId })

export function callSeller(seller?: StoreDetail) {
  if (!seller?.phone?.length) return showToast('该商户没有联系电话')
  return callPhone(seller.phone, numberIn)
}
