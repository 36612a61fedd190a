/*
 * Drives the pages of scenic spots in a browser: one spot's mini-site with its tabs, the shop, the
 * hot list and the recommended list. The expected ids, names and coordinates come from the backend
 * world that the tests import, so the assertions follow its data. A test that needs a visitor at a
 * certain place calls standIn before it opens the page, since the position decides what that page
 * shows. Tests about timing hold requests back and release them halfway; tests about failure abort
 * routes and lift them before another try.
 */
import type { Page } from '@playwright/test'
import gcoord from 'gcoord'
import { type Scenic, scenicNamed } from '../backend/world/scenic'
import { STOPPED_SPOT } from '../backend/world/scenicSites'
import { allowPosition, expect, holdBack, openLink, screen, test } from './journey'

const CARD = '/pages/scenic/main'
const DETAIL = '/pages/scenicPKG/detail/main'
/**
 * Anchored at its end, so the home route followed by a query does not match.
 */
const HOME = /#\/pages\/index\/main$/

const cliff = scenicNamed('鲸歌崖')
const islands = scenicNamed('七星岛灯塔群')

/**
 * `exact` matters because Playwright otherwise matches parts of names: 酒店 would also find 鲸歌崖海景酒店.
 */
const button = (page: Page, name: string) => screen(page).getByRole('button', { name, exact: true })
const tabBar = (page: Page) => screen(page).getByRole('navigation', { name: '景区导航' })
const tapTab = (page: Page, name: string) => tabBar(page).getByRole('button', { name }).click()
/**
 * The level 1 heading tells the spot whose page is open from cards that merely mention its name.
 */
const expectSpot = (page: Page, { name }: Scenic) =>
  expect(screen(page).getByRole('heading', { name, level: 1 })).toBeVisible()

/**
 * The spot's coordinates are taken as GCJ-02, the shifted grid of Chinese maps, while a browser
 * reports WGS-84. Without the transform the visitor would stand some hundred metres off and could
 * miss a boundary. gcoord takes and returns longitude first.
 */
async function standIn(page: Page, spot: Scenic) {
  const point: [number, number] = [spot.longitude, spot.latitude]
  const [longitude, latitude] = gcoord.transform(point, gcoord.GCJ02, gcoord.WGS84)
  await page.context().grantPermissions(['geolocation'])
  await page.context().setGeolocation({ latitude, longitude })
}

/** The files that sound just now. */
const sounding = (page: Page) =>
  page
    .locator('audio')
    .evaluateAll((all: HTMLAudioElement[]) =>
      all
        .filter((one) => !one.paused && one.currentTime > 0)
        .map(({ src }) => src.split('/').pop()),
    )

test.beforeEach(({ page }) => allowPosition(page))

test('a spot of the feed opens a mini-site, which one back leaves', async ({ page }) => {
  await openLink(page, '/pages/index/main')
  const card = screen(page).getByRole('button', { name: /澜川市 鲸歌崖 / })
  // Each round scrolls to the last card present, which makes the feed grow, then looks for the
  // wanted one. The short timeout of 200 ms makes a miss quick, and toPass starts the next round.
  await expect(async () => {
    await screen(page)
      .getByRole('button', { name: /^澜川市 / })
      .last()
      .scrollIntoViewIfNeeded()
    await expect(card).toBeVisible({ timeout: 200 })
  }).toPass()
  await card.click()
  await expectSpot(page, cliff)
  await button(page, '开放时间：06:30-18:30').click()
  await screen(page).getByRole('tab', { name: '交通情况' }).click()
  await expect(screen(page).getByText('鲸歌崖游客中心')).toBeVisible()
  await page.goBack()

  await tapTab(page, '商城')
  await screen(page).getByRole('tab', { name: '特产好物' }).click()
  await expect(screen(page).getByRole('article')).toHaveText([/手工皂|灯笼/, /手工皂|灯笼/])
  // Registered before the second tap, or a quick request would be missed. The timeout is turned
  // into null, so null means that tapping the tab already chosen sent no new query within 500 ms.
  const again = page.waitForRequest(/queryPageForScenic/, { timeout: 500 }).catch(() => null)
  await screen(page).getByRole('tab', { name: '特产好物' }).click()
  expect(await again).toBeNull()
  await tapTab(page, '我的')
  await expect(screen(page).getByText('我的收藏')).toBeVisible()
  await tapTab(page, '名片')
  await expect(screen(page).getByText(/\d+℃ \/ -?\d+ ~ \d+℃/)).toBeVisible()
  await expect(screen(page).getByRole('button', { name: /^公告.*鲸歌崖/ })).toBeVisible()
  await button(page, '酒店').click()
  await expect(screen(page).getByRole('tab', { name: '酒店', selected: true })).toBeInViewport()

  // Changing tabs must not pile up entries in the history: after 商城, 我的, 名片 and the jump to 酒店, a
  // single step back has to reach the home page.
  await page.goBack()
  await expect(page).toHaveURL(HOME)
})

