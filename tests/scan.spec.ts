import type { Page } from '@playwright/test'
import { encodeQR } from 'qr'
import { issueToken } from '../backend/service'
import { expect, openLink, test } from './journey'

const shopCode = Buffer.from(encodeQR('https://shop.example/', 'gif', { scale: 6 }))

/** Opens an advert that leads to paying in a shop. */
async function openAdvert(page: Page) {
  await page.addInitScript(
    (token) => localStorage.setItem('token', JSON.stringify(token)),
    issueToken('13800000001', 'app'),
  )
  const advert = {
    countdown: 60,
    banner: { img: '/static/logo.svg', jump: { type: 'applet_path', sourceId: '71001' } },
  }
  await openLink(
    page,
    `pages/indexPKG/openPage/main?data=${encodeURIComponent(JSON.stringify(advert))}`,
  )
}

// The test browser has no camera, so the scanner offers the album.
test('reads a code from a picture', async ({ page }) => {
  await openAdvert(page)
  await page.getByAltText('活动海报').click()
  // Two quick taps close the scanner and not the page below it.
  await page.getByRole('button', { name: '关闭' }).evaluate((close: HTMLElement) => {
    close.click()
    close.click()
  })
  await expect(page.locator('.page')).toHaveCount(1)
  await page.getByAltText('活动海报').click()

  const chooser = page.waitForEvent('filechooser')
  await page.getByRole('button', { name: '从相册选择' }).click()
  await (await chooser).setFiles({
    name: 'code.gif',
    mimeType: 'image/gif',
    buffer: shopCode,
  })
  await expect(page.getByText('请扫描店铺二维码')).toBeVisible()
})

for (const events of [['ended'], ['mute', 'unmute']])
  test(`goes on scanning once a call has given the camera back, told by ${events}`, async ({
    page,
  }) => {
    await page.addInitScript(
      ({ code, events }) => {
        const cameras: (() => Promise<CanvasImageSource | undefined>)[] = [
          async () => undefined,
          () => Promise.reject(new DOMException('taken', 'NotReadableError')),
          async () => createImageBitmap(await (await fetch(code)).blob()),
        ]
        navigator.mediaDevices.getUserMedia = async () => {
          const picture = await cameras.shift()?.()
          const canvas = Object.assign(document.createElement('canvas'), {
            width: 640,
            height: 480,
          })
          const context = canvas.getContext('2d')
          setInterval(() => {
            context?.fillRect(0, 0, 640, 480)
            if (picture) context?.drawImage(picture, 200, 100)
          }, 50)
          const stream = canvas.captureStream()
          const [track] = stream.getTracks()
          for (const [index, name] of picture ? [] : events.entries())
            setTimeout(() => track.dispatchEvent(new Event(name)), 500 * (index + 1))
          return stream
        }
      },
      { code: `data:image/gif;base64,${shopCode.toString('base64')}`, events },
    )
    await openAdvert(page)
    await page.getByAltText('活动海报').click()
    await expect(page.getByText('相机正被占用')).toBeVisible()
    await expect(page.getByText('请扫描店铺二维码')).toBeVisible()
  })
