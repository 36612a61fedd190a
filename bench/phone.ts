import type { Browser, BrowserContextOptions } from '@playwright/test'
import { Sample } from '../tests/sample'
import type { Bench } from './report'

export const SLOWDOWN = 4

declare global {
  interface Window {
    /** The time at which the first frame that meets a condition has been drawn. */
    drawn(isThere: () => unknown): Promise<number>
  }
}

function equip() {
  window.drawn = (isThere) =>
    new Promise((resolve) => {
      // The rest of a frame follows its callbacks at once, and whatever else is queued only then.
      const look = () =>
        scheduler.postTask(
          () => {
            const now = performance.now()
            if (isThere()) resolve(now)
            else requestAnimationFrame(look)
          },
          { priority: 'user-blocking' },
        )
      requestAnimationFrame(look)
    })
}

/** A phone that has never seen the app. */
export async function newPhone(browser: Browser, options?: BrowserContextOptions) {
  const context = await browser.newContext({ viewport: { width: 375, height: 812 }, ...options })
  await context.addInitScript(equip)
  const page = await context.newPage()
  const devtools = await context.newCDPSession(page)
  return {
    page,
    devtools,
    slowDown: () => devtools.send('Emulation.setCPUThrottlingRate', { rate: SLOWDOWN }),
    /** Without a point the finger is lifted. */
    touch: (type: 'touchStart' | 'touchMove' | 'touchEnd', point?: { x: number; y: number }) =>
      devtools.send('Input.dispatchTouchEvent', { type, touchPoints: point ? [point] : [] }),
    close: () => context.close(),
  }
}

export type Phone = Awaited<ReturnType<typeof newPhone>>

/** A phone in the province that tells its position and shows no advert, with a sample of its own. */
export async function visitorsPhone({ browser, app }: Bench, user?: string) {
  const phone = await newPhone(browser, {
    baseURL: app,
    hasTouch: true,
    isMobile: true,
    permissions: ['geolocation'],
    geolocation: { latitude: 36.067, longitude: 120.378 },
  })
  const context = phone.page.context()
  await context.addInitScript(() => {
    if (window !== top || !location.host) return
    localStorage.setItem('appOpenPage', '{}')
    localStorage.setItem('getLocation_permission', '"authorized"')
  })
  const sample = new Sample(context.request, app)
  await sample.connect(context)
  if (user) await sample.logIn(user)
  return { ...phone, sample }
}
