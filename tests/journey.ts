import { test as base, expect, type Page } from '@playwright/test'

/** Codes of the sample backend for a request that it does not know and for a crash of its own. */
const FAULTS = ['99404', '99500']

/** Fails a journey that met an uncaught error or a request that nothing answers. */
export const test = base.extend({
  page: async ({ page }, use) => {
    const faults: string[] = []
    page.on('pageerror', (error) => faults.push(`uncaught: ${error.stack ?? error.message}`))
    page.on('response', async (response) => {
      if (response.status() < 400) return
      const body = await response.json().catch(() => null)
      if (FAULTS.includes(body?.errorCode)) faults.push(body.message)
    })
    // A phone that knows of no advert starts without one.
    await page.addInitScript(() => {
      try {
        localStorage.setItem('appOpenPage', '{}')
      } catch {
        // A page inside the web view has no storage.
      }
    })
    await use(page)
    expect(faults).toEqual([])
  },
})

export { expect }

/** Opens a page of the app from its link, as from a message or a code. */
export const openLink = (page: Page, route: string) => page.goto(`/#/${route.replace(/^\//, '')}`)

/** Says yes whenever the app asks for the visitor's position. */
export const allowPosition = (page: Page) =>
  page.addLocatorHandler(page.getByRole('button', { name: '允许使用' }), (button) => button.click())

/** What the visitor sees: the page on top of the stack. */
export const screen = (page: Page) => page.locator('.page:visible').last()

/** Fills in the login page that is open. */
export async function logIn(page: Page, phone: string) {
  await page.getByPlaceholder('请输入手机号').fill(phone)
  await page.getByPlaceholder('请输入验证码').fill('123456')
  await page.getByRole('checkbox', { name: '同意' }).click()
  await page.getByRole('button', { name: '登录' }).click()
}
