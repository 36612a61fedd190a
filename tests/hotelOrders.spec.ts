/*
 * Follows hotel orders through their life: booking, paying, closing, cancelling, refunding and
 * rating. Each test starts logged in as the same member with the position allowed, and most
 * figures on the tabs are counts of that member's sample orders plus what the test has added.
 * `openBooking` goes straight to a hotel and ends in the booking form by way of `chooseRoom`.
 * Payment is left to the helpers from './paying', and the clock is moved on where the backend
 * needs time to decide.
 */
import type { Page } from '@playwright/test'
import { idOf } from '../backend/world/entry'
import { hotelOrderCounts, orderCalls } from '../src/subjects/hotelOrders/api'
import { allowPosition, expect, openLink, screen, test } from './journey'
import { answerPaidCheck, jumpToWeChat, payAtCashier, payByWeChat } from './paying'

const GOLD = '13800000002'
const LIST = 'pages/hotelPKG/order/list'

/**
 * Strings match a part of the name here, so '优惠券' finds the button even when the chosen coupon
 * stands in it.
 */
const button = (page: Page, name: string | RegExp) => screen(page).getByRole('button', { name })
const tab = (page: Page, name: string) => screen(page).getByRole('tab', { name })
const cards = (page: Page) => screen(page).getByRole('article')
const heading = (page: Page, name: string) => screen(page).getByRole('heading', { name })
const guests = (page: Page) => screen(page).getByRole('region', { name: '入住人信息' })
/**
 * Exact, unlike `button`, so that '确认' is not mixed up with a longer name. It clicks at once and
 * hands back the promise.
 */
const answer = (page: Page, name: string) =>
  page.getByRole('dialog').getByRole('button', { name, exact: true }).click()

/** From a hotel's page to the booking of a plan that can be cancelled. */
async function chooseRoom(page: Page) {
  await button(page, '雅致大床房').click()
  await button(page, '在线订').nth(1).click()
  // The member's own guest is already filled in. Waiting for it means that the form is ready.
  await expect(guests(page).getByRole('heading', { name: '沈知行' })).toBeVisible()
}

async function openBooking(page: Page) {
  await openLink(
    page,
    `pages/hotelPKG/hotelDetail/main?id=${idOf('hotel', '观澜客舍')}&dataSource=1`,
  )
  await chooseRoom(page)
}

test.beforeEach(async ({ page, sample }) => {
  await allowPosition(page)
  await sample.logIn(GOLD)
})

test('from the home tab, two rooms are booked with a coupon and paid as shown', async ({
  page,
}) => {
  await openLink(page, 'pages/index/main')
  await button(page, /^住宿$/).click()
  await button(page, '订酒店').click()
  await button(page, '关键字/位置/酒店名').waitFor()
  await button(page, '搜索').click()
  await button(page, '综合排序').waitFor()
  await cards(page).filter({ hasText: '鲸歌崖海景酒店' }).click()
  await chooseRoom(page)

  await button(page, '增加房间数量').click()
  // Two rooms need two guests; the first was there from the start.
  await guests(page).getByRole('button', { name: '顾清和' }).click()
  await button(page, '优惠券').click()
  await screen(page).getByRole('dialog').getByText('金卡满减券').click()
  await button(page, /^关闭$/).click()
  await button(page, '明细').click()
  const fees = screen(page).getByRole('dialog', { name: '费用明细' })
  // The `s` flag lets the dot run over line breaks, so the rooms, the night and the ¥20.00 off are
  // checked in one go and in this order.
  await expect(fees).toContainText(/2间1晚.*优惠金额：\s*-¥20\.00/s)
  // The last figure is the total. It is read from the screen and then expected in the footer, at
  // the cashier and on the order, so no price is written down here.
  const shown = (await fees.getByRole('definition').last().innerText()).trim()
  await button(page, /^关闭$/).click()
  await expect(screen(page).locator('footer').getByText(shown)).toBeVisible()

  await button(page, '提交订单').click()
  await payByWeChat(page, shown)
  await tab(page, '待确认 2').click()
  // The new order stands first, before the one the member already had.
  await expect(cards(page)).toHaveText([/鲸歌崖海景酒店.*2间/s, /观澜客舍/])
  await cards(page).first().click()
  await expect(screen(page)).toContainText(/入住人1:\s*沈知行\s*入住人2:\s*顾清和/)
  await expect(screen(page).getByText(shown, { exact: true })).toBeVisible()
})

