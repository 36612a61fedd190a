/*
 * Drives the detail pages of places in a browser: liking, commenting, calling, sharing, collecting
 * and following linked items. A test opens a page by its route with `openLink`, acts through
 * accessible roles and names, and checks what shows, in some cases again after a reload, so that
 * the state has to come from beyond the page's memory. Listeners and routes are set up before the
 * action that triggers them, because a request sent earlier would be missed.
 */
import type { Page } from '@playwright/test'
import { idOf } from '../backend/world/entry'
import { CLOSED_RESTAURANT } from '../backend/world/placeDetails'
import { createComment } from '../src/subjects/comments/api'
import { allowPosition, expect, logIn, openLink, screen, test, watchOtherApps } from './journey'
import { IN_TOWN } from './takingPart'

const COMMON = 'pages/indexPKG/commonDetail/main'
const RESTAURANT = `${COMMON}?id=${idOf('business', '灯下小海鲜')}&dataType=food`

/**
 * `exact` counts only for string names; Playwright ignores it for a regular expression. That is
 * why names that may carry more text, such as the like button's, are given as anchored patterns.
 */
const button = (page: Page, name: string | RegExp) =>
  page.getByRole('button', { name, exact: true })

test('a like counts and outlasts a reload', async ({ page, sample }) => {
  await sample.logIn()
  await openLink(page, `${COMMON}?id=${idOf('business', '灯塔咖啡')}&dataType=food`)
  const like = button(page, /^点赞/)
  // Waits until the button holds nothing but digits, so that the count read next is a real number.
  // A count of 12 then makes `liked` the string "13".
  await expect(like).toHaveText(/^\s*\d+\s*$/)
  const liked = String(Number(await like.innerText()) + 1)
  await like.click()
  await expect(like).toHaveText(liked)
  // The reload drops what the page held in memory, so the pressed state and the raised count must
  // both be loaded again.
  await page.reload()
  await expect(like).toHaveAttribute('aria-pressed', 'true')
  await expect(like).toHaveText(liked)
})

test('without a login a like and "写评论" only offer one', async ({ page }) => {
  await openLink(page, RESTAURANT)
  await button(page, /^点赞/).click()
  await page.getByRole('dialog', { name: '请先登录' }).getByText('取消').click()
  await expect(button(page, /^点赞/)).toHaveAttribute('aria-pressed', 'false')
  await button(page, '写评论').click()
  await expect(page.getByText('请点击确定跳转登录页面')).toBeVisible()
  await expect(page.getByRole('textbox')).toHaveCount(0)
})

test('an answer of a guest outlives the login, and a closed popup', async ({ page }) => {
  await openLink(page, RESTAURANT)
  await button(page, /^评论/).click()
  await button(page, /周末带爸妈去的/).click()
  await page.getByRole('textbox').fill('下次带我一个')
  // Taken before the login, so that the same "回复@" text can be looked for afterwards. It is the
  // visible sign of whom the answer is meant for.
  const addressee = await page.getByText(/^回复@./).innerText()
  await button(page, '发布').click()
  await button(page, '确定').click()
  await logIn(page, '13900000001')

  // The popup is closed and opened once more before sending, so the addressee has to survive both
  // the login and the closing.
  await button(page, '关闭').click()
  await button(page, /^评论/).click()
  await expect(page.getByText(addressee)).toBeVisible()
  // The wait starts before the click and is awaited after it; started later, it could miss a
  // request that had already gone out.
  const sent = page.waitForRequest((request) => request.url().endsWith(createComment.path))
  await button(page, '发布').click()
  // A numeric `parentId` shows that the text is still sent as an answer to a comment, not as a new
  // comment of its own.
  expect((await sent).postDataJSON().parentId).toMatch(/^\d+$/)
})

test('a pasted comment says that it was too long, and stays in sight above the keyboard', async ({
  page,
}) => {
  await page.setViewportSize({ width: 375, height: 480 })
  await openLink(page, RESTAURANT)
  await button(page, /^评论/).click()
  const field = page.getByRole('textbox')
  await field.fill('蟹黄包一绝'.repeat(30))
  // The phrase has 5 characters, so 30 repeats fill 150. They are copied, "End" drops the
  // selection so that the paste appends instead of replacing, and the sum would be 300. The field
  // keeps the first 200, which are the 40 repeats expected below.
  for (const keys of ['Control+a', 'Control+c', 'End', 'Control+v']) await field.press(keys)
  await expect(page.getByText('超出部分未保留')).toBeVisible()
  await expect(field).toHaveValue('蟹黄包一绝'.repeat(40))
  // A ratio of 1 asks for the whole element: a field or button cut off at the edge of the 480
  // pixel high viewport fails.
  for (const part of [field, button(page, '发布')]) await expect(part).toBeInViewport({ ratio: 1 })
})