test('a search finds a spot, which is liked and collected', async ({ page, sample }) => {
  await sample.logIn('13900000021')
  await openLink(page, '/pages/indexPKG/globalSearch/search?searchKey=鲸歌崖')
  await screen(page).getByRole('tab', { name: '景点' }).click()
  await screen(page).getByRole('article').filter({ hasText: cliff.name }).click()
  await expectSpot(page, cliff)

  await button(page, '收藏').click()
  await expect(page.getByText('收藏成功')).toBeVisible()
  // The reload drops what the page held in memory, so the pressed state has to come from what was
  // saved. 点赞 stays unpressed, as the two marks are kept apart.
  await page.reload()
  await expect(button(page, '收藏')).toHaveAttribute('aria-pressed', 'true')
  await expect(button(page, '点赞')).toHaveAttribute('aria-pressed', 'false')
})

test('a scanned link names the spot of the page and of its tabs', async ({ page }) => {
  // The two ids disagree on purpose: the scanned address in `q` names islands, the plain `id`
  // names cliff, and `q` has to win. Encoding keeps the inner query from mixing with the outer
  // one.
  const q = encodeURIComponent(`https://example.test/scenicCode?id=${islands.id}`)
  await openLink(page, `${CARD}?q=${q}&id=${cliff.id}`)
  await expectSpot(page, islands)
  await tapTab(page, '商城')
  await expect(button(page, '七星岛灯塔群门票').last()).toBeAttached()
  await tapTab(page, '详情')
  await expectSpot(page, islands)
})

test('inside a boundary the card tab finds the spot', async ({ page }) => {
  await standIn(page, islands)
  // No id is given, so the spot can come from the position alone.
  await openLink(page, CARD)
  await expectSpot(page, islands)
  await expect(tabBar(page).getByRole('button')).toHaveText([
    '名片',
    '详情',
    '导航',
    '商城',
    '我的',
  ])
  await button(page, '周边游').click()
  await expect(page).toHaveURL(/around\/main\?.*boundaryStatus=1/)
  await page.goBack()
  await tapTab(page, '详情')
  await expect(page).toHaveURL(new RegExp(`detail/main\\?id=${islands.id}$`))
})

for (const route of [CARD, DETAIL])
  test(`outside every spot ${route} gives way to the home tab`, async ({ page }) => {
    // 0.01 degrees of latitude is about 1.1 km, enough to leave the boundary. The spread makes a
    // copy, so the shared record of cliff stays as it is.
    await standIn(page, { ...cliff, latitude: cliff.latitude + 0.01 })
    await openLink(page, route)
    await expect(page).toHaveURL(HOME)
  })

test('one voice sounds at a time, in the chosen language, until the page is left', async ({
  page,
}) => {
  await openLink(page, `${DETAIL}?id=${cliff.id}`)
  await button(page, '播放听涛台的解说').click()
  // A file is named by the spot's id and the number of the sight, here 1 for 听涛台 and 2 for 望海亭.
  // Comparing the whole array is what proves a single voice: a second file still sounding would
  // make it longer.
  await expect.poll(() => sounding(page)).toEqual([`stream.mp3?of=${cliff.id}1`])
  await button(page, '播放望海亭的解说').click()
  await expect.poll(() => sounding(page)).toEqual([`stream.mp3?of=${cliff.id}2`])
  await expect(button(page, '播放听涛台的解说')).toBeVisible()

  await button(page, '暂停').click()
  await expect.poll(() => sounding(page)).toEqual([])
  await button(page, '选择语言').click()
  await page.getByRole('button', { name: 'English' }).click()
  // Choosing a language starts the paused sight again: still number 2, but from another file.
  await expect.poll(() => sounding(page)).toEqual([`courtyard.mp3?of=${cliff.id}2`])

  await screen(page).getByRole('button', { name: '简介：' }).click()
  await expect(screen(page).getByRole('tab', { name: '景区详情' })).toBeVisible()
  // A single look without polling, since the voice must already be silent once the introduction
  // shows.
  expect(await sounding(page)).toEqual([])
  await page.goBack()
  await expect(button(page, '播放望海亭的解说')).toBeVisible()
  await expect(screen(page).getByRole('region', { name: '语音解说' })).toBeHidden()

  await tapTab(page, '名片')
  await expect(screen(page).getByRole('heading', { name: '景点解说' })).toBeVisible()
  await screen(page).getByText('月牙湾', { exact: true }).click({ force: true })
  await expect.poll(() => sounding(page)).toEqual([`stream.mp3?of=${cliff.id}3`])
  await tapTab(page, '我的')
  await expect.poll(() => sounding(page)).toEqual([])
})

