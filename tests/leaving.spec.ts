/*
 * Checks that what a page began does not show up after the visitor has moved on, be it a cashier,
 * a message, a dialog or another page. The usual course is to hold back a request or a script, tap
 * something, leave or tap something else, and then let the held traffic through. A short pause
 * follows before the check that nothing appeared, because such a check would otherwise pass at
 * once. Several tests then repeat the action without leaving, which proves that the thing can open
 * at all.
 */
import type { Page } from '@playwright/test'
import { idOf } from '../backend/world/entry'
import { showcase } from '../backend/world/products'
import { addToCart, cartGroups, updateCartLine } from '../src/subjects/carts/api'
import { memberBalance, memberRecord } from '../src/subjects/member/api'
import { productSale } from '../src/subjects/products/api'
import { placeRecharge } from '../src/subjects/recharge/api'
import { expect, holdBack, openLink, screen, test } from './journey'
import type { Sample } from './sample'

const RESTAURANT = `pages/indexPKG/commonDetail/main?id=${idOf('business', '灯下小海鲜')}&dataType=food`

const button = (page: Page, name: string | RegExp) => screen(page).getByRole('button', { name })
const cashier = (page: Page) => page.locator('iframe')

/** Opens the cart, with one product, above the home tab. */
async function openCart(page: Page, sample: Sample) {
  await sample.logIn()
  // The line goes into the cart by a direct call to the service, so no product page has to be
  // opened and none is left in the history.
  const line = { productId: showcase.plain, skuId: '', quantity: 1 }
  await sample.ask(addToCart, line, '13900000001')
  // Home is opened first, so that going back from the cart leads to it; the checkout test relies
  // on that.
  await page.goto('/')
  await openLink(page, 'pages/shopPKG/shoppingCart/main')
}

test('the cashier of an order whose page was left opens above no other', async ({
  page,
  sample,
}) => {
  await sample.logIn('13800000002')
  await openLink(page, 'pages/myPKG/recharge/main')
  // Keeps the order unanswered until letThrough is called, which leaves time to go back and open a
  // second recharge page.
  const letThrough = await holdBack(page, `**${placeRecharge.path}`)
  const pay = async () => {
    await button(page, '立即充值').click()
    await page.getByRole('button', { name: '云闪付支付' }).click()
  }
  await pay()
  await page.goBack()
  await openLink(page, 'pages/myPKG/recharge/main')
  await expect(button(page, '立即充值')).toBeVisible()
  letThrough()
  await page.waitForLoadState('networkidle')
  await expect(button(page, '立即充值')).toBeVisible()
  // The first order has its answer by now, but the page that asked for it is gone, so no cashier
  // frame may stand on the new one.
  await expect(cashier(page)).toHaveCount(0)

  // The same taps on a page that stays open do bring the cashier; without this, the count of zero
  // above could mean that it never opens.
  await pay()
  await expect(cashier(page)).toBeVisible()
})

test('why a form was refused is told to nobody who has left it', async ({ page, sample }) => {
  await sample.logIn('13800000002')
  await page.goto('/')
  await openLink(page, 'pages/myPKG/memberInfo/main')
  const refused = { errorCode: '20001', message: '姓名与证件号不符' }
  // The route handler below waits for a promise that answer resolves, so the refusal goes out
  // exactly when the test says, after the page was left.
  let answer = () => {}
  const left = new Promise<void>((resolve) => {
    answer = resolve
  })
  await page.route('**/realNameInfo', async (route) => {
    await left
    await route.fulfill({ json: refused })
  })
  await page.getByPlaceholder('请输入姓名').fill('林晓')
  await page.getByPlaceholder('请输入证件号').fill('11010519491231002X')
  await button(page, '保存').click()
  await page.goBack()
  // A form that has been filled in asks before it is left, and this tap agrees.
  await page.getByRole('button', { name: '确定' }).click()
  await expect(page).toHaveURL(/index/)
  answer()
  await page.waitForLoadState('networkidle')
  // The network is idle once the refusal has arrived, but the page may draw its message a moment
  // later. Without the pause the count of zero could be taken too early.
  await page.waitForTimeout(300)
  await expect(page.getByText(refused.message)).toHaveCount(0)
})

