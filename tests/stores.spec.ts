/*
 * Walks through the shop pages: search, stores, categories, points shop, ticket cities and
 * packages. Cards are found by their article role, and their texts, prices and positions on the
 * screen are what the checks compare. Replies are refused, held back or made up through network
 * routes, which are set before the step that sends the request. Several cases first scroll far
 * down, since a newly chosen list must start again at its first card.
 */
import type { Page, Route } from '@playwright/test'
import { idOf } from '../backend/world/entry'
import { bannerPage } from '../src/subjects/banners/api'
import { expect, holdBack, openLink, screen, test } from './journey'

const button = (page: Page, name: string | RegExp) => screen(page).getByRole('button', { name })
const tab = (page: Page, name: string) => screen(page).getByRole('tab', { name, exact: true })
const cards = (page: Page) => screen(page).getByRole('article')
const goBack = (page: Page) => button(page, '返回').click()
/**
 * The refusal is in the body: fulfill answers with status 200 unless told otherwise, so the app
 * has to read errorCode to notice it.
 */
const refuse = (route: Route) =>
  route.fulfill({ json: { errorCode: '00001', message: '系统繁忙' } })

/** Waits until the cards stand in the order of their prices, rising (1) or falling (-1). */
const expectPrices = (page: Page, direction: 1 | -1) =>
  expect(async () => {
    // Takes the first amount after the currency sign of each card, so "¥31.00" gives 31. The block
    // runs again from the start until it passes, because the cards may still be changing.
    const prices = (await cards(page).allInnerTexts()).map((text) =>
      Number(text.match(/¥([\d.]+)/)?.[1]),
    )
    // An empty or very short list would count as sorted; at least six cards are required.
    expect(prices.length).toBeGreaterThan(5)
    // sort works in place, so it gets a copy; sorting `prices` itself would compare the array with
    // itself. A direction of -1 turns the sign of each comparison, so 10, 30, 20 is expected as
    // 30, 20, 10.
    expect(prices).toEqual([...prices].sort((a, b) => (a - b) * direction))
  }).toPass()

test('goods and stores are found, and a word is remembered once a hit is opened', async ({
  page,
}) => {
  await openLink(page, 'pages/shopPKG/shopSearch/main')
  await expect(page.getByText('热搜榜')).toBeVisible()
  const box = page.getByRole('searchbox')
  await box.fill('灯笼')
  await expect(button(page, '百灯巷折叠灯笼')).toBeVisible()
  await box.fill('虾皮')
  await button(page, '淡干虾皮 250克').click()
  await expect(button(page, '立即购买')).toBeVisible()
  await goBack(page)

  await box.fill('洗砚')
  await tab(page, '店铺').click()
  await button(page, '洗砚斋').click()
  await expect(page.getByText('共 2 件商品')).toBeVisible()
  await goBack(page)

  await button(page, '清空').click()
  const history = page.getByRole('region', { name: '历史搜索' })
  // The latest word stands first. The first word typed is missing, because its hit was seen but
  // not opened.
  await expect(history.getByRole('listitem')).toHaveText(['洗砚', '虾皮'])
  // The anchors keep the pattern to the remembered word itself; unanchored, it would match the
  // product's button as well.
  await button(page, /^虾皮$/).click()
  await expect(button(page, '淡干虾皮 250克')).toBeVisible()
})

test("a store's goods are sorted by price, up and down, and its name leads to its address", async ({
  page,
}) => {
  await openLink(page, `pages/shopPKG/storeDetail/main?id=${idOf('store', '墨溪古镇旗舰店')}`)
  await button(page, /^价格/).click()
  await expectPrices(page, 1)
  await expect(cards(page).first()).toBeVisible()
  // Moves to the end of the list, so that the check after the second sorting can tell whether the
  // page has returned to the top.
  await cards(page).last().scrollIntoViewIfNeeded()
  await button(page, /^价格/).click()
  await expectPrices(page, -1)
  await expect(cards(page).first()).toBeInViewport()
  await button(page, /墨溪古镇旗舰店/).click()
  await expect(button(page, /所在地\s*墨溪市/)).toBeVisible()
})

test("a store's address stands below its banner, wherever that lies", async ({ page }) => {
  const filePath = 'https://pictures.example/banner.webp'
  // The banner's reply is replaced by a picture on another host, to show that such an address is
  // used unchanged as the image source.
  await page.route(`**${bannerPage.path}`, (route) =>
    route.fulfill({ json: { errorCode: '00000', data: { records: [{ filePath }] } } }),
  )
  await openLink(page, `pages/shopPKG/storeDetail/main?id=${idOf('store', '墨溪古镇旗舰店')}`)
  await button(page, /墨溪古镇旗舰店/).click()
  // Being attached asks merely for the element in the page, so the picture need not load.
  await expect(screen(page).locator(`img[src="${filePath}"]`)).toBeAttached()
})