test('back from another spot, the first has its own surroundings, tabs and goods', async ({
  page,
}) => {
  await standIn(page, cliff)
  await openLink(page, `${DETAIL}?id=${cliff.id}`)
  await button(page, islands.name).click()
  await expectSpot(page, islands)
  await tapTab(page, '商城')
  await expect(screen(page).getByRole('article').filter({ hasText: '退潮滩门票' })).toBeVisible()
  await page.goBack()
  await expectSpot(page, cliff)

  // A page that names no spot takes the open one.
  await openLink(page, '/pages/scenicPKG/shop/main')
  await expect(screen(page).getByRole('article').filter({ hasText: '鲸歌崖门票' })).toBeVisible()
  await page.goBack()

  // Registered before the tap that sends the request. The latitude in its body has to be that of
  // cliff, although islands was open in between.
  const asked = page.waitForRequest(/queryForPageCurrent/)
  await screen(page).getByRole('tab', { name: '酒店' }).click()
  expect((await asked).postDataJSON()).toMatchObject({
    latitude: cliff.latitude,
    boundaryStatus: 1,
  })
  await expect(button(page, '鲸歌崖海景酒店')).toBeAttached()
  await tapTab(page, '商城')
  await expect(screen(page).getByRole('article').filter({ hasText: '鲸歌崖门票' })).toBeVisible()
})

test('no request of the detail page holds up another, and the tab chosen last wins', async ({
  page,
}) => {
  // These four kinds of request stay unanswered until `release` is called, so whatever shows
  // before then did not wait for them.
  const release = await holdBack(page, /queryScenicBoundary|banner\/|video\/queryForList|foodmap/)
  await openLink(page, `${DETAIL}?id=${cliff.id}`)
  await expectSpot(page, cliff)
  await expect(screen(page).getByRole('heading', { level: 2 })).toContainText([
    '必玩景点',
    '璀璨文化',
  ])

  await screen(page).getByRole('tab', { name: '攻略' }).click()
  const first = screen(page).getByRole('article').first()
  await expect(first).toContainText('鲸歌崖日出')
  const food = page.waitForResponse(/foodmap/)
  release()
  // The held answer arrives after the 攻略 list is on the screen. Waiting for it, and then for 精彩视频,
  // gives it the chance to replace that list before the last check.
  await food
  await expect(screen(page).getByRole('heading', { name: '精彩视频' })).toBeAttached()
  await expect(first).toContainText('鲸歌崖日出')
})

test('the section that an entry names stays in view while those above it come', async ({
  page,
}) => {
  await openLink(page, `${CARD}?id=${cliff.id}`)
  // Set up after the card page has been opened, so that it catches the requests of the page behind
  // 购票.
  const release = await holdBack(page, /banner\/|video\/queryForList|spot\/app\/list/)
  await button(page, '购票').click()
  const ticket = screen(page).getByRole('heading', { name: '鲸歌崖门票' })
  await expect(ticket).toBeInViewport()
  release()
  // Both late sections are awaited first: only when the page has grown does the ticket's place in
  // view mean anything. That 精彩视频 is out of view shows that the two do not simply fit on one
  // screen.
  for (const name of ['精彩视频', '必玩景点'])
    await expect(screen(page).getByRole('heading', { name })).toBeAttached()
  await expect(ticket).toBeInViewport()
  await expect(screen(page).getByRole('heading', { name: '精彩视频' })).not.toBeInViewport()
})

