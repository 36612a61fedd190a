import { existsSync } from 'node:fs'
import { pageTable } from '../src/pageTable'
import { expect, openLink, screen, test } from './journey'
import { queries } from './queries'

// Every page that exists opens from its link, without an error and with something to see.
for (const { path } of pageTable.filter(({ path }) => existsSync(`src${path}.vue`))) {
  test(`opens ${path}`, async ({ page }) => {
    await openLink(page, path + (queries[path] ?? ''))
    await expect(screen(page)).toBeVisible()
    await expect
      .poll(() =>
        screen(page)
          .locator('.page-scroll')
          .evaluate(
            (body) => (body.textContent ?? '').trim().length + body.querySelectorAll('img').length,
          ),
      )
      .toBeGreaterThan(0)
    await page.waitForLoadState('networkidle')
  })
}
