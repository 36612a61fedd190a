import type { Page } from '@playwright/test'
import { expect, screen } from './journey'

const cashier = (page: Page) => screen(page).frameLocator('iframe')

export const jumpToWeChat = (page: Page) => page.getByRole('button', { name: '确认跳转' }).click()

/** Pays at the sample's cashier, which has to ask for that amount: "¥58.00". */
export async function payAtCashier(page: Page, amount: string | RegExp = /¥/) {
  await expect(cashier(page).getByText(amount, { exact: true })).toBeVisible()
  await cashier(page).getByRole('button', { name: '确认支付' }).click()
}

export const giveUpAtCashier = (page: Page) =>
  cashier(page).getByRole('button', { name: '放弃支付' }).click()

/** Answers the question that a checkout asks after a payment. */
export const answerPaidCheck = (page: Page, answer: '我已支付' | '取消支付' = '我已支付') =>
  page.getByRole('dialog').getByRole('button', { name: answer }).click()

/** From a checkout's submit to its order list, by WeChat. */
export async function payByWeChat(page: Page, amount?: string) {
  await jumpToWeChat(page)
  await payAtCashier(page, amount)
  await answerPaidCheck(page)
}
