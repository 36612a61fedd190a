// @vitest-environment node
import { beforeEach, expect, test } from 'vitest'
import { ugcAuditStatus } from '../src/subjects/audit/api'
import { ownComments } from '../src/subjects/comments/api'
import { contentCalls } from '../src/subjects/content/api'
import { creatorAccount, stopAccount } from '../src/subjects/creator/api'
import { sendSuggestion } from '../src/subjects/feedback/api'
import { HotelOrderStatus, hotelOrderPage } from '../src/subjects/hotelOrders/api'
import { orderList } from '../src/subjects/orders/api'
import { OrderStatus } from '../src/subjects/orders/orderDicts'
import { groupStatus, myGroups, startGroup } from '../src/subjects/products/groups.api'
import { EXAMPLE_DELAY, OPERATOR_DELAY } from './state/sample'
import { newSample } from './testing'
import { showcase } from './world/products'

const CREATOR = '13800000001'
const GOLD = '13800000002'
const page = { pageNo: 1, pageSize: 50 }
const pending = { ...page, appAuditStatus: ugcAuditStatus.pending }

let sample: ReturnType<typeof newSample>
// These tests move the clock and change accounts, so each starts from a sample of its own.
beforeEach(() => {
  sample = newSample()
})

const { paying, refundAsked, refunding, refundDelayed, toIssue, toConfirm, toShip } = OrderStatus
const statusArray = [paying, refundAsked, refunding, refundDelayed, toIssue, toConfirm, toShip]
const stays = {
  orderStatusList: [HotelOrderStatus.toConfirm, HotelOrderStatus.refundAsked],
  evaluationState: null,
  orderBy: '',
}

// Each row holds a function, not a reply: the list is asked for three times as time passes, and
// `sample` has no value yet when this table is built.
test.each<[string, () => Promise<{ total: number }>]>([
  ['orders', () => sample.ask(orderList, { ...page, statusArray }, GOLD)],
  ['hotel orders', () => sample.ask(hotelOrderPage, { ...page, ...stays }, GOLD)],
  ['guides', () => sample.ask(contentCalls.strategy.page, pending, CREATOR)],
  ['videos', () => sample.ask(contentCalls.ugcvideo.page, pending, CREATOR)],
  ['comments', () => sample.ask(ownComments, pending, CREATOR)],
])('the examples of waiting %s wait to be seen, and then no longer', async (_, waiting) => {
  // The reply is not needed. The sample has simply been asked once before the clock moves.
  await sample.ask(contentCalls.strategy.page, page)
  sample.advance(10 * EXAMPLE_DELAY)
  const { total } = await waiting()
  // Without this check an empty list would pass the rest of the test.
  expect(total).toBeGreaterThan(0)

  // The delay after which an operator answers a visitor must not settle the examples: the total
  // stays the same. Only the further delay for examples empties the list.
  sample.advance(OPERATOR_DELAY)
  expect((await waiting()).total).toBe(total)
  sample.advance(EXAMPLE_DELAY)
  expect((await waiting()).total).toBe(0)
})

test('somebody joins the group that a visitor has started', async () => {
  await sample.ask(startGroup, { productId: showcase.groupBuy, saleMerchantId: '' }, CREATOR)
  sample.advance(OPERATOR_DELAY)
  const { list } = await sample.ask(myGroups, { ...page, status: [] }, CREATOR)
  // An array has to match in length too, so this also proves that the visitor has exactly one
  // group.
  expect(list).toMatchObject([{ status: groupStatus.formed }])
})

test('a stopped creator who writes to the platform gets the account back', async () => {
  // Asks anew at each use, so the two checks below see the account before and after the delay.
  const status = async () => (await sample.ask(creatorAccount, { channelId: '' }, CREATOR)).status
  await sample.ask(stopAccount, { id: '', status: 0 }, CREATOR)
  await sample.ask(sendSuggestion, { suggestionContent: '请恢复我的账号', image: [] }, CREATOR)
  // Writing alone changes nothing; the account is still stopped until the operator's delay has
  // passed.
  expect(await status()).toBe(0)
  sample.advance(OPERATOR_DELAY)
  expect(await status()).toBe(1)
})
