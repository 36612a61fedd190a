import type { Page } from '@playwright/test'
import dayjs from 'dayjs'
import { showcase } from '../backend/world/products'
import { addToCart, cartGroups } from '../src/subjects/carts/api'
import { memberBalance } from '../src/subjects/member/api'
import { orderList, orderProgress, payForOrder } from '../src/subjects/orders/api'
import { productDetail } from '../src/subjects/products/api'
import { hotelDays } from '../src/subjects/products/days.api'
import { expect, holdBack, openLink, screen, test } from './journey'
import { answerPaidCheck, giveUpAtCashier, jumpToWeChat, payAtCashier, payByWeChat } from './paying'
import type { Sample } from './sample'

const GOLD = '13800000002'

const button = (page: Page, name: string | RegExp) => screen(page).getByRole('button', { name })
const due = (page: Page) => screen(page).getByText('实付金额：')
const submit = (page: Page) => button(page, '提交订单').click()
const openCheckout = (page: Page, id: string, more = '') =>
  openLink(page, `pages/myPKG/order/order-pay?id=${id}${more}`)
const ordersOf = (sample: Sample, number = GOLD) =>
  sample.ask(orderList, { pageNo: 1, pageSize: 1 }, number)
const newestOrder = (page: Page) => screen(page).getByRole('article').first()

test('a ticket for tomorrow is bought in a time slot, paid by WeChat and waits to be checked', async ({
  page,
  sample,
}) => {
  await sample.logIn(GOLD)
  await openLink(page, `pages/shopPKG/shopDetail/main?id=${showcase.ticket}`)
  await button(page, /立即(购买|预订)/).click()
  await button(page, /^明天/).click()
  await expect(button(page, /07:00-11:00\s*已订完/)).toBeDisabled()
  await submit(page)
  await expect(page.getByText('请先选择场次时间')).toBeVisible()

  await button(page, '11:00-14:00').click()
  const tomorrow = dayjs().add(1, 'day')
  const amount = tomorrow.day() % 6 ? '¥90.00' : '¥110.00'
  await expect(due(page)).toContainText(amount)
  await submit(page)
  await payByWeChat(page, amount)

  await expect(newestOrder(page)).toContainText(/待检票.*拾云顶门票/s)
  expect((await ordersOf(sample)).list[0]).toMatchObject({
    useStartTime: tomorrow.format('YYYY-MM-DD'),
    orderProductAttribute: { periodStartTime: '11:00:00' },
    orderPersonList: [{ name: expect.any(String), cardNo: expect.stringMatching(/^\d{17}/) }],
  })
})

test('goods wait for an address, and are then paid at a web cashier', async ({ page, sample }) => {
  await sample.logIn()
  await openCheckout(page, showcase.plain)
  await screen(page).getByPlaceholder('请在此给商家留言').fill('周末再送')
  await submit(page)
  await expect(page.getByRole('alert').or(page.getByRole('dialog'))).toHaveText('请添加收货地址')

  await button(page, '请添加收货地址').click()
  await page.getByPlaceholder('请填写收货人姓名').fill('陆远')
  await page.getByPlaceholder('请填写收货人手机号').fill('13900000001')
  await page.getByLabel('所在地区').click()
  await button(page, '确定').click()
  await page.getByPlaceholder('请填写街道、楼牌号等').fill('云杉路8号')
  await button(page, '保存').click()
  await expect(button(page, /云杉路8号.*139\*{4}0001/)).toBeVisible()

  await screen(page).getByRole('radio', { name: '支付宝支付' }).check()
  await submit(page)
  await payAtCashier(page, '¥45.00')
  await answerPaidCheck(page)
  await expect(newestOrder(page)).toContainText('待发货')
  expect((await ordersOf(sample, '13900000001')).list).toMatchObject([
    { remark: '周末再送', receiptInfo: { address: '云杉路8号' } },
  ])
})

test('the balance pays without coupon, points or cashier, exactly what is shown', async ({
  page,
  sample,
}) => {
  // Some services send ids as numbers.
  await page.route(`**${productDetail.path}`, async (route) => {
    const response = await route.fetch()
    const body = (await response.text()).replace(/"skuId":"(\d+)"/g, '"skuId":$1')
    await route.fulfill({ response, body })
  })
  await sample.logIn(GOLD)
  await openCheckout(page, showcase.skus, `&skuId=${showcase.skus}4&quantity=9`)
  await expect(screen(page).getByRole('spinbutton')).toHaveValue('3')
  await expect(button(page, /优惠券\/码.*已优惠¥20.00元/)).toBeVisible()
  await button(page, /积分抵扣/).click()
  const left = page.getByRole('dialog', { name: '积分抵扣' }).getByRole('status')
  await expect(left).toContainText('¥214.00')
  await button(page, '150积分抵扣15元').click()
  await expect(left).toContainText('¥219.00')
  await page.goBack()
  await expect(due(page)).toContainText('¥219.00')

  await screen(page).getByRole('radio', { name: '余额支付（¥500.00）' }).check()
  await expect(button(page, /优惠券|积分抵扣/)).toHaveCount(0)
  await expect(due(page)).toContainText('¥234.00')
  await submit(page)
  await expect(page).toHaveURL(/pay-success/)
  expect(await sample.ask(memberBalance, {}, GOLD)).toEqual({ memberBalance: 50_000 - 23_400 })
})