for (const [route, way] of [
  [CARD, '返回首页'],
  [DETAIL, '我知道了'],
])
  test(`${route} says that a spot has stopped, and leads home`, async ({ page }) => {
    await openLink(page, `${route}?id=${STOPPED_SPOT}`)
    await expect(page.getByRole('dialog')).toContainText('该景区已停运')
    await page.getByRole('button', { name: way }).click()
    await expect(page).toHaveURL(HOME)
  })

test('another try brings back the whole shop, with its tabs', async ({ page }) => {
  const calls = /queryAttributes|queryFrontCategoryTree|queryAppScenicInfoById/
  await page.route(calls, (route) => route.abort())
  await openLink(page, `/pages/scenicPKG/shop/main?id=${cliff.id}`)
  await expect(button(page, '重新加载')).toBeVisible()
  // Must come before the tap, or the new try would be aborted like the first. All three kinds of
  // call failed, so one tap has to fetch them all again.
  await page.unroute(calls)
  await button(page, '重新加载').click()
  await expect(screen(page).getByRole('navigation', { name: '商品分类' })).toBeVisible()
  await expect(tabBar(page).getByRole('button', { name: '商城' })).toBeVisible()
})

test('a spot of another channel is not shown', async ({ page }) => {
  // The made-up answer reports success, so the refusal has to come from the page's own look at
  // `channelIds`.
  await page.route(/queryAppScenicInfoById/, (route) =>
    route.fulfill({
      json: { errorCode: '00000', data: { scenicName: '别处', channelIds: ['7'] } },
    }),
  )
  await openLink(page, `${DETAIL}?id=7`)
  await expect(page.getByRole('dialog')).toContainText('该内容不属于这个渠道')
  await expect(page.getByText('别处')).toHaveCount(0)
  await page.getByRole('button', { name: '我知道了' }).click()
  await expect(page).toHaveURL(HOME)
})

test('another try brings back the hot list with its carousel', async ({ page }) => {
  const calls = /queryForHotList|scenic\/queryForPage/
  await page.route(calls, (route) => route.abort())
  await openLink(page, '/pages/scenicPKG/hot/main')
  await expect(button(page, '重新加载')).toBeVisible()
  await page.unroute(calls)
  await button(page, '重新加载').click()
  await expect(screen(page).getByRole('region', { name: '热门推荐' })).toBeVisible()
})

test('without its carousel the hot page still filters and searches', async ({ page }) => {
  // This route is not lifted, so the carousel's call fails for the whole test while the list has
  // to work on.
  await page.route(/queryForHotList/, (route) => route.abort())
  await openLink(page, '/pages/scenicPKG/hot/main')
  await button(page, '景区等级').click()
  await screen(page).getByText('4A级').click()
  await button(page, '确定').click()
  await expect(screen(page).getByRole('article').first()).toContainText('4A')

  await button(page, '地区').click()
  await button(page, '汐屿市').click()
  await button(page, '确定').click()
  // A filter in use bears the name of its value: 景区等级 is now found as 4A级. After 清除筛选 the area
  // button is likewise called 地区 again, not 汐屿市.
  await button(page, '4A级').click()
  await screen(page).getByText('其他', { exact: true }).click()
  await button(page, '确定').click()
  await expect(screen(page).getByText('没有符合条件的景区')).toBeVisible()
  await button(page, '清除筛选').click()
  await expect(screen(page).getByRole('article').first()).toBeVisible()
  await expect(button(page, '地区')).toBeVisible()

  await button(page, '搜索景区名称').click()
  await screen(page).getByRole('searchbox').fill('七星')
  await screen(page).getByRole('searchbox').press('Enter')
  await button(page, islands.name).click()
  await expectSpot(page, islands)
})

test('only the recommended list that shows grows', async ({ page }) => {
  await openLink(page, '/pages/scenicPKG/recommend/main')
  const cards = screen(page).getByRole('article')
  await expect(cards.first()).toBeVisible()
  const spotPages: number[] = []
  await screen(page).getByRole('tab', { name: '酒店' }).click()
  // Listens only after the switch to 酒店, so the requests that filled the first list are not
  // counted.
  page.on('request', (request) => {
    if (request.url().includes('scenicRecommendList')) spotPages.push(request.postDataJSON().pageNo)
  })
  await cards.nth(9).scrollIntoViewIfNeeded()
  // Index 10 is the eleventh card. Its arrival proves that the visible list has grown; without it,
  // the empty `spotPages` below would prove nothing.
  await expect(cards.nth(10)).toBeAttached()
  expect(spotPages).toEqual([])
})
