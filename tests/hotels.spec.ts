import type { Locator, Page } from '@playwright/test'
import dayjs from 'dayjs'
import { idOf } from '../backend/world/entry'
import { citiesWithWeather } from '../src/subjects/cities/api'
import { keywordGroups } from '../src/subjects/hotels/api'
import { allowPosition, drop, expect, logIn, openLink, screen, test } from './journey'
import { IN_TOWN } from './takingPart'

const HOME = 'pages/hotelPKG/home/main'
const GOLD = '13800000002'
const REFUSAL = { errorCode: '50000', message: '系统繁忙' }

const button = (page: Page, name: string | RegExp) => screen(page).getByRole('button', { name })
const tab = (page: Page, name: string) => screen(page).getByRole('tab', { name })
const cards = (page: Page) => screen(page).getByRole('article')
const heading = (page: Page) => screen(page).getByRole('heading', { level: 1 }).last()

const openHotel = (page: Page, name: string, dataSource: number) =>
  openLink(
    page,
    `pages/hotelPKG/hotelDetail/main?id=${idOf('hotel', name)}&dataSource=${dataSource}`,
  )

/** In the open calendar: from a day of next week (0 is Sunday) on. */
async function chooseStay(page: Page, weekday: number, nights: number) {
  const today = dayjs()
  const start = today.day(7 + weekday)
  const calendar = screen(page).getByRole('dialog', { name: '选择日期' })
  for (const day of [start, start.add(nights, 'day')])
    await calendar
      .getByRole('grid')
      .nth(day.isSame(today, 'month') ? 0 : 1)
      .getByRole('gridcell', { name: new RegExp(`^${day.date()}(\\D|$)`) })
      .click()
  await calendar.getByRole('button', { name: `确定（共${nights}晚）` }).click()
  await expect(calendar).toBeHidden()
}

async function swipeLeft(card: Locator) {
  const box = await card.boundingBox()
  if (!box) throw new Error('no card to swipe')
  const finger = await card.page().context().newCDPSession(card.page())
  const at = (x: number) => [{ x, y: box.y + box.height / 2 }]
  await finger.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints: at(320) })
  for (const x of [280, 230, 180])
    await finger.send('Input.dispatchTouchEvent', { type: 'touchMove', touchPoints: at(x) })
  await finger.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] })
}

test.beforeEach(({ page }) => allowPosition(page))

test('a city, two nights, stars and a price find only hotels that match, page after page', async ({
  page,
}) => {
  await page.context().grantPermissions(['geolocation'])
  await page.context().setGeolocation(IN_TOWN)
  await openLink(page, HOME)
  await button(page, /澜川市.*当前位置/).click()
  await button(page, '云岫市').click()
  await button(page, '共1晚').click()
  await chooseStay(page, 1, 2)
  await button(page, '星级/价格').click()
  await button(page, '豪华/五钻').click()
  await button(page, '￥700以上').click()
  await button(page, '完成').click()
  await button(page, '搜索').click()
  await expect(cards(page)).toHaveText([/暖泉谷温泉酒店.*¥880\.00/s])

  await button(page, '云岫市').click()
  await button(page, '当前城市: 澜川市').click()
  await expect(cards(page)).toHaveText([/大酒店.*¥7[01]9/s, /大酒店.*¥7[01]9/s])

  await button(page, '价格星级').click()
  await expect(button(page, '￥700以上')).toHaveAttribute('aria-pressed', 'true')
  await button(page, '重置').click()
  for (const grade of ['豪华/五钻', '高档/四钻', '舒适/三钻']) await button(page, grade).click()
  await button(page, '完成').click()
  await button(page, '综合排序').click()
  await screen(page).getByText('高价优先').click()
  await expect(cards(page).first()).toContainText('¥719.00')
  await expect(async () => {
    await cards(page).last().scrollIntoViewIfNeeded()
    await expect(screen(page).getByText('已经到底啦')).toBeVisible({ timeout: 500 })
  }).toPass()
  await expect(cards(page)).toHaveCount(29)
  await expect(cards(page).getByRole('img', { name: /^[345]星$/ })).toHaveCount(29)
  await expect(cards(page).last()).toContainText('观澜客舍')

  await drop(page)
  await expect(button(page, '高价优先')).toBeVisible()
  await button(page, '价格星级').click()
  await expect(button(page, '舒适/三钻')).toHaveAttribute('aria-pressed', 'true')
})

