import type { Page } from '@playwright/test'
import encodeQR from 'qr'
import { showcase } from '../backend/world/products'
import { memberBalance } from '../src/subjects/member/api'
import { cancelOrder, orderList, placeOrder } from '../src/subjects/orders/api'
import { OrderStatus } from '../src/subjects/orders/orderDicts'
import { productDetail } from '../src/subjects/products/api'
import { leaveGroup, myGroups } from '../src/subjects/products/groups.api'
import { productEvaluations } from '../src/subjects/ratings/api'
import { applyForRefund } from '../src/subjects/refunds/api'
import { expect, logIn, openLink, screen, test } from './journey'
import { payByWeChat } from './paying'
import type { Sample } from './sample'

const GOLD = '13800000002'

const button = (page: Page, name: string) => screen(page).getByRole('button', { name, exact: true })
const text = (page: Page, words: string | RegExp) => screen(page).getByText(words, { exact: true })
const agree = (page: Page) => page.getByRole('dialog').getByRole('button', { name: '确定' }).click()
const qrCode = (page: Page) => screen(page).getByRole('img', { name: '核销二维码' })

async function orderIn(sample: Sample, status: number) {
  const query = { statusArray: [status], pageNo: 1, pageSize: 1 }
  return (await sample.ask(orderList, query, GOLD)).list[0]
}
const openOrder = (page: Page, orderId: string) =>
  openLink(page, `pages/myPKG/order/detail?orderId=${orderId}`)

async function attach(page: Page, buffer = Buffer.from(encodeQR('凭证', 'gif'))) {
  const chooser = page.waitForEvent('filechooser')
  await screen(page).getByRole('button', { name: '添加图片' }).click()
  await (await chooser).setFiles({ name: 'proof.gif', mimeType: 'image/gif', buffer })
}

test('an unpaid order counts down, and at zero is found cancelled', async ({
  page,
  sample,
  clock,
}) => {
  await sample.logIn(GOLD)
  await openOrder(page, (await orderIn(sample, OrderStatus.unpaid)).orderId)
  await expect(page.getByRole('timer')).toHaveText(/付款剩余时间：28分\d\d秒/)
  await clock.advance(27 * 60_000)
  await expect(page.getByRole('timer')).toHaveText(/01分\d\d秒/)
  await expect(button(page, '立即支付')).toBeVisible()

  await clock.advance(2 * 60_000)
  await expect(text(page, '已取消')).toBeVisible()
  await expect(page.getByRole('timer').or(button(page, '立即支付'))).toHaveCount(0)
})

test('an order that has moved on meanwhile is shown as it is now', async ({ page, sample }) => {
  const { orderId } = await orderIn(sample, OrderStatus.unpaid)
  await sample.logIn(GOLD)
  await openOrder(page, orderId)
  await expect(button(page, '立即支付')).toBeVisible()
  await sample.ask(cancelOrder, { orderId }, GOLD)
  await button(page, '立即支付').click()
  await expect(page.getByText('订单已支付或已关闭')).toBeVisible()
  await expect(text(page, '已取消')).toBeVisible()
  await expect(button(page, '立即支付')).toHaveCount(0)
})

