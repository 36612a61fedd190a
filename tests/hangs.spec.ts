/*
 * Checks that a page goes on when a call to the backend is never answered, or is answered late.
 * `hang` silences a call for good, while `holdBack` gives a function that lets the held calls go
 * at a chosen moment. Because the pages give up waiting only after a while, `inTime` moves their
 * clock on until the expected sight appears. In the tests, calls are silenced or held before the
 * step whose requests they concern, and waiters for a reply are set up before that reply is let
 * go.
 */
import type { Locator, Page } from '@playwright/test'
import { ratePlans } from '../backend/world/hotelRooms'
import { showcase } from '../backend/world/products'
import { stores } from '../backend/world/stores'
import { citiesWithWeather } from '../src/subjects/cities/api'
import { couponsForOrder } from '../src/subjects/coupons/api'
import { receivedCards } from '../src/subjects/familyCards/api'
import { feedPinned } from '../src/subjects/home/api'
import { hotelOrderPage } from '../src/subjects/hotelOrders/api'
import { hotelReminder } from '../src/subjects/hotels/api'
import { recommendNodes } from '../src/subjects/login/api'
import { memberBalance, memberRecord } from '../src/subjects/member/api'
import { orderList, placeOrder } from '../src/subjects/orders/api'
import { rechargeDetail } from '../src/subjects/recharge/api'
import { test as base, expect, holdBack, logIn, lookAway, openLink, screen } from './journey'
import { answerPaidCheck, giveUpAtCashier, jumpToWeChat, payAtCashier, typeAmount } from './paying'

const GOLD = '13800000002'
const GOODS = `pages/myPKG/order/order-pay?id=${showcase.plain}`
const [{ id, hotel, room, supplier }] = ratePlans
/**
 * The values are strings, since URLSearchParams takes no numbers; the ids come from one existing
 * rate plan, so the backend can find them.
 */
const stay = { id, dataSource: `${supplier}`, subMchId: hotel.id, roomId: room.id }
const HOTEL = `pages/hotelPKG/order/confirm?${new URLSearchParams(stay)}`

/** One call never ends; time passes until something shows all the same. */
const test = base.extend<{ inTime(sight: Locator): Promise<void> }>({
  // The clock moves in steps of a second, so that the page can react to one timer and set the
  // next. A failed try costs about 100 ms of looking and 100 ms of pause, so 15 s of real time
  // hold at most some 75 tries, or 75 s for the page.
  inTime: ({ clock }, use) =>
    use((sight) =>
      expect(async () => {
        await clock.advance(1000)
        await expect(sight).toBeVisible({ timeout: 100 })
      }).toPass({ intervals: [100], timeout: 15_000 }),
    ),
})
/**
 * A handler that neither answers, continues nor aborts leaves the request pending. It holds for
 * requests made after this call, so one already on its way is not touched.
 */
const hang = (page: Page, { path }: { path: string }) => page.route(`**${path}`, () => {})

/**
 * Without `exact`, '支付' would also match '支付宝支付'. Dialogs such as the jump to WeChat are sought on
 * the page itself instead.
 */
const button = (page: Page, name: string) => screen(page).getByRole('button', { name, exact: true })

for (const [what, call, link] of [
  ['grade and points', memberRecord, GOODS],
  ['the figures of the balance', memberBalance, GOODS],
  ['the family cards', receivedCards, GOODS],
  ['the coupons', couponsForOrder, GOODS],
  ['the earlier orders', orderList, GOODS],
  ['the notices of a hotel', hotelReminder, HOTEL],
  ['the earlier hotel orders', hotelOrderPage, HOTEL],
] as const)
  test(`the first tap of a checkout orders, though ${what} never come`, async ({
    page,
    sample,
    inTime,
  }) => {
    await sample.logIn(GOLD)
    // The route must stand before the page opens, or the first request would slip through and be
    // answered.
    await hang(page, call)
    await openLink(page, link)
    await inTime(button(page, '提交订单'))
    // There is one tap and no second, so the jump offered below must follow from this one.
    await button(page, '提交订单').click()
    await inTime(page.getByRole('button', { name: '确认跳转' }))
  })

