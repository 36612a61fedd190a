/*
 * Opens an official video, plays it in full screen and checks that the start raises its count by
 * one.
 */
import { idOf } from '../backend/world/entry'
import { expect, openLink, test } from './journey'

test('an official video plays in full screen, and the start is counted', async ({ page }) => {
  await openLink(page, `pages/indexPKG/videoDetail/main?id=${idOf('video', '白鹤归来')}`)
  await expect(page.getByText(/^内容来源：./)).toBeVisible()
  // parseInt stops at the first character that is no digit, so "12次播放" gives 12.
  const plays = Number.parseInt(await page.getByText(/次播放/).innerText(), 10)

  // Awaited before the reload, which could otherwise cut the counting request short.
  const counted = page.waitForResponse('**/addPlayNumber')
  await page.getByRole('button', { name: '播放视频' }).click()
  await counted
  const video = page.locator('video')
  // The browser's own controls cannot be reached from here.
  await video.evaluate((player) => player.requestFullscreen())
  await expect(page.locator('video:fullscreen')).toBeVisible()
  await expect
    .poll(() => video.evaluate((player: HTMLVideoElement) => player.currentTime))
    .toBeGreaterThan(0)

  await page.reload()
  await expect(page.getByText(`${plays + 1}次播放`)).toBeVisible()
})
