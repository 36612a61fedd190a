import type { Page } from '@playwright/test'
import { idOf } from '../backend/world/entry'
import { showcase } from '../backend/world/products'
import { allowPosition, expect, openLink, screen, test, watchOtherApps } from './journey'

const GRAND_TOUR = idOf('tour', '山海七日大环线')
const ROUTE_MAP = `pages/linesPKG/linesDetail/linesMap?id=${GRAND_TOUR}`

const button = (page: Page, name: string | RegExp) =>
  screen(page).getByRole('button', { name, exact: true })
const tab = (page: Page, name: string) => screen(page).getByRole('tab', { name })
const cards = (page: Page) => screen(page).getByRole('article')
const map = (page: Page) => screen(page).getByRole('region', { name: '地图' })
const markers = (page: Page) => map(page).getByRole('button')
const lines = (page: Page) => map(page).locator('path[stroke="#08a8f7"]')
const guideMap = (page: Page) => screen(page).frameLocator('iframe')

async function fromHome(page: Page, ...entries: string[]) {
  await openLink(page, 'pages/index/main')
  for (const name of ['详情', ...entries]) {
    const before = await screen(page).elementHandle()
    await button(page, name).first().click()
    await before?.waitForElementState('hidden')
  }
}

/** Keeps the requests to a path waiting until the answered function is called. */
async function holdBack(page: Page, path: RegExp, isMeant: (body: string) => boolean) {
  let release = () => {}
  const released = new Promise<void>((resolve) => {
    release = resolve
  })
  await page.route(path, async (route) => {
    if (isMeant(route.request().postData() ?? '')) await released
    await route.continue()
  })
  return async () => {
    const late = page.waitForResponse(
      (reply) => path.test(reply.url()) && isMeant(reply.request().postData() ?? ''),
    )
    release()
    await (await late).finished()
  }
}

test.beforeEach(({ page }) => allowPosition(page))

test('the second day of a route has a numbered marker for each station, and lines between', async ({
  page,
}) => {
  await fromHome(page, '路线', '推荐路线')
  await cards(page).filter({ hasText: '山海七日大环线' }).click()
  await expect(cards(page)).toHaveText([/鲸歌崖/, /百灯巷骑楼街/])
  await button(page, '查看更多').first().click()
  await expect(button(page, '收起')).toHaveCount(1)

  await tab(page, '第二天').click()
  await expect(cards(page)).toHaveText([/七星岛灯塔群/, /退潮滩/, /晒网村/])
  await expect(screen(page).getByText('下个站点前往方式：')).toHaveCount(2)

  await button(page, '查看路线地图').click()
  await expect(markers(page)).toHaveText(['1', '2', '3'])
  await expect(lines(page)).toHaveCount(2)
  await button(page, '3 晒网村').click()
  await expect(button(page, '晒网村')).toBeInViewport()
  await button(page, '晒网村').click()
  await expect(page).toHaveURL(new RegExp(`scenicPKG/detail/main\\?id=${idOf('scenic', '晒网村')}`))
})

test('a route does not wait for the position, and shows each day from its start', async ({
  page,
}) => {
  await page.addInitScript(() => {
    navigator.geolocation.getCurrentPosition = () => {}
  })
  await openLink(page, `pages/linesPKG/linesDetail/main?id=${GRAND_TOUR}`)
  await expect(cards(page)).toHaveText([/鲸歌崖/, /百灯巷骑楼街/])
  await tab(page, '第二天').click()
  await expect(cards(page)).toHaveCount(3)
  await cards(page)
    .last()
    .evaluate((card) => card.scrollIntoView())
  await expect(cards(page).first()).not.toBeInViewport()
  await tab(page, '第一天').click()
  await expect(cards(page)).toHaveCount(2)
  await expect(cards(page).first()).toBeInViewport({ ratio: 1 })
})

test('late spots and late lines of one day never show on another', async ({ page }) => {
  const spotsOfDay1 = await holdBack(page, /scenic\/queryForPage/, (body) =>
    body.includes(idOf('scenic', '鲸歌崖')),
  )
  // The second day lies west of 120°.
  const linesOfDay2 = await holdBack(page, /getDrivingRoute/, (body) =>
    body.includes('"origin":"119'),
  )
  await openLink(page, ROUTE_MAP)
  await tab(page, '第二天').click()
  await expect(markers(page)).toHaveCount(3)
  await tab(page, '第三天').click()
  await expect(lines(page)).toHaveCount(1)

  await spotsOfDay1()
  await linesOfDay2()
  await button(page, '2 天鹅湖').click()
  await expect(cards(page)).toHaveText([/迎日角/, /天鹅湖/])
  await expect(lines(page)).toHaveCount(1)
})

test('a day whose spots do not come shows nothing of the day before', async ({ page }) => {
  await openLink(page, ROUTE_MAP)
  await expect(lines(page)).toHaveCount(1)
  await page.route(
    /scenic\/queryForPage/,
    (route) => route.fulfill({ json: { errorCode: '00001', message: '服务繁忙' } }),
    { times: 1 },
  )
  await tab(page, '第二天').click()
  await expect(button(page, '加载失败，点此重试')).toBeVisible()
  await expect(markers(page).or(lines(page)).or(cards(page))).toHaveCount(0)
  await button(page, '加载失败，点此重试').click()
  await expect(markers(page)).toHaveCount(3)
})

