import { readFileSync } from 'node:fs'
import { createRequire } from 'node:module'
import type { Page, Request } from '@playwright/test'
import { stringifyQuery } from '../../src/platform/query'
import { barriers, equip, follow, look, misfits, settle } from './inPage'
import type { Services, Variant } from './variants'

type Sight = Awaited<ReturnType<typeof look>>

/** Counted in frames and not in seconds, so that a loaded machine gets more time. */
const FRAMES = { calm: 3, stuck: 360, restless: 3000 }
const OTHER_SCREENS = [
  { width: 320, height: 568 },
  { width: 430, height: 932 },
]
const AWAITED = ['document', 'script', 'stylesheet', 'fetch', 'xhr']
const axe = readFileSync(createRequire(import.meta.url).resolve('axe-core/axe.min.js'), 'utf8')
const NONSENSE = /.{0,30}(undefined|NaN|null|\[object |Invalid Date).{0,30}/

/** Opens link after link in one window, and notes in `faults` what no visitor may meet. */
export async function startWalker(page: Page, home: string, tokens: string[], faults: string[]) {
  const underWay = new Set<Request>()
  let openings = 0
  let isLeaving = false

  page.on('request', (request) => {
    const url = request.url()
    if (url.startsWith(home)) {
      if (AWAITED.includes(request.resourceType())) underWay.add(request)
      return
    }
    const sent = JSON.stringify([url, request.headers(), request.postData()])
    if (request.headers().authorization || tokens.some((token) => sent.includes(token)))
      faults.push(`sent the token to ${url}`)
  })
  page.on('requestfinished', (request) => underWay.delete(request))
  page.on('requestfailed', (request) => underWay.delete(request))
  page.on('framenavigated', (frame) => {
    // The requests of a document that is left are not always told to have ended.
    if (frame === page.mainFrame() && isLeaving) underWay.clear()
    if (frame.url().includes(`opening=${openings}&`)) isLeaving = false
  })
  page.on('dialog', (dialog) => {
    faults.push('ran script from the link')
    dialog.dismiss().catch(() => {})
  })
  await page.addInitScript(equip)

  /** What is seen once the page has come to rest; undefined where it has left the app. */
  async function rest() {
    let sight: Sight | undefined
    let idle = 0
    let calm = 0
    for (let frame = 0; frame < FRAMES.restless; frame++) {
      // No answer comes from a document that is being replaced.
      sight = await page.evaluate(look).catch((error) => {
        if (page.isClosed()) throw error
        return undefined
      })
      if (!page.url().startsWith(`${home}/?`)) return undefined
      idle = !sight || sight.isBusy || underWay.size ? 0 : idle + 1
      calm = idle && !sight?.isBlank && !sight?.spinner ? calm + 1 : 0
      if (calm === FRAMES.calm || idle === FRAMES.stuck) return sight
    }
    faults.push(`never comes to rest: ${[...underWay].map((request) => request.url())}`)
    return sight
  }

  /** Starts the app anew, on a phone that remembers nothing but its login. */
  async function start(link: string, services: Services) {
    if (openings > 1) {
      if (!page.url().startsWith(home)) await page.goto('/')
      await page.evaluate(() => localStorage.clear())
    }
    isLeaving = true
    await page.goto(`/?opening=${openings}&services=${services}#${link}`, { waitUntil: 'commit' })
  }

  /** Opens a link: in the running app, unless that is to start with it or has been left. */
  async function open(route: string, { query, services = 'well' }: Variant, isStart: boolean) {
    // A link to where the app is already would be no news to it.
    const link = `${route}?${stringifyQuery({ ...query, opening: ++openings })}`
    if (isStart || !page.url().startsWith(`${home}/?`)) await start(link, services)
    else await page.evaluate(follow, { link, services })

    const sight = await rest()
    if (sight?.isBlank) faults.push('a blank screen')
    if (sight?.spinner) faults.push(`an endless wait: ${sight.spinner}`)
    const nonsense = sight?.text.match(NONSENSE)
    if (nonsense) faults.push(`shows "${nonsense[0]}"`)
    return sight
  }

  /** Notes what a check still finds once things have stopped fading and moving into place. */
  async function noteLasting(check: () => Promise<string[]>) {
    if (!(await check()).length) return
    await page.evaluate(settle)
    faults.push(...(await check()))
  }

  /** Notes the serious findings of the accessibility checker. */
  async function checkAccess() {
    await page.evaluate(axe)
    await noteLasting(() => page.evaluate(barriers))
  }

  /** Notes what does not fit on the smallest phone or the largest. */
  async function checkFit() {
    const usual = page.viewportSize()
    for (const screen of OTHER_SCREENS) {
      await page.setViewportSize(screen)
      await noteLasting(async () =>
        (await page.evaluate(misfits)).map((misfit) => `at ${screen.width} points ${misfit}`),
      )
    }
    if (usual) await page.setViewportSize(usual)
  }

  return { open, checkAccess, checkFit }
}
