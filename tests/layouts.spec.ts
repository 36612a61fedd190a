/*
 * Checks pages that are built from the layout which /appPage/details returns. The tests record
 * that request, leave it unanswered or alter its reply, and then look at what stands on the
 * screen: after going forward and back, after a return to a tab, and while a carousel runs.
 */
import { allowPosition, expect, openLink, screen, test, withPictures } from './journey'

test.use(withPictures)

test('a laid-out page opens another one and is found again as it was', async ({ page }) => {
  const layouts: string[] = []
  // Listens before the first page opens, so that the layout of that page, 5201, is counted too.
  page.on('request', (request) => {
    if (request.url().endsWith('/appPage/details')) layouts.push(request.postDataJSON().id)
  })
  await allowPosition(page)
  await openLink(page, 'pages/place/main')
  await screen(page).getByRole('button', { name: '天亮以前' }).click()
  await expect(screen(page).getByRole('heading', { name: '天亮以前' })).toBeVisible()

  const picture = screen(page).getByRole('button', { name: '早餐地图' })
  // Pictures take their height when they come, and push down what follows them.
  await expect(screen(page).locator('img[src*="/map/"]')).not.toHaveJSProperty('naturalWidth', 0)
  await picture.click()
  await expect(screen(page).getByRole('heading', { name: '开门最早的几家' })).toBeVisible()
  await expect(page).toHaveURL(/diy2\/main\?pageId=5402$/)
  expect(layouts).toEqual(['5201', '5401', '5402'])

  await page.goBack()
  await expect(picture).toBeInViewport()
  await expect(page).toHaveURL(/diy1\/main\?pageId=5401$/)
  // Still three after going back: the earlier page was shown again without asking for its layout a
  // fourth time.
  expect(layouts).toHaveLength(3)
})

test('a tab that is entered again loads its page anew, without a blank', async ({ page }) => {
  await allowPosition(page)
  await openLink(page, 'pages/place/main')
  const tab = (name: string) => screen(page).getByRole('button', { name, exact: true })
  const heading = screen(page).getByRole('heading', { name: '先去海边' })
  await expect(heading).toBeVisible()

  await tab('商城').click()
  await expect(screen(page).getByRole('heading', { name: '把夏天装进口袋' })).toBeVisible()
  // The answer never comes.
  await page.route('**/appPage/details', () => {})
  // The wait begins before the tap, as a request that went out earlier would be missed.
  const reload = page.waitForRequest('**/appPage/details')
  await tab('详情').click()
  await reload
  await expect(heading).toBeVisible()
})

test('a carousel that shows three slides at once goes on after its last one', async ({ page }) => {
  await page.route('**/appPage/details', async (route) => {
    const reply = await (await route.fetch()).text()
    // The backslashes stay in, since the layout is JSON written inside a string of the JSON reply.
    // The short interval lets the carousel come round within the time that the assertions below
    // wait.
    const settings = String.raw`\"interval\":0.3,\"displayMultipleItems\":3`
    await route.fulfill({ body: reply.replace(String.raw`\"interval\":4`, settings) })
  })
  await openLink(page, 'pages/diyPKG/diy1/main?pageId=5401')
  const first = screen(page).getByRole('button', { name: '鲸歌崖' }).first()
  await expect(first).toBeInViewport()
  await expect(first).not.toBeInViewport()
  await expect(first).toBeInViewport()
})
