/*
 * Tests the home tab from its first start to later returns: advert, pop-up, choice of city,
 * widgets, feed and pictures, with and without a network. Routes and init scripts are set before
 * `goto`, because the page asks for its data and reads its storage as soon as it loads. The city
 * button, the service entries and the feed cards are found by role and name, so a check on them
 * also shows which city is in force. Where something must not appear, the test first gives it time
 * to do so.
 */
import type { Page } from '@playwright/test'
import { guides } from '../backend/world/guides'
import { launchAdvert } from '../backend/world/home'
import { setCollect } from '../src/subjects/collections/api'
import { feedPage, homePopup } from '../src/subjects/home/api'
import { layoutDetail } from '../src/subjects/layouts/api'
import { expect, holdBack, logIn, openLink, screen, test, withPictures } from './journey'

// Holds for the whole file, as several tests judge a picture by `naturalWidth`, which stays 0
// until real image data has arrived.
test.use(withPictures)

/**
 * Recognised by the range of temperatures at the end of its name, so it is found whatever the city
 * is, and only once the weather is there.
 */
const cityButton = (page: Page) => screen(page).getByRole('button', { name: /°~.*°$/ })
const cards = (page: Page) => screen(page).getByRole('region', { name: '发现' }).getByRole('button')
const service = (page: Page, name: string) =>
  screen(page).getByRole('region', { name: '服务' }).getByRole('button', { name })

/** A slow machine must not miss the advert. */
const lengthenAdvert = (page: Page) =>
  page.route('**/property/getValue', (route) =>
    route.request().postDataJSON().k === 'appOpenPage'
      ? route.fulfill({
          json: { errorCode: '00000', data: JSON.stringify({ ...launchAdvert, countdown: 99 }) },
        })
      : route.fallback(),
  )

test('a clean phone opens with the advert, then shows the first city', async ({ page }) => {
  // Runs before the page's own scripts at every load, so the app finds an empty storage.
  await page.addInitScript(() => localStorage.clear())
  await lengthenAdvert(page)
  await page.goto('/')
  const skip = page.getByRole('button', { name: /^\d+s跳转$/ })
  await skip.click()
  await expect(skip).toBeHidden()
  await expect(cityButton(page)).toContainText('澜川市')
  await expect(service(page, '看海')).toBeVisible()
  await expect(cards(page).first()).toContainText('澜川市')
})

test('the phone’s back leads home from what the advert opens', async ({ page }) => {
  await page.addInitScript(() => localStorage.clear())
  await lengthenAdvert(page)
  await page.goto('/')
  await page.getByRole('region', { name: '广告' }).getByRole('button').first().click()
  // The step back must wait until the advert's target is open, or it would start from the home tab
  // itself.
  await expect(page).not.toHaveURL(/pages\/index\/main/)
  await page.goBack()
  await expect(cityButton(page)).toContainText('澜川市')
})

test('another city from the wheel takes the place of the old one', async ({ page }) => {
  await page.goto('/')
  await expect(cards(page).first()).toContainText('澜川市')
  await cityButton(page).click()
  const wheel = page.getByRole('dialog', { name: '选择目的地' })
  // The wheel has grown to its full size.
  await wheel.getByRole('button', { name: '澜川市' }).click({ trial: true })
  // A drag from 400 up to 260 turns the wheel by 140 pixels, in five moves rather than one jump,
  // to bring the other city within reach.
  await page.mouse.move(200, 400)
  await page.mouse.down()
  await page.mouse.move(200, 260, { steps: 5 })
  await page.mouse.up()
  await wheel.getByText('汐屿市').click()

  await expect(wheel).toBeHidden()
  await expect(cityButton(page)).toContainText('汐屿市')
  await expect(service(page, '赶海')).toBeVisible()
  // The old city's entry has to be gone, not merely joined by the new one's.
  await expect(service(page, '看海')).toHaveCount(0)
  await expect(cards(page).first()).toContainText('汐屿市')
  await expect(cards(page).filter({ hasText: '澜川市' })).toHaveCount(0)

  await cityButton(page).click()
  await expect(wheel).toBeVisible()
  // Back closes the wheel and does not leave the page; the city chosen before stays.
  await page.goBack()
  await expect(wheel).toBeHidden()
  await expect(cityButton(page)).toContainText('汐屿市')
})