test('what was said of one page ends with it, and is not said on the next', async ({ page }) => {
  // With no share function the page has to copy the link instead, and copying now takes 500 ms.
  // That is long enough to leave the page before the success message is due.
  await page.addInitScript(() => {
    Reflect.deleteProperty(Navigator.prototype, 'share')
    navigator.clipboard.writeText = () => new Promise((copied) => setTimeout(copied, 500))
  })
  await page.goto('/')
  // Two moments of leaving: the first message is already on the screen when the visitor goes back,
  // the second would come only afterwards.
  for (const [begin, text, isReadHere] of [
    ['登录', '请勾选', true],
    ['转发给朋友', '链接已复制', false],
  ] as const) {
    await openLink(page, 'pages/indexPKG/login/main')
    await button(page, begin).click()
    const said = page.getByText(text)
    if (isReadHere) await expect(said).toBeVisible()
    await page.goBack()
    await expect(page).toHaveURL(/index\/main/)
    // Longer than the 500 ms of the slowed copying, so a late message would have come by now.
    await page.waitForTimeout(700)
    // With 1 ms there is no time to retry. A message that was still up and faded during the usual
    // wait would otherwise pass.
    await expect(said).toBeHidden({ timeout: 1 })
  }
})

test('a product that comes late does not open above what the visitor has gone back to', async ({
  page,
}) => {
  await page.goto('/')
  await openLink(page, 'pages/shopPKG/hotGoods/main')
  // Held from here on, after the list page was opened, so it is the tap on a product that has to
  // wait.
  const letThrough = await holdBack(page, `**${productSale.path}`)
  await screen(page).getByRole('article').first().click()
  await page.goBack()
  await expect(page).toHaveURL(/index/)
  // By then the indicator would stand above the page that they are on now.
  await page.waitForTimeout(400)
  await expect(page.getByText('加载中', { exact: true })).toBeHidden()
  letThrough()
  await page.waitForLoadState('networkidle')
  await page.waitForTimeout(300)
  await expect(page).toHaveURL(/index/)
})

test('a checkout does not open above what the visitor has gone back to', async ({
  page,
  sample,
}) => {
  await openCart(page, sample)
  await page.getByRole('checkbox', { name: '全选' }).check()
  // The groups of the cart are what the checkout waits for. Held back, they leave it pending while
  // the visitor goes home.
  const letThrough = await holdBack(page, `**${cartGroups.path}`)
  await button(page, '去结算').click()
  await page.goBack()
  await expect(page).toHaveURL(/index/)
  letThrough()
  await page.waitForLoadState('networkidle')
  await page.waitForTimeout(300)
  await expect(page).toHaveURL(/index/)
})

test('a quantity whose turn comes late is refused in the cart, and nowhere else', async ({
  page,
  sample,
}) => {
  await openCart(page, sample)
  const letThrough = await holdBack(page, `**${updateCartLine.path}`)
  // Two changes in a row, while the call for the first one is held: the second has to wait for its
  // turn, which comes when the cart is no longer on the screen.
  for (const quantity of ['2', '3']) await screen(page).getByRole('spinbutton').fill(quantity)
  await openLink(page, 'pages/shopPKG/hotGoods/main')
  await expect(screen(page).getByRole('article').first()).toBeVisible()
  const refused = { errorCode: '20001', message: '库存不足' }
  // Playwright asks the route that was added last first. A call sent from here on is therefore
  // refused, while the one already held still goes its earlier way.
  await page.route(`**${updateCartLine.path}`, (route) => route.fulfill({ json: refused }))
  const refusal = page.waitForResponse(`**${updateCartLine.path}`)
  letThrough()
  await refusal
  await page.waitForLoadState('networkidle')
  await page.waitForTimeout(300)
  await expect(page.getByText(refused.message)).toHaveCount(0)
  // The refusal is kept for the cart: it was not told on the page above, and is read once the
  // visitor is back.
  await page.goBack()
  await expect(page.getByText(refused.message)).toBeVisible()
})

