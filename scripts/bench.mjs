import { resolve } from 'node:path'
import { setTimeout as wait } from 'node:timers/promises'
import { findBrowser, installPackages } from './prepare.mjs'

installPackages()
const browserPath = findBrowser()
const { build, preview } = await import('vite')
const { chromium } = await import('@playwright/test')

const RUNS = 15
const FEED_RUNS = 5
const SLOWDOWN = 4

/** Builds a site and serves it; answers its address. */
async function serve(root, port) {
  const outDir = resolve('node_modules/.cache/bench', root || 'home')
  const options = { configFile: 'vite.config.ts', logLevel: 'warn', ...(root && { root }) }
  await build({ ...options, build: { outDir, emptyOutDir: true } })
  const server = await preview({
    ...options,
    build: { outDir },
    preview: { port, strictPort: true },
  })
  return { url: `http://localhost:${port}/`, close: () => server.close() }
}

const median = (values) => [...values].sort((a, b) => a - b)[Math.floor(values.length / 2)]

/** A clean phone with a slow processor. */
async function phone(browser, options) {
  const context = await browser.newContext({ viewport: { width: 375, height: 812 }, ...options })
  const page = await context.newPage()
  const devtools = await context.newCDPSession(page)
  await devtools.send('Emulation.setCPUThrottlingRate', { rate: SLOWDOWN })
  return { page, devtools, close: () => context.close() }
}

/** First paint of the page itself, and the scripts and styles on the wire until then. */
async function firstPaint(browser, url) {
  const { page, close } = await phone(browser)
  await page.addInitScript(() => {
    window.painted = new Promise((resolve) => {
      const look = () => {
        if (!document.getElementById('app')?.textContent.trim()) return requestAnimationFrame(look)
        // The frame that draws it ends before the next task.
        const { port1, port2 } = new MessageChannel()
        port1.onmessage = () => resolve(performance.now())
        port2.postMessage(null)
      }
      requestAnimationFrame(look)
    })
  })
  await page.goto(url)
  const result = await page.evaluate(async () => {
    const paint = await window.painted
    const bytes = performance
      .getEntriesByType('resource')
      .filter(({ name, responseEnd }) => /\.(js|css)$/.test(name) && responseEnd < paint)
      .reduce((sum, { encodedBodySize }) => sum + encodedBodySize, 0)
    return { paint, bytes }
  })
  await close()
  return result
}

const sites = {
  empty: await serve('bench/empty', 4191),
  home: await serve('', 4190),
}
const browser = await chromium.launch({ executablePath: browserPath })

const paints = { empty: [], home: [] }
let bytes = {}
for (let run = 0; run < RUNS; run++)
  for (const name of Object.keys(sites)) {
    const result = await firstPaint(browser, sites[name].url)
    paints[name].push(result.paint)
    bytes = { ...bytes, [name]: result.bytes }
  }

/** Opens a page again and again from the home tab and measures each opening. */
async function openings(route, count) {
  const { page, devtools, close } = await phone(browser)
  await page.goto(sites.home.url)
  await page.waitForTimeout(2000)
  const memory = async () => {
    await devtools.send('HeapProfiler.collectGarbage')
    return (await devtools.send('Runtime.getHeapUsage')).usedSize
  }
  const open = () =>
    page.evaluate(async (target) => {
      const depth = document.querySelectorAll('.page').length
      const start = performance.now()
      location.hash = target
      while (document.querySelectorAll('.page').length === depth)
        await new Promise((resolve) => requestAnimationFrame(resolve))
      const time = performance.now() - start
      history.back()
      while (document.querySelectorAll('.page').length > depth)
        await new Promise((resolve) => requestAnimationFrame(resolve))
      return time
    }, route)
  // The first openings load the page's code and let the browser compile it.
  for (let number = 0; number < 10; number++) await open()
  await page.waitForTimeout(500)
  const before = await memory()
  const times = []
  for (let number = 0; number < count; number++) times.push(await open())
  await page.waitForTimeout(1000)
  const growth = (await memory()) - before
  await close()
  return { time: median(times), growth }
}

