import type { Page } from '@playwright/test'
import { mysteryBoxes } from '../backend/world/boxes'
import { packages } from '../backend/world/packages'
import { addressCalls, contactCalls } from '../src/subjects/contacts/api'
import { packageDetail } from '../src/subjects/productGroups/api'
import { expect, openLink, screen, test } from './journey'
import { answerPaidCheck, jumpToWeChat, payAtCashier, payByWeChat } from './paying'
import type { Sample } from './sample'

const BUYER = '13800000002'
const BOX = 'pages/myPKG/order/box-pay?id='
const [bundle] = packages

const button = (page: Page, name: string) => screen(page).getByRole('button', { name, exact: true })
const cards = (page: Page, text: string) =>
  screen(page).getByRole('article').filter({ hasText: text })

test('a package of two shops is paid in the web cashier, and asked after on return', async ({
  page,
  sample,
}) => {
  await sample.logIn(BUYER)
  const [address] = await sample.ask(addressCalls.list, {}, BUYER)
  await sample.ask(addressCalls.update, { ...address, ...person, source: '' }, BUYER)
  await openLink(page, `pages/shopPKG/shopDetail/group?id=${bundle.id}&shareUserId=77`)
  await button(page, '立即购买').click()
  await expect(screen(page).getByText('实付金额：')).toHaveText(/¥309\.00/)
  await expect(screen(page)).toContainText(/小计\s*¥129\.00.*小计\s*¥187\.00/s)
  const remarks = screen(page).getByPlaceholder('给商家留言')
  await remarks.last().fill('不要葱')
  await expect(remarks.first()).toHaveValue('不要葱')
  await expect(screen(page).getByText('百灯巷18号')).toBeVisible()
  await page.getByRole('radio', { name: '支付宝支付' }).check()
  const placing = page.waitForRequest('**/order/placeOrder')
  await button(page, '提交订单').click()
  expect((await placing).postDataJSON()).toMatchObject({
    combineProd: true,
    shareId: '77',
    remark: '不要葱',
    payMode: '03',
    tradeType: '04',
  })

  await payAtCashier(page, '¥309.00')
  await expect(page.getByText('请确认当前订单是否已支付完成？')).toBeVisible()
  await answerPaidCheck(page)
  await expect(screen(page).getByRole('article').first()).toContainText(
    bundle.lines[0].product.name,
  )
  await expect(cards(page, bundle.lines[0].product.name).first()).toContainText('待使用')
  await expect(cards(page, bundle.lines[1].product.name).first()).toContainText('待发货')
  await cards(page, bundle.lines[0].product.name).first().click()
  await expect(screen(page).getByRole('img', { name: '核销二维码' })).toBeVisible()
  await page.goBack()
  await cards(page, bundle.lines[1].product.name).first().click()
  await expect(screen(page).getByText(`${person.name} 139****0001`)).toBeVisible()
})

test('the goods of a package need an address, also beside a booker', async ({ page, sample }) => {
  const phone = '13900000001'
  await sample.logIn(phone)
  await sample.ask(
    contactCalls.create,
    { name: '林见山', phone, cardId: '990101199003070017', defaultSelection: 1 },
    phone,
  )
  await openLink(page, `pages/myPKG/order/group-pay?id=${bundle.id}`)
  await expect(screen(page).getByText('林见山').first()).toBeVisible()
  await button(page, '提交订单').click()
  await expect(page.getByText('请填写收货人信息')).toBeVisible()
})

const person = { name: '林见山', phone: '13900000001' }
const traveller = { ...person, cardId: '990101199003070017', defaultSelection: 1 }
const home = {
  ...person,
  areaCode: '370100000000',
  areaName: '澜川市',
  address: '云杉路8号',
  defaultSelection: 0,
  id: null,
  source: '',
}
for (const [whose, store] of [
  ['a traveller', (sample: Sample) => sample.ask(contactCalls.create, traveller, person.phone)],
  ['an address', (sample: Sample) => sample.ask(addressCalls.create, home, person.phone)],
] as const)
  test(`tickets alone are booked in the name of ${whose}`, async ({ page, sample }) => {
    await page.route(`**${packageDetail.path}`, async (route) => {
      const response = await route.fetch()
      const body = (await response.text()).replace(/("businessTypeId":)"\d"/g, '$1"1"')
      await route.fulfill({ response, body })
    })
    await sample.logIn(person.phone)
    await openLink(page, `pages/myPKG/order/group-pay?id=${bundle.id}`)
    await button(page, '提交订单').click()
    await expect(page.getByText('请填写预订人信息')).toBeVisible()
    await store(sample)
    await page.reload()
    const placing = page.waitForRequest('**/order/placeOrder')
    await button(page, '提交订单').click()
    expect((await placing).postDataJSON()).toMatchObject({ purchaserName: person.name })
    // The page asks for the package again.
    await page.unrouteAll({ behavior: 'ignoreErrors' })
  })