test('a question whose code comes late is asked only of whoever still waits for it', async ({
  page,
}) => {
  // The script of the dialogs is held before the app loads, so even an early request for it is
  // caught.
  const letThrough = await holdBack(page, '**/dialogKit*.js')
  await page.goto('/')
  await button(page, '发布').click()
  // Leaving for another tab withdraws the question that the first tap asked for; when the script
  // comes, nobody waits for it.
  await button(page, '商城').click()
  letThrough()
  await expect(page).toHaveURL(/shop/)
  await page.waitForTimeout(300)
  const question = page.getByRole('dialog', { name: '请先登录' })
  await expect(question).toBeHidden()
  // The script is there now, so the same tap shows the question, and its absence above was not for
  // want of code.
  await button(page, '发布').click()
  await expect(question).toBeVisible()
})

test('a visitor sees that the code of a question is on its way', async ({ page }) => {
  const letThrough = await holdBack(page, '**/dialogKit*.js')
  await page.goto('/')
  await button(page, '发布').click()
  const line = page.getByRole('progressbar')
  await expect(line).toBeVisible()
  letThrough()
  await expect(page.getByRole('dialog', { name: '请先登录' })).toBeVisible()
  await expect(line).toBeHidden()
})

test('a refusal of what a page asked for later is not told on the next one', async ({
  page,
  sample,
}) => {
  await sample.logIn('13800000002')
  await page.goto('/')
  // The recharge page asks for the balance after the record has come. Holding the record therefore
  // delays the balance call until another page is open.
  const letThrough = await holdBack(page, `**${memberRecord.path}`)
  await openLink(page, 'pages/myPKG/recharge/main')
  await expect(button(page, '立即充值')).toBeVisible()
  const refused = { errorCode: '20001', message: '余额服务维护中' }
  await page.route(`**${memberBalance.path}`, (route) => route.fulfill({ json: refused }))
  await openLink(page, 'pages/shopPKG/hotGoods/main')
  await expect(screen(page).getByRole('article').first()).toBeVisible()
  // Waits for the balance call itself; if it were not made after the release, the test would fail
  // here and not pass for lack of a refusal.
  const refusal = page.waitForResponse(`**${memberBalance.path}`)
  letThrough()
  await refusal
  await page.waitForTimeout(300)
  await expect(page.getByText(refused.message)).toHaveCount(0)
})

// Per row: what opens, the beginning of its script's file name, the page that has it, and the
// label of what opens it.
for (const [what, code, link, name] of [
  ['a photo', 'image-preview', RESTAURANT, '查看图片'],
  ['the scanner', 'ScanView', 'pages/my/main', '扫码支付'],
  ['the map', 'PlaceChooser', 'pages/servicePKG/complaintTo/main', '事发地点'],
])
  test(`${what} whose code comes late opens over no other page`, async ({ page, sample }) => {
    await sample.logIn()
    await openLink(page, link)
    const file = `**/assets/${code}-*.js`
    const letThrough = await holdBack(page, file)
    // Once the script has been asked for, the tap has taken effect. Leaving sooner might test a
    // tap that had not begun anything.
    const isAwaited = page.waitForRequest(file)
    // What opens it may be a button or a labelled field, so both are looked for and the first
    // match is tapped.
    const opener = screen(page).getByRole('button', { name }).or(screen(page).getByLabel(name))
    const opened = page.locator('.van-image-preview, .scan, .chooser')
    await opener.first().click()
    await isAwaited
    await openLink(page, 'pages/servicePKG/guideMore/main')
    await expect(screen(page).getByText('全区').first()).toBeVisible()
    letThrough()
    await page.waitForLoadState('networkidle')
    await page.waitForTimeout(300)
    await expect(opened).toHaveCount(0)
    // Back on the page, with the script loaded, the same tap does open it, which shows that the
    // selector above finds what it should.
    await page.goBack()
    await opener.first().click()
    await expect(opened).toBeVisible()
  })