test('the first tap orders, though what is known of the member is never confirmed', async ({
  page,
  sample,
  inTime,
}) => {
  await sample.logIn(GOLD)
  const member = page.waitForResponse(`**${memberRecord.path}`)
  await openLink(page, `pages/shopPKG/shopDetail/main?id=${showcase.plain}`)
  // The member is answered once, on the product page. From the next line on the same call hangs,
  // so the checkout has only what was known before.
  await member
  await hang(page, memberRecord)
  await button(page, '立即购买').click()
  await button(page, '提交订单').click()
  await inTime(page.getByRole('button', { name: '确认跳转' }))
})

test('a coupon that comes while the order is on its way does not change what the screen says', async ({
  page,
  sample,
  inTime,
}) => {
  await sample.logIn(GOLD)
  const sendCoupons = await holdBack(page, `**${couponsForOrder.path}`)
  const sendOrder = await holdBack(page, `**${placeOrder.path}`)
  await openLink(page, GOODS)
  const placing = page.waitForRequest(`**${placeOrder.path}`)
  await button(page, '提交订单').click()
  // The coupons are still held, so this failure is the page's own giving up. The order is held as
  // well, which leaves time to let the coupons in before it.
  await inTime(screen(page).getByText('加载失败，点此重试'))
  await placing
  await lookAway(page)
  const coupons = page.waitForResponse(`**${couponsForOrder.path}`)
  sendCoupons()
  await coupons
  sendOrder()
  await expect(page.getByRole('button', { name: '确认跳转' })).toBeVisible()
  // The sum is still the one without a coupon, and the cashier below asks for the same ¥45.00.
  await expect(screen(page).getByText('实付金额：')).toContainText('¥45.00')
  await jumpToWeChat(page)
  await payAtCashier(page, '¥45.00')
})

test('a coupon that comes after a tap to no avail still takes its share', async ({
  page,
  sample,
  inTime,
}) => {
  await sample.logIn(GOLD)
  const sendCoupons = await holdBack(page, `**${couponsForOrder.path}`)
  await openLink(page, `pages/myPKG/order/order-pay?id=${showcase.ticket}`)
  await button(page, '提交订单').click()
  await inTime(page.getByText('请先选择场次时间'))
  // Later routes win over earlier ones, so new coupon requests hang while the first stays with
  // `holdBack`. The discount at the end can therefore only come from that first request.
  await hang(page, couponsForOrder)
  await screen(page).getByRole('radio', { name: '支付宝支付' }).check()
  sendCoupons()
  await expect(screen(page).getByText('已优惠¥20.00元')).toBeVisible()
})

for (const [what, call, id, retry, sight] of [
  ['a member record', memberRecord, showcase.memberPrice, '会员价和积分', '会员价：¥'],
  ['a list of family cards', receivedCards, showcase.plain, '亲属卡', '亲属卡支付（¥'],
] as const)
  test(`${what} that comes late counts at the next try, though that hangs`, async ({
    page,
    sample,
    inTime,
  }) => {
    await sample.logIn(GOLD)
    const letThrough = await holdBack(page, `**${call.path}`)
    await openLink(page, `pages/myPKG/order/order-pay?id=${id}`)
    // The label is put together from the row, for example '亲属卡加载失败，点此重试'.
    const again = button(page, `${retry}加载失败，点此重试`)
    await inTime(again)
    const late = page.waitForResponse(`**${call.path}`)
    letThrough()
    await late
    // The late reply has arrived by now, and the retry will get none. What is seen at the end must
    // come from the late one.
    await hang(page, call)
    await again.click()
    await inTime(screen(page).getByText(sight))
  })