const shrimps = JSON.stringify([{ productId: showcase.plain, quantity: 1 }])
for (const [name, { path }, link] of [
  ['a product', productDetail, `order-pay?id=${showcase.plain}`],
  ['a cart', cartGroups, `cart-pay?${new URLSearchParams({ productList: shrimps })}`],
] as const)
  test(`${name} that has become dearer is not paid from the balance unseen`, async ({
    page,
    sample,
  }) => {
    await page.route(
      `**${path}`,
      async (route) => {
        const response = await route.fetch()
        const body = (await response.text()).replaceAll(
          '"currentPrice":4500',
          '"currentPrice":3000',
        )
        await route.fulfill({ response, body })
      },
      { times: 1 },
    )
    await sample.logIn(GOLD)
    await sample.ask(addToCart, { productId: showcase.plain, skuId: '', quantity: 1 }, GOLD)
    await openLink(page, `pages/myPKG/order/${link}`)
    await expect(button(page, /138\*{4}0002/)).toBeVisible()
    await screen(page).getByRole('radio', { name: '余额支付' }).check()
    await expect(due(page)).toContainText('¥30.00')
    await submit(page)
    await expect(page.getByText('订单有变化，请核对后再提交')).toBeVisible()
    await expect(due(page)).toContainText('¥45.00')
    expect(await sample.ask(memberBalance, {}, GOLD)).toEqual({ memberBalance: 50_000 })

    await submit(page)
    await expect(page).toHaveURL(/pay-success/)
    expect(await sample.ask(memberBalance, {}, GOLD)).toEqual({ memberBalance: 50_000 - 4500 })
  })

test('the balance has to cover a quantity that is raised later', async ({ page, sample }) => {
  await sample.logIn(GOLD)
  await openCheckout(page, showcase.addOn, '&quantity=2')
  await expect(button(page, /138\*{4}0002/)).toBeVisible()
  await screen(page).getByRole('radio', { name: '余额支付' }).check()
  await button(page, '增加购买数量').click()
  await submit(page)
  await expect(page.getByText('余额不足，请更换支付方式')).toBeVisible()
})

test('two rooms for two nights cost four nights, and a stay stops at a night without a room', async ({
  page,
  sample,
}) => {
  const ahead = (days: number) => dayjs().add(days, 'day')
  let month = dayjs().month()
  async function dayCell(days: number) {
    if (ahead(days).month() !== month) await button(page, '下个月').press('Enter')
    month = ahead(days).month()
    return page.getByRole('gridcell', { name: new RegExp(`^${ahead(days).date()}(\\D|$)`) })
  }
  await sample.logIn(GOLD)
  await openCheckout(page, showcase.stay, '&quantity=3')
  const rooms = screen(page).getByRole('spinbutton', { name: '房间数' })
  await rooms.clear()
  await rooms.pressSequentially('2')
  await button(page, /入离日期/).click()
  await (await dayCell(2)).click()
  await (await dayCell(2)).click()
  await (await dayCell(4)).click()
  await expect(button(page, /入离日期.*2晚/)).toBeVisible()

  await button(page, /优惠券\/码/).click()
  await button(page, /长假大额券/)
    .and(page.locator('[aria-pressed=true]'))
    .click()
  await page.goBack()
  await expect(due(page)).toContainText('¥2420.00')

  await button(page, /入离日期/).click()
  month = ahead(2).month()
  await (await dayCell(4)).click()
  await expect(page.getByText(`${ahead(4).format('YYYY-MM-DD')}无房`)).toBeVisible()
  await page.goBack()

  await submit(page)
  await payByWeChat(page, '¥2420.00')
  await expect(newestOrder(page)).toContainText('2间 2晚')
})

test('a house that is full is offered for no night', async ({ page, sample }) => {
  await page.route(`**${hotelDays.path}`, (route) =>
    route.fulfill({ json: { errorCode: '00000', data: [] } }),
  )
  await sample.logIn(GOLD)
  await openCheckout(page, showcase.stay)
  await expect(button(page, '暂无可订日期')).toBeDisabled()
  await expect(screen(page).getByText('离店')).toHaveCount(0)
})

