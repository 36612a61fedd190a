import { readFileSync } from 'node:fs'
import type { Page } from '@playwright/test'
import { pageTable } from '../src/pageTable'
import { expect, screen, test, watchOtherApps } from './journey'
import { look } from './walk/inPage'
import { nameOf, type Way, ways } from './walk/taps'

/** The README's table of what only a link opens: the name of each screen, and its link. */
const links = [...readFileSync('README.md', 'utf8').matchAll(/^\|.*\| `(\/\S+)` +\|$/gm)].map(
  ([, link]) => ({ link, route: nameOf(link.split(/#|page=/)[1].split('?')[0]) }),
)

/** They hand over to another screen or another app, and are gone. */
const PASSING = [
  'h5PKG/h5Map/transfer',
  'indexPKG/travelMapGo',
  'h5PKG/h5UrlLink',
  '/packages/destination/pages/revolution/list/index',
]

// An Android phone that tells its position and refuses its camera.
test.use({
  userAgent: 'Mozilla/5.0 (Linux; Android 14) AppleWebKit/537.36 Chrome/130.0.0.0 Mobile',
  geolocation: { latitude: 36.067, longitude: 120.378 },
  permissions: ['geolocation'],
  actionTimeout: 30_000,
})
test.describe.configure({ timeout: 240_000 })

const PATIENTLY = { intervals: [50], timeout: 30_000 }

let visited: string[]
const routeAt = (url: string) => nameOf(new URL(url).hash.slice(1).split('?')[0])

test.beforeEach(async ({ page }) => {
  visited = []
  page.on('framenavigated', (frame) => visited.push(routeAt(frame.url())))
  await watchOtherApps(page)
  await page.addInitScript(() => {
    if (window === top) localStorage.setItem('getLocation_permission', '"authorized"')
  })
})

const named = (text: string) =>
  new RegExp(`^${text.replace(/[$()*+.?[\\\]^{|}]/g, '\\$&').replaceAll('…', '.*')}$`)

/** The innermost section or dialog with a text. */
const partWith = (page: Page, hasText: string) =>
  screen(page)
    .locator('section, [role=dialog]', { hasText, hasNot: page.locator('[role=dialog]') })
    .last()

async function tap(page: Page, step: string) {
  const [field, typed] = step.split('=')
  if (typed) return screen(page).getByPlaceholder(field).fill(typed)
  const [, role = 'button', text, part] = step.match(/^(?:([a-z]+):)?(.+?)(?: in (.+))?$/) ?? []
  const name = named(text)
  // By key: a tap is lost on a frame that is still sliding in.
  if (role === 'frame')
    return screen(page).frameLocator('iframe').getByRole('button', { name }).press('Enter')
  if (role === 'article') return tapCard(page, text)
  const area = part ? partWith(page, part) : page
  await area
    .getByRole(role as 'button', { name })
    .first()
    .click()
}

async function tapCard(page: Page, text: string) {
  const cards = screen(page).getByRole('article')
  const card = cards.filter({ hasText: text }).first()
  await cards.first().waitFor()
  while (!(await card.count())) await cards.last().scrollIntoViewIfNeeded()
  await card.click()
}

async function expectContent(page: Page, route: string) {
  if (PASSING.includes(route)) return expect.poll(() => visited).toContain(route)
  const sight = async () => {
    const { route, isBlank, isAbsent, spinner } = await page.evaluate(look)
    return { route: nameOf(route), isBlank, isAbsent, spinner }
  }
  await expect.poll(sight, PATIENTLY).toEqual({ route, isBlank: false, isAbsent: false })
}

/** Takes the ways that start on the screen that is shown, and comes back to it between them. */
async function walk(page: Page, fromHere: Way[]) {
  const start = await screen(page).elementHandle()
  const place = await page.evaluate(() => navigation.currentEntry?.key ?? '')
  // The first step back may only close what lies over a screen.
  const isBack = async () => {
    await page.evaluate((key) => void navigation.traverseTo(key).finished?.catch(() => {}), place)
    return start?.isVisible()
  }
  for (const way of fromHere) {
    await test.step(`${way.taps.join(' › ')} → ${way.route}`, async () => {
      if (way !== fromHere[0]) await expect.poll(isBack, PATIENTLY).toBe(true)
      for (const step of way.taps) await tap(page, step)
      // The address changes before the screen does.
      if (![...PASSING, 'version/index'].includes(way.route))
        await start?.waitForElementState('hidden')
      await expectContent(page, way.route)
    })
    if (way.onward.length) await walk(page, way.onward)
  }
}

const routesOf = (way: Way): string[] => [way.route, ...way.onward.flatMap(routesOf)]

test('every screen has its way from the home tab, or else its link in the README', () => {
  const tapped = new Set(['index', ...ways.flatMap(routesOf)])
  const others = pageTable.map(({ path }) => nameOf(path)).filter((route) => !tapped.has(route))
  expect(others.sort()).toEqual(links.map(({ route }) => route).sort())
})

for (const way of ways)
  test(`${way.taps[0]} leads to ${routesOf(way).at(-1)}`, async ({ page, sample }) => {
    if (way.user) await sample.logIn(way.user)
    await page.goto('/')
    await expectContent(page, 'index')
    await walk(page, [way])
  })

for (const { link, route } of links)
  test(`a link opens ${route}`, async ({ page, sample }) => {
    await sample.logIn('13800000002')
    await page.goto(link)
    if (link.startsWith('/#')) return expectContent(page, route)
    await expect(page.frameLocator('iframe').getByText('鲸歌崖的秋天')).toBeVisible()
    expect(visited).toContain(route)
  })
