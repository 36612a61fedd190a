import { allowPosition, expect, holdBack, screen, test } from './journey'

test.use({ savesData: false })

test('a likely page is fetched ahead, and has its styles when none come any more', async ({
  page,
}) => {
  const fetched = page.waitForResponse(/MapView-.*\.js/)
  await page.goto('/')
  await fetched
  await page.waitForLoadState('networkidle')
  await page.route('**/assets/*.css', (call) => call.abort())
  await screen(page).getByRole('button', { name: '发现', exact: true }).click()
  await expect(screen(page).getByRole('region', { name: '地图' })).toHaveCSS('overflow', 'hidden')
})

test('a page that opens while its styles are fetched ahead has them once', async ({ page }) => {
  const styles = '**/assets/MapView-*.css'
  const letThrough = await holdBack(page, styles)
  const asked = page.waitForRequest(styles)
  await page.goto('/')
  await asked
  await screen(page).getByRole('button', { name: '发现', exact: true }).click()
  letThrough()
  await expect(screen(page).getByRole('region', { name: '地图' })).toBeVisible()
  await expect(page.locator('link[href*=MapView-][href$=css]')).toHaveCount(1)
})

test('styles that are fetched ahead do not undo those of the open page', async ({ page }) => {
  await allowPosition(page)
  await page.goto('/#/pages/appointmentPKG/appointment/main')
  await expect(page.getByRole('dialog', { name: '预约公告' })).toBeVisible()
  await page.locator('link[rel=stylesheet][href*=MapView]').waitFor({ state: 'attached' })
  const sheets = await page
    .locator('link[href$=".css"]')
    .evaluateAll((links: HTMLLinkElement[]) => links.map(({ href }) => href))
  expect(sheets).toEqual([...new Set(sheets)])
})

test('a tap waits for nothing that is fetched ahead for other pages', async ({ page }) => {
  let asked = 0
  let isTapped = false
  await page.route('**/assets/main-*.js', (route) => {
    asked++
    // What was asked for before never comes.
    if (isTapped) return route.continue()
  })
  await page.goto('/')
  await expect.poll(() => asked).toBe(4)
  await page.waitForTimeout(300)
  expect(asked, 'files at a time').toBe(4)
  isTapped = true
  await screen(page).getByRole('button', { name: '发现', exact: true }).click()
  await expect(screen(page).getByRole('region', { name: '地图' })).toBeVisible()
})

test('a script is the same for all origins, or an iPhone would fetch it twice', async ({
  page,
}) => {
  const script = page.waitForResponse('**/assets/*.js')
  await page.goto('/')
  expect((await script).headers().vary ?? '').not.toMatch(/origin/i)
})
