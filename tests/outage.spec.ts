import { expect, openLink, screen, test } from './journey'

// On a phone that knows its city, whose services fail and come back.
for (const route of [
  'pages/index/main',
  'pages/place/main',
  'pages/linesPKG/detail/main?id=3610001',
]) {
  test(`offers another try where nothing came: ${route}`, async ({ page }) => {
    await page.addInitScript(() => {
      localStorage.setItem('city', '{"areaCode":"370100000000","name":"澜川市"}')
      localStorage.setItem('appOpenPage', '{}')
    })
    let isDown = true
    await page.route('**/tarn-manage/{velmo-app,scenic-api}/**', (call) =>
      isDown ? call.fulfill({ status: 502, body: 'down' }) : call.continue(),
    )
    await openLink(page, route)
    const again = screen(page).getByRole('button', { name: '重新加载' })
    await expect(again).toBeVisible()
    isDown = false
    await again.click()
    await expect(screen(page).getByRole('article').first()).toBeVisible()
    await expect(again).toBeHidden()
  })
}
