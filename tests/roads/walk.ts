import type { Page } from '@playwright/test'
import { expect, openLink, test } from '../journey'
import type { Sample } from '../sample'
import { type Fault, Network } from './network'
import { PATIENCE, Visitor } from './visitor'

const GOLD = '13800000002'
const MOST_TURNS = 30

/** Records that are new, and by how much figures have changed; what is left out stays as it was. */
type Ledger = Record<string, object[] | number>

export interface Road {
  link: string
  /** What the visitor does on a page, by its route, as often as they find themselves on it. */
  steps: Record<string, (visitor: Visitor) => Promise<unknown>>
  /** The page on which it ends, and what that shows. */
  goal: [route: string, shows: string | RegExp]
  /** What the visitor means to come of it, by the fen that they were shown. */
  meant(fen: number): Ledger
  /** The path of the first request to fail; those before it are the start-up's or another road's. */
  from: string
}

export interface Trouble {
  fault?: Fault
  /** The request that meets it. */
  victim?: string
  /** The visitor does not try again, but starts the app anew and begins from the link. */
  restarts?: boolean
  /** The phone drops the app on each page, the cashier's too, and again once something is chosen there. */
  drops?: boolean
}

function changes(before: Ledger, after: Ledger) {
  const change = (now: Ledger[string], was: Ledger[string]) =>
    Array.isArray(now) ? now.slice(0, now.length - (was as []).length) : now - Number(was)
  const changed = Object.keys(after).map((key) => [key, change(after[key], before[key])] as const)
  return Object.fromEntries(changed.filter(([, by]) => (Array.isArray(by) ? by.length : by)))
}

async function follow(
  road: Road,
  visitor: Visitor,
  network: Network,
  { restarts, drops }: Trouble,
) {
  const dropped = new Set<string>()
  await openLink(visitor.page, road.link)
  for (let turn = 0; turn < MOST_TURNS; turn++) {
    const { question, route } = await visitor.wait()
    if (network.isDown) {
      network.isDown = false
      if (!restarts) continue
      await visitor.page.goto('about:blank')
      await openLink(visitor.page, road.link)
    } else if (question) await visitor.answer(question)
    else if (route === road.goal[0]) return
    // What is refused counts as taken off, and its page leaves.
    else if (route === 'index/main') await openLink(visitor.page, road.link)
    else if (drops && !dropped.has(route)) {
      dropped.add(route)
      await visitor.page.reload()
    } else {
      expect(Object.keys(road.steps), 'the road leads on').toContain(route)
      await road.steps[route](visitor)
    }
  }
  throw new Error('the visitor goes round in circles')
}

/** Answers what walks a road, each time on a fresh phone and sample, and checks the outcome. */
export async function walker(page: Page, sample: Sample) {
  const network = new Network()
  const ledger = () => sample.door<Ledger>('/ledger', { phone: GOLD })
  page.setDefaultTimeout(PATIENCE)
  await network.connect(page)
  await Visitor.prepare(page)
  await sample.logIn(GOLD)
  /** What the road has cost without trouble. */
  let amount = ''

  return async (road: Road, trouble: Trouble = {}) => {
    const { fault, victim } = trouble
    test.setTimeout(test.info().timeout + 4 * PATIENCE)
    if (page.url().startsWith('http'))
      await page.evaluate(() => {
        localStorage.clear()
        sessionStorage.clear()
      })
    await page.goto('about:blank')
    await sample.door('/forget')
    network.begin(fault, victim)
    const wavers = fault === 'reordered'
    const visitor = new Visitor(page, network, wavers, wavers ? amount : '', trouble.drops)
    const before = await ledger()

    await follow(road, visitor, network, trouble)

    const meant = road.meant(Math.round(Number(visitor.amount.slice(1)) * 100))
    const made = changes(before, await ledger())
    expect(made).toMatchObject(meant)
    expect(Object.keys(made).sort()).toEqual(Object.keys(meant).sort())
    await expect(visitor.screen).toContainText(road.goal[1])
    if (victim) expect(network.requests, 'the fault was met').toContain(victim)
    amount ||= visitor.amount
    return { requests: network.requests, amount: visitor.amount, read: [...visitor.read] }
  }
}
