/*
 * Drives the product page through its states: choice of SKU, group buying, opening of a sale,
 * prizes, sharing, itineraries and failed loading. Most tests enter through `openProduct` with an
 * id from `showcase`, and one starts from the shop list instead. To see what a page does while a
 * call is pending, `holdBack` is set up before the action, the waiting state is checked, and the
 * returned function lets the call go on. Time is moved with `clock`, and a second user gets a
 * phone of their own.
 */
import type { Page } from '@playwright/test'
import { showcase } from '../backend/world/products'
import { orderList } from '../src/subjects/orders/api'
import { OrderStatus } from '../src/subjects/orders/orderDicts'
import { expect, holdBack, logIn, openLink, screen, test } from './journey'
import { jumpToWeChat } from './paying'

const GOLD = '13800000002'
const ROUTE = 'pages/shopPKG/shopDetail/main'

/**
 * `more` is appended as it stands, so it has to begin with "&".
 */
const openProduct = (page: Page, id: string, more = '') =>
  openLink(page, `${ROUTE}?id=${id}${more}`)
const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name })

test('a sold-out SKU stops the buttons only while it is chosen; another goes into the cart', async ({
  page,
  sample,
}) => {
  await sample.logIn()
  await openProduct(page, showcase.skus)
  await button(page, '已选择：石榴红;小号').click()
  const popup = page.getByRole('dialog')

  await button(page, /^大号/).click()
  await expect(popup.getByText('库存：0')).toBeVisible()
  // The choice is now red and large, with a stock of 0. Both the popup's button and the one on the
  // page behind it have to be off.
  await expect(button(page, '确认')).toBeDisabled()
  await expect(button(page, '已售罄')).toBeDisabled()

  // Only the colour changes and the size stays large, which is enough to bring the buttons back.
  await button(page, /^月光白/).click()
  await popup.getByRole('spinbutton').fill('9')
  await button(page, '确认').click()
  await expect(page.getByText('添加成功')).toBeVisible()
  await expect(button(page, /购物车\s*1/)).toBeVisible()
  await expect(button(page, '立即购买')).toBeEnabled()

  await button(page, '已选择：月光白;大号').click()
  // 9 was typed, yet the reopened popup shows 3, so a larger number must not be kept as the chosen
  // quantity.
  await expect(popup.getByRole('spinbutton')).toHaveValue('3')
})

test("a choice outlives the login on the way into the cart, and the link's SKU", async ({
  page,
}) => {
  // The link names a SKU of its own, while the popup is then used to choose the small size and
  // raise the quantity by one.
  await openProduct(page, showcase.skus, `&skuId=${showcase.skus}4`)
  await button(page, '加入购物车').click()
  await button(page, /^小号/).click()
  await button(page, '增加数量').click()
  await button(page, '确认').click()
  await button(page, '确定').click()
  await logIn(page, '13900000001')
  // Back from the login, the popup must hold the 2 and the small size chosen before it, and not
  // fall back to the link's SKU.
  await expect(page.getByRole('spinbutton')).toHaveValue('2')
  await expect(button(page, '已选择：月光白;小号')).toBeVisible()
  await button(page, '确认').click()
  await expect(page.getByText('添加成功')).toBeVisible()
  await expect(button(page, /购物车\s*1/)).toBeVisible()
})

test('one user starts a group, and a second completes it', async ({ page, sample, otherPhone }) => {
  await sample.logIn('13900000001')
  await openProduct(page, showcase.groupBuy)
  await expect(page.getByText('3人正在拼团，可直接参与')).toBeVisible()
  await button(page, '发起拼团').click()
  await expect(page.getByText('我们会在成团时通过短信消息通知您')).toBeVisible()
  await button(page, '确定').click()
  // Starting a group raises the number of open ones from 3 to 4. Once the friend completes it, it
  // is no longer open, and the reload at the end must show 3 again.
  await expect(page.getByText('4人正在拼团，可直接参与')).toBeVisible()
  await expect(page.getByRole('listitem').filter({ hasText: 'APP用户' })).toContainText('已参与')

  const friend = await otherPhone('13900000002')
  await openProduct(friend, showcase.groupBuy)
  const group = friend.getByRole('listitem').filter({ hasText: 'APP用户' })
  // Holding the call keeps the page in the moment between tap and answer, where the button must be
  // disabled so that nobody joins twice.
  const letThrough = await holdBack(friend, '**/bindOrderRecord')
  await group.getByRole('button', { name: '参与拼团' }).click()
  await expect(group.getByRole('button', { name: '参与拼团' })).toBeDisabled()
  letThrough()
  await expect(friend.getByText('拼团成功，可以下单')).toBeVisible()

  await page.reload()
  await expect(page.getByText('3人正在拼团，可直接参与')).toBeVisible()
})

test('when a sale opens, the button comes alive', async ({ page, sample, clock }) => {
  await sample.logIn()
  await openProduct(page, showcase.opening)
  await expect(page.getByText(/即将开售，\d分\d\d秒后开始销售/)).toBeVisible()
  await expect(button(page, '暂未开售')).toBeDisabled()

  // Moves the clock by two minutes without a reload, so the open page itself has to notice that
  // the sale has begun.
  await clock.advance(120_000)
  await expect(button(page, '立即购买')).toBeEnabled()
  await expect(page.getByText('即将开售')).toBeHidden()
  await button(page, '加入购物车').click()
  await expect(page.getByText('添加成功')).toBeVisible()
})

