import type { Page } from '@playwright/test'
import { showcase } from '../backend/world/products'
import { addToCart, cartCount, cartGroups } from '../src/subjects/carts/api'
import { expect, openLink, screen, test } from './journey'
import { answerPaidCheck, giveUpAtCashier, jumpToWeChat, payAtCashier, payByWeChat } from './paying'

const BUYER = '13800000002'
const CART = 'pages/shopPKG/shoppingCart/main'

const button = (page: Page, name: string | RegExp) =>
  page.getByRole('button', { name, exact: true })
const tick = (page: Page, name: string) => page.getByRole('checkbox', { name }).check()
const cards = (page: Page, product: string) =>
  screen(page).getByRole('article').filter({ hasText: product })

test.beforeEach(async ({ sample }) => {
  await sample.logIn(BUYER)
  for (const [productId, skuId] of [
    [showcase.skus, `${showcase.skus}1`],
    [showcase.skus, `${showcase.skus}3`],
    [showcase.plain, ''],
  ])
    await sample.ask(addToCart, { productId, skuId, quantity: 1 }, BUYER)
})

async function checkOutAll(page: Page) {
  await openLink(page, CART)
  await tick(page, '全选')
  await button(page, '去结算').click()
  await expect(screen(page).getByText('金卡满减券')).toBeVisible()
}

test('lines of two shops are paid with the largest coupon, and leave the cart', async ({
  page,
  sample,
}) => {
  await checkOutAll(page)
  const remark = screen(page).getByPlaceholder('给商家留言').first()
  await remark.fill('请放门口')
  await button(page, /百灯巷18号/).click()
  await expect(page.getByRole('tab', { name: '收货地址' })).toBeVisible()
  await screen(page)
    .getByRole('button', { name: /沈知行/ })
    .click()
  await expect(remark).toHaveValue('请放门口')

  await button(page, '提交订单').click()
  await payByWeChat(page, '¥141.00')
  await expect(cards(page, '折叠灯笼')).toHaveText([/待发货/, /待发货/])
  await expect(cards(page, '淡干虾皮').first()).toContainText('待发货')
  expect(await sample.ask(cartCount, undefined, BUYER)).toBe(0)
})

test.describe('given up at the cashier', () => {
  test.beforeEach(async ({ page }) => {
    await checkOutAll(page)
    await button(page, '提交订单').click()
    await jumpToWeChat(page)
    await giveUpAtCashier(page)
    await answerPaidCheck(page, '取消支付')
    await page.getByRole('tab', { name: '待支付' }).click()
    await expect(cards(page, '折叠灯笼')).toHaveCount(2)
  })

  test('the orders are paid from the list', async ({ page }) => {
    await cards(page, '折叠灯笼').first().getByRole('button', { name: '立即支付' }).click()
    const siblings = page.getByRole('dialog', { name: '以下订单需一起支付' })
    await siblings.getByRole('button', { name: '立即支付' }).click()
    await jumpToWeChat(page)
    await payAtCashier(page, '¥141.00')
    await page.getByRole('tab', { name: '已付款' }).click()
    await expect(cards(page, '折叠灯笼')).toHaveText([/待发货/, /待发货/])
  })

  test('cancelling one order cancels its siblings', async ({ page }) => {
    await cards(page, '折叠灯笼').first().getByRole('button', { name: '取消订单' }).click()
    await button(page, '立即取消').click()
    await expect(cards(page, '折叠灯笼')).toHaveCount(0)
    await page.getByRole('tab', { name: '全部' }).click()
    await expect(cards(page, '折叠灯笼')).toHaveText([/已取消/, /已取消/])
  })
})

test('deleting one SKU leaves the other, with its new quantity', async ({ page, sample }) => {
  await openLink(page, CART)
  const line = (sku: string) => page.getByRole('listitem').filter({ hasText: sku })
  await line('月光白').getByRole('spinbutton').fill('3')
  await button(page, '编辑').click()
  await line('石榴红').getByRole('button', { name: '删除商品' }).click()
  await button(page, '确定').click()
  await expect(line('石榴红')).toHaveCount(0)
  const groups = await sample.ask(cartGroups, {}, BUYER)
  expect(groups?.at(-1)?.productList).toMatchObject([{ skuName: '月光白/小号', quantity: 3 }])
})

test('lines that did not load are neither an empty cart nor an order', async ({ page }) => {
  await page.route('**/queryProductShopList', (route) =>
    route.fulfill({ json: { errorCode: '00001' } }),
  )
  await openLink(page, CART)
  await expect(button(page, '重新加载')).toBeVisible()
  const productList = JSON.stringify([{ productId: showcase.plain, quantity: 1 }])
  await openLink(page, `pages/myPKG/order/cart-pay?${new URLSearchParams({ productList })}`)
  await expect(button(page, '商品加载失败')).toBeDisabled()
})
