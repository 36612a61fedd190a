import { encodeQR } from 'qr'
import { issueToken } from '../backend/service'
import { expect, openLink, test } from './journey'

// The test browser has no camera, so the scanner offers the album.
test('reads a code from a picture', async ({ page }) => {
  await page.addInitScript(
    (token) => localStorage.setItem('token', JSON.stringify(token)),
    issueToken('13800000001', 'app'),
  )
  // An advert that leads to paying in a shop.
  const advert = {
    countdown: 60,
    banner: { img: '/static/logo.svg', jump: { type: 'applet_path', sourceId: '71001' } },
  }
  await openLink(
    page,
    `pages/indexPKG/openPage/main?data=${encodeURIComponent(JSON.stringify(advert))}`,
  )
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
    buffer: Buffer.from(encodeQR('https://shop.example/', 'gif', { scale: 6 })),
  })
  await expect(page.getByText('请扫描店铺二维码')).toBeVisible()
})
