import type { Page, Route } from '@playwright/test'
import { idOf } from '../backend/world/entry'
import { labelsOf } from '../backend/world/labels'
import { setCollect, setLike } from '../src/subjects/collections/api'
import { createComment } from '../src/subjects/comments/api'
import { subscribe } from '../src/subjects/follows/api'
import { expect, logIn, openLink, screen, test } from './journey'

const CREATOR = '13800000001'
const VISITOR = '13900000001'
const HOME = 'pages/ugcPKG/main/index'
const WHALE = '等了九天，等到一只跃出海面的鲸'

const button = (page: Page, name: string | RegExp) =>
  screen(page).getByRole('button', { name, exact: true })
const tab = (page: Page, name: string) => screen(page).getByRole('tab', { name, exact: true })
const card = (page: Page, name: string) =>
  screen(page).getByRole('article').filter({ hasText: name })
const footer = (page: Page, name: string) =>
  page.getByRole('navigation', { name: '社区' }).getByRole('button', { name })
/** The slide on the screen; its neighbours are hidden from view. */
const slide = (page: Page) => screen(page).locator('.pager').getByRole('article')

/** The slides whose videos are playing, with a note on those that sound. */
const playing = (page: Page) =>
  page
    .locator('video')
    .evaluateAll((videos: HTMLVideoElement[]) =>
      videos
        .filter(({ paused }) => !paused)
        .map((video) => `${video.closest('article')?.ariaLabel}${video.muted ? '' : ' ♪'}`),
    )

async function swipe(page: Page, to: 'next' | 'previous' = 'next') {
  const before = await slide(page).getAttribute('aria-label')
  await slide(page).evaluate((shown, to) => shown[`${to}ElementSibling`]?.scrollIntoView(), to)
  await expect(slide(page)).not.toHaveAttribute('aria-label', before ?? '')
}

async function playThird(page: Page) {
  const videos = screen(page).getByRole('button', { name: /^视频/ })
  const name = (await videos.nth(2).innerText()).trim()
  // By its name: the next page of the list may put another one in third place.
  await videos.filter({ hasText: name }).click()
  await expect(slide(page)).toHaveAccessibleName(name)
  await expect(slide(page)).toBeInViewport({ ratio: 0.99 })
  await expect.poll(() => playing(page)).toEqual([`${name} ♪`])
}

test('an author reads why a work was rejected, appeals once and is answered', async ({
  page,
  sample,
  clock,
}) => {
  const OBJECT = '若您对审核结果有异议，可点此进行申诉'
  await sample.logIn(CREATOR)
  await openLink(page, HOME)
  await footer(page, '我的').click()
  await button(page, '消息，有未读').click()
  const rejections = button(page, /不通过原因/)

  await rejections.nth(1).click()
  await expect(page.getByText('封面不够清晰')).toBeVisible()
  await expect(button(page, OBJECT)).toHaveCount(0)
  await page.goBack()
  await expect(rejections.nth(1)).not.toHaveAccessibleName(/未读/)

  await rejections.first().click()
  await expect(page.getByText('内容含有广告推广信息')).toBeVisible()
  await button(page, OBJECT).click()
  await button(page, '申诉').click()
  await expect(page.getByText('请填写原因')).toBeVisible()
  await page.getByRole('textbox', { name: '申诉理由' }).fill('只是推荐住过的店')
  await button(page, '申诉').dblclick()
  await expect(page.getByText('申诉成功')).toBeVisible()
  await button(page, OBJECT).click()
  await expect(page.getByText('您已进行申诉，请等待申诉结果')).toBeVisible()
  await page.getByRole('button', { name: '我知道了' }).click()

  await clock.advance(31_000)
  await page.reload()
  await button(page, '查看消息').click()
  await button(page, /您的申诉平台已回复/).click()
  await expect(page.getByText('《江边这间房，报我名字打折》申诉已有回复')).toBeVisible()
  await expect(page.getByText('我们已重新核对')).toBeVisible()
})

