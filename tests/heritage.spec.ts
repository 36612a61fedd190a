/*
 * Walks through the heritage and culture pages as a visitor would: lists with filters, tabs,
 * likes, lessons, books and the shop, with one test for the weather forecast. Many tests start at
 * `enter`, which goes by way of the home tab and so leaves a history for the steps back; others
 * open a page directly. Where a reply has to be odd or missing, a route replaces it for that test,
 * and requests that are checked are awaited from before the tap that sends them.
 */
import type { Page } from '@playwright/test'
import { idOf } from '../backend/world/entry'
import { allowPosition, expect, openLink, screen, test } from './journey'

/**
 * `exact` counts for strings only. A pattern such as /^点赞/ still matches a name that goes on with
 * a number.
 */
const button = (page: Page, name: string | RegExp) =>
  screen(page).getByRole('button', { name, exact: true })
const cards = (page: Page) => screen(page).getByRole('article')

/** From the home tab to the editors' page on heritage, and on to one of its entries. */
async function enter(page: Page, entry: string) {
  // Granted before the first page opens, so that no question about the position stands in the way.
  await allowPosition(page)
  await openLink(page, 'pages/index/main')
  await button(page, '非遗').first().click()
  await button(page, entry).click()
}

test('projects are filtered by level and batch, and lead to their inheritors', async ({ page }) => {
  await enter(page, '非遗名录')
  await button(page, '级别').click()
  await button(page, '省级').click()
  await button(page, '第一批').click()
  await button(page, '确定').click()
  await expect(button(page, '省级/第一批')).toBeVisible()
  // A list of patterns checks number and order too: exactly these three cards, in this sequence.
  await expect(cards(page)).toHaveText([/竹里造纸技艺/, /海棠花神会/, /船家三弦/])
  await button(page, '地区').click()
  await screen(page).getByRole('menuitem', { name: '澜川市' }).click()
  await button(page, '清除筛选').click()
  // The button has its plain name again, where it had read '省级/第一批'.
  await expect(button(page, '级别')).toBeVisible()

  await cards(page).filter({ hasText: '竹里造纸技艺' }).click()
  await button(page, '关联传承人').click()
  await button(page, '竺青禾').click()
  await expect(screen(page).getByText('1991-09-12')).toBeVisible()
  await button(page, '关联项目').click()
  await expect(screen(page).getByRole('heading', { name: '竹里造纸技艺' })).toBeVisible()
})

test('one step back leaves the heritage site from any of its tabs', async ({ page }) => {
  await enter(page, '非遗名录')
  await button(page, '传承人').click()
  await expect(cards(page).first()).toContainText('程点灯')
  // Typing is enough; no search button is pressed before the list narrows to one.
  await screen(page).getByPlaceholder('请输入关键词').fill('石守')
  await expect(cards(page)).toHaveText([/石守墨.*省直;墨溪市/])

  await button(page, '非遗资讯').click()
  await screen(page).getByRole('tab', { name: '非遗达人' }).click()
  await button(page, /^程点灯/).click()
  await expect(page.getByRole('heading', { name: '非遗达人' })).toBeVisible()
  await page.goBack()
  await expect(button(page, '传承人')).toBeVisible()
  // The first step back left the expert's page, this one leaves the whole site. Two tabs were
  // changed on the way, so a change of tab must add no entry to the history.
  await page.goBack()
  await expect(button(page, '非遗名录')).toBeVisible()
})

test('the tab of the heritage shop opens what the operators put in its place', async ({ page }) => {
  const jump = { type: 'heritageproject', sourceId: idOf('heritage', '竹里造纸技艺') }
  // Many settings are asked for at this one address, told apart by `k`. Only the shop's is
  // replaced, and its value is JSON within JSON, hence the inner stringify.
  await page.route('**/property/getValue', (route) =>
    route.request().postDataJSON().k === 'INTANGIBEL_H5_SHOP'
      ? route.fulfill({ json: { errorCode: '00000', data: JSON.stringify(jump) } })
      : route.fallback(),
  )
  await openLink(page, 'pages/culturePKG/news/main')
  await button(page, '非遗商城').click()
  await screen(page).getByRole('heading', { name: '竹里造纸技艺' }).waitFor()

  // With the route gone, the same tap has to lead to the shop itself, so the earlier answer must
  // not be kept.
  await page.unroute('**/property/getValue')
  await page.goBack()
  await button(page, '非遗商城').click()
  await screen(page).getByRole('tab', { name: '瓷器' }).waitFor()
})

