/*
 * Runs the bench from the command line: it serves the empty page and the app, launches Chromium,
 * and prints the sections named as arguments, or all of them if none is named.
 */
import { chromium } from '@playwright/test'
import { feed } from './feed'
import { memory } from './memory'
import { pages } from './pages'
import { SLOWDOWN } from './phone'
import { print, type Section } from './report'
import { serve } from './site'
import { start } from './start'

const sections: Record<string, Section> = { start, pages, memory, feed }

const asked = process.argv.slice(2)
// Checked before any server or browser starts, so a mistyped name fails at once.
if (asked.some((name) => !sections[name]))
  throw new Error(`The sections are: ${Object.keys(sections).join(', ')}.`)

const empty = await serve('bench/empty', 4191)
const app = await serve('', 4190)
const browser = await chromium.launch({ executablePath: process.env.CHROMIUM_PATH || undefined })

console.log(
  `\n375 x 812, processor slowed ${SLOWDOWN} times, medians; "x" is against the empty page`,
)
for (const name of asked.length ? asked : Object.keys(sections))
  print(name, await sections[name]({ browser, app, empty }))
await browser.close()
