import type { Page } from '@playwright/test'
import { allowPosition, expect, openLink, screen, test, watchOtherApps } from './journey'
import {
  addPhotos,
  button,
  choosePlace,
  holdUploads,
  IN_TOWN,
  openService,
  shown,
} from './takingPart'

const MAP = 'pages/playToolsPKG/jddk/main'

const sheet = (page: Page, name: string) => page.getByRole('dialog', { name, exact: true })
const marker = (page: Page) => button(page, '起了个大早，值了。')

test.use({ geolocation: IN_TOWN, permissions: ['geolocation'] })

test.beforeEach(async ({ page, sample }) => {
  await allowPosition(page)
  await sample.logIn()
})

test('a check-in with text, place and photos waits for its review', async ({ page }) => {
  const release = await holdUploads(page)
  await openService(page, '景点打卡')
  await expect(marker(page)).toBeVisible()
  await button(page, '立即打卡').click()

  await button(page, '打卡').click()
  await shown(page, '请先输入您的想法')
  await page.getByPlaceholder('这一刻的想法').fill('崖边风很大')
  await button(page, '打卡').click()
  await shown(page, '请先选择打卡景点')
  // The map service may want a name to search for; the address of the spot needs none. Of a place it
  // may know the name only.
  const { latitude, longitude } = IN_TOWN
  const village = { name: '帆影渔村', address: null, location: `${longitude},${latitude}` }
  await page.route('**/searchPoiToAround', (route) =>
    route.fulfill({
      json: route.request().postDataJSON().keywords
        ? { errorCode: '00000', data: [village] }
        : { errorCode: '00001', message: '缺少关键字' },
    }),
  )
  await page.getByPlaceholder('请选择所在位置').click()
  await expect(page.getByRole('radio', { name: /附近$/ })).toBeChecked()
  await choosePlace(page, '帆影渔村')

  await addPhotos(page, 3)
  await button(page, '打卡').click()
  await shown(page, '图片上传中，请稍候')
  await button(page, '删除图片2').click()
  release()
  await expect(page.getByText('上传成功')).toHaveCount(2)
  await button(page, '打卡').dblclick()
  await shown(page, '打卡成功')

  await button(page, '打卡记录').click()
  const cards = screen(page).getByRole('article')
  await expect(cards).toHaveText([/待审核.*帆影渔村.*崖边风很大/])
  await expect(cards.getByRole('button', { name: '查看图片' })).toHaveCount(2)
  await expect(screen(page).getByRole('listitem')).toHaveText([/1\s*地点/, /2\s*照片/])
  await button(page, '审核意见').click()
  await shown(page, '请耐心等待运营人员审核')
})

test('outside the province nobody checks in', async ({ page, context }) => {
  await context.setGeolocation({ latitude: 25, longitude: 102 })
  await openLink(page, MAP)
  await shown(page, '您的定位不在Orvane省境内，无法使用打卡功能')
  await button(page, '我知道了').click()
  await button(page, '立即打卡').click()
  await shown(page, '您的定位不在所属城市内，无法打卡')
  await button(page, '我知道了').click()

  await button(page, '打卡记录').click()
  await shown(page, '当前没有打卡记录')
  await page.getByRole('dialog').getByRole('button', { name: '返回' }).click()
  await expect(button(page, '立即打卡')).toBeVisible()
})

test('outside the chosen city the way back to the visitor leaves the labels around them', async ({
  page,
  context,
}) => {
  await context.setGeolocation({ latitude: 36.81, longitude: 119.02 })
  await openService(page, '景点打卡')
  const label = page.getByText('人不多，找个地方坐了…')
  await expect(label).toBeVisible()
  const found = page.waitForResponse(/clockIn\/point/)
  await button(page, '回到我的位置').click()
  await found
  await expect(label).toBeVisible()
})

test("after a refused position the locate button reports the city's centre", async ({
  page,
  context,
}) => {
  await context.clearPermissions()
  await openLink(page, MAP)
  await button(page, '打卡推荐').click()
  await shown(page, '打卡推荐功能需要使用手机定位，请打开定位后重试')
  await button(page, '我知道了').click()
  await button(page, '回到我的位置').click()
  await expect(marker(page)).toBeVisible()
})

test('who taps before the phone has found itself, or after a lost reply, is let in', async ({
  page,
}) => {
  await page.addInitScript(() => {
    const { geolocation } = navigator
    const find = geolocation.getCurrentPosition.bind(geolocation)
    geolocation.getCurrentPosition = (...asked) => {
      addEventListener('found', () => find(...asked), { once: true })
    }
  })
  await page.route(/queryReGeo/, (route) => route.abort())
  await openLink(page, MAP)
  await button(page, '立即打卡').click()
  await shown(page, '正在定位…')
  await page.evaluate(() => dispatchEvent(new Event('found')))
  await shown(page, '网络繁忙,请稍后重试')
  await page.unroute(/queryReGeo/)
  await button(page, '立即打卡').click()
  await sheet(page, '打卡').getByRole('button', { name: '关闭' }).click()

  await page.route(/clockIn\/point/, (route) =>
    route.fulfill({ json: { errorCode: '00001', message: '服务繁忙' } }),
  )
  await button(page, '刷新').click()
  await shown(page, '服务繁忙')
  await expect(marker(page)).toBeVisible()
})

test('the check-ins of others are sorted, liked and opened', async ({ page }) => {
  const handedOver = await watchOtherApps(page)
  await openLink(page, MAP)
  await marker(page).click()
  const detail = sheet(page, '打卡点详情')
  await expect(detail).toContainText('鲸歌崖')
  await detail.getByRole('button', { name: /^点赞/ }).click()
  await expect(detail.getByRole('button', { name: /^点赞/, pressed: true })).toBeVisible()
  await button(page, '导航前往').click()
  await expect.poll(handedOver).toMatch(/^geo:.*z=18.*鲸歌崖/)
  await detail.getByRole('button', { name: '关闭' }).click()

  await button(page, '打卡推荐').click()
  const rows = sheet(page, '打卡推荐').getByRole('article')
  await expect(rows.first()).toContainText('千帆水上运动中心')
  await expect(rows.filter({ has: page.getByRole('button', { pressed: true }) })).toHaveText([
    /鲸歌崖/,
  ])
  await rows.last().scrollIntoViewIfNeeded()
  await expect(rows).toHaveCount(20)

  await page.getByRole('tab', { name: '点赞数排序' }).click()
  await expect(rows).toHaveCount(10)
  await expect(rows.first()).toBeInViewport()
  const likes = rows.getByRole('button', { name: /^点赞/ })
  const counts = (await likes.allInnerTexts()).map(Number)
  expect(counts).toEqual([...counts].sort((a, b) => b - a))
  await likes.first().click()
  await expect(likes.first()).toHaveText(String(counts[0] + 1))
})
