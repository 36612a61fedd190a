/*
 * Starts at the home page, enters the food screen before each test and follows three ways on from
 * there: a dish with its restaurants, the food map and the local activities. Rows are looked up
 * within a named region, which keeps articles elsewhere on the screen out of the counts and
 * positions.
 */
import type { Page } from '@playwright/test'
import { allowPosition, expect, screen, test } from './journey'

const button = (page: Page, name: string) => screen(page).getByRole('button', { name, exact: true })
const rows = (page: Page, list: string) =>
  screen(page).getByRole('region', { name: list }).getByRole('article')

async function choose(page: Page, menu: string, option: string) {
  await button(page, menu).click()
  await screen(page).getByRole('menuitem', { name: option }).click()
}

test.beforeEach(async ({ page }) => {
  await allowPosition(page)
  await page.goto('/')
  await button(page, '美食').first().click()
})

test('the restaurants of a dish are sorted by distance', async ({ page }) => {
  await button(page, '品美食').click()
  await expect(screen(page).getByText('特色美食精选')).toBeVisible()
  await button(page, '灯笼蟹黄包').click()
  await expect(rows(page, '店铺推荐').first()).toContainText('百灯巷蟹包铺')

  // The menu must end to the left of the other button: at x 20 and 80 wide, it needs that button
  // to start beyond 100. A missing box fails the check too, since null is no number and nothing is
  // less than NaN.
  const related = await button(page, '相关推荐').boundingBox()
  const menu = await button(page, '综合排序').boundingBox()
  expect(menu && menu.x + menu.width).toBeLessThan(Number(related?.x))

  await rows(page, '店铺推荐').nth(2).scrollIntoViewIfNeeded()
  await choose(page, '综合排序', '距离优先')
  await expect(rows(page, '店铺推荐').first()).toContainText('麦浪鲜啤餐吧')
  await rows(page, '店铺推荐').first().click()
  await expect(page).toHaveURL(/commonDetail\/main\?id=\d+&dataType=food/)
})

test('the food map sorts and narrows; what its search picks opens once', async ({ page }) => {
  await button(page, '吃货地图').click()
  await choose(page, '距离优先', '价格最低')
  // A list of patterns fixes the number of rows as well as their order.
  await expect(rows(page, '餐厅')).toHaveText([/蟹包铺/, /灯下小海鲜/, /麦浪/])
  await choose(page, '全部', '中餐厅')
  await expect(rows(page, '餐厅')).toHaveText([/灯下小海鲜/])

  await button(page, '搜索名称').click()
  await screen(page).getByPlaceholder('请输入搜索关键词').fill('麦浪')
  await screen(page)
    .getByRole('button', { name: /^麦浪鲜啤餐吧/ })
    .click()
  await expect(screen(page).getByRole('heading', { name: '麦浪鲜啤餐吧' }).first()).toBeVisible()

  await page.goBack()
  // A click needs exactly one match, so the choice of 中餐厅 must have outlasted the search and the
  // way back.
  await rows(page, '餐厅').click()
  await expect(screen(page).getByRole('heading', { name: '灯下小海鲜' }).first()).toBeVisible()
  // One step back must reach the map; a detail opened twice would still be showing here.
  await page.goBack()
  await expect(page).toHaveURL(/chdt\/main/)
})

test('a local activity opens as an article', async ({ page }) => {
  await button(page, '本地活动').click()
  await expect(page).toHaveURL(/activityList/)
  await button(page, '澜川鲜啤节').click()
  await expect(page).toHaveURL(/article\/main/)
  await expect(
    screen(page).getByRole('article').getByRole('heading', { name: '澜川鲜啤节' }),
  ).toBeVisible()
})
