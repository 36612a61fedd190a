import type { Page } from '@playwright/test'
import { stores } from '../backend/world/stores'
import { pageUrl } from '../src/platform/query'
import { expect, holdBack, logIn, lookAway, openLink, screen, test } from './journey'
import { answerPaidCheck, typeAmount } from './paying'
import type { Sample } from './sample'

const openWeb = (page: Page, query: Record<string, unknown>) =>
  openLink(page, pageUrl('/pages/indexPKG/webView/main', query))

const welcome = (baseURL?: string) => `${baseURL}/tarn-manage/h5/welcome.html`

test('a web page that demands a login opens after one', async ({ page, baseURL }) => {
  const query = { url: welcome(baseURL), name: '访客通行证', forceLogin: 0, userInfo: 1 }
  await openWeb(page, query)
  await page.getByRole('button', { name: '取消' }).click()
  await expect(page).toHaveURL(/pages\/index\/main/)

  await openWeb(page, query)
  await page.reload()
  await page.getByRole('button', { name: '确定' }).click()
  await logIn(page, '13900000007')

  await expect(screen(page).getByRole('heading', { name: '访客通行证' })).toBeVisible()
  const web = page.frameLocator('iframe')
  await expect(web.getByText('13900000007', { exact: true })).toBeVisible()
})

const abroad = (page: Page) =>
  page.route('https://partner.example/**', (route) =>
    route.fulfill({
      contentType: 'text/html',
      body: `<a href="/next">${route.request().url()}</a> <a href="/top" target="_top">top</a> <a href="bank://pay">app</a>`,
    }),
  )

test('a page of another host learns nothing and goes by its own name, and one step leads back from it', async ({
  page,
}) => {
  await abroad(page)
  const url = 'https://partner.example/?x=1'
  await openWeb(page, { url, name: '授权登录', userInfo: 1 })
  await expect(page.getByRole('heading', { name: 'partner.example' })).toBeVisible()
  const web = page.frameLocator('iframe')
  // The app stays where it is.
  await web.getByText('top').click()
  await web.getByText(url, { exact: true }).click()
  await expect(web.getByText('https://partner.example/next')).toBeVisible()
  await page.getByRole('button', { name: '返回' }).click()
  await expect(page).toHaveURL(/pages\/index\/main/)
})

test('a page of ours that leads on to another host lends it neither a name nor the screen nor a question', async ({
  page,
  baseURL,
}) => {
  await abroad(page)
  const body = '<a href="https://partner.example/">on</a>'
  await page.route(welcome(baseURL), (route) => route.fulfill({ contentType: 'text/html', body }))
  page.on('dialog', (question) => question.accept())
  await openWeb(page, { url: welcome(baseURL), name: '授权登录' })
  const title = page.getByRole('heading', { name: '授权登录' })
  await expect(title).toBeVisible()
  const web = page.frameLocator('iframe')
  const ask = (link: string) => web.getByText(link).evaluate(() => confirm('授权？'))
  expect(await ask('on')).toBe(true)
  await web.getByText('on').click()
  expect(await ask('top')).toBe(false)
  await web.getByText('top').click()
  await expect(title).toBeHidden()
  await expect(page).toHaveURL(/webView/)

  const leadOn = '<script>location.replace("https://partner.example/")</script>'
  await page.route(welcome(baseURL), (route) =>
    route.fulfill({ contentType: 'text/html', body: leadOn }),
  )
  await page.reload()
  await expect(web.getByText('top')).toBeVisible()
  await expect(title).toBeHidden()
})

