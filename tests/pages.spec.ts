import { existsSync } from 'node:fs'
import { pageTable } from '../src/pageTable'
import { expect, openLink, screen, test } from './journey'
import { queries } from './queries'

// Every page that exists opens from its link, without an error and with something to see.
for (const { path } of pageTable.filter(({ path }) => existsSync(`src${path}.vue`))) {
  test(`opens ${path}`, async ({ page }) => {
    await openLink(page, path + (queries[path] ?? ''))
    await expect(screen(page)).toBeVisible()
    // Again where the page has led on to another one.
    await expect(async () => {
      const seen = await screen(page)
        .locator('.page-scroll')
        .evaluate(
          (body) =>
            (body.textContent ?? '').trim().length + body.querySelectorAll('img, video').length,
        )
      expect(seen).toBeGreaterThan(0)
    }).toPass({ timeout: 5000 })
    await page.waitForLoadState('networkidle')
  })
}