test('after a recharge that was given up the next one is asked about, though the balance never comes', async ({
  page,
  sample,
}) => {
  await sample.logIn(GOLD)
  await openLink(page, 'pages/myPKG/recharge/main')
  await expect(screen(page).getByText('￥500')).toBeVisible()
  // Silenced only once the amounts are shown, so that the page itself can load.
  await hang(page, memberBalance)
  // The second round is the real check: the question whether it was paid must come again after the
  // first was given up.
  for (let payment = 0; payment < 2; payment++) {
    await button(page, '立即充值').click()
    await button(page, '支付宝支付').click()
    await giveUpAtCashier(page)
    await answerPaidCheck(page, '取消支付')
  }
})

test('a recharge is asked about, though the check of the one before comes late', async ({
  page,
  sample,
}) => {
  const recharge = async () => {
    await button(page, '立即充值').click()
    await button(page, '支付宝支付').click()
  }
  await sample.logIn(GOLD)
  await openLink(page, 'pages/myPKG/recharge/main')
  const sendCheck = await holdBack(page, `**${rechargeDetail.path}`)
  await recharge()
  await payAtCashier(page)
  await answerPaidCheck(page)
  await recharge()
  const check = page.waitForResponse(`**${rechargeDetail.path}`)
  // The check of the first recharge arrives while the second is under way, and must not stand in
  // for the second one's own question.
  sendCheck()
  await check
  await payAtCashier(page)
  await answerPaidCheck(page)
  await expect(page.getByText('充值成功')).toBeVisible()
})

test('a shop can be paid at its counter, though the coupons never come', async ({
  page,
  sample,
  inTime,
}) => {
  await sample.logIn(GOLD)
  await hang(page, couponsForOrder)
  await openLink(page, `pages/myPKG/scanPay/index/main?subMchId=${stores[1].id}`)
  await typeAmount(page, '200')
  await button(page, '支付').click()
  await inTime(page.getByRole('button', { name: '微信支付' }))
})

test('a coupon that comes while the ways to pay stand open changes nothing of what is paid', async ({
  page,
  sample,
  inTime,
}) => {
  await sample.logIn(GOLD)
  const sendCoupons = await holdBack(page, `**${couponsForOrder.path}`)
  await openLink(page, `pages/myPKG/scanPay/index/main?subMchId=${stores[1].id}`)
  await typeAmount(page, '200')
  await button(page, '支付').click()
  const channel = page.getByRole('button', { name: '支付宝支付' })
  await inTime(channel)
  const coupons = page.waitForResponse(`**${couponsForOrder.path}`)
  sendCoupons()
  await coupons
  await channel.click()
  // The full 200 typed above is charged, though a coupon arrived after the sheet had opened.
  await payAtCashier(page, '¥200.00')
})

for (const [what, call] of [
  ['grade and points', memberRecord],
  ['the recommendations', recommendNodes],
] as const)
  test(`a login leads back, though ${what} never come`, async ({ page, inTime }) => {
    await hang(page, call)
    await openLink(page, 'pages/indexPKG/login/main?redirect=/pages/my/main')
    await logIn(page, GOLD)
    // The number is shown masked: 13800000002 becomes 138****0002.
    await inTime(screen(page).getByText('138****0002'))
  })

for (const [address, city] of [
  ['/', '澜川市'],
  ['/#/pages/index/main?areaCode=370400000000', '墨溪市'],
])
  test(`a new visitor gets in by ${address}, though the first request for the cities and the pinned entries are never answered`, async ({
    page,
    inTime,
  }) => {
    // Only the first request is swallowed. The cities can appear only if the page asks a second
    // time.
    await page.route(`**${citiesWithWeather.path}`, () => {}, { times: 1 })
    await hang(page, feedPinned)
    await page.goto(address)
    await inTime(screen(page).getByRole('button', { name: new RegExp(`${city}.*°$`) }))
    await inTime(screen(page).getByRole('article').first())
    await inTime(screen(page).getByRole('region', { name: '发现' }).getByRole('button').first())
  })