test('a refund hides the codes, is withdrawn, is asked for again and returns money and stock', async ({
  page,
  sample,
  clock,
}) => {
  const { productId, useStartTime } = await orderIn(sample, OrderStatus.toCheck)
  const holdings = async () => [
    await sample.ask(memberBalance, {}, GOLD),
    (await sample.ask(productDetail, { id: productId })).surplusNum,
  ]
  const before = await holdings()
  const buyer = {
    purchaserName: '沈知行',
    purchaserPhone: GOLD,
    tradeType: '01',
    payMethod: 20,
  } as const
  const ticket = { productId, businessTypeId: 1, quantity: 1, useStartTime }
  await sample.logIn(GOLD)
  await openOrder(page, await sample.ask(placeOrder, { ...ticket, ...buyer }, GOLD))
  await expect(qrCode(page)).toBeVisible()
  expect(await holdings()).not.toEqual(before)

  async function askForRefund(fillIn?: () => Promise<void>) {
    await button(page, '退款').click()
    await agree(page)
    await expect(screen(page).getByLabel('订单价格')).toHaveValue(/^\d+\.00$/)
    await fillIn?.()
    await button(page, '提交').click()
    await agree(page)
    await expect(screen(page).getByRole('heading', { name: '退款进度' })).toBeVisible()
  }
  await askForRefund(async () => {
    await screen(page).getByLabel('退款说明').fill('下雨去不了')
    await attach(page)
    await expect(text(page, '上传成功')).toBeAttached()
  })
  await expect(text(page, '退款说明：下雨去不了')).toBeVisible()
  await expect(button(page, '查看图片').locator('img')).toHaveAttribute('src', /\/uploaded\//)
  await page.goBack()
  await expect(text(page, '退款申请中')).toBeVisible()
  await expect(qrCode(page)).toHaveCount(0)

  await button(page, '取消退款').click()
  await agree(page)
  await expect(qrCode(page)).toBeVisible()
  await expect(text(page, '退款已取消')).toBeVisible()

  await askForRefund()
  await clock.advance(31_000)
  await page.goBack()
  await expect(text(page, '已退款')).toBeVisible()
  await expect(text(page, '退款金额:')).toBeVisible()
  expect(await holdings()).toEqual(before)

  await openLink(page, 'pages/myPKG/recharge/detail-list')
  await expect(screen(page).getByRole('listitem')).toHaveText([
    /小程序退款.*\+95$/,
    /小程序消费.*-95$/,
    /平台充值/,
  ])
})

test('a refund whose reply was lost is under way, also where it is asked for again', async ({
  page,
  sample,
}) => {
  const { orderId } = await orderIn(sample, OrderStatus.toCheck)
  await page.route(`**${applyForRefund.path}`, (route) => route.fetch().then(() => route.abort()), {
    times: 1,
  })
  await sample.logIn(GOLD)
  for (const outcome of ['lost', 'refused'])
    await test.step(outcome, async () => {
      await openLink(page, `pages/myPKG/order/refund?id=${orderId}`)
      await button(page, '提交').click()
      await agree(page)
      await expect(text(page, '退款申请已提交')).toBeVisible()
    })
})

test('what was written for a refund that is declined or cannot be sent is not dropped unasked', async ({
  page,
  sample,
}) => {
  const { orderId } = await orderIn(sample, OrderStatus.toShip)
  await page.route(`**${applyForRefund.path}`, (route) => route.abort())
  await sample.logIn(GOLD)
  await openLink(page, `pages/myPKG/order/refund?id=${orderId}`)
  await screen(page).getByRole('textbox', { name: '退款说明' }).fill('想换大一号的')
  const decline = () => page.getByRole('dialog').getByRole('button', { name: '取消' }).click()
  await button(page, '提交').click()
  await decline()
  await expect(page.getByText('已填写的内容不会保留')).toBeVisible()
  await decline()
  await button(page, '提交').click()
  await agree(page)
  await expect(page.getByText('网络不给力')).toBeVisible()
  await button(page, '取消').click()
  await expect(page.getByText('已填写的内容不会保留')).toBeVisible()
})

test('a refund waits for its pictures, and its button for the reply', async ({ page, sample }) => {
  const held = new Map<string, () => void>()
  for (const path of ['upload', 'orderRefundApply'])
    await page.route(`**/${path}`, (route) => void held.set(path, () => route.continue()))
  async function release(path: string) {
    await expect.poll(() => held.has(path)).toBe(true)
    held.get(path)?.()
  }
  const { orderId } = await orderIn(sample, OrderStatus.toShip)
  await sample.logIn(GOLD)
  await openLink(page, `pages/myPKG/order/refund?id=${orderId}`)
  await attach(page)
  await expect(text(page, '上传中')).toBeVisible()
  await button(page, '提交').click()
  await expect(page.getByText('图片上传中，请稍候')).toBeVisible()

  await release('upload')
  await expect(text(page, '上传成功')).toBeAttached()
  await button(page, '提交').click()
  await agree(page)
  await expect(page.getByText('确认退款')).toBeHidden()
  await expect(button(page, '提交')).toHaveAttribute('aria-busy', 'true')
  await release('orderRefundApply')
  await expect(button(page, '查看图片')).toBeVisible()
})

test('a parcel is followed, received and rated; a rejected rating is replaced', async ({
  page,
  sample,
  clock,
}) => {
  const { orderId, productId, logisticsNum = '' } = await orderIn(sample, OrderStatus.shipped)
  const published = async () =>
    (await sample.ask(productEvaluations, { productId, pageNo: 1, pageSize: 20 })).data?.records ??
    []
  const earlier = await published()
  await sample.logIn(GOLD)
  await openOrder(page, orderId)
  await button(page, '查看物流').click()
  await expect(screen(page).getByText(logisticsNum)).toBeVisible()
  await page.goBack()
  await button(page, '确认收货').click()
  await agree(page)

  await button(page, '去评价').click()
  await screen(page).getByRole('radiogroup', { name: '物流服务' }).getByLabel('3星').check()
  await attach(page, Buffer.alloc(5 * 1024 * 1024, 'GIF'))
  await expect(page.getByText('请上传5MB以内的图片')).toBeVisible()
  await page.getByRole('button', { name: '我知道了' }).click()
  await attach(page)
  await expect(text(page, '上传成功')).toBeAttached()
  await screen(page).getByLabel('评价内容').fill('请驳回')
  await button(page, '提交').click()
  await expect(text(page, '审批中')).toBeVisible()
  await expect(screen(page).getByLabel('评价内容')).toBeDisabled()

  await clock.advance(31_000)
  await page.goBack()
  await text(page, '查看评价').click()
  await expect(screen(page).getByText('评价内容与订单无关')).toBeVisible()
  await screen(page).getByLabel('评价内容').fill('茶很香')
  await button(page, '修改提交').click()
  await expect(text(page, '审批中')).toBeVisible()

  await clock.advance(31_000)
  await page.reload()
  await expect(text(page, '商家回复')).toBeVisible()
  expect(await published()).toMatchObject([
    { evaluateContent: '茶很香', logisticsRating: 3, evaluatePic: [expect.any(String)] },
    ...earlier,
  ])
})

for (const read of ['queryOrderForClient', 'queryUserOrderEvaluate'])
  test(`nothing is rated until ${read} has answered`, async ({ page, sample }) => {
    const { orderId } = await orderIn(sample, OrderStatus.checked)
    await sample.logIn(GOLD)
    await page.route(
      `**/${read}*`,
      (route) => route.fulfill({ json: { errorCode: '1', message: '服务繁忙' } }),
      { times: 1 },
    )
    await openLink(page, `pages/myPKG/order/order-rate?orderId=${orderId}`)
    const retry = screen(page).getByRole('button', { name: /重试|重新加载/ })
    await expect(retry).toBeVisible()
    await expect(button(page, '提交')).toHaveCount(0)
    await retry.click()
    await expect(button(page, '提交')).toBeVisible()
    await expect(screen(page).getByRole('radiogroup')).toHaveCount(2)
  })

test('the link of an order asks for a login, and then shows it', async ({ page, sample }) => {
  const { orderId } = await orderIn(sample, OrderStatus.toCheck)
  await openOrder(page, orderId)
  await expect(text(page, '登录后即可查看订单')).toBeVisible()
  await agree(page)
  await logIn(page, GOLD)
  await expect(page.getByRole('button', { name: '为您推荐' })).toBeVisible()
  // Beside the recommendation.
  await page.mouse.click(180, 780)
  await expect(qrCode(page)).toBeVisible()
})

test('a formed group is paid at the group price', async ({ page, sample }) => {
  const { collageActivityPrice = 0 } = await sample.ask(productDetail, { id: showcase.groupBuy })
  const amount = `¥${(collageActivityPrice / 100).toFixed(2)}`
  await sample.logIn(GOLD)
  await openLink(page, 'pages/my/main')
  await button(page, '我的拼团').click()
  await screen(page).getByRole('tab', { name: '待付款' }).click()
  await button(page, '立即支付').click()
  await expect(screen(page).getByRole('button', { name: /138\*{4}0002/ })).toBeVisible()
  await button(page, '提交订单').click()
  await payByWeChat(page, amount)

  await expect(screen(page).getByRole('tab', { name: '退款单' })).toBeVisible()
  await page.goBack()
  await expect(screen(page).getByText('您还没有该类订单哦')).toBeVisible()
  await screen(page).getByRole('tab', { name: '全部' }).click()
  await screen(page).getByRole('article').filter({ hasText: '已下单' }).click()
  await expect(text(page, '待发货')).toBeVisible()
  await expect(text(page, amount).last()).toBeVisible()
})

test('a place in a group that was cancelled elsewhere leads back to the groups', async ({
  page,
  sample,
}) => {
  await sample.logIn(GOLD)
  await openLink(page, 'pages/myPKG/order/group?tab=2')
  await button(page, '立即支付').click()
  await expect(screen(page).getByRole('button', { name: /138\*{4}0002/ })).toBeVisible()
  const { list } = await sample.ask(myGroups, { status: [1], pageNo: 1, pageSize: 1 }, GOLD)
  await sample.ask(leaveGroup, { id: list[0].id }, GOLD)
  await button(page, '提交订单').click()
  await expect(text(page, '该拼团已下单或已取消')).toBeVisible()
  await button(page, '返回上一页').click()
  await expect(screen(page).getByText('您还没有该类订单哦')).toBeVisible()
})

test('the order list leads home', async ({ page, sample }) => {
  await sample.logIn(GOLD)
  await openLink(page, 'pages/myPKG/order/main')
  await button(page, '回到首页').click()
  await expect(page).toHaveURL(/pages\/index\/main/)
})

test('a waiting group is offered to friends, then cancelled and deleted', async ({
  page,
  sample,
  context,
}) => {
  await context.grantPermissions(['clipboard-read', 'clipboard-write'])
  await sample.logIn()
  await openLink(page, `pages/shopPKG/shopDetail/main?id=${showcase.groupBuy}`)
  await screen(page).getByRole('button', { name: '发起拼团' }).click()
  await agree(page)
  await openLink(page, 'pages/myPKG/order/group')
  await button(page, '邀请好友下单').click()
  await expect(page.getByText('链接已复制')).toBeVisible()
  expect(await page.evaluate(() => navigator.clipboard.readText())).toContain(
    `shopDetail/main?id=${showcase.groupBuy}`,
  )

  await page.route(
    '**/cancelOrder',
    (route) => route.fulfill({ json: { errorCode: '1', message: '即将成团' } }),
    { times: 1 },
  )
  await button(page, '取消订单').click()
  await agree(page)
  const refusal = page.getByRole('dialog', { name: '暂时无法取消订单' })
  await expect(refusal).toContainText('即将成团')
  await refusal.getByRole('button', { name: '确定' }).click()
  await expect(refusal).toBeHidden()

  for (const name of ['取消订单', '删除订单']) {
    await button(page, name).click()
    await agree(page)
  }
  await expect(screen(page).getByText('您还没有该类订单哦')).toBeVisible()
})

test('the link of a text message shows the voucher without a login', async ({ page }) => {
  await openLink(page, 'pages/myPKG/voucherDetail/main?smsQueryToken=k7mQ2xV9')
  await expect(qrCode(page)).toBeVisible()
  await expect(text(page, '990101199003070017')).toBeInViewport()
  await expect(button(page, '上一张')).toBeDisabled()
  await button(page, '下一张').click()
  await expect(text(page, '02/02')).toBeVisible()
  await expect(text(page, '顾清和')).toBeInViewport()

  const lookUp = page.waitForRequest('**/otaPlatformCheck/queryOrderBySmsCode')
  await openLink(page, 'pages/myPKG/voucherDetail/main?smsQueryToken=OTA5hT8wZ3c')
  await lookUp
  await expect(text(page, /^有效日期：/)).toBeVisible()

  await openLink(page, 'pages/myPKG/voucherDetail/main')
  await expect(page.getByRole('dialog')).toContainText('错误的链接')
})
