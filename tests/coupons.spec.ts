import type { Page } from '@playwright/test'
import { campaignIds } from '../backend/world/couponActivities'
import { showcase } from '../backend/world/products'
import { PROMO_CODE, promos } from '../backend/world/promos'
import { scenicNamed } from '../backend/world/scenic'
import { addToCart } from '../src/subjects/carts/api'
import { activityCallsFor, receiveCoupon } from '../src/subjects/coupons/activities.api'
import { receivePromo } from '../src/subjects/coupons/promo.api'
import { allowPosition, expect, openLink, screen, test } from './journey'
import { payByWeChat } from './paying'
import { IN_TOWN } from './takingPart'

const VISITOR = '13800000002'
const WALLET = 'pages/couponPKG/myCpList/main'
const activity = (id: string) => `pages/couponPKG/couponCenterDetail/main?activityId=${id}`

const button = (page: Page, name: string | RegExp) =>
  screen(page).getByRole('button', { name, exact: true })
const tab = (page: Page, name: string) => screen(page).getByRole('tab', { name }).click()

test('logged out, a product has no block and asks for none', async ({ page }) => {
  const asked: string[] = []
  page.on('request', (request) => asked.push(request.url()))
  await openLink(page, `pages/shopPKG/shopDetail/main?id=${showcase.plain}`)
  await expect(screen(page).getByText('老周海味行').first()).toBeVisible()
  await expect(button(page, '我的券包')).toHaveCount(0)
  expect(asked.filter((url) => url.includes('/cardscenic/'))).toEqual([])
})