test('a creator finds who liked, followed and commented, follows back and answers', async ({
  page,
  sample,
  clock,
  otherPhone,
}) => {
  const { id = '' } = await sample.logIn(CREATOR)
  const businessId = idOf('ugcvideo', '芦花落在船头的声音')
  await sample.ask(setLike, { type: 1, sourceId: businessId, status: 1 }, VISITOR)
  await sample.ask(subscribe, { subscribedUserId: id }, VISITOR)
  const comment = { businessType: 4, businessId, coverImg: '', parentId: '', level: 5 }
  await sample.ask(createComment, { ...comment, content: '几点的船？', areaCodeList: [] }, VISITOR)
  await clock.advance(31_000)

  await openLink(page, 'pages/myPKG/notice/main')
  const newest = screen(page).getByRole('listitem').first()
  await tab(page, '赞和收藏').click()
  await expect(newest).toContainText(/APP用户\s*赞了你的作品/)
  await tab(page, '新增关注').click()
  await newest.getByRole('button', { name: '回关' }).click()
  await expect(newest.getByRole('button', { name: '已关注' })).toBeVisible()
  await tab(page, '评论回复').click()
  await expect(newest).toContainText('几点的船？')
  const answer = screen(page).getByRole('button', { name: '回复评论' })
  await answer.first().click()
  await page.getByPlaceholder('回复@APP用户').fill('下午四点二十')
  await page.goBack()
  await answer.nth(1).click()
  await expect(page.getByText('已填写的内容不会保留')).toBeVisible()
  await page.getByRole('button', { name: '取消' }).click()
  await answer.first().click()
  await button(page, '发送').click()
  await expect(page.getByText('评论成功')).toBeVisible()
  await clock.advance(31_000)

  const other = await otherPhone(VISITOR)
  await openLink(other, 'pages/myPKG/notice/main')
  await tab(other, '评论回复').click()
  await expect(other.getByRole('listitem')).toContainText(/山野拾光.*下午四点二十.*几点的船？/)
  await openLink(other, 'pages/ugcPKG/main/subscribe?tab=1')
  await expect(button(other, '相互关注')).toBeVisible()
})

test('the third video of a creator plays, then one at a time, and takes a comment', async ({
  page,
  sample,
  clock,
}) => {
  await sample.logIn(VISITOR)
  await openLink(page, HOME)
  await page.getByPlaceholder('搜索想看的内容').fill('等了九天')
  await card(page, WHALE).getByRole('button', { name: '阿澜爱看海' }).click()
  await expect(screen(page).getByRole('heading', { name: '阿澜爱看海' })).toBeVisible()
  await playThird(page)
  await page.goBack()
  await button(page, /^视频/).first().click()
  await expect(slide(page)).toBeVisible()

  await slide(page).getByRole('button', { name: '关注' }).click()
  await expect(page.getByText('关注成功')).toBeVisible()
  await swipe(page)
  const name = await slide(page).getAttribute('aria-label')
  await expect.poll(() => playing(page)).toEqual([`${name} ♪`])
  await expect(slide(page).getByRole('button', { name: '已关注' })).toBeVisible()
  await button(page, '暂停').click()
  await expect.poll(() => playing(page)).toEqual([])
  await button(page, '播放').click()

  await button(page, '发评论').click()
  const text = page.getByPlaceholder('请输入您的精彩评论')
  await text.fill('这片海真蓝')
  await button(page, '关闭').click()
  await expect(page.locator('.van-overlay:visible')).toHaveCount(0)
  await swipe(page)
  await page.goBack()
  await expect(page.getByText('已填写的内容不会保留')).toBeVisible()
  await page.getByRole('button', { name: '取消' }).click()
  await expect(page.locator('.van-overlay:visible')).toHaveCount(0)
  await swipe(page, 'previous')
  await button(page, '发评论').click()
  await expect(text).toHaveValue('这片海真蓝')
  await button(page, '发布').click()
  await page.getByRole('button', { name: '确定' }).click()
  await expect(page.getByText('这片海真蓝')).toHaveCount(0)
  await button(page, '关闭').click()
  await expect(page.locator('.van-overlay:visible')).toHaveCount(0)

  await button(page, '阿澜爱看海').click()
  await expect.poll(() => playing(page)).toEqual([])
  await expect(screen(page).getByRole('heading', { name: '阿澜爱看海' })).toBeVisible()
  await button(page, '已关注').click()
  await page.getByRole('button', { name: '确定' }).click()
  await expect(page.getByText('取消成功')).toBeVisible()
  await page.goBack()
  await expect.poll(() => playing(page)).toEqual([`${name} ♪`])
  await expect(slide(page).getByRole('button', { name: '关注', exact: true })).toBeVisible()

  await clock.advance(31_000)
  await button(page, /^评论/).click()
  await expect(page.getByText('这片海真蓝')).toBeVisible()
})

for (const [name, call] of Object.entries({ 收藏: setCollect, 赞过: setLike }))
  test(`the third video of "${name}" is the one that plays`, async ({ page, sample }) => {
    await sample.logIn(VISITOR)
    for (const video of [WHALE, '百灯巷亮灯的那一秒', '帐篷外面是银河', '冰棍比我先到终点'])
      await sample.ask(call, { type: 1, sourceId: idOf('ugcvideo', video), status: 1 }, VISITOR)
    await openLink(page, HOME)
    await footer(page, '我的').click()
    await tab(page, name).click()
    await playThird(page)
  })

