/*
 * Follows guides from list, topic or link into their detail and back, checking that likes,
 * favourites, follows, deletions, shares and review states agree on both sides. Position is
 * allowed before each test, and guides are addressed by name through idOf. Several tests change a
 * guide on one screen and then read it on another, so the order of steps within a test matters.
 * Where a test asserts that something is absent, it first waits for a sign that the page has got
 * that far.
 */
import type { Page } from '@playwright/test'
import { idOf } from '../backend/world/entry'
import { allowPosition, expect, logIn, openLink, screen, test, watchOtherApps } from './journey'

const CREATOR = '13800000001'
const LIST = 'pages/indexPKG/strategy/main'
const SUNRISE = '鲸歌崖日出，我替你踩好了点'

const guide = (name: string) => `pages/indexPKG/strategyDetail/main?id=${idOf('strategy', name)}`
/**
 * Searches the whole page and not just the current screen as cards does, so it also reaches
 * buttons of dialogs that lie outside the screen.
 */
const button = (page: Page, name: string | RegExp) =>
  page.getByRole('button', { name, exact: true })
const cards = (page: Page) => screen(page).getByRole('article')

/**
 * Rows that load push the ending further down, so one scroll may not be enough. toPass repeats
 * both steps until the end text shows, and the short timeouts keep a single try from using up the
 * time.
 */
async function scrollToEnd(page: Page) {
  await expect(async () => {
    await screen(page).locator('.ending').scrollIntoViewIfNeeded({ timeout: 1000 })
    await expect(screen(page).getByText('已经到底啦')).toBeVisible({ timeout: 500 })
  }).toPass()
}

test.beforeEach(({ page }) => allowPosition(page))

test('a like given in a guide shows on its card, in a list that kept its place', async ({
  page,
  sample,
}) => {
  await sample.logIn()
  await openLink(page, LIST)
  await scrollToEnd(page)
  // A locator is looked up anew at each use. After the way back it is the same card only if the
  // list still holds all the rows loaded before.
  const card = cards(page).last()
  const name = await card.getByRole('button').innerText()
  const likes = Number(await card.locator('.likes').innerText())
  await card.scrollIntoViewIfNeeded()
  // Measured after scrolling, because the box is relative to the viewport; the comparison on
  // return therefore covers the scroll position too.
  const place = await card.boundingBox()
  // One a row.
  expect(place?.width).toBeGreaterThan(300)
  await card.click()

  await expect(page.getByRole('heading', { name })).toBeVisible()
  await button(page, '关注').click()
  await expect(page.getByText('关注成功')).toBeVisible()
  for (const mark of [/^点赞/, /^收藏/]) {
    await button(page, mark).click()
    await expect(button(page, mark)).toHaveAttribute('aria-pressed', 'true')
  }
  await button(page, '返回').click()
  // With 12 likes before, the card must now say 13, without the list being reloaded by the test.
  await expect(card.locator('.liked')).toHaveText(String(likes + 1))
  await expect.poll(() => card.boundingBox()).toEqual(place)

  await card.click()
  await expect(button(page, /^收藏/)).toHaveAttribute('aria-pressed', 'true')
  await button(page, '已关注').click()
  await expect(page.getByText('您确认取消关注吗？')).toBeVisible()
  await button(page, '确定').click()
  await expect(button(page, '关注')).toBeVisible()
})

test('a like asks for a login, which brings the marks that were given before', async ({
  page,
  otherPhone,
}) => {
  // Uses the same number that logs in on the other page below, so the like and the follow belong
  // to one account.
  const earlier = await otherPhone(CREATOR)
  await openLink(earlier, guide(SUNRISE))
  await button(earlier, /^点赞/).click()
  await expect(button(earlier, /^点赞/)).toHaveAttribute('aria-pressed', 'true')
  await button(earlier, '关注').click()
  await expect(button(earlier, '已关注')).toBeVisible()

  await openLink(page, guide(SUNRISE))
  await button(page, /^点赞/).click()
  await button(page, '确定').click()
  await logIn(page, CREATOR)
  // The earlier like must still be on: the tap that led to the login may not have switched it off.
  await expect(button(page, /^点赞/)).toHaveAttribute('aria-pressed', 'true')
  await expect(button(page, '已关注')).toBeVisible()
})

test('an author deletes a guide and finds it gone', async ({ page, sample }) => {
  const name = '古驿道上走一天，寄三张明信片'
  await sample.logIn(CREATOR)
  await openLink(page, LIST)
  await screen(page).getByRole('tab', { name: '雁回市' }).click()
  await button(page, name).click()
  await expect(button(page, '编辑')).toBeVisible()
  // A count of zero is true on a page still loading, hence the wait for 编辑 before it.
  await expect(button(page, '关注')).toHaveCount(0)
  await button(page, '删除').click()
  await button(page, '确定').click()
  await expect(page.getByText('删除成功')).toBeVisible()
  await expect(cards(page)).toHaveCount(2)
  await expect(button(page, name)).toHaveCount(0)

  await openLink(page, guide(name))
  await expect(page.getByText('该攻略已停用')).toBeVisible()
})

