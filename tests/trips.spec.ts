/*
 * Follows custom trips from choosing a destination and days, through the generated plan, to
 * saving, opening and deleting. One test fills the account through the app's own API functions,
 * which is quicker than thirty rounds of the form, and two others make requests fail to see that
 * the page recovers. All of them act as USER, whom beforeEach logs in.
 */
import type { Page } from '@playwright/test'
import { deleteTrip, saveTrip, tripList } from '../src/subjects/trips/api'
import { allowPosition, expect, openLink, screen, test } from './journey'

const USER = '13800000002'
const MOXI = '370400000000'

const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true })
const sights = (page: Page) =>
  screen(page).getByRole('region', { name: '景点' }).getByRole('article')

test.beforeEach(async ({ page, sample }) => {
  await allowPosition(page)
  await sample.logIn(USER)
})

test('a trip is generated, saved under a name, opened and deleted', async ({ page }) => {
  await page.goto('/')
  // The last click comes before any destination is chosen and has to be refused with the message
  // below.
  for (const name of ['详情', '路线', '定制游', '创建定制游', '生成定制游'])
    await button(page, name).click()
  await expect(page.getByText('请选择目的地')).toBeVisible()
  for (const name of ['墨溪市', '2天', '生成定制游']) await button(page, name).click()
  await expect(page.getByText('规划行程中')).toBeVisible()

  await button(page, '保存行程').click()
  // allTextContents does not wait for anything; the click on 保存行程 before it has already waited for
  // the plan's button. The texts are kept to prove that the saved trip opens with the same sights
  // in the same order.
  const planned = await sights(page).allTextContents()
  await button(page, '确定').click()
  await expect(page.getByText('请输入行程名称')).toBeVisible()
  await page.getByPlaceholder('请输入行程名称').fill('去看水墨')
  await button(page, '确定').click()
  await expect(page.getByText('保存成功')).toBeVisible()
  // Given as an array, the expectation also demands exactly one article.
  await expect(screen(page).getByRole('article')).toHaveText([/去看水墨墨溪市2天.*墨溪古镇/])

  await button(page, '去看水墨').click()
  await expect(sights(page)).toHaveText(planned)
  await button(page, '删除行程').click()
  await button(page, '确定').click()
  await expect(page.getByText('删除成功')).toBeVisible()
  await expect(screen(page).getByText('暂无数据')).toBeVisible()
})

test('with thirty trips another is refused; only their owner deletes them', async ({
  page,
  sample,
}) => {
  const customTravelSubV2CreateDto = { hotelIds: [], foodIds: [], scenicIds: [] }
  const trip = { dst: MOXI, days: '1', name: '周末', type: 2 as const, customTravelSubV2CreateDto }
  // Saved for the same user that the page is logged in as, so the page meets the limit. The calls
  // run one after another.
  for (let count = 0; count < 30; count++) await sample.ask(saveTrip, trip, USER)
  const { records } = await sample.ask(tripList, { pageSize: 1 }, USER)
  // The id is real and belongs to USER, so it is the different account that makes the call fail.
  await expect(
    sample.ask(deleteTrip, { id: records[0].strategyId }, '13800000001'),
  ).rejects.toBeDefined()

  await openLink(page, 'pages/playToolsPKG/dzy/main')
  await button(page, '创建定制游').click()
  await expect(page.getByText('最多创建30条')).toBeVisible()
  await expect(button(page, '生成定制游')).toBeHidden()
})

test('no trip is generated until the days have come', async ({ page }) => {
  // Only the first request for the days fails. The retry button then gets the usual reply, and 2天
  // can be chosen.
  await page.route(
    /route_strategy_days/,
    (route) => route.fulfill({ json: { errorCode: '00001', message: '服务繁忙' } }),
    { times: 1 },
  )
  await openLink(page, 'pages/playToolsPKG/dzy/main')
  for (const name of ['创建定制游', '墨溪市', '生成定制游']) await button(page, name).click()
  await expect(page.getByText('请选择天数')).toBeVisible()
  for (const name of ['加载失败，点此重试', '2天', '生成定制游']) await button(page, name).click()
  await expect(page).toHaveURL(/days=2/)
})

test('a plan that fails ends the wait; the back key closes the save dialog only', async ({
  page,
}) => {
  const scenic = /queryForScenicPage/
  await page.route(scenic, (route) =>
    route.fulfill({ json: { errorCode: '00001', message: '服务繁忙' } }),
  )
  await openLink(page, `pages/playToolsPKG/dzyDetail/main?areaCode=${MOXI}&days=1`)
  const again = screen(page).getByRole('button', { name: /重/ })
  await again.waitFor()
  // The route must go before the retry is pressed, or the second attempt would fail like the
  // first.
  await page.unroute(scenic)
  await again.click()
  await button(page, '保存行程').click()
  await expect(page.getByPlaceholder('请输入行程名称')).toBeVisible()
  // Back has to take away the dialog alone; the sights checked afterwards show that the plan
  // beneath it stayed.
  await page.goBack()
  await expect(page.getByPlaceholder('请输入行程名称')).toBeHidden()
  await expect(sights(page).first()).toBeVisible()
})
