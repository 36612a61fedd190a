import { showModal } from '@/platform/dialog'
import { useMainStore } from '@/store/main'
import { refusalOf, reportIfBug } from '@/utils/failure'
import type { ProductDetail } from './api'
import type { GroupEntry } from './groups.api'

/** The visitor as a member of a group that buys this product. */
export function groupEntryFor(product: ProductDetail): GroupEntry {
  const { platformUserId, nick, avatar, phone } = useMainStore().userInfo
  return {
    userId: platformUserId,
    nickName: nick,
    headImgUrl: avatar,
    phone,
    productId: product.id,
    saleMerchantId: product.saleMerchantId,
    saleSubMerchantId: product.saleSubMchId,
    collageActivityId: product.collageActivityId,
  }
}

export const tellGroupResult = (title: string, content: string) =>
  void showModal({ title, content, showCancel: false })

export function tellGroupFailure(failure: unknown, otherwise: string) {
  reportIfBug(failure)
  tellGroupResult('拼团失败', refusalOf(failure) || otherwise)
}