test('a store that is no more says so and leads away', async ({ page }) => {
  await openLink(page, 'pages/shopPKG/storeDetail/main?id=1')
  await expect(page.getByRole('dialog').getByText('该店铺已停用')).toBeVisible()
  await page.getByRole('button', { name: '我知道了' }).click()
  await expect(page).toHaveURL(/pages\/index\/main/)
})

test('the mall tab leads to the categories, the tickets and the hot goods', async ({ page }) => {
  await openLink(page, 'pages/shop/main')
  await button(page, '全部分类').click()
  await tab(page, '特产').first().click()
  await tab(page, '山货').click()
  await expect(cards(page)).toHaveCount(2)
  await expect(button(page, '野生榛蘑 200克')).toBeVisible()
  await tab(page, '茶酒').click()
  await expect(button(page, '云雾绿茶 100克')).toBeVisible()
  await goBack(page)

  await button(page, '门票商城').click()
  await expect(tab(page, '澜川市')).toHaveAttribute('aria-selected', 'true')
  await button(page, '选择州市').click()
  await page.getByRole('dialog').getByRole('button', { name: '墨溪市' }).click()
  await expect(button(page, '墨溪古镇门票')).toBeVisible()
  await screen(page).getByRole('searchbox').fill('学生')
  // An array of one pattern also fixes the number of cards: exactly one may remain.
  await expect(cards(page)).toHaveText([/古镇学生票/])
  await goBack(page)

  await button(page, '热销好物').click()
  await expect(page.getByPlaceholder('搜索商品名称')).toBeVisible()
  // Index 15 is the sixteenth card, far enough down that the first one has to come back into view
  // after sorting.
  await cards(page).nth(15).scrollIntoViewIfNeeded()
  await button(page, '销量排序').click()
  await page.getByText('价格从高到低').click()
  await expectPrices(page, -1)
  await expect(cards(page).first()).toBeInViewport()
})

test('the points shop lists by label what points pay for', async ({ page }) => {
  await openLink(page, 'pages/myPKG/integral/shop/main')
  await tab(page, '门票').click()
  // The `s` flag lets the dot match line breaks, since the two words may stand on different lines
  // of the card.
  await expect(cards(page).first()).toContainText(/票.*可用积分抵扣/s)
  await button(page, '拾云顶门票').click()
  await expect(page).toHaveURL(/shopDetail\/main\?businessTypeId=1&mchId=\d+/)
})

// Pairs each page with the action that brings another list. Two of them dispatch the click
// directly, because click() would first scroll the control into view and might undo the scroll
// position under test.
for (const [route, choose] of Object.entries({
  'myPKG/integral/shop/main': (page: Page) => tab(page, '门票').dispatchEvent('click'),
  'shopPKG/hotGoods/main': (page: Page) => page.getByRole('searchbox').fill('票'),
  'shopPKG/storeDetail/main?id=324179981': (page: Page) =>
    button(page, '价格').dispatchEvent('click'),
}))
  test(`another list begins with its first card: ${route}`, async ({ page }) => {
    // A small window makes the list longer than the screen, so that reaching the last card needs
    // scrolling.
    await page.setViewportSize({ width: 320, height: 568 })
    await openLink(page, `pages/${route}`)
    await expect(cards(page).first()).toBeVisible()
    await cards(page).last().scrollIntoViewIfNeeded()
    // Set after the first list has arrived, so it delays the next one alone. The old cards must be
    // gone while the request waits.
    const release = await holdBack(page, /product\/queryForPage|queryProductList/)
    await choose(page)
    await expect(cards(page)).toHaveCount(0)
    release()
    // Height allowed for the bars at the top. A first card at y = 20 would lie beneath them and
    // fail, as would one above the window with a negative y.
    const bars = 80
    await expect
      .poll(async () => (await cards(page).first().boundingBox())?.y)
      .toBeGreaterThan(bars)
  })

