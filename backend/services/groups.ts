/*
 * Answers the calls for buying in groups. Each record is one user's place in a group, and records
 * with the same groupId make up the group. Starting and joining both go through enterGroup, while
 * the user's own list, leaving and deleting work on the places that placesOf finds for the
 * logged-in user.
 */
import {
  deleteGroupRecord,
  type GroupBuyRecord,
  groupStatus,
  joinGroup,
  leaveGroup,
  myGroups,
  openGroups,
  startGroup,
} from '../../src/subjects/products/groups.api'
import { answer, type Call, paged, Refusal } from '../service'
import { enterGroup, GROUP_SIZE, type GroupRecord, groupRecords, waitingFor } from '../state/groups'
import { productOf } from '../state/products'
import { stores } from '../world/stores'

/**
 * Indexed by the status number of a record, so the order must follow those numbers.
 */
const statusNames = ['待成团', '待付款', '已下单', '已取消', '已结束']

function rowOf({ id, orderId, status, productId }: GroupRecord): GroupBuyRecord {
  const product = productOf(productId)
  return {
    id,
    orderId,
    status,
    statusName: statusNames[status],
    productId: Number(productId),
    productName: product.name,
    productCoverUrl: product.coverUrl,
    businessTypeId: product.businessTypeId,
    groupPrice: product.collageActivityPrice,
    saleMerchantId: product.saleMerchantId,
    saleSubMerchantId: product.saleSubMchId,
    saleSubMerchantName: stores.find((store) => store.id === product.saleSubMchId)?.name,
    collageActivityId: product.collageActivityId,
  }
}

function placesOf(call: Call) {
  const user = call.login()
  return groupRecords().filter(({ userId }) => userId === user.id)
}

/**
 * Searches the user's own places only, so a place of someone else is refused just like one in the
 * wrong status. It returns the stored record itself, which lets the callers change or remove it.
 */
function placeIn(statuses: number[], id: string, call: Call) {
  const place = placesOf(call).find((one) => one.id === id)
  if (place && statuses.includes(place.status)) return place
  throw new Refusal('30014', '拼团状态已变更，请刷新后再试')
}

export default [
  answer(openGroups, ({ productId }) => {
    const waiting = waitingFor(productId)
    // The set names each group once, in the order in which the waiting records first mention it.
    return [...new Set(waiting.map(({ groupId }) => groupId))].map((id) => {
      // The filter makes a new array, so reversing it leaves the waiting list as it is. The record
      // that stood last now leads and gives the group its createTime. There is at least one
      // member, as the id came from these records.
      const members = waiting.filter(({ groupId }) => groupId === id).reverse()
      return {
        id,
        userIndexImageList: members.map(({ avatar }) => avatar),
        userNames: members.map(({ nick }) => nick).join('、'),
        createTime: members[0].createTime,
        toBeGroupNum: GROUP_SIZE - members.length,
      }
    })
  }),
  answer(startGroup, ({ productId }, call) => enterGroup(call.login(), productOf(productId))),
  answer(joinGroup, ({ productId, collageRecoredId }, call) => {
    // The third argument names the group to enter; startGroup leaves it out.
    enterGroup(call.login(), productOf(productId), String(collageRecoredId))
    return true
  }),
  answer(myGroups, ({ status, ...page }, call) => {
    // A missing or empty list of statuses means all of them.
    const places = placesOf(call).filter((one) => !status?.length || status.includes(one.status))
    const { records, total } = paged(places, page, 100)
    return { list: records.map(rowOf), total }
  }),
  answer(leaveGroup, ({ id }, call) => {
    // The record stays, marked as cancelled, and can be deleted from then on.
    placeIn([groupStatus.waiting, groupStatus.formed], id, call).status = groupStatus.cancelled
  }),
  answer(deleteGroupRecord, ({ id }, call) => {
    const place = placeIn([groupStatus.cancelled, groupStatus.ended], id, call)
    // The index is always found, as placeIn took the record from this same list.
    groupRecords().splice(groupRecords().indexOf(place), 1)
  }),
]