test('one step leads back from the app’s own address in its web view', async ({
  page,
  baseURL,
}) => {
  await page.goto('/')
  await screen(page).getByRole('button', { name: '住宿' }).click()
  await expect(page.getByText('崖边酒店')).toBeVisible()
  await openWeb(page, { url: baseURL })
  const inner = page.frameLocator('iframe')
  await inner.getByRole('button', { name: '住宿' }).click()
  await expect(inner.getByText('崖边酒店')).toBeVisible()
  await page.getByRole('button', { name: '返回' }).click()
  await expect(page.getByText('崖边酒店')).toBeVisible()
  await page.goBack()
  await expect(page.getByText('文旅头条')).toBeVisible()
})

/** Pays in a shop, where the service names that cashier if one is given. */
async function payInShop(page: Page, sample: Sample, cashier?: string, way = '支付宝支付') {
  if (cashier)
    await page.route('**/offlineOrder/placeOrder', async (route) => {
      const reply = await (await route.fetch()).json()
      reply.data.weChatAdvancedOrderRespVO.content = cashier
      await route.fulfill({ json: reply })
    })
  await sample.logIn()
  await openLink(page, `pages/myPKG/scanPay/index/main?subMchId=${stores[1].id}`)
  await typeAmount(page, '5')
  await screen(page).getByRole('button', { name: '支付', exact: true }).click()
  await screen(page).getByRole('button', { name: way }).click()
}

test('a cashier of ours may lead to the bank and its app, also after the way back', async ({
  page,
  sample,
}) => {
  await abroad(page)
  const body =
    '<a href="https://partner.example/" target="_top">top</a> <a href="bank://pay">app</a>'
  await page.route('**/h5/cashier?*', (route) => route.fulfill({ contentType: 'text/html', body }))
  await payInShop(page, sample)
  for (let visit = 0; visit < 2; visit++) {
    const cashier = page.frameLocator('iframe')
    // This phone lacks the bank's app, and the cashier stays.
    await cashier.getByText('app').click()
    await cashier.getByText('top').click()
    await page.waitForURL('https://partner.example/')
    await page.goBack()
  }
})

test('a link that takes the place of a cashier during a reload has none of its rights', async ({
  page,
  sample,
}) => {
  await abroad(page)
  await payInShop(page, sample)
  await expect.poll(() => page.evaluate(() => history.state.kept)).toBe('cashier')
  const letThrough = await holdBack(page, '**/assets/main-*.js')
  await page.reload()
  await expect(page.getByRole('progressbar')).toBeVisible()
  await page.evaluate(
    (address) => {
      location.hash = address
    },
    pageUrl('/pages/indexPKG/webView/main', { url: 'https://partner.example/' }),
  )
  letThrough()
  await expect(page.getByRole('heading', { name: 'partner.example' })).toBeVisible()
  await expect(page.locator('iframe')).toHaveAttribute('sandbox')
})

test('a cashier of another host is a page of its own, and the way back asks what became of it', async ({
  page,
  sample,
}) => {
  await abroad(page)
  await payInShop(page, sample, 'https://partner.example/pay')
  await page.waitForURL('https://partner.example/pay')
  await page.goBack()
  await expect(page.getByRole('dialog').getByRole('button', { name: '我已支付' })).toBeVisible()
})

/** Has the app run with a cashier of the settings on another host. */
const moveCashier = (page: Page) =>
  page.route('**/assets/index-*.js', async (route) => {
    const response = await route.fetch()
    const body = (await response.text()).replace(
      '/tarn-manage/h5/cashier',
      'https://partner.example/wechat',
    )
    await route.fulfill({ response, body })
  })

test('the cashier of the settings may lie on another host too', async ({ page, sample }) => {
  await abroad(page)
  await moveCashier(page)
  await payInShop(page, sample, undefined, '微信支付')
  await page.waitForURL(/^https:\/\/partner.example\/wechat\?appId=wx/)
  const cashier = page.url()
  await page.goBack()
  await answerPaidCheck(page)
  await expect(page.getByRole('dialog')).toBeHidden()

  // A link to the payment itself.
  await page.goto('about:blank')
  const data = JSON.stringify(Object.fromEntries(new URL(cashier).searchParams))
  await openLink(page, pageUrl('/pages/pay/main', { data }))
  await page.waitForURL(cashier)
  await page.goBack()
  await expect(screen(page).getByRole('heading', { name: '我的订单' })).toBeVisible()
})

