/*
 * Checks live streams and videos, from the countdown and the search to playing, pausing and
 * liking. Broadcasts that lie ahead are reached by advancing the sample's clock, not by waiting.
 * Whether something plays is measured on the video element, as a button could change while the
 * picture stands still. Two further tests give a page a stream it cannot play and a link that
 * names a call of its own.
 */
import type { Page } from '@playwright/test'
import { idOf } from '../backend/world/entry'
import { scenicNamed } from '../backend/world/scenic'
import { allowPosition, expect, openLink, screen, test } from './journey'

const cliff = scenicNamed('鲸歌崖')
const LIST = `/pages/scenicPKG/live/main?scenicId=${cliff.id}`
const DETAIL = '/pages/scenicPKG/liveDetail/main'

const button = (page: Page, name: string) => screen(page).getByRole('button', { name, exact: true })
/**
 * Polls the length in seconds of the first stretch that was played. Before anything has played,
 * the list of stretches is empty and the result is 0, so even a limit of 0 asks for real progress.
 */
const expectPlayed = (page: Page, seconds: number) =>
  expect
    .poll(() =>
      screen(page)
        .locator('video')
        .evaluate(
          (video: HTMLVideoElement) =>
            video.played.length && video.played.end(0) - video.played.start(0),
        ),
    )
    .toBeGreaterThan(seconds)

test.beforeEach(({ sample }) => sample.logIn('13900000021'))

test('a stream goes from its countdown to live, and is watched', async ({ page, clock }) => {
  await allowPosition(page)
  // Set before the page's own scripts run, so they find the value at their first look.
  await page.addInitScript((id) => localStorage.setItem('appointment-tips-scenicId', id), cliff.id)
  await openLink(page, `/pages/scenicPKG/detail/main?id=${cliff.id}`)
  await button(page, '直播').click()
  await screen(page).getByRole('tab', { name: '活动直播' }).click()
  await button(page, '崖顶守鲸人开讲').click()
  await expect(screen(page).getByText(/^00时\d分\d+秒后开播$/)).toBeVisible()

  // Just over three minutes, which has to outlast the countdown that was read above.
  await clock.advance(181_000)
  await expect(screen(page).getByText('正在直播')).toBeVisible()
  await button(page, '观看直播').click()
  await expectPlayed(page, 0.5)
})

test('the list finds a broadcast; one that is to come names its time, and begins', async ({
  page,
  clock,
}) => {
  await openLink(page, LIST)
  await expect(button(page, '二号观景台')).toBeVisible()
  await expect(screen(page).getByText('正在直播')).toHaveCount(0)
  await screen(page).getByRole('tab', { name: '活动直播' }).click()
  await screen(page).getByRole('searchbox').fill('音乐会')
  // Given as an array of one, the pattern also demands that a single card is left by the search.
  await expect(screen(page).getByRole('article')).toHaveText([/未开始.*崖上日出音乐会/])
  await button(page, '崖上日出音乐会').click()
  await expect(screen(page).getByText('敬请期待!')).toBeVisible()
  await expect(screen(page).getByText(/06:00:00\s*至.*08:00:00/)).toBeVisible()
  // The time is shown with a space between date and hour; with a T it is in the standard form that
  // Date reads.
  const start = (await screen(page).locator('time').first().innerText()).replace(' ', 'T')
  const now = await page.evaluate(() => Date.now())
  // Goes to one minute after the start, counted from the page's own clock. An hour before the
  // start this is 3,600,000 + 60,000 = 3,660,000 ms.
  await clock.advance(new Date(start).getTime() - now + 60_000)
  await expect(button(page, '全屏')).toBeVisible()
})

test('a camera plays on, pauses at a tap and keeps its like', async ({ page }) => {
  await openLink(page, LIST)
  await button(page, '鲸歌崖实时画面').click()
  await button(page, '点赞').click()
  await expect(button(page, '点赞')).toHaveAttribute('aria-pressed', 'true')
  // Past the end of a segment.
  await expectPlayed(page, 4.5)
  await button(page, '暂停').click()
  await expect(button(page, '播放')).toBeVisible()

  // The state of the button is lost with the page, so a like that is still pressed after the
  // reload was stored.
  await page.reload()
  await expect(button(page, '点赞')).toHaveAttribute('aria-pressed', 'true')
})

test('a stream that a browser cannot play says so', async ({ page }) => {
  // Browsers have no player for rtmp addresses, so this one cannot start.
  const data = { id: '1', title: '旧机位', url: 'rtmp://localhost/live' }
  await page.route('**/app/video/queryById', (route) =>
    route.fulfill({ json: { errorCode: '00000', data } }),
  )
  await openLink(page, `${DETAIL}?id=1`)
  await expect(screen(page).getByText('暂时无法播放，请稍后再试！')).toBeVisible({
    timeout: 20_000,
  })
})

for (const [route, text] of [
  [`${DETAIL}?id=${idOf('media', '等桥')}`, '直播不存在或已下架'],
  ['/pages/indexPKG/scenicCulture/main?detailId=1', '文章已删除，无法查看'],
])
  test(`a link cannot make ${route} call what changes something`, async ({ page }) => {
    // Listens from before the page opens, so a call made while it loads is recorded as well.
    const asked: string[] = []
    page.on('request', (request) => asked.push(new URL(request.url()).pathname))
    // The url in the link tries to replace the path that the page calls. The page has to show its
    // own message for what it did not find, and nothing ending in /like may have been asked for.
    await openLink(page, `${route}&url=/collection/like`)
    await expect(page.getByText(text)).toBeVisible()
    expect(asked.filter((path) => path.endsWith('/like'))).toEqual([])
  })

test('a video of a spot puts the one before back to its cover', async ({ page }) => {
  await openLink(page, `/pages/indexPKG/spotVideos/main?scenicId=${cliff.id}`)
  const first = button(page, '播放视频：澜川，一座会发光的港')
  await first.click()
  await expectPlayed(page, 0)
  await button(page, '播放视频：啤酒花开的声音').click()
  // The play button of the first video returns when its player is gone. The measurement after it
  // needs a single video element on the screen, and so fails if the first one were still there.
  await expect(first).toBeVisible({ timeout: 5000 })
  await expectPlayed(page, 0)
})