test('a box or a package that did not load cannot be ordered', async ({ page, sample }) => {
  await sample.logIn(BUYER)
  for (const link of [`${BOX}1`, 'pages/myPKG/order/group-pay?id=1']) {
    await page.goto('about:blank')
    await openLink(page, link)
    await expect(screen(page).getByRole('button', { name: /重试|重新加载|再试/ })).toBeVisible()
    await expect(screen(page).getByText(/实付金额|提交订单/)).toHaveCount(0)
  }
})

test('a mystery box is bought, and its prize redeemed for nothing', async ({ page, sample }) => {
  await sample.logIn(BUYER)
  await openLink(page, BOX + mysteryBoxes.open.id)
  await button(page, '提交订单').click()
  await payByWeChat(page, '¥19.90')

  await cards(page, '早晨盲盒').getByRole('button', { name: '去兑换' }).click()
  await screen(page)
    .getByRole('button', { name: /立即(购买|兑换)/ })
    .first()
    .click()
  await expect(screen(page).getByText('百灯巷18号')).toBeVisible()
  await expect(screen(page).getByText('实付金额：')).toHaveText(/¥0\.00/)
  await button(page, '提交订单').click()
  await button(page, '查看订单').click()

  await page.getByRole('tab', { name: '已兑换' }).click()
  await cards(page, '早晨盲盒')
    .getByRole('button', { name: /盲盒订单/ })
    .click()
  await expect(screen(page).getByText('恭喜你兑换成功')).toBeVisible()
  await expect(screen(page).getByText('云雾绿茶')).toBeVisible()
  await expect(screen(page).getByText('沈知行 138****0002')).toBeVisible()
})

test('without an open id a package is bought in WeChat, where its sharer is known', async ({
  page,
  sample,
}) => {
  await sample.logIn(BUYER, page, { openId: '' })
  const sharer = 'shareUserId=77&shareOpenId=o77'
  await openLink(page, `pages/shopPKG/shopDetail/group?${sharer}&id=${bundle.id}`)
  await button(page, '立即购买').click()
  await jumpToWeChat(page)
  await expect(page).toHaveURL(new RegExp(`group\\?id=${bundle.id}&${sharer}$`))
})

test('without an open id a box is ordered here where there is no mini program', async ({
  page,
  sample,
}) => {
  await sample.logIn(BUYER, page, { openId: '' })
  await openLink(page, BOX + mysteryBoxes.open.id)
  await page.getByRole('radio', { name: '支付宝支付' }).check()
  await button(page, '提交订单').click()
  await payAtCashier(page, '¥19.90')
  await answerPaidCheck(page)
  await expect(cards(page, '早晨盲盒')).toHaveText([/去兑换/])
})

test.describe('in the browser of WeChat', () => {
  test.use({ userAgent: 'MicroMessenger' })
  test('a box is ordered without an offer that leads nowhere', async ({ page, sample }) => {
    await sample.logIn(BUYER, page, { openId: '' })
    await openLink(page, BOX + mysteryBoxes.open.id)
    await button(page, '提交订单').click()
    await expect(page).toHaveURL(/pages\/pay\/main/)
  })
})

test('the box of the prize wheel is for its winners, once', async ({ page, sample }) => {
  await sample.logIn(BUYER)
  for (const [query, text] of [
    ['', '仅限转盘活动中获得对应中奖奖项的用户'],
    ['&recordId=1', '一次中奖只有一次下单机会'],
  ]) {
    await page.goto('about:blank')
    await openLink(page, BOX + mysteryBoxes.won.id + query)
    await button(page, '提交订单').click()
    await expect(page.getByRole('dialog')).toContainText(text)
  }
})
