/*
 * Follows the app's page stack through the browser's own history: pages are opened by setting the
 * hash and left by the arrow on the page or by the browser's back step. The checks compare the
 * address, the number of `.page` elements and the scroll position after each move. Several cases
 * put a prompt, a half-written form or a slow start in the way, so the order of steps matters: a
 * back step sent before the app has added its history entry would leave another page than the one
 * meant.
 */
import type { Page } from '@playwright/test'
import { STOPPED_SPOT } from '../backend/world/scenicSites'
import { pageLink } from '../src/subjects/targets/api'
import { expect, holdBack, openLink, screen, test } from './journey'

/**
 * The leading slash becomes part of the hash, so assigning this gives `#/pages/article/…`, and the
 * text can also be appended after a `#`.
 */
const article = '/pages/article/main?id=410000001'
const scroller = (page: Page) => screen(page).locator('.page-scroll')
/**
 * Rounded because browsers may report a fractional scrollTop, which would not equal the whole
 * numbers expected below.
 */
const scrollTop = (page: Page) => scroller(page).evaluate((body) => Math.round(body.scrollTop))

const arrow = (page: Page) => screen(page).getByRole('button', { name: '返回' }).click()
/**
 * The empty `then` drops the response that goBack resolves to, so both ways back have the same
 * result type and can be swapped in the loop.
 */
const phone = (page: Page) => page.goBack().then(() => {})

for (const [name, goBack] of Object.entries({ arrow, phone })) {
  test(`a page from a link leads home with one step back: ${name}`, async ({ page }) => {
    await openLink(page, article)
    await expect(screen(page).getByRole('heading').first()).toBeVisible()
    await goBack(page)
    await expect(page).toHaveURL(/pages\/index\/main$/)
    await expect(screen(page).getByRole('navigation')).toBeVisible()
  })

  test(`five pages lie where they were left: ${name}`, async ({ page }) => {
    await openLink(page, 'pages/my/main')
    await expect(page.locator('.page')).toHaveCount(1)
    const pages = [1, 2, 3, 4, 5].map((number) => ({
      url: `${article}&number=${number}`,
      top: 100 + 90 * number,
    }))
    // `below` counts the articles opened earlier. With the first page under them all, the first
    // article makes 0 + 2 = 2 pages and the fifth 4 + 2 = 6. The offsets run 190, 280, 370, 460,
    // 550, so a place restored to the wrong page is noticed.
    for (const [below, { url, top }] of pages.entries()) {
      await page.evaluate((address) => {
        location.hash = address
      }, url)
      await expect(page.locator('.page')).toHaveCount(below + 2)
      await expect(page.locator('.page').last()).toBeVisible()
      // The article must have content before it is scrolled, since scrollTo stops at the greatest
      // offset that the present height allows.
      await expect(screen(page).locator('.page-scroll img').first()).toBeVisible()
      await scroller(page).evaluate((body, offset) => body.scrollTo(0, offset), top)
      await expect.poll(() => scrollTop(page)).toBe(top)
    }
    // The fifth article is the one showing, so it is left out. The steps back meet articles 4, 3,
    // 2, 1 with the offsets 460, 370, 280, 190.
    for (const { url, top } of pages.slice(0, -1).reverse()) {
      await goBack(page)
      await expect.poll(() => page.url()).toContain(url)
      await expect.poll(() => scrollTop(page)).toBe(top)
    }
    await goBack(page)
    await expect(page).toHaveURL(/pages\/my\/main$/)
  })
}

test('a page that is covered in the frame in which it scrolled keeps its place', async ({
  page,
}) => {
  await openLink(page, article)
  await expect(screen(page).locator('.page-scroll img').first()).toBeVisible()
  // Both statements run in one task. The hash has therefore changed before the browser dispatches
  // the scroll event, and a place noted only on that event could be lost.
  await scroller(page).evaluate((body, address) => {
    body.scrollTo(0, 300)
    location.hash = address
  }, `${article}&number=2`)
  await expect(page.locator('.page')).toHaveCount(2)
  await page.goBack()
  await expect(page.locator('.page')).toHaveCount(1)
  await expect.poll(() => scrollTop(page)).toBe(300)
})