test('five taps on a slow network place one order; giving up leaves it unpaid', async ({
  page,
  sample,
}) => {
  const letThrough = await holdBack(page, '**/placeOrder')
  await sample.logIn(GOLD)
  const before = await ordersOf(sample)
  await openCheckout(page, showcase.plain)
  await expect(button(page, /138\*{4}0002/)).toBeVisible()
  await button(page, '提交订单').click({ clickCount: 5 })
  await expect(button(page, '提交中')).toBeVisible()
  letThrough()

  await jumpToWeChat(page)
  await giveUpAtCashier(page)
  await answerPaidCheck(page)
  await expect(newestOrder(page)).toContainText(/待支付.*淡干虾皮/s)
  expect((await ordersOf(sample)).total).toBe(before.total + 1)
})

test('an order whose reply is lost is pointed out before it can be placed again', async ({
  page,
  sample,
}) => {
  await page.route('**/placeOrder', (route) => route.fetch().then(() => route.abort()))
  await sample.logIn(GOLD)
  await openCheckout(page, showcase.flashSale)
  await expect(button(page, /138\*{4}0002/)).toBeVisible()
  await screen(page).getByRole('radio', { name: '余额支付' }).check()
  await submit(page)
  const notice = page.getByRole('dialog', { name: '已查到订单' })
  await expect(notice).toContainText('海棠果酱')
  await notice.getByRole('button', { name: '去查看' }).click()
  await expect(newestOrder(page)).toContainText(/待发货.*海棠果酱.*¥50/s)
})

for (const [when, awaited] of [
  ['it is in the queue', `**${orderProgress.path}`],
  ['the next page is on its way', '**/assets/pay-success-*.js'],
])
  test(`an order whose app is closed while ${when} is told of before the same is bought again`, async ({
    page,
    sample,
  }) => {
    async function buy() {
      await openCheckout(page, showcase.plain)
      await expect(button(page, /138\*{4}0002/)).toBeVisible()
      await screen(page).getByRole('radio', { name: '余额支付' }).check()
      await submit(page)
    }
    const balance = async () => (await sample.ask(memberBalance, {}, GOLD)).memberBalance
    await sample.logIn(GOLD)
    const letThrough = await holdBack(page, awaited)
    await Promise.all([page.waitForRequest(awaited), buy()])
    await page.goto('about:blank')
    letThrough()

    await buy()
    const notice = page.getByRole('dialog', { name: '已查到订单' })
    await expect(notice).toContainText('淡干虾皮')
    expect(await balance()).toBe(50_000 - 4500)
    await notice.getByRole('button', { name: '暂不' }).click()
    await submit(page)
    await expect(page).toHaveURL(/pay-success/)
    expect(await balance()).toBe(50_000 - 2 * 4500)
  })

test('the pay bridge, opened alone, takes the payment and leads to the orders', async ({
  page,
  sample,
}) => {
  await sample.logIn(GOLD)
  const { orderId } = (await ordersOf(sample)).list[0]
  const payment = await sample.ask(payForOrder, { orderId }, GOLD)
  const data = JSON.stringify(payment.weChatAdvancedOrderRespVO?.unifiedOrderSignRsp)
  await openLink(page, `pages/pay/main?${new URLSearchParams({ data })}`)
  await payAtCashier(page, '¥128.00')
  await expect(newestOrder(page)).toContainText(/待发货.*灯塔小夜灯/s)
})

test('from the list a parcel is received, a refund withdrawn and another begun', async ({
  page,
  sample,
}) => {
  const card = (product: string) => screen(page).getByRole('article').filter({ hasText: product })
  async function act(product: string, name: string, question: string) {
    await card(product).getByRole('button', { name, exact: true }).click()
    const dialog = page.getByRole('dialog').filter({ hasText: question })
    await dialog.getByRole('button', { name: '确定' }).click()
  }
  await sample.logIn(GOLD)
  await openLink(page, 'pages/myPKG/order/main?tab=6')
  await act('墨溪小砚', '取消退款', '您确定要取消退款吗？')
  await expect(card('墨溪小砚')).toHaveCount(0)

  await page.getByRole('tab', { name: '已付款' }).click()
  await act('云雾绿茶', '确认收货', '您是否要确认收货？')
  await expect(card('云雾绿茶')).toHaveCount(0)
  await act('墨溪小砚', '退款', '是否确认退款')
  await expect(page).toHaveURL(/order\/refund\?id=\d+/)
})

test('the cashier asks for the member price, and for an add-on beside a coupon', async ({
  page,
  sample,
}) => {
  await sample.logIn(GOLD)
  await openCheckout(page, showcase.memberPrice)
  await expect(due(page)).toContainText('会员价：¥88.2')
  await expect(button(page, /138\*{4}0002/)).toBeVisible()
  await submit(page)
  await payByWeChat(page, '¥88.20')
  await expect(newestOrder(page)).toContainText('云雾绿茶')

  await openCheckout(page, showcase.addOn)
  await button(page, /已优惠¥20.00元/).waitFor()
  await button(page, '换一换').click()
  await button(page, /古驿道明信片/).click()
  const [amount] = (await due(page).innerText()).match(/¥[\d.]+/) ?? []
  expect(amount).not.toBe('¥148.00')
  await submit(page)
  await payByWeChat(page, amount)
})
