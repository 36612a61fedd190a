import type { Page } from '@playwright/test'
import { encodeQR } from 'qr'
import { stores } from '../backend/world/stores'
import { payableShop, placeOfflineOrder } from '../src/subjects/scanPay/api'
import { drop, expect, holdBack, lookAway, openLink, screen, test } from './journey'
import {
  answerPaidCheck,
  giveUpAtCashier,
  jumpToWeChat,
  payAtCashier,
  payByWeChat,
  typeAmount,
} from './paying'

const GOLD = '13800000002'
const [, shop] = stores
const TILL = 'pages/myPKG/scanPay/index/main?subMchId='

const button = (page: Page, name: string | RegExp) =>
  screen(page).getByRole('button', { name, exact: true })

/** The phone drops the app while its user is at the cashier, and loads it anew. */
async function dropAtCashier(page: Page) {
  await page.waitForURL(/webView/)
  await page.reload()
}

test('a scanned shop is paid 12.34, and the record is found', async ({ page, sample }) => {
  await sample.logIn()
  await openLink(page, 'pages/my/main')
  await button(page, '扫码支付').click()
  const chooser = page.waitForEvent('filechooser')
  await page.getByRole('button', { name: '从相册选择' }).click()
  const buffer = Buffer.from(encodeQR(`subMchId=${shop.id}`, 'gif', { scale: 6 }))
  await (await chooser).setFiles({ name: 'code.gif', mimeType: 'image/gif', buffer })

  await button(page, '支付').click()
  await expect(page.getByText('请输入需要支付的金额')).toBeVisible()
  await typeAmount(page, '12.349')
  await page.getByPlaceholder('请在这里输入备注').fill('两块麦芽糖')
  await drop(page)
  await button(page, '支付').click()
  await button(page, '微信支付').click()
  await payByWeChat(page, '¥12.34')

  await expect(screen(page).getByRole('article')).toHaveText(/已完成.*实付金额：\s*12\.34元/)
  await button(page, shop.name).click()
  await expect(screen(page).getByText('两块麦芽糖')).toBeVisible()
})

test('at a counter the amount has its limit, and a coupon takes its share', async ({
  page,
  sample,
}) => {
  await sample.logIn(GOLD)
  await openLink(page, TILL + shop.id)
  await typeAmount(page, '200001')
  await expect(page.getByText('支付金额不能超过限额')).toBeVisible()
  for (let count = 0; count < 3; count++) await button(page, '删除').click()
  // At once: the coupon is still on its way.
  await button(page, '支付').click()
  await page.getByRole('button', { name: '确认支付' }).click()
  await expect(screen(page).getByText('优惠: 20.00')).toBeVisible()
  await button(page, '云闪付支付').click()
  await dropAtCashier(page)
  const missShop = () => page.route(`**${payableShop.path}`, (route) => route.abort(), { times: 1 })
  await missShop()
  await payAtCashier(page, '¥180.00')
  await button(page, '重新加载').click()
  await expect(button(page, /￥\s*200/)).toBeVisible()
  await answerPaidCheck(page)
  await expect(screen(page).getByRole('article').first()).toContainText('-¥20.00')
  await missShop()
  await page.goBack()
  await answerPaidCheck(page, '取消支付')
  await expect(button(page, /￥\s*200/)).toBeVisible()
  await expect(screen(page).getByText('优惠: 20.00')).toHaveCount(0)
  await drop(page)
  await expect(button(page, /请输入支付金额/)).toBeVisible()
})

test('on the return the visitor is asked about the payment that they have just made', async ({
  page,
  sample,
}) => {
  async function payBy(channel: string) {
    await button(page, '支付').click()
    await button(page, channel).click()
  }
  await sample.logIn()
  await openLink(page, TILL + shop.id)
  await typeAmount(page, '88.5')
  await payBy('支付宝支付')
  await giveUpAtCashier(page)
  await answerPaidCheck(page, '取消支付')

  const letThrough = await holdBack(page, `**${placeOfflineOrder.path}`)
  await Promise.all([page.waitForRequest(`**${placeOfflineOrder.path}`), payBy('支付宝支付')])
  await lookAway(page)
  letThrough()
  await payAtCashier(page, '¥88.50')
  await answerPaidCheck(page)
  await expect(screen(page).getByRole('article')).toHaveText([/已完成/, /待支付|已关闭/])
  await page.goBack()
  await answerPaidCheck(page, '取消支付')

  // Nobody has left for this one.
  await payBy('微信支付')
  await page.getByRole('dialog').getByRole('button', { name: '取消' }).click()
  await page.route(`**${placeOfflineOrder.path}`, (route) => route.abort(), { times: 1 })
  await payBy('微信支付')
  await expect(page.getByText('网络不给力')).toBeVisible()
  await lookAway(page)
  await payBy('支付宝支付')
  await dropAtCashier(page)
  await giveUpAtCashier(page)
  await answerPaidCheck(page, '取消支付')
  await expect(button(page, /￥\s*88\.5/)).toBeVisible()
})

test('a shop that has stopped takes no money', async ({ page, sample }) => {
  await sample.logIn()
  await openLink(page, TILL + stores.at(-1)?.id)
  await expect(page.getByRole('dialog')).toContainText('该店铺已停用')
  await expect(page.getByText('支付金额')).toHaveCount(0)
})

test('recharging 100 adds 110 once it is paid, with its row', async ({ page, sample }) => {
  await sample.logIn(GOLD)
  await openLink(page, 'pages/my/main')
  await button(page, /余额/).click()
  await button(page, /赠送10元，到账110元/).click()
  await button(page, '立即充值').click()
  await button(page, '微信支付').click()
  await jumpToWeChat(page)
  await giveUpAtCashier(page)
  await answerPaidCheck(page)
  await expect(screen(page).getByText('￥500')).toBeVisible()

  await button(page, '立即充值').click()
  await button(page, '支付宝支付').click()
  await dropAtCashier(page)
  await payAtCashier(page, '¥100.00')
  await answerPaidCheck(page)
  await expect(page.getByText('充值成功')).toBeVisible()
  await expect(screen(page).getByText('￥610')).toBeVisible()
  await drop(page)
  await expect(button(page, /到账110元/)).toHaveAttribute('aria-pressed', 'true')
  await button(page, '余额明细').click()
  await expect(screen(page).getByRole('listitem')).toHaveText([
    /小程序充值.*\+110/,
    /平台充值.*\+500/,
  ])
})