test('back on a tab page leaves the app', async ({ page }) => {
  // Gives the history an entry before the app. One step back must reach it although two tab pages
  // have been shown, so a change of tab may not leave a step of its own.
  await page.goto('about:blank')
  await openLink(page, 'pages/index/main')
  await screen(page).getByRole('button', { name: '我的', exact: true }).click()
  await expect(page).toHaveURL(/pages\/my\/main$/)
  await page.goBack()
  await expect(page).toHaveURL('about:blank')
})

test('a page that moves in does not widen the window', async ({ page }) => {
  // Asks for motion, so that the page can really slide in; the width matters because of that
  // movement.
  await page.emulateMedia({ reducedMotion: 'no-preference' })
  await page.goto('/')
  await screen(page).getByRole('button', { name: '景区/攻略' }).click()
  await expect(page.getByRole('searchbox')).toBeVisible()
  // No element with the entering class is left once the movement is over, and the width is read
  // after that. Mobile browsers may widen the layout when content sticks out sideways, and
  // innerWidth would then exceed 375.
  await expect(page.locator('.page-entering')).toHaveCount(0)
  expect(await page.evaluate(() => innerWidth)).toBe(375)
})

test('the phone’s back declines a prompt over a tab page, which asks again', async ({ page }) => {
  await openLink(page, 'pages/my/main')
  const prompt = page.getByRole('dialog').filter({ hasText: '请先登录' })
  // The second round shows that declining has put the history and the prompt back to where they
  // can start again.
  for (const _ of [1, 2]) {
    await screen(page).getByRole('button', { name: '发布' }).click()
    await expect(prompt).toBeVisible()
    // The prompt can be visible before its own history entry exists. Going back earlier would
    // leave the tab page instead of closing the prompt.
    await expect.poll(() => page.evaluate(() => history.state.cover)).toBe(true)
    await page.goBack()
    await expect(prompt).toBeHidden()
  }
  await expect(screen(page).getByText('点击登录')).toBeVisible()
})

test('a link followed while the phone’s back closes a prompt opens its page', async ({ page }) => {
  await openLink(page, 'pages/myPKG/order/main')
  const prompt = page.getByRole('dialog').filter({ hasText: '请先登录' })
  await expect(prompt).toBeVisible()
  await page.evaluate((address) => {
    // Shadows the built-in method for one call. Deleting the own property uncovers the prototype's
    // method again, which then gets the same steps, and the hash changes while that move is still
    // pending. The back() below does not pass through here; the app's next call of go does.
    history.go = (steps) => {
      Reflect.deleteProperty(history, 'go')
      history.go(steps)
      location.hash = address
    }
    history.back()
  }, article)
  await expect(screen(page).locator('.page-scroll img').first()).toBeVisible()
  await expect(page).toHaveURL(/article/)
  await expect(prompt).toBeHidden()
})

test('a link followed over a question opens its page, and the question waits for the way back', async ({
  page,
}) => {
  await openLink(page, `pages/scenicPKG/detail/main?id=${STOPPED_SPOT}`)
  const question = page.getByRole('dialog').filter({ hasText: '该景区已停运' })
  await expect(question).toBeVisible()
  await page.evaluate((address) => {
    location.hash = address
  }, article)
  await expect(page.locator('.page')).toHaveCount(2)
  await expect(question).toBeHidden()
  await page.goBack()
  // The click waits for the question to show again, which proves that it was put aside and not
  // answered when the link was followed.
  await question.getByRole('button', { name: '我知道了' }).click()
  await expect(page).toHaveURL(/pages\/index\/main$/)
})