test('the third video of a topic is the one that plays, also after a way past another player and a reload', async ({
  page,
}) => {
  const [{ id }] = labelsOf('topic', ['把日子过慢一点'])
  await openLink(page, `pages/indexPKG/topic/main?id=${id}`)
  await playThird(page)
  const name = (await slide(page).getAttribute('aria-label')) ?? ''
  await slide(page).locator('.author button').first().click()
  await button(page, /^视频/).filter({ hasNotText: name }).first().click()
  await expect(slide(page)).not.toHaveAccessibleName(name)
  await page.reload()
  await expect(slide(page)).toBeVisible()
  for (let steps = 0; steps < 2; steps++) await page.goBack()
  await expect(slide(page)).toHaveAccessibleName(name)
})

test('fifty videos on, only the neighbours have players, and the next has its picture', async ({
  page,
}) => {
  test.slow()
  await page.route('**/shortVideo/queryForPage', async (route) => {
    const body = route.request().postDataJSON()
    const reply = await (await route.fetch({ postData: { ...body, pageNo: 1 } })).json()
    const records = reply.data.records.filter(Boolean).map((video: object, index: number) => {
      const id = `${body.pageNo}-${index}`
      return { ...video, id, name: id }
    })
    await route.fulfill({ json: { ...reply, data: { records, total: 60 } } })
  })
  await openLink(page, 'pages/ugcPKG/shortVideo/main')
  const next = slide(page).locator('+ article video')
  for (let count = 0; count < 50; count++) {
    await expect(next).toHaveAttribute('poster')
    await swipe(page)
  }
  await expect(slide(page)).toHaveAccessibleName('6-0')
  await expect(page.locator('video')).toHaveCount(3)
  await expect
    .poll(() => next.evaluate((video: HTMLVideoElement) => video.readyState))
    .toBeGreaterThanOrEqual(2)
  await expect.poll(async () => (await playing(page)).length).toBe(1)
})

test('videos that failed to come are asked for again, and one that is gone leads back', async ({
  page,
}) => {
  await page.route('**/shortVideo/queryForPage', (route) =>
    route.request().postDataJSON().pageNo === 1
      ? route.continue()
      : route.fulfill({ json: { errorCode: '00001', message: '请稍后再试' } }),
  )
  await openLink(page, 'pages/ugcPKG/shortVideo/main')
  for (let count = 1; count < 10; count++) await swipe(page)
  const retry = button(page, '加载失败，点此重试')
  await expect(retry).toBeAttached()
  await page.unroute('**/shortVideo/queryForPage')
  await retry.click()
  await expect(retry).toHaveCount(0)
  // Until they have come there is nothing to swipe to.
  await expect(screen(page).locator('.pager article').nth(10)).toBeAttached()
  await swipe(page)

  await openLink(page, 'pages/ugcPKG/shortVideo/main?id=1')
  await expect(page.getByText('内容不存在或已下架')).toBeVisible()
  await button(page, '返回上一页').click()
  await expect(slide(page)).toBeVisible()
})

test('a video that its author deletes leaves the player below', async ({ page, sample }) => {
  const REEDS = '芦花落在船头的声音'
  await sample.logIn(CREATOR)
  const id = idOf('ugcvideo', REEDS)
  await openLink(page, `pages/ugcPKG/shortVideo/main?id=${id}&urlType=shortvideo`)
  await expect(slide(page)).toHaveAccessibleName(REEDS)
  await button(page, '山野拾光').click()
  await card(page, REEDS).getByRole('button', { name: /^视频/ }).click()
  await button(page, '删除').click()
  await page.getByRole('button', { name: '确定' }).click()
  await expect(screen(page).getByRole('heading', { name: '山野拾光' })).toBeVisible()
  await expect(card(page, REEDS)).toHaveCount(0)
  await page.goBack()
  await expect(slide(page)).not.toHaveAccessibleName(REEDS)
  await expect.poll(async () => (await playing(page)).length).toBe(1)
})