test('a photo that cannot come says so, and opens once at the next two taps', async ({ page }) => {
  const code = '**/assets/image-preview-*.js'
  // An aborted request makes the loading of the script fail, as a lost connection would.
  await page.route(code, (route) => route.abort())
  await openLink(page, RESTAURANT)
  const photo = button(page, '查看图片').first()
  await photo.click()
  await expect(page.getByText('图片打开失败')).toBeVisible()
  await page.unroute(code)
  const letThrough = await holdBack(page, code)
  // Both taps fall in the time when the script is held, so two viewers could open when it comes.
  await photo.click()
  await photo.click()
  letThrough()
  const viewer = page.locator('.van-image-preview')
  await expect(viewer).toBeVisible()
  // One step back closes the viewer and stays on the page, and the next one leaves it. A second
  // viewer, or a second entry in the history, would break this order.
  await page.goBack()
  await expect(viewer).toBeHidden()
  await expect(page).toHaveURL(/commonDetail/)
  await page.goBack()
  await expect(page).toHaveURL(/index\/main/)
})

test('a tap on the present tab gives up the one that is on its way', async ({ page }) => {
  await page.goto('/')
  // Home has to be drawn before scripts are held, or its own would be caught as well.
  await expect(screen(page).getByRole('article').first()).toBeAttached()
  const letThrough = await holdBack(page, '**/assets/*.js')
  await button(page, '发现').click()
  await expect(page.getByRole('progressbar')).toBeVisible()
  // The tap on the tab that is already open has to cancel the waiting change; otherwise 发现 would
  // open on the release.
  await button(page, '首页').click()
  letThrough()
  await page.waitForLoadState('networkidle')
  await page.waitForTimeout(300)
  await expect(page).toHaveURL(/index\/main/)
})

test('a page that is on its way gives way to a photo of the present one', async ({ page }) => {
  await openLink(page, RESTAURANT)
  const photo = button(page, '查看图片').first()
  await expect(photo).toBeVisible()
  // Holds the scripts of pages and not that of the photo viewer, whose file name begins
  // differently, so the photo can overtake the page.
  const letThrough = await holdBack(page, '**/assets/main-*.js')
  // A change of the hash starts a navigation inside the app without loading the document anew.
  await page.evaluate(() => {
    location.hash = '/pages/servicePKG/guideMore/main'
  })
  await expect(page.getByRole('progressbar')).toBeVisible()
  await photo.click()
  await expect(page.locator('.van-image-preview')).toBeVisible()
  letThrough()
  await page.waitForLoadState('networkidle')
  await page.waitForTimeout(300)
  await expect(page).toHaveURL(/commonDetail/)
  await expect(page.locator('.van-image-preview')).toBeVisible()
})

test('a page that is on its way gives way to the question that a guest’s 发布 asks', async ({
  page,
}) => {
  await page.goto('/')
  // The dialog's script has another name and is not held, so the question can come while the tab
  // still waits.
  const letThrough = await holdBack(page, '**/assets/main-*.js')
  await button(page, '商城').click()
  await expect(page.getByRole('progressbar')).toBeVisible()
  await button(page, '发布').click()
  const question = page.getByRole('dialog', { name: '请先登录' })
  await expect(question).toBeVisible()
  letThrough()
  await page.waitForLoadState('networkidle')
  await page.waitForTimeout(300)
  await expect(page).toHaveURL(/index\/main/)
  await expect(question).toBeVisible()
})

for (const [first, last] of [
  ['发布', '城市'],
  ['城市', '发布'],
])
  test(`of ${first} and ${last}, tapped at once, only the last one opens`, async ({ page }) => {
    // Both scripts are held before the first tap, so neither thing can open before the other was
    // asked for.
    const letThrough = await holdBack(page, /(dialogKit|_areaPicker)-.*js/)
    await page.goto('/')
    const city = screen(page).locator('[aria-haspopup=dialog]')
    const opener = (name: string) => (name === '城市' ? city : button(page, name))
    await opener(first).click()
    await opener(last).click()
    letThrough()
    await page.waitForLoadState('networkidle')
    await page.waitForTimeout(300)
    const question = page.getByRole('dialog', { name: '请先登录' })
    // The option turns the assertion round. For 发布 and then 城市, the question must be hidden and
    // aria-expanded must be "true"; in the other order it must be visible and the attribute
    // "false".
    await expect(question).toBeVisible({ visible: last === '发布' })
    await expect(city).toHaveAttribute('aria-expanded', String(last === '城市'))
  })