test('a comment and an answer show once they are approved', async ({ page, sample, clock }) => {
  await sample.logIn()
  await openLink(page, RESTAURANT)
  // Closes the notice about approval too, since the next step of the test needs the page behind
  // it.
  async function send(text: string, action: string) {
    await page.getByRole('textbox').fill(text)
    await button(page, action).click()
    await expect(page.getByText('您的评论会在审核通过后展示')).toBeVisible()
    await button(page, '确定').click()
  }

  await button(page, '写评论').click()
  await expect(page.getByPlaceholder('请输入您的精彩评论')).toBeFocused()
  await send('蟹黄包一绝', '发送')
  await button(page, /周末带爸妈去的/).click()
  await expect(page.getByPlaceholder(/^回复@./)).toBeFocused()
  await send('下次带我一个', '发布')
  await expect(page.getByText('蟹黄包一绝')).toHaveCount(0)

  // Approval depends on time here, so the clock is moved by 30 seconds instead of waiting. The
  // popup is then reopened, and the comment that had a count of 0 has to appear.
  await clock.advance(30_000)
  await button(page, '关闭').click()
  await button(page, /^评论/).click()
  await expect(page.getByText('蟹黄包一绝')).toBeVisible()
  // The approved answer starts out folded under its comment, so it must be hidden until the
  // replies are unfolded.
  await expect(page.getByText('下次带我一个')).toBeHidden()
  await button(page, '— 展开3条回复 —').click()
  await expect(page.getByText('下次带我一个')).toBeVisible()

  // Narrowed to the article of the new comment, because other comments have a like button with the
  // same label. A new comment starts without likes, so one tap gives 1.
  const thumb = page.getByRole('article').filter({ hasText: '蟹黄包一绝' }).getByLabel('点赞')
  await thumb.click()
  await expect(thumb).toHaveText('1')
})

test('of two numbers one is picked, and consent is asked once', async ({ page }) => {
  await allowPosition(page)
  const called = await watchOtherApps(page)

  await openLink(page, `pages/indexPKG/travelDetail/main?id=${idOf('travel', '澜川山海国旅')}`)
  await button(page, /^电话:/).click()
  await button(page, '0500-6120099').click()
  await button(page, '允许拨打').click()
  // Polled, because the call to the other app may come a moment after the click. The dash is gone
  // from the link: 0500-6120099 becomes tel:05006120099.
  await expect.poll(called).toBe('tel:05006120099')

  // The second place goes from the number straight to the call. There is no "允许拨打" step, as the
  // consent given at the first place still holds.
  await openLink(page, `${COMMON}?id=${idOf('revolution', '百灯巷印刷所旧址')}&dataType=revolution`)
  await button(page, '电话').click()
  await button(page, '0500-6120077').click()
  await expect.poll(called).toBe('tel:05006120077')
})

test('a place does not wait for the position, which adds the distance', async ({ page }) => {
  await page.context().grantPermissions(['geolocation'])
  await page.context().setGeolocation(IN_TOWN)
  await openLink(page, `pages/indexPKG/trafficDetail/main?id=${idOf('traffic', '澜川北站')}`)
  // `getByText` finds the address as part of a text, while `toHaveText` with a string compares the
  // whole. So this line proves that no distance is there yet, and the same locator still matches
  // once a distance stands in front.
  await expect(page.getByText('澜川市百灯巷79号')).toHaveText('澜川市百灯巷79号')
  await page.getByRole('button', { name: '允许使用' }).click()
  await expect(page.getByText('澜川市百灯巷79号')).toHaveText(/^\d+km/)
})

test('a place that is taken off says so and leads back', async ({ page }) => {
  await allowPosition(page)
  await openLink(page, RESTAURANT)
  await expect(page.getByRole('heading', { name: '灯下小海鲜' })).toBeVisible()
  await openLink(page, `pages/indexPKG/foodsDetail/main?id=${CLOSED_RESTAURANT}`)
  await expect(page.getByText('该商家已下架')).toBeVisible()
  await button(page, '我知道了').click()
  await expect(screen(page).getByRole('heading', { name: '灯下小海鲜' })).toBeVisible()
})

