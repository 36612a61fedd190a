import type { Page } from '@playwright/test'
import { showcase } from '../backend/world/products'
import {
  addToCart,
  cartCount,
  cartGroups,
  deleteCartLines,
  deleteCartProduct,
} from '../src/subjects/carts/api'
import { memberBalance } from '../src/subjects/member/api'
import { type OrderForm, placeOrder } from '../src/subjects/orders/api'
import { productDetail } from '../src/subjects/products/api'
import { expect, logIn, openLink, screen, test } from './journey'
import { answerPaidCheck, giveUpAtCashier, jumpToWeChat, payAtCashier, payByWeChat } from './paying'
import type { Sample } from './sample'

const BUYER = '13800000002'
const CART = 'pages/shopPKG/shoppingCart/main'

const button = (page: Page, name: string | RegExp) =>
  page.getByRole('button', { name, exact: true })
const tick = (page: Page, name: string) => page.getByRole('checkbox', { name }).check()
const cards = (page: Page, product: string) =>
  screen(page).getByRole('article').filter({ hasText: product })

const line = (page: Page, text: string) =>
  screen(page).getByRole('listitem').filter({ hasText: text })

const put = (sample: Sample, productId: string, skuId = '') =>
  sample.ask(addToCart, { productId, skuId, quantity: 1 }, BUYER)

/** Opens a cart with two SKUs of one shop and the goods of another. */
async function openFilledCart(page: Page, sample: Sample) {
  await sample.logIn(BUYER)
  await put(sample, showcase.skus, `${showcase.skus}1`)
  await put(sample, showcase.skus, `${showcase.skus}3`)
  await put(sample, showcase.plain)
  await openLink(page, CART)
}

async function checkOutAll(page: Page) {
  await tick(page, '全选')
  await button(page, '去结算').click()
  await expect(screen(page).getByText('金卡满减券')).toBeVisible()
}