test('a guide that is deleted leaves the topic from which it was opened', async ({
  page,
  sample,
}) => {
  const name = '古驿道上走一天，寄三张明信片'
  await sample.logIn(CREATOR)
  await openLink(page, guide(name))
  await button(page, /^# /).first().click()
  await expect(page.getByRole('heading', { name: '话题' })).toBeVisible()
  await scrollToEnd(page)
  // count() does not wait, so the list must be complete first. If rows were still arriving, 8
  // before and 7 after would prove nothing.
  const before = await cards(page).count()
  await button(page, name).click()
  await button(page, '删除').click()
  await button(page, '确定').click()
  await expect(cards(page)).toHaveCount(before - 1)
  await expect(button(page, name)).toHaveCount(0)
})

test('a topic counts a double tap once and shows each of its posts once', async ({
  page,
  sample,
}) => {
  const asked: string[] = []
  // Keeps what follows the last slash, so a URL ending in /like is counted as 'like'.
  page.on('request', (request) => asked.push(request.url().split('/').at(-1) ?? ''))
  const times = (call: string) => asked.filter((one) => one === call).length
  await sample.logIn()
  await openLink(page, guide(SUNRISE))
  await button(page, '# 把日子过慢一点').click()

  // Picks the first heart with a two-digit count. The pattern is applied again after the tap, so
  // the count has to stay within two digits when it grows by one.
  const heart = screen(page)
    .getByLabel('点赞')
    .filter({ hasText: /^\s*\d\d\s*$/ })
    .first()
  const likes = Number(await heart.innerText())
  await heart.dblclick()
  await expect(heart).toHaveText(String(likes + 1))
  await scrollToEnd(page)
  const names = await cards(page).locator('.name').allInnerTexts()
  // The first number finds missing posts, the second finds repeated ones: a post shown twice would
  // give 25 names but only 24 different ones.
  expect([names.length, new Set(names).size]).toEqual([25, 25])
  await expect(heart).toHaveText(String(likes + 1))
  // Two taps make one like request, and the 25 posts arrive in three list requests.
  expect([times('like'), times('searchLabelRelationData')]).toEqual([1, 3])
})

test('a guide is found by a word, and its marker opens the map', async ({ page }) => {
  const handedOver = await watchOtherApps(page)
  await openLink(page, LIST)
  await button(page, '搜攻略').click()
  await screen(page).locator('input').fill('踩好了点')
  await screen(page).getByText('踩好了点').click()
  await button(page, /^鲸歌崖.*>$/)
    .first()
    .click()
  await expect.poll(handedOver).toContain('鲸歌崖')
})

test('a favourite shows as the service has it, also where its reply was lost', async ({
  page,
  sample,
}) => {
  await sample.logIn()
  // The backend stores the favourite, but the page sees a failed request. The mark must still end
  // up pressed, with no second tap.
  await page.route('**/collection/collect', async (route) => {
    await route.fetch()
    await route.abort()
  })
  await openLink(page, guide(SUNRISE))
  await button(page, /^收藏/).click()
  await expect(button(page, /^收藏/)).toHaveAttribute('aria-pressed', 'true')
})

test('each share of a guide counts, by its page and by its own button', async ({ page }) => {
  await page.context().grantPermissions(['clipboard-read', 'clipboard-write'])
  const shared = () => page.waitForRequest('**/collection/share')
  await openLink(page, guide(SUNRISE))
  // The wait is set up together with the tap, since a request sent before anyone listens would be
  // missed. The first 分享 counts at once; the last one leads to 分享链接, and that tap is what counts.
  const [counted] = await Promise.all([shared(), button(page, '分享').first().click()])
  expect(counted.postDataJSON()).toMatchObject({ type: 2, sourceId: idOf('strategy', SUNRISE) })
  await button(page, '分享').last().click()
  await Promise.all([shared(), button(page, '分享链接').click()])
})

test('a guide offers its related content, or else a comment', async ({ page, sample }) => {
  await sample.logIn()
  await openLink(page, guide(SUNRISE))
  await button(page, '相关推荐').click()
  await expect(page.getByRole('dialog').getByRole('article').first()).toBeVisible()

  // This guide offers 写评论 where the one before offers 相关推荐, so both cases are covered.
  await openLink(page, guide('运河边的一日三餐'))
  await button(page, '写评论').click()
  await expect(page.getByRole('textbox')).toBeVisible()
})

test('an author reads how the review stands', async ({ page, sample }) => {
  await sample.logIn(CREATOR)
  // The extra parameter makes the link open with the review state. A pending guide has no reason
  // to show, whereas the refused one below must offer 查看原因.
  await openLink(page, `${guide('银沙湾的日落，比预报晚了四分钟')}&isAuditStatus=true`)
  await expect(page.getByRole('heading', { name: '待审核' })).toBeVisible()
  await expect(button(page, '查看原因')).toHaveCount(0)
  await button(page, '我知道了').click()
  await expect(button(page, '删除')).toBeVisible()
  // The pattern is open at its end, so a button whose name goes on after 点赞 is ruled out too.
  await expect(button(page, /^(编辑|点赞)/)).toHaveCount(0)
  await button(page, '审核意见').click()
  await button(page, '我知道了').click()

  await openLink(page, `${guide('金桂山下的民宿，报我名字打折')}&isAuditStatus=true`)
  await expect(page.getByRole('heading', { name: '审核未通过' })).toBeVisible()
  await expect(button(page, '查看原因')).toBeVisible()
})

test('a guide of another channel leads home', async ({ page }) => {
  // Ids and name are made up for this reply. The notice has to appear instead of the guide, so the
  // name is looked for only once the notice is visible.
  const data = { id: '1', name: '别处的攻略', channelIds: '7,8' }
  await page.route('**/strategy/details', (route) =>
    route.fulfill({ json: { errorCode: '00000', data } }),
  )
  await openLink(page, guide(SUNRISE))
  await expect(page.getByText('该内容不属于这个渠道')).toBeVisible()
  await expect(page.getByText(data.name)).toHaveCount(0)
  await button(page, '我知道了').click()
  await expect(page).toHaveURL(/pages\/index\/main/)
})