test('the entries outlive the contact editor, and the hotel keeps its dates', async ({ page }) => {
  await openBooking(page)
  await button(page, '增加房间数量').click()
  await button(page, '预计到店').click()
  await button(page, '次日01:00').click()
  await guests(page).getByRole('button', { name: '编辑' }).click()
  await expect(guests(page)).toBeHidden()
  // The entries are checked after the room has loaded again, since that reply is what could
  // overwrite them.
  const reloaded = page.waitForResponse('**/hotel-info/roomDetail')
  await page.goBack()
  await reloaded
  await expect(screen(page).getByRole('spinbutton')).toHaveValue('2')
  await expect(button(page, '预计到店')).toContainText('01:00')

  // With a guest taken away the order is refused and the form stays open, which the step back
  // below relies on.
  await button(page, '移除沈知行').last().click()
  await button(page, '提交订单').click()
  await expect(page.getByText('请选择入住人')).toBeVisible()
  await page.goBack()
  await expect(button(page, '共1晚')).toContainText('今日')
})

test('a declined jump to WeChat leaves one order, which is paid from its page', async ({
  page,
  sample,
}) => {
  await openBooking(page)
  await button(page, '提交订单').click()
  await answer(page, '取消')
  await expect(cards(page).first()).toContainText(/观澜客舍.*待支付/s)
  // The member starts with two unpaid orders, so three means that the declined jump left exactly
  // one. The backend is asked directly, not the page.
  expect(await sample.ask(hotelOrderCounts, {}, GOLD)).toMatchObject({ waitPayment: 3 })

  await button(page, '观澜客舍').first().click()
  await button(page, '支付订单').click()
  await jumpToWeChat(page)
  await payAtCashier(page)
  await expect(heading(page, '待确认')).toBeVisible()
  await expect(button(page, '支付订单')).toBeHidden()
})

test('a coupon takes off no more than the price, and one that is spent gives way to another', async ({
  page,
}) => {
  // Far more than the room costs, so the amount due stops at ¥0.00 and does not fall below it.
  const data = { userCardCouponEffectList: [{ id: '1', couponName: '免单券', price: 999_900 }] }
  await page.route(
    '**/queryUserCardCouponListByOrder',
    (route) => route.fulfill({ json: { errorCode: '00000', data } }),
    { times: 1 },
  )
  await openBooking(page)
  await expect(screen(page).locator('footer').getByText('¥0.00')).toBeVisible()
  await button(page, '提交订单').click()
  // The backend does not accept the made-up coupon. Its route served one request only, so the list
  // fetched next is the real one and offers another coupon.
  await expect(page.getByText('优惠券不可用，请重新选择')).toBeVisible()

  await expect(button(page, '优惠券')).toContainText('金卡满减券')
  await screen(page).getByRole('radio', { name: '支付宝支付' }).check()
  await button(page, '提交订单').click()
  await payAtCashier(page)
  await answerPaidCheck(page)
  await expect(tab(page, '待确认 2')).toBeVisible()
})

test('an unpaid order is closed, and its hotel can be booked again', async ({ page }) => {
  await openLink(page, 'pages/hotelPKG/home/main')
  await button(page, '我的订单').click()
  await tab(page, '待支付 2').click()
  await button(page, '关闭订单').click()
  await answer(page, '确认关闭')
  // Two unpaid orders less the closed one leaves one, and the tab shows the new count.
  await expect(tab(page, '待支付 1')).toBeVisible()
  await expect(cards(page)).toHaveText([/听涛客舍/])

  await tab(page, '全部').click()
  await button(page, /观澜花园酒店.*已关闭/).click()
  await button(page, '再次预订').click()
  await expect(tab(page, '携程')).toBeVisible()
  await expect(heading(page, '观澜花园酒店').first()).toBeVisible()
})

