/*
 * Checks filtered, paged lists from both ends: which requests a list sends while it is scrolled
 * and filtered, and what is left on the page when a filtered request is aborted and then tried
 * again. Both tests read rows as articles inside the current screen, and both scroll before they
 * filter, so the filter meets a list that has already been moved.
 */
import { expect, openLink, screen, test } from './journey'

test('a content list shows what its filter bar asks for, and more as it is scrolled', async ({
  page,
}) => {
  // Request bodies in the order they were sent. The listener is set before the page opens, so page
  // 1 is recorded too.
  const asked: Record<string, unknown>[] = []
  page.on('request', (request) => {
    if (request.url().endsWith('/scenic/queryForPage')) asked.push(request.postDataJSON())
  })
  await openLink(page, 'pages/diyPKG/diy0/main?pageId=5501')
  const cards = screen(page).getByRole('article')
  await expect(cards).toHaveCount(10)
  await cards.last().scrollIntoViewIfNeeded()
  await expect(cards).toHaveCount(20)
  expect(asked.map(({ pageNo }) => pageNo)).toEqual([1, 2])

  const choose = async (menu: string, option: string) => {
    const name = (text: string) => screen(page).getByRole('button', { name: text, exact: true })
    await name(menu).click()
    await name(option).click()
  }
  await choose('地区', '汐屿市')
  await choose('景区等级', '4A级')
  await choose('类型', '亲子')
  // Choosing options sends nothing; 确定 then sends a single request with the three choices
  // together, and its pageNo goes from 2 back to 1.
  expect(asked).toHaveLength(2)
  await screen(page).getByRole('button', { name: '确定' }).click()
  await expect(screen(page).getByText('已经到底啦')).toBeVisible()
  expect(asked).toHaveLength(3)
  expect(asked[2]).toMatchObject({
    areaCode: '370200000000',
    scenicLevel: '04',
    labelIds: [expect.stringMatching(/^\d+$/)],
    pageNo: 1,
  })
  // all() does not wait for rows, so the end text has to be visible first.
  for (const card of await cards.all()) {
    await expect(card).toContainText('4A')
    await expect(card).toContainText('亲子')
  }
})

test('a filter whose request fails leaves no row of the choice before, and its button in sight', async ({
  page,
}) => {
  await openLink(page, 'pages/culturePKG/project/main')
  const cards = screen(page).getByRole('article')
  await expect(cards.first()).toBeVisible()
  await cards.last().scrollIntoViewIfNeeded()

  await page.route('**/heritage-project/queryForPage', (route) => route.abort())
  await screen(page).getByRole('button', { name: '地区' }).click()
  await screen(page).getByRole('menuitem', { name: '汐屿市' }).click()
  const retry = screen(page).getByRole('button', { name: '重新加载' })
  await expect(retry).toBeInViewport()
  await expect(cards).toHaveCount(0)

  // Without this the retry would be aborted as well.
  await page.unrouteAll()
  await retry.click()
  await expect(cards.first()).toBeInViewport({ ratio: 1 })
  for (const card of await cards.all()) await expect(card).toContainText('汐屿市')
})
