/*
 * Checks that a list which was read to its end keeps its rows when the visitor logs in elsewhere.
 * For each link it scrolls to the end, counts the rows, logs in, opens a second page in the same
 * context and compares the count once the list has been fetched again.
 */
import { allowPosition, expect, openLink, screen, test } from './journey'

/** Lists of several pages. The last ones are of services that size their pages themselves. */
const LISTS = [
  'pages/playToolsPKG/around/main?tab=jd',
  'pages/playToolsPKG/jplx/main',
  'pages/scenicPKG/recommend/main',
  'pages/shopPKG/hotGoods/main',
  'pages/coursePKG/home/main',
  'pages/hotelPKG/search/main?classify=1',
  'pages/culturePKG/project/main',
  'pages/culturePKG/celebrity/main',
]

for (const link of LISTS)
  test(`a login at the end of ${link} leaves all its rows`, async ({ page, sample, context }) => {
    await allowPosition(page)
    let pages = 0
    page.on('request', (sent) => {
      // Keeps the highest page number asked for; requests without a body or a number count as 0.
      pages = Math.max(pages, sent.postDataJSON()?.pageNo ?? 0)
    })
    const rows = screen(page).getByRole('article')
    const end = screen(page).getByText('已经到底啦')
    await openLink(page, link)
    await expect(rows.first()).toBeVisible()
    await expect(async () => {
      await rows.last().scrollIntoViewIfNeeded()
      await expect(end).toBeVisible({ timeout: 100 })
    }).toPass({ intervals: [50] })
    const count = await rows.count()
    // A list that fits on one page would keep its rows in any case and prove nothing.
    expect(pages).toBeGreaterThan(1)

    // Prepared before the login: a new request for page 1 is the sign that the list loads again,
    // and without it the old rows would be counted.
    const asked = page.waitForResponse((reply) => reply.request().postDataJSON()?.pageNo === 1)
    await sample.logIn()
    await openLink(await context.newPage(), 'pages/myPKG/settings/main')
    await asked
    await page.waitForLoadState('networkidle')
    await expect(rows).toHaveCount(count)
    await expect(end).toBeVisible()
  })