test('the wheel says that it is on its way or cannot come, and a second tap does not take it back', async ({
  page,
}) => {
  // The wheel is a script of its own, fetched on demand. The star stands for the changing part of
  // its file name.
  const code = '**/assets/_areaPicker-*.js'
  await page.route(code, (route) => route.abort())
  await page.goto('/')
  await cityButton(page).click()
  await expect(page.getByText('网络不给力')).toBeVisible()
  // The failing route goes first, so that the next attempt can be held back and then succeed.
  await page.unroute(code)
  const letThrough = await holdBack(page, code)
  await cityButton(page).click()
  await expect(page.getByRole('progressbar')).toBeVisible()
  // The wheel is still loading. This tap must neither cancel it nor leave it closed once the code
  // arrives.
  await cityButton(page).click()
  letThrough()
  await expect(page.getByRole('dialog', { name: '选择目的地' })).toBeVisible()
  await expect(page.getByRole('progressbar')).toBeHidden()
})

test('the feed is not pushed down by widgets whose code comes late', async ({ page }) => {
  const letThrough = await holdBack(page, '**/assets/shared-*.js')
  const layout = page.waitForResponse(`**${layoutDetail.path}`)
  await page.goto('/')
  await layout
  await expect(cards(page).first()).toBeAttached()
  // The layout is known, but the code of its widgets is held. The cards exist yet lie below the
  // screen, so room is kept for what is still to come.
  await expect(cards(page).first()).not.toBeInViewport()
  letThrough()
  await expect(screen(page).getByText('文旅头条')).toBeVisible()
  // The place of the feed is checked on both sides of the arrival: out of sight before, and out of
  // sight after.
  await expect(cards(page).first()).not.toBeInViewport()
})

test('the feed ends, and nothing in it comes twice', async ({ page }) => {
  await page.goto('/')
  await expect(cards(page).first()).toBeVisible()
  // `last()` is looked up anew at each try, so the scrolling follows the feed as it grows, until
  // the closing words appear.
  await expect(async () => {
    await cards(page).last().scrollIntoViewIfNeeded()
    await expect(screen(page).getByText('已经到底啦')).toBeVisible({ timeout: 100 })
  }).toPass({ intervals: [50] })
  const names = await cards(page).locator('strong').allTextContents()
  // Makes sure that a long feed was read, since the check for doubles would pass on an empty one.
  expect(names.length).toBeGreaterThan(200)
  // A set drops repeats: 201 names with one of them twice would give 200, and the test would fail.
  expect(new Set(names).size).toBe(names.length)
})

test('a start without a network fills by itself once it is there', async ({ page, context }) => {
  await page.route('**/velmo-app/**', (route) => route.abort())
  await page.goto('/')
  await expect(screen(page).getByRole('button', { name: '选择城市' })).toBeVisible()
  // The dialogs are fetched behind the first paint.
  await page.waitForTimeout(2500)
  await context.setOffline(true)
  // Many requests fail together, but a single dialog may tell of it.
  await expect(page.getByText('当前设备无网络或网络较差')).toHaveCount(1)
  await page.getByRole('button', { name: '确定' }).click()

  // The calls must work again before the network is reported back, as that is the moment the page
  // tries anew.
  await page.unroute('**/velmo-app/**')
  await context.setOffline(false)
  await expect(cards(page).first()).toContainText('澜川市')
  await expect(screen(page).getByRole('navigation', { name: '主导航' })).toBeVisible()
  // The widgets come last.
  await expect(screen(page).getByRole('article').first()).toBeVisible()

  // Without a network for the second time, what has been loaded must stay on the screen.
  await context.setOffline(true)
  await page.getByRole('button', { name: '确定' }).click()
  await expect(cards(page).first()).toBeVisible()
  await expect(service(page, '看海')).toBeVisible()
})

test('a picture below the fold loads when it is near', async ({ page }) => {
  // A larger page brings the fortieth card into the document without any scrolling, which would
  // load its picture.
  await page.route('**/discovery/queryForPage', (route) =>
    route.continue({ postData: { ...route.request().postDataJSON(), pageSize: 80 } }),
  )
  await page.goto('/')
  const far = cards(page).nth(39)
  await expect(far).toBeAttached()
  // With no requests left running, a width of 0 means that the picture was not asked for, rather
  // than that it is slow.
  await page.waitForLoadState('networkidle')
  const cover = far.locator('img').first()
  await expect(cover).toHaveJSProperty('naturalWidth', 0)
  await far.scrollIntoViewIfNeeded()
  await expect(cover).not.toHaveJSProperty('naturalWidth', 0)
})

test('pictures that were missed without a network come when it returns', async ({
  page,
  context,
}) => {
  await page.route('**/discovery/queryForPage', (route) =>
    route.continue({ postData: { ...route.request().postDataJSON(), pageSize: 80 } }),
  )
  await page.goto('/')
  const far = cards(page).nth(39)
  await expect(far).toBeAttached()
  await page.waitForLoadState('networkidle')
  // The network goes before the card comes near, so its picture is first asked for in vain.
  await context.setOffline(true)
  await far.scrollIntoViewIfNeeded()
  const cover = far.locator('img').first()
  // One clear pixel stands in for it.
  await expect(cover).toHaveCSS('content', /url/)
  await context.setOffline(false)
  await expect(cover).not.toHaveJSProperty('naturalWidth', 0)
})

