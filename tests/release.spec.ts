/*
 * Checks what an open app does when a release replaces its files. `release` reroutes requests so
 * that the old file names are gone and the new ones work, and the next tap that needs an unloaded
 * file brings the matter up. `isNewest` then tells whether the app was loaded again. An untouched
 * page, a half-filled form and a payment under way are each tried.
 */
import type { Page } from '@playwright/test'
import { stores } from '../backend/world/stores'
import { expect, openLink, screen, test } from './journey'
import { typeAmount } from './paying'

/**
 * Exact, since 支付 is also a part of 支付宝支付.
 */
const button = (page: Page, name: string) => screen(page).getByRole('button', { name, exact: true })

/** Puts another build in the place of the open one: the same files under other names. */
async function release(page: Page) {
  // Matches the document itself, whose address ends in a slash, and whatever lies under either
  // folder.
  await page.route(/\/((assets|release)\/.*)?$/, async (route) => {
    const url = route.request().url()
    if (url.includes('/assets/')) return route.fulfill({ status: 404 })
    // A new name is served from the real file: `/release/x.js` is fetched as `/assets/x.js`.
    const response = await route.fetch({ url: url.replace('/release/', '/assets/') })
    // References inside the files are renamed too, or the new document would ask for the old names
    // and get 404.
    const body = (await response.text()).replaceAll('assets/', 'release/')
    return route.fulfill({ response, body })
  })
}

// Something may still be on its way.
test.afterEach(({ page }) => page.unrouteAll({ behavior: 'ignoreErrors' }))

/** Opens a page, and waits for the last that the app fetches by itself. */
async function openSettled(page: Page, route: string) {
  await openLink(page, route)
  await page.waitForLoadState('networkidle')
}

/**
 * The old document names its scripts under `/assets/`, so such a script proves a reload.
 */
const isNewest = (page: Page) =>
  expect(page.locator('script[src*="/release/"]'), 'the app has begun anew').toBeAttached()

test('an open app begins anew on the page whose files a release has replaced', async ({ page }) => {
  await page.goto('/')
  await expect(screen(page).getByRole('article').first()).toBeVisible()
  await release(page)
  await button(page, '商城').click()
  await isNewest(page)
  await expect(page).toHaveURL(/pages\/shop\/main/)
  await screen(page).getByRole('article').first().click()
  await expect(page).toHaveURL(/shopDetail/)
  // The history must outlast the restart.
  await page.goBack()
  await expect(page).toHaveURL(/pages\/shop\/main/)
})

test('a form that is being filled in is not dropped for a release without a question', async ({
  page,
  sample,
}) => {
  await sample.logIn()
  await openSettled(page, 'pages/servicePKG/complaintTo/main')
  const reason = screen(page).getByRole('textbox', { name: '投诉原因' })
  await reason.fill('景区门口没有人')
  await release(page)
  const place = screen(page).getByText('事发地点')
  await place.click()
  const question = page.getByRole('dialog', { name: '应用已更新' })
  await question.getByRole('button', { name: '暂不' }).click()
  await expect(reason).toHaveValue('景区门口没有人')
  // A refusal holds for one tap; the next one asks again.
  await place.click()
  await question.getByRole('button', { name: '暂不' }).click()

  // With the field empty there is nothing to lose, so the app restarts unasked.
  await reason.clear()
  await place.click()
  await isNewest(page)
  await expect(reason).toBeVisible()
})

test('a payment goes on over a release', async ({ page, sample }) => {
  await sample.logIn()
  await openSettled(page, `pages/myPKG/scanPay/index/main?subMchId=${stores[1].id}`)
  await typeAmount(page, '5')
  await button(page, '支付').click()
  const way = button(page, '支付宝支付')
  await expect(way).toBeVisible()
  await release(page)
  // The choice of 支付宝 is made before the restart and must be carried over it.
  await way.click()
  await isNewest(page)
  // It may lead to the bank.
  await expect(screen(page).locator('iframe:not([sandbox])')).toBeVisible()
  await page.goBack()
  await expect(page.getByRole('dialog').getByText(/支付/).first()).toBeVisible()
})