test('a tap on the chosen tab of the heritage shop begins it anew', async ({ page }) => {
  await openLink(page, 'pages/culturePKG/shop/main')
  await screen(page).getByRole('tab').nth(1).click()
  await cards(page).nth(9).scrollIntoViewIfNeeded()
  // Set up after the scrolling, which may ask for further pages, so that the request caught is the
  // one the tap causes.
  const asked = page.waitForRequest('**/product/queryPageForAttribute')
  await screen(page).getByRole('tab').nth(1).click()
  expect((await asked).postDataJSON().pageNo).toBe(1)
  await expect(cards(page).first()).toBeInViewport()
})

test('an expert opens on the news page, and is liked as an expert', async ({ page, sample }) => {
  await sample.logIn()
  await openLink(page, 'pages/culturePKG/news/main')
  await screen(page).getByRole('tab', { name: '非遗达人' }).click()
  await button(page, /^程点灯/).click()
  await expect(page.getByRole('heading', { name: '非遗达人' })).toBeVisible()
  const sent = page.waitForRequest('**/collection/like')
  await button(page, /^点赞/).click()
  // Other fields of the body are ignored; only these two are compared.
  expect((await sent).postDataJSON()).toMatchObject({ type: 17, status: 1 })
  await expect(button(page, /^点赞/)).toHaveAttribute('aria-pressed', 'true')
})

test('a like of a project counts, and one that is refused is undone', async ({ page, sample }) => {
  await sample.logIn('13800000002')
  await openLink(page, `pages/culturePKG/project/detail?id=${idOf('heritage', '鹤汀苇编')}`)
  // The digit stands for the count. The pattern leaves its value open, so the locator still finds
  // the button after the number has changed.
  const like = button(page, /^点赞 \d/)
  await like.click()
  await expect(page.getByText('点赞成功')).toBeVisible()
  // After a reload the pressed state can no longer come from what the page remembered of the tap.
  await page.reload()
  await expect(like).toHaveAttribute('aria-pressed', 'true')

  await page.route('**/collection/like', (route) =>
    route.fulfill({ json: { errorCode: '00001', message: '操作太频繁' } }),
  )
  await like.click()
  await expect(page.getByText('操作太频繁')).toBeVisible()
  // The second tap would take the like back. Since it is refused, the button must end as it began:
  // pressed.
  await expect(like).toHaveAttribute('aria-pressed', 'true')
})

test('a like on the culture page is there on the detail', async ({ page, sample }) => {
  await sample.logIn('13800000002')
  await enter(page, '城市文化')
  await screen(page).getByRole('tab', { name: '汐屿市' }).click()
  const card = cards(page).filter({ hasText: '渔民号子' })
  // The button lies inside the card, yet this tap must not open the detail, as the next steps
  // still need the list.
  await card.getByRole('button', { name: '点赞' }).click()
  await expect(page.getByText('点赞成功')).toBeVisible()
  await card.click()
  await expect(screen(page).getByText(/是唱给绳子听的/)).toBeVisible()
  await expect(button(page, /^点赞/)).toHaveAttribute('aria-pressed', 'true')
})

