/*
 * Checks the app as it starts from a phone's home screen: its manifest, its icons and the screen
 * shown while the scripts load. The manifest is read through the browser's own tools, and its
 * start address is then opened with the scripts held back.
 */
import sharp from 'sharp'
import { expect, holdBack, screen, test } from './journey'

test('starts from the home screen under its name, without bars, behind its start screen', async ({
  page,
  context,
  request,
}) => {
  await page.goto('/#/pages/my/main')
  const devtools = await context.newCDPSession(page)
  const { url, errors, data = '' } = await devtools.send('Page.getAppManifest')
  const manifest = JSON.parse(data)
  expect(errors).toEqual([])
  expect(manifest).toMatchObject({ name: await page.title(), display: 'standalone' })
  // The real pixels are measured against the declared size.
  for (const { src, sizes } of manifest.icons) {
    const icon = await request.get(new URL(src, url).href)
    const { width, height } = await sharp(await icon.body()).metadata()
    expect(`${width}x${height}`).toBe(sizes)
  }

  const letThrough = await holdBack(page, '**/assets/*.js')
  await page.goto('about:blank')
  // Waits only for the first bytes, since the held scripts would delay a full load.
  await page.goto(new URL(manifest.start_url, url).href, { waitUntil: 'commit' })
  await expect(page.locator('#start')).toBeVisible()
  letThrough()
  const homeTab = screen(page).getByRole('button', { name: '首页', exact: true })
  await expect(homeTab).toHaveAttribute('aria-current', 'page')
  await expect(page.locator('#start')).toBeHidden()
})