test('the shared link of a restaurant opens it on another phone', async ({ page, otherPhone }) => {
  await page.context().grantPermissions(['clipboard-read', 'clipboard-write'])
  // The whole shared address travels as one value of `q`. Without the encoding, its own "?" and
  // "&" would be read as part of the outer query.
  await openLink(page, `${COMMON}?q=${encodeURIComponent(`https://a.example/${RESTAURANT}`)}`)
  await button(page, '分享').click()
  await expect(page.getByText('链接已复制')).toBeVisible()
  // The clipboard holds the title and the link with a space between them. The hash must be the
  // plain route of the restaurant, with no trace of the `q` form through which this page was
  // opened.
  const [title, link] = (await page.evaluate(() => navigator.clipboard.readText())).split(' ')
  expect([title, new URL(link).hash]).toEqual(['灯下小海鲜', `#/${RESTAURANT}`])
  const friend = await otherPhone()
  await friend.goto(link)
  await expect(friend.getByRole('heading', { name: '灯下小海鲜' })).toBeVisible()
})

test('an unknown kind of place asks for nothing', async ({ page }) => {
  const asked: string[] = []
  page.on('request', (request) => request.url().includes('scenic-api') && asked.push(request.url()))
  // "constructor" is a name that plain objects inherit, so a bare lookup by kind would find
  // something. The page must treat it as unknown and send no request.
  await openLink(page, `${COMMON}?id=1&dataType=constructor`)
  await expect(page.getByText('内容不存在或已下架')).toBeVisible()
  expect(asked).toEqual([])
})

test('a favourite that the service refuses is taken back', async ({ page, sample }) => {
  await allowPosition(page)
  await sample.logIn()
  await openLink(page, `pages/playToolsPKG/xcyDetail/main?id=${idOf('country', '望海茶园')}`)
  const json = { errorCode: '00001', message: '请稍后再试' }
  // Only the first call is refused, and the refusal is in the body's `errorCode`, as the status
  // stays 200. With `times: 1` the second tap reaches the sample, whose answer has to outlast the
  // reload.
  await page.route('**/collection/collect', (route) => route.fulfill({ json }), { times: 1 })
  const star = button(page, '收藏')
  await star.click()
  await expect(page.getByText('请稍后再试')).toBeVisible()
  await expect(star).toHaveAttribute('aria-pressed', 'false')
  await star.click()
  await expect(page.getByText('收藏成功')).toBeVisible()
  await page.reload()
  await expect(star).toHaveAttribute('aria-pressed', 'true')
})

test('an article offers what is linked to it', async ({ page }) => {
  await page.context().grantPermissions(['geolocation'])
  await page.context().setGeolocation(IN_TOWN)
  await allowPosition(page)
  await openLink(page, 'pages/article/main?id=410000001')
  await button(page, '相关推荐').click()
  // An array asks for exactly these tabs in this order, so an additional kind of linked item would
  // fail here.
  await expect(page.getByRole('tab')).toHaveText(['商品', '景区'])
  await expect(page.getByText('¥').first()).toBeVisible()
  await page.getByRole('tab', { name: '景区' }).click()
  await expect(page.getByText(/距您/)).toHaveCount(2)
})

test('what is linked to a restaurant leads to its product and to its spot', async ({ page }) => {
  await allowPosition(page)
  await openLink(page, RESTAURANT)
  const linked = page.getByRole('dialog', { name: '相关推荐' })
  await button(page, '相关推荐').click()
  await linked.getByRole('article').filter({ hasText: '双人餐券' }).click()
  await expect(page).toHaveURL(/shopDetail\/main/)
  await expect(screen(page).getByRole('heading', { name: /双人餐券/ })).toBeVisible()

  await page.goBack()
  // The dialog is still open after going back, so its tab is chosen without a tap on "相关推荐".
  await linked.getByRole('tab', { name: '景区' }).click()
  await linked.getByRole('article').filter({ hasText: '镜澜湖' }).click()
  await expect(page).toHaveURL(/scenicPKG\/detail\/main/)
  await expect(screen(page).getByText('湖心亭').first()).toBeVisible()
})

// Each row gives the theme to tap, the list below it, a place in that list and a part of the route
// it opens. For "卫生间" the taps are "出行", "卫生间", then the article, and the URL must contain
// "shithouseDetail". The list name makes the test title, so it must differ between rows:
// Playwright rejects duplicate titles.
for (const [theme, list, place, route] of [
  ['美食', '吃货地图', '灯下小海鲜', 'foodsDetail'],
  ['逛逛', '娱乐', '百灯夜场剧社', 'recreationDetail'],
  ['逛逛', '购物', '观澜里购物中心', 'shopingDetail'],
  ['出行', '卫生间', '观澜路公共卫生间', 'shithouseDetail'],
])
  test(`the home tab leads through ${list} to a place`, async ({ page }) => {
    await allowPosition(page)
    await openLink(page, 'pages/index/main')
    await button(page, theme).first().click()
    await button(page, list).first().click()
    // Waits until the button of the home tab is gone, so that the article is looked for on the
    // list and not on the page being left.
    await expect(button(page, list)).toHaveCount(0)
    await screen(page).getByRole('article').filter({ hasText: place }).first().click()
    await expect(page).toHaveURL(new RegExp(route))
    await expect(screen(page).getByRole('heading', { name: place })).toBeVisible()
  })
