import type { Browser } from '@playwright/test'
import { newPhone } from './phone'
import { against, kilobytes, medianOf, ms, type Section } from './report'

const RUNS = 11

declare global {
  interface Window {
    painted: Promise<number>
    largest?: { time: number; address: string }
  }
}

function watchPaints() {
  window.painted = window.drawn(() => document.getElementById('app')?.textContent.trim())
  new PerformanceObserver((list) => {
    const { startTime, url } = list.getEntries().at(-1) as LargestContentfulPaint
    window.largest = { time: startTime, address: url }
  }).observe({ type: 'largest-contentful-paint' })
}

/** The very first start of a site: nothing is stored, nothing is in the browser's cache. */
export async function firstStart(browser: Browser, address: string, { hasPicture = false } = {}) {
  const { page, slowDown, close } = await newPhone(browser)
  await slowDown()
  await page.addInitScript(watchPaints)
  await page.goto(address)
  const seen = await page.evaluate(async (hasPicture) => {
    const paint = await window.painted
    // Whatever else comes may be larger still.
    if (hasPicture) await window.drawn(() => document.querySelector('.feed .card'))
    await new Promise((resolve) => setTimeout(resolve, 300))
    const bytes = (performance.getEntriesByType('resource') as PerformanceResourceTiming[])
      .filter(({ name, responseEnd }) => /\.(js|css)$/.test(name) && responseEnd < paint)
      .reduce((sum, { encodedBodySize }) => sum + encodedBodySize, 0)
    const city = document.querySelector<HTMLImageElement>('.backdrop img')?.src
    if (hasPicture && window.largest?.address !== city)
      throw new Error(`The largest paint is not the city's picture: ${window.largest?.address}`)
    return { paint, bytes, largest: window.largest?.time ?? Number.NaN }
  }, hasPicture)
  await close()
  return seen
}

export const start: Section = async ({ browser, app, empty }) => {
  const empties = []
  const homes = []
  for (let run = 0; run < RUNS; run++) {
    empties.push(await firstStart(browser, empty))
    homes.push(await firstStart(browser, app, { hasPicture: true }))
  }
  const paint = medianOf(empties, 'paint')
  const largest = medianOf(empties, 'largest')
  const bytes = medianOf(homes, 'bytes')
  return [
    { name: 'Empty page: first paint', value: ms(paint) },
    { name: 'Empty page: largest paint', value: ms(largest) },
    { name: 'Empty page: script and style', value: kilobytes(medianOf(empties, 'bytes')) },
    against('Home tab: first paint', medianOf(homes, 'paint'), paint, 1.3),
    against("Home tab: largest paint, the city's", medianOf(homes, 'largest'), largest, 1.3),
    {
      name: 'Home tab: script and style',
      value: kilobytes(bytes),
      note: 'at most 100 KB',
      isMet: bytes <= 100 * 1024,
    },
  ]
}
