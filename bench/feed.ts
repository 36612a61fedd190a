/*
 * Measures how smoothly the home feed scrolls. Each run opens its own phone page, swipes to the
 * end of the feed while the browser traces its frames, and collects the long script tasks
 * meanwhile. The section then reports medians over the runs.
 */
import { setTimeout as wait } from 'node:timers/promises'
import { type Phone, visitorsPhone } from './phone'
import { type Bench, medianOf, ms, type Section } from './report'

const RUNS = 3

declare global {
  interface Window {
    stalls: number[]
  }
}

interface Trace {
  traceEvents: { args?: { frame_reporter?: { state: string; scroll_state: string } } }[]
}

/** A quick swipe upwards, and a moment for the page to glide on. */
async function flick({ touch }: Phone) {
  await touch('touchStart', { x: 180, y: 650 })
  // Eleven moves, from 620 down to 260, some 16 ms apart, which is about one frame at 60 Hz.
  for (let y = 620; y > 250; y -= 36) {
    // A finger does not wait for the page.
    touch('touchMove', { x: 180, y })
    await wait(16)
  }
  await touch('touchEnd')
  await wait(250)
}

/**
 * Flicks through the whole feed while it loads, and asks the browser which frames it dropped.
 * No locator may be used here: it brings touch listeners that tie scrolling to the page's script.
 */
async function scroll(bench: Bench) {
  const phone = await visitorsPhone(bench)
  const { page } = phone
  await phone.slowDown()
  await page.goto('/')
  await wait(3000)
  // Observing starts after the wait, so long tasks of the first load do not count as stalls of
  // scrolling.
  await page.evaluate(() => {
    window.stalls = []
    new PerformanceObserver((tasks) =>
      window.stalls.push(...tasks.getEntries().map(({ duration }) => duration)),
    ).observe({ type: 'longtask' })
  })
  const isAtEnd = () =>
    page.evaluate(() => {
      // The text shows that nothing more will load, the position that the end has come into view;
      // either alone could stop the run too early.
      const end = document.querySelector('.feed .ending')
      return end?.textContent === '已经到底啦' && end.getBoundingClientRect().top < innerHeight
    })

  const categories = ['disabled-by-default-devtools.timeline.frame']
  await bench.browser.startTracing(page, { categories })
  for (let flicks = 0; !(await isAtEnd()); flicks++) {
    if (flicks === 100) throw new Error('The feed does not end.')
    await flick(phone)
  }
  const trace: Trace = JSON.parse(String(await bench.browser.stopTracing()))
  // Events without a frame report drop out here, as do frames outside scrolling and those that had
  // nothing to update, which would make the share of dropped frames look smaller.
  const states = trace.traceEvents
    .flatMap(({ args }) => args?.frame_reporter ?? [])
    .filter(({ scroll_state }) => scroll_state !== 'SCROLL_NONE')
    .map(({ state }) => state)
    .filter((state) => state !== 'STATE_NO_UPDATE_DESIRED')
  // Without this, a browser that reports no frames would pass with 0 dropped.
  if (!states.length) throw new Error('This browser tells nothing of its frames.')

  // The 0 covers a run without long tasks, where Math.max would give -Infinity.
  const seen = await page.evaluate(() => ({
    entries: document.querySelectorAll('.feed .card').length,
    stall: Math.max(0, ...window.stalls),
  }))
  await phone.close()
  const dropped = states.filter((state) => state === 'STATE_DROPPED').length
  return { ...seen, frames: states.length, dropped }
}

export const feed: Section = async (bench) => {
  // Runs follow one another so that they do not compete for the processor. Each median is taken by
  // itself, so dropped and total frames may stem from different runs.
  const runs = []
  for (let run = 0; run < RUNS; run++) runs.push(await scroll(bench))
  return [
    {
      name: `Feed of ${medianOf(runs, 'entries')}: dropped frames`,
      value: `${medianOf(runs, 'dropped')} of ${medianOf(runs, 'frames')}`,
      note: `each run: ${runs.map(({ dropped }) => dropped).join(', ')}`,
    },
    {
      name: 'Feed: longest stall of script',
      value: ms(medianOf(runs, 'stall')),
      note: 'counted from 50 ms',
    },
  ]
}