test('a sight finds the hotels around it, and is in the history after a reload', async ({
  page,
}) => {
  await openLink(page, HOME)
  await button(page, '关键字/位置/酒店名').click()
  await screen(page).getByRole('searchbox').fill('七星岛')
  await page.keyboard.press('Enter')
  await button(page, /七星岛\s*灯塔群.*景点/).click()
  await expect(button(page, '清除关键字')).toBeVisible()
  await button(page, '搜索').click()
  await expect(screen(page).getByRole('searchbox')).toHaveValue('七星岛灯塔群')
  await expect(cards(page)).toHaveCount(2)
  await expect(cards(page).filter({ hasText: '七星岛灯塔客栈' })).toBeVisible()

  await button(page, '位置距离').click()
  await button(page, '500米内').click()
  await button(page, '清除筛选').click()
  await expect(cards(page)).toHaveCount(2)
  await expect(screen(page).getByRole('searchbox')).toHaveValue('七星岛灯塔群')
  await button(page, '汐屿市').click()
  await button(page, '云岫市').click()
  await expect(cards(page).filter({ hasText: '松风山舍' })).toBeVisible()
  await expect(screen(page).getByRole('searchbox')).toHaveValue('')

  await screen(page).getByRole('searchbox').fill('没有这家')
  await expect(screen(page).getByText('很抱歉，没有相关城市/行政区/酒店名')).toBeVisible()

  await page.goBack()
  await expect(button(page, '关键字/位置/酒店名')).toBeVisible()
  await page.reload()
  await button(page, '关键字/位置/酒店名').click()
  await expect(screen(page).getByText('历史搜索')).toBeVisible()
  await button(page, '七星岛灯塔群').click()
  await expect(button(page, '清除关键字')).toBeVisible()
})

test('a hotel shows the prices of the chosen nights, its pictures, facilities and ratings', async ({
  page,
}) => {
  await openHotel(page, '观澜大酒店', 3)
  await button(page, '共1晚').click()
  await chooseStay(page, 1, 2)
  await expect(button(page, '雅致大床房')).toContainText('¥1278起')
  await button(page, '共2晚').click()
  await chooseStay(page, 4, 2)
  await expect(button(page, '雅致大床房')).toContainText('¥1406起')

  await button(page, '雅致大床房').click()
  await expect(button(page, '在线订')).toHaveCount(6)
  await button(page, '更多').click()
  await expect(button(page, '在线订')).toHaveCount(8)
  await expect(button(page, '已订完')).toBeDisabled()
  await button(page, '1份早餐').click()
  const room = screen(page).getByRole('dialog', { name: '雅致大床房' })
  await expect(room).toContainText('¥1486.00')
  await expect(room).toContainText('前可免费取消')
  await room.getByRole('button', { name: '关闭' }).click()

  await button(page, '查看图片').first().click()
  await tab(page, '客房').click()
  await button(page, '查看图片').nth(1).click()
  await expect(page.getByText('2 / 4')).toBeVisible()
  await page.goBack()
  await expect(page.getByText('2 / 4')).toBeHidden()
  await page.goBack()

  await button(page, '全部设施').click()
  await expect(screen(page).getByText('恒温泳池')).toBeVisible()
  await tab(page, '酒店政策').click()
  await expect(screen(page).getByText(/14:00以后\s+离店时间/)).toBeVisible()
  await page.goBack()
  await expect(screen(page).getByText('商家回复')).toBeVisible()
})

test('after a similar hotel the first one is there again, also while its record is late', async ({
  page,
}) => {
  await openHotel(page, '观澜大酒店', 3)
  await screen(page).getByRole('region', { name: '相似酒店' }).getByText('望海大酒店').click()
  await expect(heading(page)).toHaveText('望海大酒店')

  await page.route('**/hotel-info/detail', () => {})
  await page.goBack()
  await expect(heading(page)).toHaveText('观澜大酒店')
  await button(page, '设施/详情').click()
  await expect(screen(page).getByText('酒店描述')).toBeVisible()
  await expect(heading(page)).toHaveText('观澜大酒店')
})

test('the hotels around one tell how far they are once the phone has found itself', async ({
  page,
}) => {
  await page.context().grantPermissions(['geolocation'])
  await page.context().setGeolocation(IN_TOWN)
  await page.addInitScript(() => {
    const { geolocation } = navigator
    const find = geolocation.getCurrentPosition.bind(geolocation)
    geolocation.getCurrentPosition = (...asked) => {
      addEventListener('found', () => find(...asked), { once: true })
    }
  })
  await openHotel(page, '观澜大酒店', 3)
  for (const name of ['相似酒店', '附近酒店'])
    await expect(screen(page).getByRole('region', { name })).not.toContainText(/\dk?m/)
  await page.evaluate(() => dispatchEvent(new Event('found')))
  for (const name of ['相似酒店', '附近酒店'])
    await expect(screen(page).getByRole('region', { name })).toContainText(/\dk?m/)
})

for (const route of [HOME, 'pages/hotelPKG/search/main'])
  test(`a visitor who begins at ${route} is told how far the hotels are`, async ({ page }) => {
    // The store keeps a position only once the name of its city has come.
    await page.route('**/amap/queryReGeo', () => {})
    await page.context().grantPermissions(['geolocation'])
    await page.context().setGeolocation(IN_TOWN)
    await openLink(page, route)
    await expect(cards(page).first()).toContainText(/\dk?m/)
  })