test('a station whose spot is unknown leaves the journey and the overview', async ({ page }) => {
  await page.route(/scenic\/queryForPage/, async (route) => {
    const json = await (await route.fetch()).json()
    json.data.records.shift()
    await route.fulfill({ json })
  })
  const link = `https://mirevo.test/linesCode?id=${GRAND_TOUR}`
  await openLink(page, `pages/linesPKG/linesDetail/main?q=${encodeURIComponent(link)}`)
  await expect(cards(page)).toHaveText([/百灯巷骑楼街/])
  await expect(screen(page).getByRole('definition').first()).toHaveText('百灯巷骑楼街')
})

test('a day whose spots have no known place says so in place of the map', async ({ page }) => {
  await page.route(
    /scenic\/queryForPage/,
    (route) => route.fulfill({ json: { errorCode: '00000', data: { records: [] } } }),
    { times: 1 },
  )
  await openLink(page, ROUTE_MAP)
  await expect(screen(page).getByText('暂无站点的位置信息')).toBeVisible()
  await expect(cards(page)).toHaveText([/鲸歌崖/, /百灯巷骑楼街/])
  await tab(page, '第二天').click()
  await expect(markers(page)).toHaveCount(3)
})

test('a theme leads through its page, shop and map, and one back leaves its site', async ({
  page,
}) => {
  await fromHome(page, '路线', '主题路线', '追着日出走')
  await expect(screen(page).getByText('闹钟请调到五点')).toBeVisible()
  await button(page, '商城').click()
  await expect(button(page, '天鹅羽毛书签')).toBeVisible()

  await button(page, '导航').click()
  await guideMap(page).getByRole('button', { name: '天鹅湖' }).click()
  await expect(guideMap(page).getByRole('heading')).toHaveText('天鹅湖')
  await page.goBack()

  await button(page, '我的').click()
  await expect(page).toHaveURL(/linesPKG\/my\/main\?id=3610002/)
  await page.goBack()
  await expect(button(page, '主题路线')).toBeVisible()
})

test('the guide map hands a sight to the map app, and still has its spot afterwards', async ({
  page,
}) => {
  const handedOver = await watchOtherApps(page)
  const id = idOf('scenic', '七星岛灯塔群')
  await openLink(page, `pages/scenicPKG/detail/main?id=${id}`)
  await screen(page).getByRole('navigation').getByRole('button', { name: /导/ }).click()
  await guideMap(page).getByRole('button', { name: '月牙湾' }).click()

  // Only the frame is heard.
  await page.evaluate(() =>
    postMessage({ navigateTo: '/pages/h5PKG/h5Map/transfer?latitude=1&longitude=1&name=别处' }),
  )
  await guideMap(page).getByRole('button', { name: '到这里去' }).click()
  await expect.poll(handedOver).toMatch(/^geo:35\..*月牙湾/)
  await expect(screen(page).locator('iframe')).toHaveAttribute(
    'src',
    new RegExp(`scenicId=${id}&.*times=2$`),
  )
  await expect(guideMap(page).getByRole('button', { name: '月牙湾' })).toBeVisible()
})

test('a sight of an itinerary opens on the guide map', async ({ page }) => {
  await openLink(page, `pages/shopPKG/shopDetail/main?id=${showcase.tour}`)
  await button(page, /海上日出/).click()
  await button(page, /听涛台/).click()
  await expect(guideMap(page).getByRole('heading')).toHaveText('听涛台')
})

test('self-drive routes are sorted by price, and open their product', async ({ page }) => {
  await fromHome(page, '路线', '自驾')
  await button(page, '价格').click()
  await expect(cards(page).first()).toContainText('跳岛两日')
  await button(page, '价格从低到高').click()
  await expect(cards(page).first()).toContainText('东海岸五日自驾')
  await cards(page).first().click()
  await expect(page).toHaveURL(/shopDetail\/main/)
  await expect(screen(page).getByRole('heading', { name: /东海岸五日自驾/ })).toBeVisible()
})

test('an album shows its pictures, and asks no address that changes anything', async ({ page }) => {
  await fromHome(page, '路线', '沿途相册')
  await expect(button(page, '查看图片').first()).toBeVisible()

  const asked: string[] = []
  page.on('request', (request) => asked.push(request.url()))
  const address = encodeURIComponent('/custom-travel/v2/deteleCustomTravel')
  await openLink(page, `pages/indexPKG/album/main?id=1&dataKey=a&postUrl=${address}`)
  await expect(screen(page).getByText('暂无图片')).toBeVisible()
  await openLink(page, `pages/playToolsPKG/pms/detail?id=1&url=${address}`)
  await expect(screen(page).getByText('内容不存在或已下架')).toBeVisible()
  expect(asked.filter((url) => url.endsWith('/deteleCustomTravel'))).toEqual([])
})