test('lines of two shops are paid with the largest coupon, and leave the cart', async ({
  page,
  sample,
}) => {
  await sample.logIn(BUYER)
  await openLink(page, `pages/shopPKG/shopDetail/main?id=${showcase.plain}`)
  await button(page, '加入购物车').click()
  await expect(button(page, /购物车\s*1/)).toBeVisible()
  await openLink(page, `pages/shopPKG/shopDetail/main?id=${showcase.skus}`)
  await expect(screen(page).getByText('已选择')).toBeVisible()
  for (const [index, colour] of ['石榴红', '月光白'].entries()) {
    await button(page, '加入购物车').click()
    await button(page, colour).click()
    await button(page, '确认').click()
    await expect(button(page, new RegExp(`购物车\\s*${index + 2}`))).toBeVisible()
  }
  await button(page, /^购物车/).click()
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
  test.beforeEach(async ({ page, sample }) => {
    await openFilledCart(page, sample)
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
    await expect(siblings).toContainText('实付金额：¥141.00')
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
  await openFilledCart(page, sample)
  await line(page, '月光白').getByRole('spinbutton').fill('3')
  await button(page, '编辑').click()
  await line(page, '石榴红').getByRole('button', { name: '删除商品' }).click()
  await button(page, '确定').click()
  await expect(line(page, '石榴红')).toHaveCount(0)
  const groups = await sample.ask(cartGroups, {}, BUYER)
  expect(groups?.at(-1)?.productList).toMatchObject([{ skuName: '月光白/小号', quantity: 3 }])
})

test('the balance pays a cart in full, without its coupon', async ({ page, sample }) => {
  await openFilledCart(page, sample)
  await checkOutAll(page)
  await screen(page).getByRole('radio', { name: '余额支付' }).check()
  await expect(screen(page).getByText('实付金额：')).toContainText('¥161.00')
  await button(page, '提交订单').click()
  await expect(page).toHaveURL(/pay-success.*from=cartPay/)
  expect(await sample.ask(memberBalance, {}, BUYER)).toEqual({ memberBalance: 50_000 - 16_100 })
})

test('a cart that was ordered on another phone meanwhile is not ordered again', async ({
  page,
  sample,
}) => {
  await openFilledCart(page, sample)
  await checkOutAll(page)
  await screen(page).getByRole('radio', { name: '余额支付' }).check()
  // Ordering takes them out of the cart.
  for (const productId of [showcase.skus, showcase.plain])
    await sample.ask(deleteCartProduct, { productId }, BUYER)
  await button(page, '提交订单').click()
  await expect(page.getByText('商品已不在购物车，请返回核对')).toBeVisible()
  expect(await sample.ask(memberBalance, {}, BUYER)).toEqual({ memberBalance: 50_000 })
  await page.goBack()
  await expect(page.getByText('没有任何商品哦~')).toBeVisible()
})

async function buyUp(sample: Sample, productId: string, skuId?: string) {
  const product = await sample.ask(productDetail, { id: productId })
  const { surplusNum } = product.skuList?.find((sku) => sku.skuId === skuId) ?? product
  const form: OrderForm = {
    productId,
    skuId,
    businessTypeId: 5,
    quantity: Number(surplusNum),
    purchaserName: '陆远',
    purchaserPhone: '13900000001',
    receiptInfo: { areaName: '', areaCode: '', address: '云杉路8号' },
    tradeType: '01',
    payMethod: 4,
  }
  await sample.ask(placeOrder, form, form.purchaserPhone)
}

test('a sold-out SKU is chosen anew, and a line that is void can only be deleted', async ({
  page,
  sample,
}) => {
  await sample.logIn(BUYER)
  await put(sample, showcase.skus, `${showcase.skus}4`)
  await put(sample, showcase.plain)
  await buyUp(sample, showcase.skus, `${showcase.skus}4`)
  await buyUp(sample, showcase.plain)
  await openLink(page, CART)
  await expect(line(page, '淡干虾皮')).toContainText('失效')
  await expect(page.getByRole('checkbox', { name: '全选' })).toBeDisabled()

  await button(page, '重选').click()
  await expect(button(page, '确认')).toBeDisabled()
  await button(page, '小号').click()
  await button(page, '确认').click()
  await expect(line(page, '月光白/小号')).toBeVisible()
  await tick(page, '全选')
  await expect(screen(page).getByText('合计：')).toContainText('¥58.00')

  const refusal = { errorCode: '50000', message: '服务繁忙' }
  await page.route(`**${deleteCartLines.path}`, (route) => route.fulfill({ json: refusal }))
  await button(page, '编辑').click()
  await button(page, '删除').click()
  await button(page, '确定').click()
  await expect(page.getByText(refusal.message)).toBeVisible()

  // Deleted all the same.
  await page.route(`**${deleteCartLines.path}`, (route) => route.fetch().then(() => route.abort()))
  await button(page, '删除').click()
  await expect(page.getByText('您确定要删除选中的2种商品吗?')).toBeVisible()
  await button(page, '确定').click()
  await expect(page.getByText('没有任何商品哦~')).toBeVisible()
})

test('goods whose deletion got no reply are not bought, though they still stand there', async ({
  page,
  sample,
}) => {
  await openFilledCart(page, sample)
  let isDown = false
  await page.route(/queryProductShopList/, (route) => (isDown ? route.abort() : route.fallback()))
  await page.route(`**${deleteCartProduct.path}`, async (route) => {
    await route.fetch()
    isDown = true
    await route.abort()
  })
  await button(page, '编辑').click()
  await line(page, '淡干虾皮').getByRole('button', { name: '删除商品' }).click()
  await button(page, '确定').click()
  await expect(page.getByText('网络不给力')).toBeVisible()
  isDown = false
  await button(page, '取消编辑').click()
  await tick(page, '全选')
  await button(page, '去结算').click()
  await expect(page.getByText('购物车已更新，请核对后再结算')).toBeVisible()
  await expect(line(page, '淡干虾皮')).toHaveCount(0)
})

test('the cart asks for a login, and is there after it', async ({ page, sample }) => {
  const phone = '13900000001'
  await sample.ask(addToCart, { productId: showcase.plain, skuId: '', quantity: 1 }, phone)
  await openLink(page, CART)
  await expect(screen(page).getByText('请先登录')).toBeVisible()
  await button(page, '去登录').click()
  await logIn(page, phone)
  await expect(line(page, '淡干虾皮')).toBeVisible()
  await expect(page.locator('.page')).toHaveCount(1)
})

test('lines that did not load are neither an empty cart nor an order', async ({ page, sample }) => {
  await sample.logIn(BUYER)
  await page.route('**/queryProductShopList', (route) =>
    route.fulfill({ json: { errorCode: '00001' } }),
  )
  await openLink(page, CART)
  await expect(button(page, '重新加载')).toBeVisible()
  const productList = JSON.stringify([{ productId: showcase.plain, quantity: 1 }])
  await openLink(page, `pages/myPKG/order/cart-pay?${new URLSearchParams({ productList })}`)
  await expect(screen(page).getByRole('heading', { name: '订单支付' })).toBeVisible()
  await expect(button(page, '重新加载')).toBeVisible()
  await expect(screen(page).getByText(/实付金额|提交订单/)).toHaveCount(0)
})