for (const route of ['culturePKG/shop/main', `scenicPKG/shop/main?id=${idOf('scenic', '鲸歌崖')}`])
  test(`another long tab begins with its first card: ${route}`, async ({ page }) => {
    // Answers with as many records as were asked for and a total of 99, so every tab is long. The
    // attribute is part of the name, which tells the tabs apart, and the ids differ by tab, page
    // and index.
    await page.route(/queryPageFor(Scenic)?Attribute/, (route) => {
      const { pageNo, pageSize, attributeId } = route.request().postDataJSON()
      const records = Array.from({ length: pageSize }, (_, index) => ({
        id: `${attributeId}-${pageNo}-${index}`,
        name: `商品${attributeId}`,
      }))
      return route.fulfill({ json: { errorCode: '00000', data: { records, total: 99 } } })
    })
    await openLink(page, `pages/${route}`)
    await cards(page).nth(9).scrollIntoViewIfNeeded()
    const first = await cards(page).first().innerText()
    await screen(page).getByRole('tab').nth(1).click()
    // The text of the former first card must give way first; otherwise the position would be
    // judged on the old tab.
    await expect(cards(page).first()).not.toHaveText(first)
    // Waits for requests still under way, as cards added late could move the list.
    await page.waitForLoadState('networkidle')
    await expect(cards(page).first()).toBeInViewport()
  })

test("a city whose tickets fail does not show another city's", async ({ page }) => {
  await openLink(page, 'pages/shopPKG/mp/main')
  await expect(cards(page).first()).toBeVisible()
  // The first city has loaded before the refusals begin, so its cards are there to be shown by
  // mistake under the other city's name.
  await page.route('**/product/queryForPage', refuse)
  await tab(page, '墨溪市').click()
  await expect(button(page, '重新加载')).toBeVisible()
  await expect(cards(page)).toHaveCount(0)
})

test('one other try brings a store and its goods', async ({ page }) => {
  // Covers the store and its goods together, and is kept in a constant so that unroute gets the
  // same pattern as route.
  const calls = /subMch\/queryForDetail|product\/queryForPage/
  await page.route(calls, refuse)
  await openLink(page, 'pages/shopPKG/storeDetail/main?id=324179981')
  await expect(button(page, '重新加载')).toBeVisible()
  await page.unroute(calls)
  await button(page, '重新加载').click()
  await expect(cards(page).first()).toBeVisible()
})

test('the list of packages ends only after its last page', async ({ page }) => {
  // The empty function gives `release` a value from the start. The promise's executor runs at
  // once, so the real resolver is in place before a request can come.
  let release = () => {}
  const held = new Promise<void>((resolve) => {
    release = resolve
  })
  await page.route('**/product-group/queryForPage', async (route) => {
    // The first page passes at once and later ones wait for the release. The list thus stands at
    // 10 cards with the rest pending, then grows to 12.
    if (route.request().postDataJSON().pageNo > 1) await held
    await route.continue()
  })
  await openLink(page, 'pages/shopPKG/productGroup/main')
  await expect(cards(page)).toHaveCount(10)
  await cards(page).last().scrollIntoViewIfNeeded()
  // With the second page still on its way, the notice for the end of the list would be premature.
  await expect(page.getByText('已经到底啦')).toBeHidden()
  release()
  await expect(cards(page)).toHaveCount(12)
  await expect(page.getByText('已经到底啦')).toBeVisible()
})

test('each line of a package opens with its own blocks and its price in the package', async ({
  page,
}) => {
  await openLink(page, 'pages/shopPKG/productGroup/main')
  await page.getByRole('searchbox').fill('山海')
  await expect(cards(page)).toHaveCount(1)
  await button(page, '山海慢游全家福套餐').click()
  const popup = page.getByRole('dialog', { name: '山海慢游全家福套餐' })

  // Anchored at the start, so that a button which merely contains these words further on does not
  // match.
  await button(page, /^山海四日慢游/).click()
  await expect(popup).toContainText('¥1445.00')
  await expect(popup.getByText('行程路线')).toBeVisible()
  await popup.getByRole('button', { name: '关闭' }).click()

  await button(page, /^啤酒花手工皂/).click()
  await expect(popup).toContainText(/¥31\.00.*剩余.*运费.*百灯巷老铺/s)
  // The popup serves a different line now, and the route shown for the tour must not remain from
  // the time before.
  await expect(popup.getByText('行程路线')).toBeHidden()
  await popup.getByRole('button', { name: '关闭' }).click()

  await expect(button(page, '点赞')).toBeHidden()
  await button(page, '分享商品').click()
  await expect(page.getByRole('button', { name: '分享海报' })).toBeVisible()
})

test('a package with a line that is not on sale yet cannot be bought', async ({ page }) => {
  await openLink(page, 'pages/shopPKG/shopDetail/group?id=7311')
  await expect(button(page, '该商品暂不支持购买')).toBeDisabled()
})
