import { showModal } from '@/platform/dialog'
import type { Page } from '@/platform/page'
import { useMainStore } from '@/store/main'
import { ask } from '@/utils/ask'
import { errorCodeOf, lacksLogin, refusalOf, told } from '@/utils/failure'
import { isSame } from '@/utils/ids'
import type { Book } from '@/utils/tries'
import type { ProductDetail } from './api'
import {
  type GroupBuyRecord,
  type GroupEntry,
  groupStatus,
  myGroups,
  type OpenGroupRecord,
  openGroups,
} from './groups.api'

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

export async function placesOf(status: number[]) {
  const { platformUserId: userId } = useMainStore().userInfo
  return (await ask(myGroups, { status, userId, pageNo: 1, pageSize: 100 }))?.list ?? []
}

/** The visitor's places. Whichever way one is taken, it is looked for before the next is. */
export const placeBook = {
  noun: '拼团',
  // One that was cancelled is no reason not to take another.
  list: () => placesOf([groupStatus.waiting, groupStatus.formed]),
  idOf: ({ id }) => id,
  nameOf: ({ productId }: Pick<GroupBuyRecord, 'productId'>) => String(productId),
  textOf: ({ productName }) => productName,
} satisfies Book<GroupBuyRecord>

export interface OpenGroup extends OpenGroupRecord {
  /** The visitor waits in it. */
  isOwn: boolean
}

/**
 * The open groups of a product. They name no ids of their members: those with the visitor's name and
 * picture are the visitor's own, unless there are more of them than the visitor has places.
 */
export async function loadOpenGroups(product: ProductDetail): Promise<OpenGroup[]> {
  const { collageActivityId: activityId = '', id: productId } = product
  const { nick = '', avatar } = useMainStore().userInfo
  const [groups, waiting] = await Promise.all([
    ask(openGroups, { activityId, productId }),
    placesOf([groupStatus.waiting]).catch(() => []),
  ])
  const alike = (groups ?? []).filter(
    ({ userNames, userIndexImageList: avatars }) =>
      userNames?.includes(nick) && (!avatar || avatars?.includes(avatar)),
  )
  const own = waiting.filter((place) => isSame(place.productId, productId))
  const isKnown = alike.length <= own.length
  return (groups ?? []).map((group) => ({ ...group, isOwn: isKnown && alike.includes(group) }))
}

export const tellGroupResult = (title: string, content: string) =>
  void showModal({ title, content, showCancel: false })

/** Shows a refusal, which ends the try, on the page where it began. */
export function refusedGroup(page: Page, otherwise: string) {
  return (failure: object) => {
    // Without an answer nobody knows that it has failed; for want of a login, one is offered.
    if (errorCodeOf(failure) === undefined || lacksLogin(failure)) throw failure
    const message = refusalOf(failure) || otherwise
    page.tell(() => tellGroupResult('拼团失败', message))
    throw told(failure)
  }
}