test('a paid order is cancelled with a reason, and refunded', async ({ page, clock }) => {
  await openLink(page, `${LIST}?tab=3`)
  await button(page, '观澜大酒店').click()
  await button(page, '申请退款').click()
  await button(page, '取消订单').click()
  // The button bears these words already; the second place is the reminder that no reason was
  // chosen.
  await expect(page.getByText('请选择取消原因')).toHaveCount(2)
  await button(page, '请选择取消原因').click()
  await button(page, '对酒店相关条件不满意').click()
  await button(page, '取消订单').click()
  await answer(page, '确认')
  await answer(page, '返回列表')
  await expect(button(page, '观澜大酒店')).toContainText('退款中')

  // The refund is first under way and needs some time on the clock; after 31 s it is through.
  await clock.advance(31_000)
  await button(page, '观澜大酒店').click()
  await button(page, '退款详情').click()
  await expect(page.getByRole('dialog', { name: '退款成功' })).toBeVisible()
})

test('a finished stay is rated, and the rating reaches the hotel', async ({ page, clock }) => {
  await openLink(page, `${LIST}?tab=4`)
  await button(page, '去评价').first().click()
  await screen(page).getByRole('textbox').fill('躺在床上就看到了日出')
  await button(page, '提交').click()
  await expect(screen(page).getByText('审批中')).toBeVisible()
  await page.goBack()
  // The stay just rated leaves this tab, and the other one remains.
  await expect(cards(page)).toHaveText([/暖泉谷温泉酒店/])

  // A rating is looked at before it counts. Once the time has passed it is approved, and only then
  // is it sought on the hotel's page.
  await clock.advance(31_000)
  await tab(page, '已完成').click()
  await button(page, '鲸歌崖海景酒店').click()
  await button(page, '查看评价').click()
  await expect(screen(page).getByText('审核通过')).toBeVisible()
  await page.goBack()
  await button(page, '再次预订').click()
  await expect(screen(page).getByText('躺在床上就看到了日出')).toBeVisible()
})

test('paying again follows a bare cashier address, and says so where there is none', async ({
  page,
}) => {
  await openLink(page, `${LIST}?tab=1`)
  // The first reply names no cashier at all, which must end in a message and not in a jump.
  await page.route(
    '**/payOrder',
    (route) => route.fulfill({ json: { errorCode: '00000', data: {} } }),
    { times: 1 },
  )
  await button(page, '去支付').click()
  await expect(page.getByText('支付失败，请联系管理员')).toBeVisible()

  const content = 'https://cashier.example/pay'
  // The cashier's page is answered by the test itself, so the jump needs no outside host.
  await page.route(content, (route) => route.fulfill({ contentType: 'text/html', body: 'cashier' }))
  await page.route('**/payOrder', (route) =>
    route.fulfill({ json: { errorCode: '00000', data: { content } } }),
  )
  await button(page, '去支付').click()
  await page.waitForURL(content)
})

test('a booking whose reply is lost is pointed out before it can be sent again', async ({
  page,
}) => {
  // `fetch` passes the order on to the backend, where it is placed; only then is the request cut
  // off. The page sees a failure although the order exists.
  await page.route(`**${orderCalls.supplier.place.path}`, (route) =>
    route.fetch().then(() => route.abort()),
  )
  await openBooking(page)
  await button(page, '提交订单').click()
  const notice = page.getByRole('dialog', { name: '已查到酒店订单' })
  // The dialog has to name the hotel of the order that got through, before the member can order a
  // second time.
  await expect(notice).toContainText('观澜客舍')
  await notice.getByRole('button', { name: '去查看' }).click()
  await expect(cards(page).first()).toContainText('观澜客舍')
})
