import type { Page } from '@playwright/test'
import { expect, screen } from './journey'

const cashier = (page: Page) => screen(page).frameLocator('iframe')

/** By key: a tap is lost on a frame that is still sliding in. */
async function choose(page: Page, name: string) {
  const button = cashier(page).getByRole('button', { name })
  await expect(button).toBeEnabled()
  await button.press('Enter')
}

/** Types an amount at a counter, on the app's own keys. */
export async function typeAmount(page: Page, keys: string) {
  const key = (name: string | RegExp) => screen(page).getByRole('button', { name, exact: true })
  await key(/请输入支付金额/).click()
  for (const name of keys) await key(name).click()
}

export const jumpToWeChat = (page: Page) => page.getByRole('button', { name: '确认跳转' }).click()

/** Pays at the sample's cashier, which has to ask for that amount: "¥58.00". */
export async function payAtCashier(page: Page, amount: string | RegExp = /¥/) {
  await expect(cashier(page).getByText(amount, { exact: true })).toBeVisible()
  await choose(page, '确认支付')
}

export const giveUpAtCashier = (page: Page) => choose(page, '放弃支付')

/** Answers the question that a checkout asks after a payment. */
export const answerPaidCheck = (page: Page, answer: '我已支付' | '取消支付' = '我已支付') =>
  page.getByRole('dialog').getByRole('button', { name: answer }).click()

/** From a checkout's submit to its order list, by WeChat. */
export async function payByWeChat(page: Page, amount?: string) {
  await jumpToWeChat(page)
  await payAtCashier(page, amount)
  await answerPaidCheck(page)
}