test('another lesson puts the player on its cover, and then plays', async ({ page }) => {
  await enter(page, '云课')
  await expect(screen(page).getByRole('heading', { name: '云课' })).toBeVisible()
  await button(page, '类型').click()
  await button(page, '音乐').click()
  await button(page, '确定').click()
  await expect(cards(page)).toHaveCount(2)
  await cards(page).filter({ hasText: '三弦十日谈' }).click()

  const video = screen(page).locator('video')
  await button(page, '播放视频：从哪里说起').click()
  await expect(video).toHaveJSProperty('paused', false)
  await video.evaluate((player) => player.requestFullscreen())
  await expect(page.locator('video:fullscreen')).toBeVisible()
  // The list lies behind the film, where only a keyboard or a remote control reaches it.
  await screen(page).locator('li button').last().dispatchEvent('click')
  // Choosing another lesson removes the player and ends the full screen. The film starts only with
  // the tap on the new cover.
  await expect(video).toHaveCount(0)
  await expect(page.locator(':fullscreen')).toHaveCount(0)
  await button(page, '播放视频：把学会的讲给别人听').click()
  await expect(video).toHaveAttribute('src', /village\.mp4$/)
})

test('a book opens in the reader if it is a PDF', async ({ page }) => {
  await enter(page, '电子书')
  await expect(page.getByRole('heading', { name: '山海书房' })).toBeVisible()
  await button(page, '村庄来信').click()
  // This book is no PDF, so a message appears and the list stays for the next tap.
  await expect(page.getByText('只支持打开pdf文件格式')).toBeVisible()

  await button(page, '灯火与号子').click()
  await expect(page.getByRole('heading', { name: '灯火与号子' })).toBeVisible()
  await expect(page.frameLocator('iframe').getByText(/点灯是一件要走路的事/)).toBeVisible()

  await page.goBack()
  await button(page, '山中一日').click()
  const book = screen(page).frameLocator('iframe').locator('body')
  await expect(book).toContainText('拾云顶')
  // Markup printed as letters would show up here. The check before it matters, since an empty
  // frame would pass this one.
  await expect(book).not.toContainText('<img')
})

test('the week is forecast even while the hours are not, and begins anew each day', async ({
  page,
  clock,
}) => {
  // Only the first request for the hours fails, so the retry further down gets through.
  await page.route('**/query24HourWeatherByAreaCode/*', (route) => route.abort(), { times: 1 })
  await allowPosition(page)
  await page.route('**/queryForPageWithWeather', async (route) => {
    const { data } = await (await route.fetch()).json()
    // The list can have empty places, hence the test. A highest temperature of 0 is a real value
    // and must be shown, not taken for a missing one.
    for (const city of data.areaWeatherVoList) if (city) city.tmpMax = 0
    await route.fulfill({ json: { errorCode: '00000', data } })
  })
  await openLink(page, 'pages/index/main')
  await button(page, /^澜川市.*°/).click()
  await page.getByRole('button', { name: '天气详情' }).click()
  const days = page.getByRole('list', { name: '一周预报' }).getByRole('listitem')
  // Today and six weekdays make seven rows, and `toHaveText` accepts neither more nor fewer.
  const week = [/今天\s*-2~8℃/, ...Array(6).fill(/周[日一二三四五六]/)]
  await expect(days).toHaveText(week)

  await button(page, '加载失败，点此重试').click()
  // The 0 comes from the altered reply, whereas the forecast for the same day says 8.
  await expect(page.getByText('-2 ~ 0℃')).toBeVisible()
  // 24 × 3,600,000 ms is one day. The list must then begin with today again, not with yesterday.
  await clock.advance(24 * 3_600_000)
  await expect(days).toHaveText(week)
})

test('one more try brings back all that the shop missed', async ({ page }) => {
  // One pattern covers three calls, and `unroute` below is given the same one to lift them
  // together.
  const calls = /banner\/queryForPage|queryFrontCategoryTree|queryAttributes/
  await page.route(calls, (route) => route.abort())
  await openLink(page, 'pages/culturePKG/shop/main')
  await expect(button(page, '重新加载')).toBeVisible()
  await page.unroute(calls)

  await button(page, '重新加载').click()
  await expect(cards(page).first()).toBeVisible()
  await expect(page.getByRole('navigation', { name: '商品分类' })).toBeVisible()
})
