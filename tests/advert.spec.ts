import type { Page } from '@playwright/test'
import { pageUrl } from '../src/platform/query'
import { expect, openLink, test, withPictures } from './journey'

test.use(withPictures)

const openAdvert = (page: Page, data: Record<string, unknown>) =>
  openLink(page, pageUrl('/pages/indexPKG/openPage/main', { data }))

test('the launch advert counts down to its page', async ({ page }) => {
  const redirectUrl = encodeURIComponent('pages/my/main?from=advert')
  const img = encodeURIComponent('/tarn-manage/img/version/img.png')
  await openAdvert(page, { countdown: 2, redirectUrl, banner: { img } })
  await expect(page.getByText('2s跳转')).toBeVisible()
  await expect(page.getByAltText('活动海报')).not.toHaveJSProperty('naturalWidth', 0)
  await expect(page.getByText('1s跳转')).toBeVisible()
  await expect(page).toHaveURL(/pages\/my\/main\?from=advert$/)
})

test('an advert without a usable page leads home, and shows no picture of other hosts', async ({
  page,
}) => {
  const img = 'https://evil.example/login.png'
  await openAdvert(page, { redirectUrl: 'https://evil.example/', banner: { img } })
  const skip = page.getByRole('button', { name: '3s跳转' })
  await expect(skip).toBeVisible()
  await expect(page.getByAltText('活动海报')).toHaveCount(0)
  await skip.click()
  await expect(page).toHaveURL(/pages\/index\/main$/)
})

test('a tap on the advert opens its target in its place', async ({ page, baseURL }) => {
  const jump = { type: 'h5', sourceId: `${baseURL}/tarn-manage/h5/welcome.html` }
  const img = `${baseURL}/tarn-manage/img/version/img.png`
  await openAdvert(page, { countdown: 1, redirectUrl: 'pages/my/main', banner: { img, jump } })
  await page.getByRole('button', { name: '活动海报' }).click()
  await expect(page.frameLocator('iframe').getByText('欢迎远道而来')).toBeVisible()
  await page.getByRole('button', { name: '返回' }).click()
  await expect(page).toHaveURL(/pages\/index\/main$/)
})