test('pictures and icons come once their host answers again', async ({ page }) => {
  let isDown = true
  // The flag is read at each request, so one assignment later on brings the host back without
  // touching the route.
  await page.route('**/img/**', (route) =>
    isDown ? route.fulfill({ status: 503 }) : route.continue(),
  )
  await page.goto('/')
  const icon = service(page, '看海').locator('img')
  // Only the presence of the attribute is checked, whatever its value.
  await expect(icon).toHaveAttribute('data-missed')
  const address = await icon.getAttribute('src')
  isDown = false
  await expect(icon).not.toHaveJSProperty('naturalWidth', 0)
  // The second attempt must use the very same address, with nothing added to it.
  expect(await icon.getAttribute('src')).toBe(address)
  await expect(page.locator('img[data-missed]')).toHaveCount(0)
})

test('the pop-up waits for the advert, and neither returns with the network', async ({ page }) => {
  // The order matters: clearing after the city was stored would wipe it out again.
  await page.addInitScript(() => {
    localStorage.clear()
    localStorage.setItem('city', '{"areaCode":"370700000000","name":"霁岭市"}')
  })
  await lengthenAdvert(page)
  await page.goto('/')
  const skip = page.getByRole('button', { name: /s跳转/ })
  const popup = page.getByRole('button', { name: '查看活动' })
  await expect(skip).toBeVisible()
  await expect(popup).toBeHidden()
  await skip.click()
  await page.getByRole('button', { name: '关闭' }).click()
  await expect(popup).toBeHidden()

  // The event alone is sent, without a real loss of network, to see whether the page takes it for
  // a new start.
  await page.evaluate(() => dispatchEvent(new Event('online')))
  await page.waitForTimeout(500)
  // The pause above gives both a chance to come back. `or` lets one check cover the two.
  await expect(skip.or(popup)).toBeHidden()
})

test('a like given on the page of an entry shows on its card after the return', async ({
  page,
}) => {
  await openLink(page, 'pages/indexPKG/login/main?redirect=%2Fpages%2Findex%2Fmain')
  await logIn(page, '13900000012')
  // The editors have pinned a guide.
  const card = cards(page).first()
  await expect(card.locator('.liked')).toHaveCount(0)
  await card.click()
  const like = screen(page).getByRole('button', { name: /^点赞/ })
  await like.click()
  // Awaited before going back, so that the like has been taken in when the card is seen again.
  await expect(like).toHaveAttribute('aria-pressed', 'true')
  await page.goBack()
  await expect(card.locator('.liked')).toBeVisible()
})

test('the feed stays as it is when something is added to the favourites', async ({
  page,
  sample,
}) => {
  await sample.logIn()
  await page.goto('/')
  const names = () => cards(page).locator('strong').allTextContents()
  await expect(cards(page).nth(10)).toBeAttached()
  // The order is noted before leaving, once at least eleven cards are there.
  const before = await names()
  await openLink(page, `pages/indexPKG/strategyDetail/main?id=${guides[0].id}`)
  const collected = page.waitForResponse(`**${setCollect.path}`)
  await screen(page).getByRole('button', { name: /^收藏/ }).click()
  await collected
  const renewed = page.waitForResponse(`**${feedPage.path}`)
  await page.goBack()
  await renewed
  await page.waitForTimeout(500)
  // The feed may have grown meanwhile. With 20 names before and 40 after, only the first 20 are
  // compared, and they must be the same in the same order.
  expect((await names()).slice(0, before.length)).toEqual(before)
})

test('a pop-up that leads nowhere leaves the app open to taps', async ({ page, sample }) => {
  await sample.logIn()
  await page.route(`**${homePopup.path}`, async (route) => {
    const reply = await (await route.fetch()).json()
    // Everything but the picture is dropped from the real reply, so the pop-up shows but has no
    // target.
    const { popupImg } = reply.data
    await route.fulfill({ json: { ...reply, data: { popupImg } } })
  })
  await page.addInitScript(() =>
    localStorage.setItem('city', '{"areaCode":"370700000000","name":"霁岭市"}'),
  )
  await page.goto('/')
  await page.getByRole('button', { name: '查看活动' }).click()
  // A click waits until nothing covers the button, so a layer left behind by the pop-up would make
  // it time out.
  await cityButton(page).click()
  await expect(page.getByRole('dialog', { name: '选择目的地' })).toBeVisible()
})