test.describe('logged in', () => {
  test.beforeEach(async ({ page, sample }) => {
    await sample.logIn(VISITOR)
    await allowPosition(page)
  })

  test('a coupon of the centre waits in the wallet, pays for an order and is used', async ({
    page,
    sample,
  }) => {
    await sample.ask(addToCart, { productId: showcase.plain, skuId: '', quantity: 1 }, VISITOR)
    await openLink(page, 'pages/couponPKG/couponCenter/main')
    await button(page, '山海惠民季').click()
    const ticket = screen(page).getByRole('article').filter({ hasText: '满40可用' })
    await ticket.getByRole('button', { name: '领券', exact: true }).click()
    await expect(ticket.getByRole('button', { name: '已领取' })).toBeDisabled()

    await ticket.getByRole('button', { name: '领券须知' }).click({ position: { x: 20, y: 20 } })
    await expect(screen(page).getByText('山海出游券')).toBeVisible()
    await page.goBack()
    await button(page, '我的券包').click()
    await tab(page, '待使用 5')
    await expect(button(page, /待使用.*山海出游券/)).toBeVisible()

    await openLink(page, 'pages/shopPKG/shoppingCart/main')
    await page.getByRole('checkbox', { name: '全选' }).check()
    await button(page, '去结算').click()
    await expect(screen(page).getByText('山海出游券')).toBeVisible()
    await button(page, '提交订单').click()
    await payByWeChat(page, '¥35.00')
    await expect(page.getByRole('tab', { name: '待支付' })).toBeVisible()

    await openLink(page, WALLET)
    await tab(page, '已使用')
    await button(page, /已使用.*山海出游券/).click()
    await expect(screen(page).getByText('山海惠民季')).toBeVisible()
  })

  test('a check-in inside the range opens the buttons', async ({ page, context }) => {
    await context.grantPermissions(['geolocation'])
    await context.setGeolocation(IN_TOWN)
    await openLink(page, activity(campaignIds.checkIn))
    await expect(button(page, '领券')).toBeDisabled()
    await button(page, /点击去打卡/).click()
    await expect(button(page, '打卡')).toBeEnabled()
    await page.route('**/queryActivityDetail', (route) => route.abort(), { times: 1 })
    await button(page, '打卡').click()
    await expect(screen(page).getByText('已打卡')).toBeVisible()
    await page.goBack()
    await button(page, '领券').click()
    await expect(button(page, '已领取')).toBeDisabled()
  })

  test('outside the range there is no check-in', async ({ page, context }) => {
    await context.grantPermissions(['geolocation'])
    await context.setGeolocation({ latitude: 36.81, longitude: 119.02 })
    await openLink(page, activity(campaignIds.checkIn))
    await button(page, /点击去打卡/).click()
    await expect(screen(page).getByText('请在活动范围内进行打卡后领券')).toBeVisible()
    await expect(button(page, '打卡')).toBeDisabled()
  })

  test('a real name is asked for, and a bad number refused', async ({ page }) => {
    await openLink(page, activity(campaignIds.realName))
    const popup = page.getByRole('dialog', { name: '实名制认证' })
    await popup.getByLabel('姓名').fill('沈知行')
    await popup.getByLabel('身份证号').fill('990101199003070')
    await popup.getByRole('button', { name: '确定' }).click()
    await expect(popup.getByText('请输入正确的身份证号')).toBeVisible()
    await popup.getByLabel('身份证号').fill('99010119900307001x')
    await popup.getByRole('button', { name: '确定' }).click()
    await button(page, '可领2张').click()
    await expect(button(page, '已领1张')).toBeEnabled()
    await expect(button(page, '已抢完')).toBeDisabled()
  })

  for (const [kind, link] of [
    ['scenic', `pages/scenicPKG/detail/main?id=${scenicNamed('七星岛灯塔群').id}`],
    ['product', `pages/shopPKG/shopDetail/main?id=${showcase.plain}`],
  ])
    test(`a coupon is claimed from the block of a ${kind} page`, async ({ page }) => {
      await openLink(page, link)
      await button(page, '满40减10 领').click()
      await expect(button(page, '满40减10 已领')).toBeDisabled()
      await button(page, '我的券包').click()
      await expect(screen(page).getByText('山海出游券')).toBeVisible()
    })

  test('the shops of an activity are narrowed by tag and name, and open', async ({ page }) => {
    await openLink(page, activity(campaignIds.plain))
    await button(page, '请输入店铺名称').click()
    const box = screen(page).getByPlaceholder('请输入店铺名称')
    await expect(box).toBeVisible()
    await button(page, '景区').click()
    await expect(button(page, '景区')).toHaveAttribute('aria-pressed', 'true')
    await box.fill('洗砚')
    await expect(screen(page).getByRole('article')).toHaveCount(1)
    await button(page, '洗砚斋').click()
    await expect(page).toHaveURL(/storeDetail/)
  })

  test('the wallet button is dragged without opening the wallet', async ({ page, clock }) => {
    await openLink(page, activity(campaignIds.plain))
    const bag = button(page, '我的券包')
    await bag.hover()
    await page.mouse.down()
    await clock.advance(600)
    await page.mouse.move(100, 300)
    await page.mouse.up()
    await expect.poll(async () => Math.round((await bag.boundingBox())?.x ?? 0)).toBe(74)
    await bag.click({ trial: true })
    await expect(page).toHaveURL(/couponCenterDetail/)
  })

  test('a promo code is redeemed once, and only once', async ({ page }) => {
    await openLink(page, 'pages/couponPKG/couponPackage/main')
    async function redeem() {
      await button(page, '兑换优惠码').click()
      await page.getByPlaceholder('输入优惠码').fill(PROMO_CODE)
      await expect(page.getByPlaceholder('输入优惠码')).toHaveValue('MIRE VO88 88')
      await button(page, '验证优惠码').click()
    }
    await redeem()
    await expect(screen(page).getByText('优惠码专享券')).toBeVisible()
    await redeem()
    await expect(page.getByText('该优惠码已兑换过')).toBeVisible()
    await expect(screen(page).getByText('优惠码专享券')).toHaveCount(1)
  })

  test('a code that is refused without a word stays in its field', async ({ page }) => {
    const json = { errorCode: '30030' }
    await page.route('**/getCouponByCode', (route) => route.fulfill({ json }))
    await openLink(page, 'pages/couponPKG/couponPackage/main')
    await button(page, '兑换优惠码').click()
    await page.getByPlaceholder('输入优惠码').fill('ABCD')
    await button(page, '验证优惠码').click()
    await expect(page.getByText('领取失败')).toBeVisible()
    await expect(page.getByPlaceholder('输入优惠码')).toHaveValue('ABCD')
  })

  const promo = `pages/couponPKG/promoCode/main?id=${promos.byLink.cardCouponId}`
  for (const [link, offer, call, told] of [
    [activity(campaignIds.plain), '领券', receiveCoupon, '网络不给力'],
    [promo, '立刻领取', receivePromo, '领取成功'],
  ] as const)
    test(`a coupon whose reply is lost at ${offer} shows as received`, async ({ page }) => {
      await page.route(`**${call.path}`, (route) => route.fetch().then(() => route.abort()))
      await openLink(page, link)
      await button(page, offer).first().click()
      await expect(page.getByText(told)).toBeVisible()
      await expect(button(page, '已领取')).toBeDisabled()
    })

  test('why a coupon was refused stays on the screen when its page is asked for again', async ({
    page,
  }) => {
    const { path } = activityCallsFor(false).detail
    await openLink(page, activity(campaignIds.plain))
    await expect(button(page, '领券').first()).toBeVisible()
    const refuse = (call: string, message: string) =>
      page.route(`**${call}`, (route) => route.fulfill({ json: { errorCode: '20001', message } }))
    await refuse(receiveCoupon.path, '已被领完')
    await refuse(path, '活动维护中')
    const renewal = page.waitForResponse(`**${path}`)
    await button(page, '领券').first().click()
    await renewal
    await page.waitForTimeout(300)
    await expect(page.getByText('已被领完')).toBeVisible()
  })

  test('a preview gives no coupon', async ({ page }) => {
    const asked: string[] = []
    page.on('request', (request) => asked.push(request.url()))
    await openLink(page, `${activity(campaignIds.plain)}&preview=1`)
    await screen(page).getByRole('button', { name: '领券', exact: true }).first().click()
    await expect(page.getByText('预览模式，不可领券')).toBeVisible()
    expect(asked.filter((url) => url.endsWith(receiveCoupon.path))).toEqual([])
  })

  test('a linked coupon is received, and stays so', async ({ page }) => {
    await openLink(page, `pages/couponPKG/promoCode/main?id=${promos.byLink.cardCouponId}`)
    await button(page, '立刻领取').click()
    await expect(button(page, '已领取')).toBeDisabled()
    await page.reload()
    await expect(button(page, '已领取')).toBeDisabled()
  })
})