/** A quick swipe upwards, and a moment for the page to glide on. */
async function flick(devtools) {
  const touch = (type, y) =>
    devtools.send('Input.dispatchTouchEvent', { type, touchPoints: y ? [{ x: 180, y }] : [] })
  await touch('touchStart', 650)
  for (let y = 620; y > 250; y -= 36) {
    // A finger does not wait for the page.
    touch('touchMove', y)
    await wait(16)
  }
  await touch('touchEnd')
  await wait(250)
}

/**
 * Flicks through the whole feed while it loads, and asks the browser which frames it dropped.
 * No locator may be used here: it brings touch listeners that tie scrolling to the page's script.
 */
async function feedScroll() {
  const { page, devtools, close } = await phone(browser, { hasTouch: true, isMobile: true })
  await page.addInitScript(() => localStorage.setItem('appOpenPage', '{}'))
  await page.goto(sites.home.url)
  await wait(3000)
  await page.evaluate(() => {
    window.stalls = []
    new PerformanceObserver((tasks) =>
      window.stalls.push(...tasks.getEntries().map(({ duration }) => duration)),
    ).observe({ type: 'longtask' })
  })
  const isAtEnd = () =>
    page.evaluate(() => {
      const end = document.querySelector('.feed .ending')
      return end.textContent === '已经到底啦' && end.getBoundingClientRect().top < innerHeight
    })

  await browser.startTracing(page, { categories: ['disabled-by-default-devtools.timeline.frame'] })
  for (let flicks = 0; !(await isAtEnd()); flicks++) {
    if (flicks === 100) throw new Error('The feed does not end.')
    await flick(devtools)
  }
  const states = JSON.parse(await browser.stopTracing())
    .traceEvents.flatMap(({ args }) => args?.frame_reporter ?? [])
    .filter(({ scroll_state }) => scroll_state !== 'SCROLL_NONE')
    .map(({ state }) => state)
    .filter((state) => state !== 'STATE_NO_UPDATE_DESIRED')
  if (!states.length) throw new Error('This browser tells nothing of its frames.')

  const seen = await page.evaluate(() => ({
    entries: document.querySelectorAll('.feed .card').length,
    stall: Math.max(0, ...window.stalls),
  }))
  await close()
  const dropped = states.filter((state) => state === 'STATE_DROPPED').length
  return { ...seen, frames: states.length, dropped }
}

const opening = await openings('/pages/article/main?tag=tarn-qnd-yhxy', 50)
const scrolls = []
for (let run = 0; run < FEED_RUNS; run++) scrolls.push(await feedScroll())
await browser.close()
for (const site of Object.values(sites)) site.close()

const kilobytes = (value) => `${(value / 1024).toFixed(0)} KB`
const home = median(paints.home)
const empty = median(paints.empty)
const feed = (figure) => median(scrolls.map((run) => run[figure])).toFixed(0)
const rows = [
  ['Empty page: first paint', `${empty.toFixed(0)} ms`, ''],
  ['Empty page: script and style', kilobytes(bytes.empty), ''],
  [
    'Home tab: first paint',
    `${home.toFixed(0)} ms`,
    `${(home / empty).toFixed(2)} x, at most 1.3 x`,
  ],
  ['Home tab: script and style', kilobytes(bytes.home), 'at most 100 KB'],
  ['Opening a page', `${opening.time.toFixed(0)} ms`, 'under 100 ms'],
  ['Memory after 50 pages', `+${kilobytes(Math.max(0, opening.growth))}`, 'back where it was'],
  [
    `Feed of ${feed('entries')}: dropped frames`,
    `${feed('dropped')} of ${feed('frames')}`,
    `none; each run: ${scrolls.map(({ dropped }) => dropped).join(', ')}`,
  ],
  ['Feed: longest stall of script', `${feed('stall')} ms`, 'counted from 50 ms'],
]
console.log(
  `\n375 x 812, processor slowed ${SLOWDOWN} times, median of ${RUNS} runs (feed: ${FEED_RUNS})`,
)
for (const [name, value, goal] of rows)
  console.log(`${name.padEnd(32)}${value.padStart(10)}   ${goal}`)
process.exit(0)