/** Opens the orders of a visitor whose service names that cashier for each. */
async function openOrders(page: Page, sample: Sample, content: string) {
  const json = { errorCode: '00000', data: { weChatAdvancedOrderRespVO: { content } } }
  await page.route('**/payForOrder', (route) => route.fulfill({ json }))
  await sample.logIn('13800000002')
  await openLink(page, 'pages/myPKG/order/main')
}

/** The same with a cashier of another host that never comes. */
async function openSlowCashier(page: Page, sample: Sample) {
  const url = 'https://partner.example/slow'
  await page.route(url, () => {})
  await openOrders(page, sample, url)
  const pay = screen(page).getByRole('button', { name: '立即支付' }).first()
  await pay.waitFor()
  const isGivenUp = page.waitForEvent('requestfailed', (request) => request.url() === url)
  return { url, pay, isGivenUp }
}

test('a cashier of another host that is slow does not follow who has gone on to another page', async ({
  page,
  sample,
}) => {
  const { url, pay, isGivenUp } = await openSlowCashier(page, sample)
  const order = screen(page).getByRole('article').nth(1).getByRole('button').first()
  const other = (await order.boundingBox()) as { x: number; y: number }
  const isAsked = page.waitForRequest(url)
  await pay.click({ noWaitAfter: true })
  await isAsked
  // By its place: the browser's driver waits for the cashier before it looks for anything.
  await page.mouse.click(other.x + 9, other.y + 9)
  await isGivenUp
  await expect(screen(page).getByText('订单编号')).toBeVisible()
})

test('nothing but a slow cashier is given up for who is back from another app', async ({
  page,
  sample,
}) => {
  const { pay, isGivenUp } = await openSlowCashier(page, sample)
  await page.waitForLoadState('networkidle')
  const isRenewed = page.waitForResponse('**/clientmove/queryForList')
  await lookAway(page, 1000)
  await pay.click({ noWaitAfter: true })
  await isGivenUp
  await isRenewed
})

test.describe('on a desk', () => {
  test.use({ viewport: { width: 1280, height: 900 } })

  test('a cashier of another host takes the whole window, and the way back leads to the app', async ({
    page,
    sample,
  }) => {
    await abroad(page)
    await openOrders(page, sample, 'https://partner.example/pay')
    const pay = page.frameLocator('.phone').getByRole('button', { name: '立即支付' }).first()
    await pay.click()
    await page.waitForURL('https://partner.example/pay')
    await page.goBack()
    await expect(pay).toBeVisible()
  })
})

test('only a page that is trusted may ask for the position, also on another origin', async ({
  page,
  context,
  baseURL,
}) => {
  await context.grantPermissions(['geolocation'])
  await context.setGeolocation({ latitude: 36, longitude: 120 })
  const body = `<p></p><script>
    const say = (text) => { document.querySelector('p').textContent = text }
    navigator.geolocation.getCurrentPosition(() => say('found'), () => say('refused'))
  </script>`
  const ours = baseURL?.replace('http:', 'https:')
  for (const [url, answer] of [
    [`${ours}/map`, 'found'],
    ['https://partner.example/map', 'refused'],
  ]) {
    await page.route(url, (route) => route.fulfill({ contentType: 'text/html', body }))
    await openWeb(page, { url })
    await expect(screen(page).frameLocator('iframe').getByText(answer)).toBeVisible()
  }
})

test('what is no web page is not opened', async ({ page }) => {
  await openWeb(page, { url: 'javascript:document.title=1' })
  await expect(page.getByText('抱歉，这个链接无法打开')).toBeVisible()
  await expect(page).toHaveURL(/pages\/index\/main/)
})