test('the popup buys a prize, which no cart takes', async ({ page, sample }) => {
  await sample.logIn(GOLD)
  const paid = { statusArray: [OrderStatus.paid], pageNo: 1, pageSize: 1 }
  // Takes a paid order of this user to stand for the prize. The sample must hold at least one, or
  // `box` is undefined and the next line throws.
  const [box] = (await sample.ask(orderList, paid, GOLD)).list
  await openProduct(page, showcase.skus, `&boxOrderId=${box.orderId}`)
  await button(page, /^已选择/).click()
  // A prize is a single piece, so the quantity cannot be raised, and the address of the order page
  // has to say `quantity=1`.
  await expect(button(page, '增加数量')).toBeDisabled()
  await button(page, '确认').click()
  await expect(page).toHaveURL(/order-pay.*skuId=\d+&quantity=1&boxOrderId=\d+/)
  await expect(button(page, '提交订单')).toBeVisible()
})

test('the jump to WeChat keeps a prize, and who shared it', async ({ page, sample }) => {
  await sample.logIn(undefined, page, { openId: '' })
  await openProduct(page, showcase.skus, '&boxOrderId=7&shareUserId=77&shareOpenId=o77')
  await button(page, /^已选择/).click()
  await button(page, '确认').click()
  await jumpToWeChat(page)
  // The closing "$" rules out further parameters: the sharer's two ids and the prize must be all
  // that follows the product id, although the prize came first in the link.
  await expect(page).toHaveURL(/main\?id=\d+&shareUserId=77&shareOpenId=o77&boxOrderId=7$/)
})

test('a slow sale shows the indicator, and no second tap is taken meanwhile', async ({ page }) => {
  await openLink(page, 'pages/shop/main')
  const card = screen(page).getByRole('article').getByText('退潮滩门票').first()
  const release = await holdBack(page, '**/queryProductById')
  let asked = 0
  page.on('request', (call) => {
    if (call.url().endsWith('/queryProductById')) asked++
  })
  // Two taps in quick succession while the call is held. The counter was attached before them, so
  // a second request would make `asked` 2.
  await card.dblclick()
  const indicator = page.getByRole('dialog').getByText('加载中')
  await expect(indicator).toBeVisible()
  release()
  await expect(button(page, '立即购买')).toBeVisible()
  await expect(indicator).toBeHidden()
  expect(asked).toBe(1)
})

test('title and price come first, and each open page keeps its own product', async ({ page }) => {
  // The seller's data is held back, so the price can only show if the page does not wait for it.
  const release = await holdBack(page, '**/subMch/queryForDetail')
  await openProduct(page, showcase.skus)
  await expect(screen(page).getByText('¥58.00')).toBeVisible()
  release()

  await button(page, /啤酒花手工皂/).click()
  await expect(screen(page).getByRole('heading', { name: /啤酒花手工皂/ })).toBeVisible()
  await button(page, '分享商品').click()
  await expect(button(page, '分享海报')).toBeVisible()
  // The open share popup takes up a step in the history: the first step back closes it, and the
  // second returns to the earlier product.
  await page.goBack()
  await expect(button(page, '分享海报')).toBeHidden()
  await page.goBack()
  await expect(screen(page).getByRole('heading', { name: '百灯巷折叠灯笼' })).toBeVisible()
  await expect(button(page, '分享海报')).toBeHidden()
})

test('the buttons below a product keep their place when its seller comes', async ({ page }) => {
  const release = await holdBack(page, '**/subMch/queryForDetail')
  await openProduct(page, showcase.skus)
  const left = () => button(page, /^购物车/).evaluate((cart: HTMLElement) => cart.offsetLeft)
  const before = await left()
  release()
  // The "客服" button comes with the seller, so waiting for it makes sure that the second
  // measurement is taken after the change and not before.
  await expect(button(page, '客服')).toBeVisible()
  expect(await left()).toBe(before)
})

test('an itinerary opens one day at a time, with the places that it visits', async ({ page }) => {
  await openProduct(page, showcase.tour)
  await button(page, /澜川集合/).click()
  // The lookahead leaves out a button whose name goes on with "住宿券", so that only the hotel as a
  // stop of the day matches.
  await expect(button(page, /鲸歌崖海景酒店(?!住宿券)/)).toBeVisible()
  await expect(button(page, /睡到自然醒/)).toBeHidden()

  await button(page, '展开全部行程').click()
  await button(page, /睡到自然醒/).click()
  await expect(page.getByText('古镇自由活动')).toBeVisible()
  // Opening the second day has to close the first, even after the whole itinerary was unfolded.
  await expect(button(page, /鲸歌崖海景酒店(?!住宿券)/)).toBeHidden()
})

test('after another try a member still sees the member price', async ({ page, sample }) => {
  await sample.logIn(GOLD)
  const calls = /detailProduct|get-mbuser/
  // The status says success, but the body is not JSON, so the failure shows only when the answer
  // is read. One pattern covers the product and the member call, and the retry has to bring both
  // back for the member price to appear.
  await page.route(calls, (route) => route.fulfill({ status: 200, body: 'down' }))
  await openProduct(page, showcase.memberPrice)
  await expect(button(page, '重新加载')).toBeVisible()
  await page.unroute(calls)
  await button(page, '重新加载').click()
  await expect(page.getByText('会员价：¥88.2')).toBeVisible()
})

test('a product that is gone says so and leads home', async ({ page }) => {
  await openProduct(page, '1')
  await expect(page.getByRole('dialog')).toContainText('商品不存在或已下架')
  await button(page, '我知道了').click()
  await expect(page).toHaveURL(/pages\/index\/main/)
})
