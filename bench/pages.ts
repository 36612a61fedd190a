import { setTimeout as wait } from 'node:timers/promises'
import type { Locator, Page } from '@playwright/test'
import { showcase } from '../backend/world/products'
import { visitorsPhone } from './phone'
import { against, type Bench, medianOf, ms, type Section } from './report'
import { firstStart } from './start'

const RUNS = 3
/** How long the visitor looks at a page before the tap. */
const LOOK = 3000

interface Way {
  from: string
  tap(page: Page): Locator
  /** What the opened page shows once it has its record: for each selector, a text in it. */
  content: Record<string, string>
}

const ways: Record<string, Way> = {
  'Scenic page': {
    from: '/pages/index/main',
    tap: (page) => page.getByRole('main').getByRole('button', { name: '鲸歌崖', exact: true }),
    content: { 'h1, h2': '鲸歌崖', '.my-swiper': '' },
  },
  'Product page': {
    from: '/pages/shop/main',
    tap: (page) => page.getByRole('article').getByText('退潮滩门票'),
    content: { 'h1, h2': '退潮滩门票', button: '立即' },
  },
  Checkout: {
    from: `/pages/shopPKG/shopDetail/main?id=${showcase.ticket}`,
    tap: (page) => page.getByRole('button', { name: /立即(购买|预订)/ }),
    content: { button: '提交订单', '*': '拾云顶门票' },
  },
  'Hotel page': {
    from: '/pages/hotelPKG/home/main',
    tap: (page) => page.getByRole('article').getByText('鲸歌崖海景酒店'),
    content: { 'h1, h2': '鲸歌崖海景酒店' },
  },
  'Nearby map': {
    from: '/pages/index/main',
    tap: (page) => page.getByRole('button', { name: '发现', exact: true }),
    content: { article: '百灯巷骑楼街', 'button.map-marker': '' },
  },
}

/** Marks the finger's touch and the moment in which the content is there; answers its last picture. */
function watchOpening(content: Way['content']) {
  const top = () =>
    [...document.querySelectorAll<HTMLElement>('.page')].findLast(
      ({ style }) => style.display !== 'none' && style.visibility !== 'hidden',
    ) as HTMLElement
  const before = top()
  const holds = ([selector, text]: [string, string]) =>
    [...top().querySelectorAll(selector)].some(({ textContent }) => textContent.includes(text))
  const arrivals = new Map<EventTarget | null, number>()
  document.addEventListener('load', ({ target }) => arrivals.set(target, performance.now()), true)

  async function follow({ timeStamp: touched }: Event) {
    performance.mark('touched', { startTime: touched })
    await new Promise<void>((resolve) => {
      new MutationObserver((_, changes) => {
        if (top() === before || !Object.entries(content).every(holds)) return
        performance.mark('filled')
        changes.disconnect()
        resolve()
      }).observe(document, { subtree: true, childList: true, attributeFilter: ['style'] })
    })
    await new Promise((resolve) => setTimeout(resolve, 1200))
    const pictures = [...top().querySelectorAll('img')]
      .filter((picture) => {
        const { top, left, right } = picture.getBoundingClientRect()
        return top < innerHeight && left < innerWidth && right > 0
      })
      .map((picture) => arrivals.get(picture) ?? 0)
    return Math.max(...pictures) - touched
  }
  window.opened = new Promise<Event>((resolve) => addEventListener('pointerdown', resolve)).then(
    follow,
  )
}

declare global {
  interface Window {
    opened: Promise<number>
  }
}

interface TraceEvent {
  name: string
  pid: number
  tid: number
  ts: number
  dur?: number
}

/** From the touch to the end of the frame that shows the content. */
function timeToFrame(trace: Buffer) {
  const { traceEvents }: { traceEvents: TraceEvent[] } = JSON.parse(trace.toString())
  const at = (name: string) => traceEvents.find((event) => event.name === name) as TraceEvent
  const filled = at('filled')
  const ends = traceEvents
    .filter(({ name, pid, tid }) => name === 'Layerize' && pid === filled.pid && tid === filled.tid)
    .filter(({ ts }) => ts > filled.ts)
    .map(({ ts, dur = 0 }) => ts + dur)
  return (Math.min(...ends) - at('touched').ts) / 1000
}

/**
 * Opens a page by a tap, on a phone that has never run its code. The app has fetched that ahead
 * meanwhile, as for any visitor, unless the phone saves data.
 */
async function firstOpening(bench: Bench, { from, tap, content }: Way, saveData = false) {
  const { page, slowDown, touch, close } = await visitorsPhone(bench, '13800000002')
  await page.addInitScript((saveData) => {
    Object.defineProperty(navigator, 'connection', { value: { saveData } })
  }, saveData)
  await page.goto(`/#${from}`)
  const target = tap(page).first()
  await target.evaluate((element) => element.scrollIntoView({ block: 'center' }))
  await slowDown()
  await wait(LOOK)
  const box = await target.boundingBox()
  if (!box) throw new Error(`${target} is not on the screen.`)
  await page.evaluate(watchOpening, content)
  await bench.browser.startTracing(page, {
    categories: ['devtools.timeline', 'blink.user_timing'],
  })
  // A tap that takes no time: the finger's own would count for the page.
  await Promise.all([
    touch('touchStart', { x: box.x + box.width / 2, y: box.y + box.height / 2 }),
    touch('touchEnd'),
  ])
  const pictures = await Promise.race([page.evaluate(() => window.opened), wait(20_000)])
  const trace = await bench.browser.stopTracing()
  if (!pictures) throw new Error(`${target} does not lead to ${JSON.stringify(content)}.`)
  await close()
  const shown = timeToFrame(trace)
  return { content: shown, pictures: Math.max(shown, pictures) }
}

export const pages: Section = async (bench) => {
  const empties = []
  const openings = Object.values(ways).map((): Awaited<ReturnType<typeof firstOpening>>[] => [])
  for (let run = 0; run < RUNS; run++)
    for (const [index, way] of Object.values(ways).entries()) {
      empties.push(await firstStart(bench.browser, bench.empty))
      openings[index].push(await firstOpening(bench, way))
    }
  const thrifty: number[] = []
  for (const way of Object.values(ways))
    thrifty.push((await firstOpening(bench, way, true)).content)
  const empty = medianOf(empties, 'paint')
  return [
    { name: 'Empty page: first paint', value: ms(empty) },
    ...Object.keys(ways).map((name, index) => {
      const row = against(name, medianOf(openings[index], 'content'), empty, 0.75)
      const pictures = ms(medianOf(openings[index], 'pictures'))
      return {
        ...row,
        note: `${row.note}; pictures by ${pictures}; ${ms(thrifty[index])} saving data (one run)`,
      }
    }),
  ]
}