test('the feed is narrowed by column, city and word, and shows a like given inside', async ({
  page,
  sample,
}) => {
  await sample.logIn(VISITOR)
  await openLink(page, 'pages/index/main')
  await button(page, '社区').click()
  const heart = card(page, WHALE).getByRole('button', { name: '点赞' })
  await card(page, WHALE).getByRole('button', { name: /^视频/ }).click()
  await expect(slide(page)).toHaveAccessibleName(WHALE)
  await button(page, /^点赞/).click()
  await expect(button(page, /^点赞/)).toHaveAttribute('aria-pressed', 'true')
  const count = (await button(page, /^点赞/).innerText()).trim()
  await button(page, '返回').click()
  await expect(heart).toHaveAttribute('aria-pressed', 'true')
  await expect(heart).toHaveText(count)

  const cards = screen(page).getByRole('article')
  await button(page, '全部栏目').click()
  await button(page, '美食').click()
  await expect(cards).toHaveCount(2)
  await expect(card(page, '百灯巷吃到撑')).toBeVisible()
  await button(page, '澜川市').click()
  await button(page, '汐屿市').click()
  await button(page, '确定').click()
  await expect(card(page, '潮水退了')).toBeVisible()
  await page.getByPlaceholder('搜索想看的内容').fill('螃蟹')
  await expect(cards).toHaveText([/螃蟹：你不要过来啊/])
})

test('the like of a reply shows at once, and is taken back if it is refused', async ({
  page,
  sample,
}) => {
  await sample.logIn(VISITOR)
  const reply = { id: '2', content: { id: '2', content: '同问', likeCount: 4 } }
  const records = [{ id: '1', content: { id: '1', content: '在哪里？' }, children: [reply] }]
  await page.route('**/queryForAppBusinessTreeNodePage', (route) =>
    route.fulfill({ json: { errorCode: '00000', data: { records, total: 1 } } }),
  )
  await openLink(page, `pages/ugcPKG/shortVideo/main?id=${idOf('ugcvideo', WHALE)}`)
  await button(page, /^评论/).click()
  const thumb = page.getByRole('dialog').getByRole('button', { name: /^点赞 \d/ })
  const asked = new Promise<Route>((resolve) => page.route('**/collection/like', resolve))
  await thumb.click()
  await expect(thumb).toHaveText('5')
  await (await asked).fulfill({ json: { errorCode: '00001', message: '请稍后再试' } })
  await expect(thumb).toHaveText('4')
  await expect(thumb).toHaveAttribute('aria-pressed', 'false')

  // The phone's back leads from the input to the list, and from there to the video.
  await button(page, /^请输入您的精彩评论/).click()
  await expect(thumb).toBeHidden()
  await page.goBack()
  await expect(thumb).toBeVisible()
  await page.goBack()
  await expect(thumb).toBeHidden()
  await expect(slide(page)).toBeVisible()
})

test('the follows load after the login that they asked for', async ({ page }) => {
  await openLink(page, HOME)
  await footer(page, '关注').click()
  await page.getByRole('button', { name: '确定' }).click()
  await logIn(page, CREATOR)
  const row = screen(page).getByRole('listitem').filter({ hasText: '云上小满' })
  await row.getByRole('button', { name: '已关注' }).click()
  await page.getByRole('button', { name: '确定' }).click()
  await expect(row).toContainText('已取关')
})

test('after a login the player stays on its video, and knows what was liked before', async ({
  page,
  sample,
}) => {
  const id = idOf('ugcvideo', WHALE)
  await sample.ask(setLike, { type: 1, sourceId: id, status: 1 }, VISITOR)
  await openLink(page, `pages/ugcPKG/shortVideo/main?id=${id}&urlType=shortvideo`)
  await button(page, '发评论').click()
  await page.getByRole('button', { name: '确定' }).click()
  await logIn(page, VISITOR)
  await expect(slide(page)).toHaveAccessibleName(WHALE)
  await expect(button(page, /^点赞/)).toHaveAttribute('aria-pressed', 'true')
})

test("another try brings back the whole of a creator's home", async ({ page }) => {
  const id = idOf('person', '阿澜爱看海')
  const calls = /ugc\/queryForPage|getAppUserByUserId/
  await page.route(calls, (route) => route.fulfill({ json: { errorCode: '00001' } }))
  await openLink(page, `pages/ugcPKG/my/index?publisherId=${id}&beConcernedChannelId=1`)
  await expect(button(page, '重新加载')).toBeVisible()
  await page.unroute(calls)
  await button(page, '重新加载').click()
  await expect(screen(page).getByRole('heading', { name: '阿澜爱看海' })).toBeVisible()
  await expect(card(page, WHALE)).toBeVisible()

  const json = { errorCode: '00000', data: null }
  await page.route(/getAppUserByUserId/, (route) => route.fulfill({ json }))
  await page.reload()
  await expect(card(page, WHALE)).toBeVisible()
})