test('of two suppliers the one with rooms is shown, under the reminder', async ({ page }) => {
  await openHotel(page, '望海客舍', 2)
  await expect(tab(page, '携程')).toHaveAttribute('aria-selected', 'true')
  await expect(button(page, '雅致大床房')).toBeVisible()
  await tab(page, '美团').click()
  await expect(screen(page).getByText('该酒店暂无房型')).toBeVisible()
  await button(page, '一次性洗漱用品').click()
  await expect(page.getByText('酒店温馨提示')).toBeVisible()
})

test('booking without a login leads through the login back to the hotel', async ({ page }) => {
  await openHotel(page, '观澜大酒店', 3)
  await button(page, '景观套房').click()
  await button(page, '2份早餐').click()
  await screen(page).getByRole('dialog').getByRole('button', { name: '在线订' }).click()
  await page.getByRole('button', { name: '确定' }).click()
  await logIn(page, '13900000015')
  await expect(heading(page)).toHaveText('观澜大酒店')
  await expect(button(page, '景观套房')).toHaveAttribute('aria-expanded', 'true')
})

test('a favourite is swiped away for good, and comes back if that fails', async ({
  page,
  sample,
}) => {
  await sample.logIn(GOLD)
  await openLink(page, HOME)
  await button(page, '我收藏的酒店').click()
  const card = cards(page).filter({ hasText: '帆影轻居' })
  async function remove() {
    await card.click({ trial: true })
    await swipeLeft(card)
    await screen(page)
      .getByRole('listitem')
      .filter({ hasText: '帆影轻居' })
      .getByText('取消收藏')
      .tap()
  }
  await expect(screen(page).getByRole('tab', { name: '汐屿市' })).toBeVisible()

  await page.route('**/userFavoriteHotel', (route) => route.fulfill({ json: REFUSAL }), {
    times: 1,
  })
  await remove()
  await expect(page.getByText('系统繁忙')).toBeVisible()
  await expect(card).toBeVisible()

  await remove()
  await expect(page.getByText('已取消收藏')).toBeVisible()
  await page.reload()
  await expect(cards(page)).toHaveText([/鲸歌崖海景酒店/, /百灯里骑楼民宿/])
})

test('a hotel is kept and let go of on its own page', async ({ page, sample }) => {
  await sample.logIn(GOLD)
  await openLink(page, 'pages/hotelPKG/favorites/index')
  const card = cards(page).filter({ hasText: '鲸歌崖海景酒店' })
  await card.click()
  await expect(button(page, /^收藏$/)).toHaveAttribute('aria-pressed', 'true')
  await button(page, /^收藏$/).click()
  await expect(button(page, /^收藏$/)).toHaveAttribute('aria-pressed', 'false')
  await page.goBack()
  await expect(card).toBeHidden()

  await openHotel(page, '鲸歌崖海景酒店', 1)
  await button(page, /^收藏$/).click()
  await expect(page.getByText('收藏成功!')).toBeVisible()
  await page.goBack()
  await expect(card).toBeVisible()
})

test('a link to the results finds its city, and another city starts at the top', async ({
  page,
}) => {
  await openLink(page, 'pages/hotelPKG/search/main?areaCode=370100000000')
  await cards(page).nth(9).scrollIntoViewIfNeeded()
  await button(page, '澜川市').click()
  await button(page, '云岫市').click()
  await expect(cards(page).filter({ hasText: '暖泉谷温泉酒店' })).toBeVisible()
  await expect(cards(page).first()).toBeInViewport({ ratio: 1 })
  await expect(screen(page).locator('.page-scroll')).toHaveJSProperty('scrollTop', 0)

  // Nobody knows where the visitor stands.
  await button(page, '位置距离').click()
  await button(page, '8公里内').click()
  await expect(cards(page).filter({ hasText: '松风山舍' })).toBeVisible()
  await expect(cards(page).filter({ hasText: '暖泉谷温泉酒店' })).toHaveCount(0)
})

test('the orders ask for a login, and an empty list leads back to the hotels', async ({ page }) => {
  await openLink(page, HOME)
  await button(page, '我的订单').click()
  await page.getByRole('button', { name: '确定' }).click()
  await logIn(page, '13900000015')
  await button(page, '去找酒店').click()
  await expect(button(page, '星级/价格')).toBeVisible()
})

test('the cities and the keywords come at another try', async ({ page }) => {
  for (const [route, path, choice] of [
    ['city/main', citiesWithWeather.path, '云岫市'],
    ['keyword/index', keywordGroups.path, '海景房'],
  ]) {
    await page.route(`**${path}`, (request) => request.fulfill({ json: REFUSAL }))
    await openLink(page, `pages/hotelPKG/${route}`)
    await expect(button(page, '重新加载')).toBeVisible()
    await page.unrouteAll()
    await button(page, '重新加载').click()
    await expect(button(page, choice)).toBeVisible()
  }
})

test('the reminder stands still for a visitor who wants no motion', async ({ page }) => {
  await openHotel(page, '望海客舍', 2)
  const text = screen(page).getByText('一次性洗漱用品')
  await expect(text).toHaveAttribute('style', /translateX/)
  await expect(text).toBeInViewport({ ratio: 0.9 })
})
