import { citiesWithWeather } from '../src/subjects/cities/api'
import { labelList } from '../src/subjects/content/api'
import { allowPosition, expect, holdBack, openLink, screen, test } from './journey'

// On a phone that knows its city, whose services fail and come back.
for (const route of [
  'pages/index/main',
  'pages/place/main',
  'pages/linesPKG/detail/main?id=3610001',
]) {
  test(`offers another try where nothing came: ${route}`, async ({ page }) => {
    await page.addInitScript(() => {
      localStorage.setItem('city', '{"areaCode":"370100000000","name":"澜川市"}')
      localStorage.setItem('appOpenPage', '{}')
    })
    let isDown = true
    await page.route('**/tarn-manage/{velmo-app,scenic-api}/**', (call) =>
      isDown ? call.fulfill({ status: 502, body: 'down' }) : call.continue(),
    )
    await openLink(page, route)
    const again = screen(page).getByRole('button', { name: '重新加载' })
    await expect(again).toBeVisible()
    isDown = false
    await again.click()
    await expect(screen(page).getByRole('article').first()).toBeVisible()
    await expect(again).toBeHidden()
  })
}

test('offers another try where no city came to choose from', async ({ page }) => {
  const none = { areaWeatherVoList: [], currentIndex: 0, locateOn: false }
  await page.route(`**${citiesWithWeather.path}`, (call) =>
    call.fulfill({ json: { errorCode: '00000', data: none } }),
  )
  await openLink(page, 'pages/index/main')
  await screen(page).getByRole('button', { name: '选择城市' }).click()
  const wheel = page.getByRole('dialog', { name: '选择目的地' })
  const again = wheel.getByRole('button', { name: '重新加载' })
  await expect(again).toBeVisible()
  await page.unroute(`**${citiesWithWeather.path}`)
  await again.click()
  await expect(wheel.getByRole('button', { name: '澜川市' })).toBeVisible()
})

test('a menu whose choices did not come asks for them when it is opened', async ({ page }) => {
  const calls = [citiesWithWeather, labelList].map(({ path }) => `**${path}`)
  for (const call of calls) await page.route(call, (request) => request.abort())
  await openLink(page, 'pages/coursePKG/home/main')
  const button = (name: string) => screen(page).getByRole('button', { name, exact: true })
  await button('地区').click()
  await expect(button('重新加载')).toBeVisible()
  await button('地区').click()
  await page.unrouteAll()
  await button('地区').click()
  await expect(button('澜川市')).toBeVisible()
  await button('类型').click()
  await expect(button('亲子')).toBeVisible()
})

test('one tap brings back all lists that a page missed', async ({ page }) => {
  await allowPosition(page)
  await page.route('**/queryForPage', (call) => call.abort())
  await openLink(page, 'pages/place/main')
  const again = screen(page).getByRole('button', { name: '重新加载' })
  await expect(again.nth(1)).toBeVisible()
  await page.unroute('**/queryForPage')
  await again.first().click()
  await expect(again).toHaveCount(0)
  await expect(screen(page).getByRole('article').first()).toBeVisible()
})

for (const [part, code] of [
  ['script', /assets\/McContent-[^/]*\.js$/],
  ['style sheet', /assets\/McContent-[^/]*\.css$/],
] as const)
  test(`a widget whose ${part} did not arrive is fetched again`, async ({ page }) => {
    let isDown = true
    await page.route(code, (call) => (isDown ? call.abort() : call.continue()))
    const refused = page.waitForEvent('requestfailed', (call) => code.test(call.url()))
    await openLink(page, 'pages/place/main')
    await refused
    isDown = false
    await expect(screen(page).getByRole('article').first()).toBeAttached()
  })

test('a page that could not be opened has its styles at the next try', async ({ page }) => {
  // The toast has styles too, which come a little later.
  const dialogs = page.waitForResponse(/dialogKit-.*\.css/)
  await openLink(page, 'pages/index/main')
  await expect(screen(page).getByRole('article').first()).toBeVisible()
  await dialogs
  await page.waitForLoadState('networkidle')
  await page.route('**/assets/*.css', (call) => call.abort())
  const find = screen(page).getByRole('button', { name: '发现', exact: true })
  await find.click()
  await expect(page.getByText('页面打开失败')).toBeVisible()
  await page.unroute('**/assets/*.css')
  await find.click()
  await expect(screen(page).getByRole('region', { name: '地图' })).toHaveCSS('overflow', 'hidden')
})

for (const kind of ['js', 'css'])
  test(`a start whose first .${kind} file did not arrive begins again`, async ({ page }) => {
    const file = `**/assets/index-*.${kind}`
    const letThrough = await holdBack(page, file)
    await page.route(file, (call) => call.abort(), { times: 1 })
    await page.goto('/')
    await expect(page.getByText('正在重新连接')).toBeVisible()
    letThrough()
    await expect(screen(page).getByRole('article').first()).toBeAttached()
    await expect(page.locator('#start')).toBeHidden()
  })

test('the cities are asked for ahead of the app, and by the app where that fails', async ({
  page,
}) => {
  const letThrough = await holdBack(page, '**/assets/index-*.js')
  await page.route('**/queryForPageWithWeather', (call) => call.abort(), { times: 1 })
  const missed = page.waitForEvent('requestfailed')
  await page.goto('/', { waitUntil: 'commit' })
  await missed
  letThrough()
  await expect(
    screen(page)
      .getByRole('button', { name: /^澜川市/ })
      .first(),
  ).toBeVisible()
})

for (const [link, name] of [
  ['indexPKG/globalSearch/search', '选择地区'],
  ['servicePKG/guideMore/main', '全区'],
])
  test(`the wheel of ${link} offers another try for cities that did not come`, async ({ page }) => {
    await allowPosition(page)
    const cities = '**/queryForPageWithWeather'
    await page.route(cities, (route) => route.abort())
    await openLink(page, `pages/${link}`)
    await screen(page).getByRole('button', { name }).click()
    const again = page.getByRole('dialog').getByRole('button', { name: '重新加载' })
    await expect(again).toBeVisible()
    await page.unroute(cities)
    await again.click()
    await expect(page.getByRole('dialog').getByText('汐屿市')).toBeVisible()
  })
