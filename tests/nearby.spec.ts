import type { Page } from '@playwright/test'
import { allowPosition, expect, openLink, screen, test, watchOtherApps } from './journey'

const TOOLS = 'pages/playToolsPKG'

const cards = (page: Page) => screen(page).getByRole('article')
const map = (page: Page) => screen(page).getByRole('region', { name: '地图' })
const marker = (page: Page, name: string) => map(page).getByRole('button', { name, exact: true })
const tab = (page: Page, name: string) => screen(page).getByRole('tab', { name })

async function choose(page: Page, menu: string, option: string) {
  await screen(page).getByRole('button', { name: menu }).click()
  await screen(page).getByRole('menuitem', { name: option }).click()
}

test.beforeEach(({ page }) => allowPosition(page))

test('the find tab shows the same places as cards and as markers, and leads to them', async ({
  page,
}) => {
  const handedOver = await watchOtherApps(page)
  await page.goto('/')
  await screen(page).getByRole('button', { name: '发现', exact: true }).click()
  await expect(cards(page).first()).toContainText('百灯巷骑楼街')
  await expect(marker(page, '鲸歌崖')).toBeInViewport()

  await tab(page, '停车场').click()
  await choose(page, '区域', '汐屿市')
  await expect(cards(page)).toHaveCount(2)
  for (const name of ['七星岛灯塔群停车场', '退潮滩停车场']) {
    await expect(cards(page).filter({ hasText: name })).toBeVisible()
    await expect(marker(page, name)).toBeInViewport()
  }
  await expect(marker(page, '鲸歌崖')).toHaveCount(0)

  await marker(page, '退潮滩停车场').click()
  // By key: a tap is lost on a map that still moves.
  await map(page).getByRole('button', { name: '退潮滩停车场 导航' }).press('Enter')
  await expect.poll(handedOver).toMatch(/^geo:35\..*退潮滩停车场/)

  const card = cards(page).filter({ hasText: '七星岛' })
  await card.getByRole('button', { name: '导航' }).click()
  await expect.poll(handedOver).toMatch(/^geo:35\..*七星岛灯塔群停车场/)

  await card.click()
  await expect(page).toHaveURL(/commonDetail\/main\?id=\d+&dataType=park/)
  await expect(screen(page).getByText('收费标准')).toBeVisible()
})

test('hotels come in pages, and by grade and price', async ({ page }) => {
  await openLink(page, `${TOOLS}/around/main?tab=jd`)
  await expect(cards(page)).toHaveCount(30)
  await cards(page).last().scrollIntoViewIfNeeded()
  await expect(cards(page)).toHaveCount(39)

  await choose(page, '排序', '价格最低')
  await expect(cards(page).first()).toContainText('观澜驿栈')
  await choose(page, '类别', '豪华/五星')
  await expect(cards(page)).toHaveCount(10)
  await expect(cards(page).first()).toContainText('观澜大酒店')
  await expect(cards(page).first()).toBeInViewport()

  await screen(page).getByPlaceholder('搜索周边').fill('鲸歌')
  await expect(cards(page)).toHaveText([/鲸歌崖海景酒店/])
})

test('a failed list offers another try, and shows no cards of the tab before', async ({ page }) => {
  await openLink(page, `${TOOLS}/around/main?tab=ms`)
  await expect(cards(page).filter({ hasText: '灯下小海鲜' })).toBeVisible()

  await page.route('**/shithouse/*', (route) => route.abort())
  await tab(page, '卫生间').click()
  const retry = screen(page).getByRole('button', { name: '重新加载' })
  await expect(retry).toBeVisible()
  await expect(cards(page)).toHaveCount(0)

  // Its areas stay unknown: all cities stand in.
  await page.unrouteAll()
  await retry.click()
  await expect(cards(page).filter({ hasText: '观澜路公共卫生间' })).toBeVisible()

  await page.route('**/shithouse/*', (route) => route.abort())
  await choose(page, '区域', '云岫市')
  await expect(retry).toBeInViewport()
  await expect(cards(page)).toHaveCount(0)
  await page.unrouteAll()
  await retry.click()
  await expect(cards(page).filter({ hasText: '拾云路公共卫生间' })).toBeVisible()
})

test('filters that leave nothing are cleared, and an area gives way to the city again', async ({
  page,
}) => {
  await openLink(page, `${TOOLS}/ylcs/main`)
  // The question about the position, which would close the menu, is answered by then.
  await expect(cards(page).first()).toBeVisible()
  await choose(page, '类别', '网吧')
  await screen(page).getByRole('button', { name: '清除筛选' }).click()
  await expect(cards(page).filter({ hasText: '百灯夜场剧社' })).toBeVisible()

  await openLink(page, `${TOOLS}/around/main?tab=tcc`)
  await choose(page, '区域', '汐屿市')
  await expect(cards(page)).toHaveCount(2)
  await screen(page).getByRole('button', { name: '汐屿市' }).click()
  const area = (name: string) => screen(page).getByRole('menuitem', { name })
  await expect(area('汐屿市')).toBeVisible()
  // One city is listed at a time.
  await expect(area('全部')).toHaveCount(0)
  await area('澜川市').click()
  await expect(cards(page).filter({ hasText: '鲸歌崖停车场' })).toBeVisible()
  await expect(cards(page).filter({ hasText: '七星岛灯塔群停车场' })).toHaveCount(0)
})

test('traffic services are those that the operators have picked', async ({ page }) => {
  await openLink(page, `${TOOLS}/trip/main?tab=08`)
  await expect(tab(page, '加油站')).toBeInViewport()
  await tab(page, '飞机场').click()
  await expect(cards(page)).toHaveText([/澜川国际机场/, /星浦机场/])
  await tab(page, '充电桩').click()
  await screen(page).getByPlaceholder('搜索附近交通服务').fill('帆影')
  await expect(cards(page)).toHaveText([/帆影路充电站/])
})
