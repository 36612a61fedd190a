import { test as base, expect, type Page } from '@playwright/test'
import { Sample } from './sample'

/** Codes of the sample backend for a request that it does not know and for a crash of its own. */
const FAULTS = ['99404', '99500']

/** Something of the app's own that its policy forbids; a text loses its handlers when it is cleaned. */
const BLOCKED =
  /(?<!event handler) violates the following Content Security Policy directive:? ["'](font|script|style)-src/

/** Notes in `faults` an error, uncaught or logged, and a request that nothing answers. */
async function watch(page: Page, faults: string[], savesData: boolean) {
  page.on('pageerror', (error) => faults.push(`uncaught: ${error.stack ?? error.message}`))
  page.on('console', (message) => {
    if (message.type() !== 'error') return
    // The browser's own lines, such as that of a failed request, have no arguments.
    if (message.args().length || BLOCKED.test(message.text()))
      faults.push(`logged: ${message.text()}`)
  })
  page.on('response', async (response) => {
    if (response.status() < 400) return
    const body = await response.json().catch(() => null)
    if (FAULTS.includes(body?.errorCode)) faults.push(body.message)
  })
  await page.addInitScript((saveData) => {
    Object.defineProperty(navigator, 'connection', { value: { saveData } })
    // A phone that knows of no advert starts without one.
    try {
      localStorage.setItem('appOpenPage', '{}')
    } catch {
      // A page inside the web view has no storage.
    }
  }, savesData)
}

export interface Options {
  /** Nothing is fetched ahead for the next page. */
  savesData: boolean
}

interface Fixtures {
  /** A journey that met any fails. */
  faults: string[]
  sample: Sample
  /** Another phone on the same sample, with the user of a number logged in. */
  otherPhone(number?: string): Promise<Page>
  /** Moves the time of the app and of the sample together. */
  clock: { advance(milliseconds: number): Promise<void> }
}

export const test = base.extend<Fixtures & Options>({
  savesData: [true, { option: true }],
  // biome-ignore lint/correctness/noEmptyPattern: a fixture has to name what it needs
  faults: async ({}, use) => {
    const faults: string[] = []
    await use(faults)
    expect(faults).toEqual([])
  },
  sample: [
    async ({ context, request, baseURL }, use) => {
      const sample = new Sample(request, baseURL ?? '')
      await sample.connect(context)
      await use(sample)
      await sample.door('/forget')
    },
    { auto: true },
  ],
  page: async ({ page, faults, savesData }, use) => {
    await watch(page, faults, savesData)
    await use(page)
  },
  otherPhone: async ({ browser, sample, faults, savesData }, use) => {
    await use(async (number) => {
      const phone = await browser.newContext()
      await sample.connect(phone)
      const page = await phone.newPage()
      await watch(page, faults, savesData)
      if (number) await sample.logIn(number, page)
      return page
    })
    for (const phone of sample.phones.slice(1)) await phone.close()
  },
  clock: async ({ context, sample }, use) => {
    await context.clock.install()
    // A request that is under way does not run out of time by that.
    await context.addInitScript(() => {
      AbortSignal.timeout = () => new AbortController().signal
    })
    await use({
      async advance(milliseconds) {
        await sample.door('/clock', { milliseconds })
        for (const phone of sample.phones) await phone.clock.fastForward(milliseconds)
      },
    })
  },
})

export { expect }

/** For `test.use` in a file whose journeys look at pictures. */
export const withPictures: Parameters<typeof test.use>[0] = {
  launchOptions: [
    ({ launchOptions }, use) => use({ ...launchOptions, args: [] }),
    { scope: 'worker' },
  ],
}

/** Opens a page of the app from its link, as from a message or a code. */
export const openLink = (page: Page, route: string) => page.goto(`/#/${route.replace(/^\//, '')}`)

/** Says yes whenever the app asks for the visitor's position. */
export const allowPosition = (page: Page) =>
  page.addLocatorHandler(page.getByRole('button', { name: '允许使用' }), (button) => button.click())

/** A slow network for one call; gives what lets its requests through. */
export async function holdBack(page: Page, pattern: string | RegExp) {
  let letThrough = () => {}
  const free = new Promise<void>((resolve) => {
    letThrough = resolve
  })
  await page.route(pattern, (route) => free.then(() => route.continue()))
  return letThrough
}

/** Sends the app to the background or brings it to the front. */
export const setHidden = (page: Page, hidden: boolean) =>
  page.evaluate((value) => {
    Object.defineProperty(document, 'hidden', { value, configurable: true })
    document.dispatchEvent(new Event('visibilitychange'))
  }, hidden)

/** The visitor looks into another app, at once or in so many ms, and comes back. */
export const lookAway = (page: Page, delay?: number) =>
  page.evaluate((delay) => {
    function look() {
      for (const value of [true, false]) {
        Object.defineProperty(document, 'hidden', { value, configurable: true })
        document.dispatchEvent(new Event('visibilitychange'))
      }
    }
    if (delay) setTimeout(look, delay)
    else look()
  }, delay)

/** The phone drops the page while its visitor is in another app, and loads it anew afterwards. */
export async function drop(page: Page) {
  await lookAway(page)
  await page.reload()
}

/** What the visitor sees: the page on top of the stack. */
export const screen = (page: Page) => page.locator('.page:visible').last()

/** Fills in the login page that is open. */
export async function logIn(page: Page, phone: string) {
  await page.getByPlaceholder('请输入手机号').fill(phone)
  await page.getByPlaceholder('请输入验证码').fill('123456')
  await page.getByRole('checkbox', { name: '同意' }).click()
  await page.getByRole('button', { name: '登录' }).click()
}

/** Catches what the app hands to other apps, such as calls and places; gives what reads the last. */
export async function watchOtherApps(page: Page) {
  await page.addInitScript(() => {
    const { navigation } = window as unknown as { navigation: EventTarget }
    navigation.addEventListener('navigate', (event) => {
      const { url } = (event as Event & { destination: { url: string } }).destination
      if (/^(http|about)/.test(url)) return
      event.preventDefault()
      sessionStorage.setItem('handedOver', decodeURIComponent(url))
    })
  })
  return () => page.evaluate(() => sessionStorage.getItem('handedOver'))
}