test('the way home asks first, on its own page, what was half-written further down', async ({
  page,
  sample,
}) => {
  await sample.logIn()
  await page.goto('/')
  for (const url of ['/pages/servicePKG/complaintTo/main', '/pages/myPKG/order/main']) {
    await page.evaluate((address) => {
      location.hash = address
    }, url)
    await expect(page).toHaveURL(new RegExp(url))
    // Text goes into the complaint form alone. The order page then lies on top of it, so the
    // unsaved input is one page further down when the home button is pressed.
    if (url.includes('complaint'))
      await screen(page).getByRole('textbox', { name: '投诉原因' }).fill('写到一半')
  }
  await screen(page).getByRole('button', { name: '回到首页' }).click()
  await expect(page.getByText('确定放弃吗')).toBeVisible()
  // The address shows that the app has stepped back to the form before asking, so the visitor sees
  // what would be lost.
  await expect(page).toHaveURL(/complaintTo/)
  await page.getByRole('button', { name: '确定' }).click()
  await expect(page).toHaveURL(/pages\/index\/main$/)
})

test('whoever follows a link instead of giving up a form finds no question there later', async ({
  page,
}) => {
  await openLink(page, 'pages/myPKG/cooperation/main')
  await screen(page).getByPlaceholder('请输入姓名').fill('林')
  const question = page.getByText('确定放弃吗')
  await page.goBack()
  await expect(question).toBeVisible()
  // The question is still unanswered here; following the link takes the place of an answer.
  await openLink(page, article)
  await expect(page.locator('.page')).toHaveCount(2)
  await page.goBack()
  await expect(page.locator('.page')).toHaveCount(1)
  // Leaves time for a late question to appear. With a timeout of 1 ms the next check then judges
  // the present state and does not wait for a question to go away.
  await page.waitForTimeout(300)
  await expect(question).toBeHidden({ timeout: 1 })
})

test('a link followed while the app starts opens its page', async ({ page }) => {
  await openLink(page, 'pages/my/main')
  await page.evaluate((address) => {
    location.hash = address
  }, article)
  await expect(screen(page).locator('.page-scroll img').first()).toBeVisible()
  await expect(page).toHaveURL(/article/)
})

test('a link followed while a tab page is loaded anew has the home tab below it', async ({
  page,
}) => {
  await openLink(page, 'pages/my/main')
  await expect(page.getByText('点击登录')).toBeVisible()
  // Must be set before the reload. While the main script is held back the app cannot run, so the
  // new hash is in place before its code first reads the address.
  const letThrough = await holdBack(page, '**/assets/main-*.js')
  await page.reload()
  await expect(page.getByRole('progressbar')).toBeVisible()
  await page.evaluate((address) => {
    location.hash = address
  }, article)
  letThrough()
  await expect(screen(page).locator('.page-scroll img').first()).toBeVisible()
  await page.goBack()
  await expect(page.getByText('文旅头条')).toBeVisible()
})

// The link comes back from the service as a full address, once under the editor's path and once
// under the root. Both must open the article inside the app.
for (const site of ['/tarn-manage/h5/editor.html', '/'])
  test(`one step leads back past the page that has followed a link to ${site}`, async ({
    page,
    baseURL,
  }) => {
    await page.route(`**${pageLink.path}`, (route) =>
      route.fulfill({ json: { errorCode: '00000', data: `${baseURL}${site}#${article}` } }),
    )
    await openLink(page, 'pages/h5PKG/h5UrlLink/main?path=pages/article/main')
    await expect(page).toHaveURL(/main\?id=/)
    await page.goBack()
    await expect(page).toHaveURL(/pages\/index\/main$/)
    // A forwarding page that came alive again would move on after a moment, so the address is
    // checked a second time once the network is quiet.
    await page.waitForLoadState('networkidle')
    await expect(page).toHaveURL(/pages\/index\/main$/)
    await page.goBack()
    await expect(page).not.toHaveURL(/article|h5UrlLink/)
  })

test('the arrow leads to the page before, also after a reload', async ({ page }) => {
  await openLink(page, 'pages/my/main')
  await screen(page).getByText('点击登录').click()
  await expect(page).toHaveURL(/login/)
  // The reload clears what the app held in memory, while the browser keeps its history entries.
  // The arrow has to find its way from what is left.
  await page.reload()
  await arrow(page)
  await expect(page).toHaveURL(/pages\/my\/main$/)
})
