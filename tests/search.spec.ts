/*
 * Follows a search from the box on the home page to its results, its filters, its history and the
 * way back. Most tests type into the search box and then read the articles that stand for hits.
 * Two things are checked again and again: what survives a reload or a step back, and that old hits
 * do not linger when the text or the tab changes. A test that reaches the global search results
 * first answers the question about the position with allowLocation, as those results wait for it.
 */
import type { Page } from '@playwright/test'
import { expect, openLink, screen, test } from './journey'

/** Answers the explanation that comes before the phone asks for the position. */
const allowLocation = (page: Page) => page.getByRole('button', { name: '允许使用' }).click()

test('a search is narrowed by type and area, and found again in the history', async ({ page }) => {
  await openLink(page, '/pages/index/main')
  await screen(page).getByRole('button', { name: '景区/攻略/酒店/商品' }).click()
  const box = screen(page).getByRole('searchbox')
  await expect(box).toBeFocused()
  // These characters have a meaning in addresses: left unencoded, `#` would cut the query off and
  // `&` would split it. The box must show them unchanged after the search.
  await box.fill('100% & #亲子')
  await box.press('Enter')
  await allowLocation(page)
  await expect(box).toHaveValue('100% & #亲子')
  await expect(screen(page).getByText('暂无数据')).toBeVisible()

  await box.fill('亲子')
  await box.press('Enter')
  const hits = screen(page).getByRole('article')
  await expect(hits).toHaveCount(2)
  await screen(page).getByRole('tab', { name: '景点' }).click()
  await screen(page).getByRole('button', { name: '选择地区' }).click()
  await screen(page).getByRole('button', { name: '棠湖市' }).click()
  await screen(page).getByRole('button', { name: '确定' }).click()
  await expect(hits).toHaveCount(1)
  await expect(hits).toContainText('万亩海棠园')

  await page.goBack()
  await expect(box).toBeEmpty()
  const words = screen(page).getByRole('region', { name: '历史搜索' }).getByRole('listitem')
  await screen(page).getByRole('button', { name: '古镇' }).click()
  await expect(box).toHaveValue('古镇')
  await page.goBack()
  // Newest first. 亲子 is missing because it was typed on the result page, while the list holds the
  // searches that started from this one.
  await expect(words).toHaveText(['古镇', '100% & #亲子'])
  await page.reload()
  await expect(words).toHaveText(['古镇', '100% & #亲子'])
  await screen(page).getByRole('button', { name: '清空历史搜索' }).click()
  await expect(words).toHaveCount(0)
})

test('a reload brings back the latest search, and one back leaves it', async ({ page }) => {
  // Opened first so that the step back has somewhere to lead. The second search and the chosen
  // area must not add entries of their own, or one step would not reach it.
  await openLink(page, '/pages/index/main')
  await openLink(page, '/pages/indexPKG/globalSearch/search?searchKey=海')
  await allowLocation(page)
  const box = screen(page).getByRole('searchbox')
  await box.fill('100% & #亲子')
  await box.press('Enter')
  await expect(screen(page).getByText('暂无数据')).toBeVisible()
  await screen(page).getByRole('button', { name: '选择地区' }).click()
  await screen(page).getByRole('button', { name: '棠湖市' }).click()
  await screen(page).getByRole('button', { name: '确定' }).click()
  await page.reload()
  await expect(box).toHaveValue('100% & #亲子')
  await expect(screen(page).getByRole('button', { name: '选择地区 棠湖市' })).toBeVisible()
  await page.goBack()
  await expect(page).toHaveURL(/index\/main$/)
})

test('a tab whose search fails shows the failure, not the hits of the tab before', async ({
  page,
}) => {
  await openLink(page, '/pages/indexPKG/globalSearch/search?searchKey=海')
  await allowLocation(page)
  const hits = screen(page).getByRole('article')
  await expect(hits.first()).toBeVisible()

  // `times: 1` spends the abort on the ticket tab's first request, so 重新加载 gets a real answer
  // without lifting the route.
  await page.route('**/search/searchAll', (route) => route.abort(), { times: 1 })
  await screen(page).getByRole('tab', { name: '门票' }).click()
  await expect(screen(page).getByText('没有加载出来')).toBeVisible()
  await expect(hits).toHaveCount(0)
  await screen(page).getByRole('button', { name: '重新加载' }).click()
  await expect(hits.first()).toContainText('起')
})

test('a page opened from a found list leads back to the same place of it', async ({ page }) => {
  await openLink(page, '/pages/searchPKG/playback/main?dataType=media&allMedia=1')
  const hits = screen(page).getByRole('article')
  const last = hits.filter({ hasText: '全景漫游' }).last()
  await last.scrollIntoViewIfNeeded()
  await expect(screen(page).getByText('已经到底啦')).toBeVisible()
  // `last` is looked up anew at each use and moves on as the list grows. Only after the line 已经到底啦
  // is it settled, so the scroll is repeated before the height is measured.
  await last.scrollIntoViewIfNeeded()
  const top = async () => (await last.boundingBox())?.y
  const before = await top()
  await last.click()
  await expect(page).toHaveURL(/webView/)
  await page.goBack()
  await expect(last).toBeInViewport()
  expect(await top()).toBe(before)

  await screen(page).getByRole('searchbox').fill('雪')
  await expect(hits).toHaveCount(1)
  await screen(page).getByRole('button', { name: '全部类型' }).click()
  await screen(page).getByRole('button', { name: '非遗' }).click()
  await screen(page).getByRole('button', { name: '确定' }).click()
  await expect(screen(page).getByText('暂无数据')).toBeVisible()
})

test('what a new text finds is shown from its first hit', async ({ page }) => {
  await openLink(page, '/pages/searchPKG/course/main')
  const hits = screen(page).getByRole('article')
  // Moves well down the list first; from its top, a scroll position wrongly kept would not show.
  await hits.nth(8).scrollIntoViewIfNeeded()
  await screen(page).getByRole('button', { name: '地区' }).click()
  await screen(page).getByRole('searchbox').fill('的')
  await expect(screen(page).getByRole('button', { name: '重置' })).toBeHidden()
  await expect(hits.filter({ hasNotText: '的' })).toHaveCount(0)
  // With the old scroll position the first hit would lie near or above the upper edge, with a
  // small or negative y.
  await expect.poll(async () => (await hits.first().boundingBox())?.y).toBeGreaterThan(140)
})
