/*
 * Measures the bottom bar before and after the viewport is turned on its side, and checks that a
 * low desktop window gets the app inside a frame.
 */
import { expect, openLink, screen, test, withPictures } from './journey'

test.use(withPictures)

test('a phone on its side shows everything in its usual size', async ({ page }) => {
  await openLink(page, 'pages/index/main')
  const tabBar = screen(page).getByRole('navigation')
  const height = async () => (await tabBar.boundingBox())?.height ?? 0
  await expect(tabBar).toBeVisible()
  const upright = await height()
  await page.setViewportSize({ width: 812, height: 375 })
  // Polled, because the layout may settle after the resize: a bar 50 high upright has to end below
  // 60.
  await expect.poll(height).toBeLessThan(1.2 * upright)
  const bottom = await tabBar.evaluate((bar) => bar.getBoundingClientRect().bottom)
  expect(Math.round(bottom)).toBe(375)
})

test('a low window on a desk shows the phone', async ({ browser }) => {
  const desk = await browser.newContext({
    viewport: { width: 1280, height: 590 },
    isMobile: false,
    hasTouch: false,
  })
  const page = await desk.newPage()
  await page.goto('/')
  await expect(page.frameLocator('.phone').getByRole('navigation')).toBeVisible()
  await desk.close()
})
