import type { Page } from '@playwright/test'
import { pageUrl } from '../src/platform/query'
import { expect, logIn, openLink, screen, test } from './journey'

const openWeb = (page: Page, query: Record<string, unknown>) =>
  openLink(page, pageUrl('/pages/indexPKG/webView/main', query))

const welcome = (baseURL?: string) => `${baseURL}/tarn-manage/h5/welcome.html`

test('a web page that demands a login opens after one', async ({ page, baseURL }) => {
  const query = { url: welcome(baseURL), name: '访客通行证', forceLogin: 0, userInfo: 1 }
  await openWeb(page, query)
  await page.getByRole('button', { name: '取消' }).click()
  await expect(page).toHaveURL(/pages\/index\/main/)

  await openWeb(page, query)
  await page.reload()
  await page.getByRole('button', { name: '确定' }).click()
  await logIn(page, '13900000007')

  await expect(screen(page).getByRole('heading', { name: '访客通行证' })).toBeVisible()
  const web = page.frameLocator('iframe')
  await expect(web.getByText('13900000007', { exact: true })).toBeVisible()
})

test('a page of another host learns nothing, and one step leads back from it', async ({ page }) => {
  await page.route('https://partner.example/**', (route) =>
    route.fulfill({
      contentType: 'text/html',
      body: `<a href="/next">${route.request().url()}</a>`,
    }),
  )
  const url = 'https://partner.example/?x=1'
  await openWeb(page, { url, userInfo: 1 })
  const web = page.frameLocator('iframe')
  await web.getByText(url, { exact: true }).click()
  await expect(web.getByText('https://partner.example/next')).toBeVisible()
  await page.getByRole('button', { name: '返回' }).click()
  await expect(page).toHaveURL(/pages\/index\/main/)
})

test('what is no web page is not opened', async ({ page }) => {
  await openWeb(page, { url: 'javascript:document.title=1' })
  await expect(page.getByText('抱歉，这个链接无法打开')).toBeVisible()
  await expect(page).toHaveURL(/pages\/index\/main/)
})
