import { expect, openLink, test } from './journey'

const prompt = '请点击确定跳转登录页面'

test('an expired login is told once, and the staff login stays', async ({ page }) => {
  await page.addInitScript(() => {
    if (localStorage.getItem('checkToken')) return
    localStorage.setItem('token', '"app.13900000000.9.gone"')
    localStorage.setItem('shopToken', '"shop.13900000000.9.gone"')
    localStorage.setItem('userInfo', '{"id":"1","nick":"小禾","phone":"13900000000"}')
    localStorage.setItem('checkToken', '"staff"')
  })
  const refused: string[] = []
  page.on('response', async (response) => {
    if (!response.url().includes('/tarn-manage/') || response.url().includes('/img/')) return
    const body = await response.json().catch(() => null)
    if (body?.errorCode === '00002') refused.push(response.url())
  })
  await openLink(page, 'pages/index/main')
  await expect(page.getByRole('dialog').filter({ hasText: prompt })).toHaveCount(1)
  await expect.poll(() => refused.length).toBeGreaterThan(1)
  await page.getByRole('button', { name: '取消' }).click()
  await expect(page.getByRole('dialog')).toHaveCount(0)
  await openLink(page, 'pages/my/main')
  await expect(page.getByText('点击登录')).toBeVisible()
  expect(await page.evaluate(() => ({ ...localStorage }))).toMatchObject({ checkToken: '"staff"' })
  expect(await page.evaluate(() => localStorage.getItem('token'))).toBeNull()
})
