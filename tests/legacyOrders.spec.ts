/*
 * Follows the orders of an earlier mall through the list of orders, where they come after the
 * others. One test reads their sums and states, one follows their links to a chat, a map and the
 * telephone, and one refuses their first request. The links are caught by watchOtherApps, whose
 * function is polled because handing over takes a moment.
 */
import { expect, openLink, screen, test, watchOtherApps } from './journey'

test('the orders of the earlier mall follow all others, and can be read', async ({
  page,
  sample,
}) => {
  await sample.logIn('13800000002')
  await openLink(page, 'pages/myPKG/order/main')
  const cards = screen(page).getByRole('article')
  // Ten cards come first. Scrolling to the last one fetches more, and the twentieth, nth(19), has
  // to exist before the test goes on.
  await expect(cards).toHaveCount(10)
  await cards.last().scrollIntoViewIfNeeded()
  await cards.nth(19).scrollIntoViewIfNeeded()

  const honey = cards.filter({ hasText: '椴树蜜' })
  await expect(honey).toContainText('共3件商品，总金额￥95.5')
  await honey.getByRole('button', { name: '查看详情' }).click()
  await expect(screen(page).getByRole('heading', { name: '已完成' })).toBeVisible()
  // The parts must follow one another in this order: 8 for delivery is added and 10 of a coupon
  // taken off, and the 95.5 that is left equals the total on the card.
  await expect(screen(page)).toContainText(
    /运费：\s*\+￥8\s*优惠券抵扣：\s*-￥10\s*实付款：\s*￥95.5/,
  )

  await page.goBack()
  await cards.filter({ hasText: '头采春茶' }).click()
  await expect(screen(page).getByRole('heading', { name: '待付定金' })).toBeVisible()
  await expect(screen(page)).toContainText(/尾款需付款\s*￥130/)
})

test('an earlier order leads to its customer service, its shop and its pickup point', async ({
  page,
  sample,
}) => {
  const handedOver = await watchOtherApps(page)
  const button = (name: string | RegExp) => screen(page).getByRole('button', { name })
  const agree = (name: string) => page.getByRole('dialog').getByRole('button', { name }).click()
  await sample.logIn('13800000002')
  await openLink(page, 'pages/myPKG/order/main')
  const cards = screen(page).getByRole('article')
  // How many pages come before the earlier orders is not assumed: it scrolls to the last card
  // again and again until a service button is there. The 500 ms keep a round without one short.
  await expect(async () => {
    await cards.last().scrollIntoViewIfNeeded()
    await expect(button('联系客服').first()).toBeAttached({ timeout: 500 })
  }).toPass()

  await button('联系客服').first().click()
  await agree('联系客服')
  await expect.poll(handedOver).toMatch(/^weixin:.*appid=wx0+2/)

  await cards.filter({ hasText: '元宵兔子灯' }).click()
  await button('查看位置').click()
  await expect.poll(handedOver).toMatch(/^geo:.*百灯巷老铺/)
  await button('0500-3050488').click()
  await agree('允许拨打')
  await expect.poll(handedOver).toMatch(/^tel:0500-?3050488/)

  await page.goBack()
  await cards.filter({ hasText: '头采春茶' }).click()
  await expect(screen(page).getByRole('heading', { name: '待付定金' })).toBeVisible()
  await button('联系客服').last().click()
  // The lookahead accepts any telephone number except the one dialled before. The value of the
  // first order can thus not pass for that of the second.
  await expect.poll(handedOver).toMatch(/^tel:(?!0500-?3050488)/)
})

test('a list whose earlier orders did not come is not called empty', async ({ page, sample }) => {
  await sample.logIn()
  const refusal = { json: { errorCode: '1', message: '服务繁忙' } }
  // Refuses a single time, so the reload below reaches the service and can find that the list
  // really is empty.
  await page.route('**/clientmove/queryForList', (route) => route.fulfill(refusal), { times: 1 })
  await openLink(page, 'pages/myPKG/order/main')
  await screen(page).getByRole('button', { name: '重新加载' }).click()
  await expect(screen(page).getByText('您还没有该类订单哦')).toBeVisible()
  await screen(page).getByRole('button', { name: '去逛逛' }).click()
  await expect(page).toHaveURL(/pages\/shop\/main/)
})
