import type { Page } from '@playwright/test'
import { PREFIX } from '../backend/gateway'
import { scene } from '../backend/images'
import { expect, openLink, screen, test } from './journey'

/** What sounds at this moment: "audio", "video" or both. */
const playing = (page: Page) =>
  page.evaluate(() =>
    [...document.querySelectorAll<HTMLMediaElement>('audio, video')]
      .filter(({ paused }) => !paused)
      .map(({ localName }) => localName),
  )

test('reads an article, listens, watches and leaves in silence', async ({ page }) => {
  await openLink(page, 'pages/article/main?id=410000002')
  await screen(page).getByRole('link', { name: '把墨溪古镇留给脚步声' }).click()
  const article = screen(page)
  await expect(
    article.getByRole('heading', { name: '清晨六点', exact: false }).last(),
  ).toBeVisible()

  const sound = article.getByRole('button', { name: '橹声穿过洗砚桥' }).first()
  const bar = article.getByRole('region', { name: '音频播放' })
  await sound.click()
  await expect(bar).toContainText('橹声穿过洗砚桥')
  await expect.poll(() => playing(page)).toEqual(['audio'])

  await article.getByRole('button', { name: '播放视频' }).click()
  await expect.poll(() => playing(page)).toEqual(['video'])
  await expect(sound).toContainText('播放')

  await bar.getByRole('button', { name: '播放' }).click()
  await expect.poll(() => playing(page)).toEqual(['audio'])
  await expect(sound).toContainText('暂停')

  await article.getByRole('link', { name: '在竹梢上走一公里' }).click()
  await expect(
    screen(page).getByRole('heading', { name: '在竹梢上走一公里' }).first(),
  ).toBeVisible()
  await expect(screen(page).getByRole('region', { name: '音频播放' })).toBeVisible()
  expect(await playing(page)).toEqual(['audio'])

  await page.goBack()
  await expect(bar).toBeHidden()
  expect(await playing(page)).toEqual([])
})

test('centres a small picture where its paragraph or cell is centred', async ({ page }) => {
  const picture = `<img style="width: 40%" src="${PREFIX}img${scene('scenic', 1)}">`
  const detail = `
    <p style="text-align: center">${picture.replace('width', 'margin: 0px; width')}</p>
    <p style="text-align: center"><a href="scenic?id=1"><span>${picture}</span></a></p>
    <table><tr><td align="center">${picture}</td><td>${picture}</td></tr></table>
    <p>${picture}</p>
    <div style="text-align: center"><p style="text-align: left">${picture}</p></div>`
  await page.route('**/rich-article/queryForDetail', (route) =>
    route.fulfill({ json: { errorCode: '00000', data: { name: '山间', detail } } }),
  )
  await openLink(page, 'pages/article/main?id=1')
  const pictures = screen(page).locator('.rich-text img')
  await expect(pictures).toHaveCount(6)
  const sides = await pictures.evaluateAll((images) =>
    images.map((image) => {
      const [own, block] = [image, image.closest('p, td') ?? image].map((element) =>
        element.getBoundingClientRect(),
      )
      return Math.abs(own.left + own.right - block.left - block.right) < 1 ? 'middle' : 'left'
    }),
  )
  expect(sides).toEqual(['middle', 'middle', 'middle', 'left', 'left', 'left'])
})

test('does not show what a link names outside our services', async ({ page }) => {
  const outside = encodeURIComponent('https://example.com/queryForDetail')
  await openLink(page, `pages/article/main?url=${outside}`)
  await expect(page.getByText('文章已删除，无法查看')).toBeVisible()
  await page.getByRole('button', { name: '我知道了' }).click()
  await expect(page).toHaveURL(/pages\/index\/main/)
})
