import { setTimeout as wait } from 'node:timers/promises'
import { showcase } from '../backend/world/products'
import { pageTable } from '../src/pageTable'
import { stringifyQuery } from '../src/platform/query'
import { type Query, readVisits } from '../tests/walk/visits'
import { weighHeap } from './heap'
import { keepBook } from './pending'
import { type Phone, visitorsPhone } from './phone'
import { kilobytes, median, type Row, type Section } from './report'

const COUNT = 50
const ROUNDS = 6
const TOLERANCE = 0.005
/** Has a creator account, which the editor asks for. */
const USER = '13800000001'

/** The pages that hold the most: maps, the editor, players and count-downs. */
const DEMANDING: Record<string, Query> = {
  '/pages/playToolsPKG/around/main': {},
  '/pages/playToolsPKG/jddk/main': {},
  '/pages/linesPKG/linesDetail/linesMap': {},
  '/pages/myPKG/create/main': {},
  '/pages/scenicPKG/cloudLive/main': {},
  '/pages/scenicPKG/liveDetail/main': {},
  '/pages/ugcPKG/shortVideo/main': {},
  '/pages/scenicPKG/liveNull/main': {},
  '/pages/couponPKG/cpRob/main': {},
  '/pages/shopPKG/shopDetail/main': { id: showcase.flashSale },
  '/pages/myPKG/order/order-pay': {},
  '/pages/scenicPKG/detail/main': {},
  '/pages/hotelPKG/hotelDetail/main': {},
  '/pages/diyPKG/diy0/main': {},
}

/** The addresses of the demanding pages, and of others from all over the page table. */
async function choosePages({ page, sample }: Awaited<ReturnType<typeof visitorsPhone>>) {
  const visits = await readVisits()
  const others = pageTable
    .filter(({ path, tab, overlay }) => {
      const { prepare, leadsOn, user = USER } = visits[path] ?? {}
      return !(tab || overlay || prepare || leadsOn || path in DEMANDING) && user === USER
    })
    .map(({ path }) => path)
  const routes = Object.keys(DEMANDING)
  const room = COUNT - routes.length
  for (let n = 0; n < room; n++) routes.push(others[Math.floor((n * others.length) / room)])

  const addresses = []
  for (const route of routes) {
    const { query, prepare } = visits[route] ?? {}
    const prepared = await prepare?.({ sample, user: USER, page })
    addresses.push(`${route}?${stringifyQuery({ ...query, ...prepared, ...DEMANDING[route] })}`)
  }
  return addresses
}

/** Runs in the browser: opens a page, lets it load, and goes back to the home tab. */
async function visit(address: string) {
  const count = () => document.querySelectorAll('.page').length
  // The home tab, and what is built unseen.
  const atHome = count()
  // A page's late dialog may come to lie over the home tab, and would use up the next address.
  const isHome = () => count() === atHome && !history.state?.cover
  const pause = (time: number) => new Promise((resolve) => setTimeout(resolve, time))
  location.hash = address
  await window.drawn(() => count() > atHome)
  do await pause(200)
  while (window.asking)
  // The first back may only close a dialog.
  while (!isHome()) {
    history.back()
    await Promise.race([window.drawn(isHome), pause(2000)])
    await pause(50)
  }
}

type Figure = 'data' | 'code' | 'nodes' | 'listeners'

async function measure({ page, devtools }: Phone) {
  // What ends by itself, such as a toast, may do so.
  await wait(3500)
  for (let pass = 0; pass < 3; pass++) await devtools.send('HeapProfiler.collectGarbage')
  const { nodes, jsEventListeners: listeners } = await devtools.send('Memory.getDOMCounters')
  // The home tab's carousels ask for a frame now and then; what is left is there at a second look.
  const look = () => page.evaluate(() => window.pending())
  const earlier = await look()
  await wait(500)
  const pending = (await look()).filter((one) => earlier.includes(one))
  return { ...(await weighHeap(devtools)), nodes, listeners, pending }
}

/**
 * The first round runs code that stays: its functions, its styles, the listeners that a library sets
 * up once. And the browser compiles further what runs often. A leak is data that grows with each
 * round, so the rounds after the first tell. Their median leaves out single steps: one of Vue's
 * tables doubles its room, or the home tab's feed holds other cards.
 */
export const memory: Section = async (bench) => {
  const phone = await visitorsPhone(bench, USER)
  const addresses = await choosePages(phone)
  await phone.page.addInitScript(keepBook)
  await phone.page.goto('/')
  const states = [await measure(phone)]
  for (let round = 0; round < ROUNDS; round++) {
    for (const address of addresses) await phone.page.evaluate(visit, address)
    states.push(await measure(phone))
  }
  await phone.close()

  const [before, first] = states
  const growth = (key: Figure) =>
    median(states.slice(2).map((state, n) => state[key] - states[n + 1][key]))
  const row = (name: string, key: Figure, shown: (value: number) => string = String): Row => ({
    name,
    value: shown(growth(key)),
    note: `before, and after each round: ${states.map((state) => shown(state[key])).join(', ')}`,
    isMet: key === 'code' ? undefined : growth(key) <= first[key] * TOLERANCE,
  })
  const left = states
    .flatMap(({ pending }) => pending)
    .filter((one) => !before.pending.includes(one))
  return [
    {
      name: 'Different pages opened and closed',
      value: `${ROUNDS} x ${addresses.length}`,
      note: `below: median growth of a round after the first, at most ${TOLERANCE * 100} %`,
    },
    row('Heap: data', 'data', kilobytes),
    row('Heap: compiled code and what it holds', 'code', kilobytes),
    row('Nodes', 'nodes'),
    row('Listeners', 'listeners'),
    {
      name: 'Timers, frames and observers left',
      value: String(left.length),
      note: [...new Set(left)].join('; ') || 'none',
      isMet: !left.length,
    },
  ]
}
