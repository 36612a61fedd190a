/** What becomes of an open app when a release takes the files of its build off the server. */

import { type Component, defineComponent } from 'vue'
import { type Entry, presentEntry, putEntry } from './browserPlaces'
import { showModal } from './dialog'
import { onShow } from './lifecycle'
import { openPages, settled } from './pageStack'
import { reloadApp } from './system'
import { Told } from './told'

/** The script that holds this code has another name in each build. */
const build = new URL(import.meta.url).pathname

/** Builds that this window has left one after another, before it began with this one. */
const before = presentEntry()?.left ?? []
/** Within a minute all servers have the same build. Later, one that was left may be the newest again. */
const justLeft = () => (performance.now() < 60_000 ? before : [])

/** Whether the server has another build. The page that a hotel's network answers with is none. */
async function isReplaced() {
  try {
    const signal = AbortSignal.timeout(10_000)
    const reply = await fetch(location.pathname, { cache: 'no-store', signal })
    const document = await reply.text()
    return document.includes('id="likely"') && !document.includes(build)
  } catch {
    return false
  }
}

let isAsking = false
/** Asks one question at a time, and only where something written would be lost. */
export async function mayBeginAnew() {
  if (!openPages().some(({ holdsDraft }) => holdsDraft)) return true
  if (isAsking) return false
  isAsking = true
  return showModal({
    title: '应用已更新',
    content: '重新打开后才能继续，\n已填写的内容可能不会保留',
    confirmText: '重新打开',
    cancelText: '暂不',
    anywhere: true,
  }).finally(() => {
    isAsking = false
  })
}

async function beginAnew() {
  await settled()
  putEntry('replace', { ...(presentEntry() as Entry), left: [...justLeft(), build] })
  reloadApp()
}

/** Takes the place of a page whose code is gone, so that the app begins anew on that page. */
const Blank = defineComponent(() => {
  onShow(beginAnew)
  return () => null
})

let giveBlank: (page: Component) => void
const blank = new Promise<Component>((resolve) => {
  giveBlank = resolve
})

/** How many pages the visitor waits for. */
let expected = 0

/** What a page shows once its code has come, or is known to be gone. */
export async function pageOrBlank(page: Promise<Component>) {
  expected++
  try {
    return await Promise.race([page, blank])
  } finally {
    expected--
  }
}

/**
 * Begins the app anew where a file did not come because of a release, and then never resolves. No
 * build is left twice, in case that not all servers have the same.
 */
export async function followRelease() {
  if (justLeft().includes(build) || !(await isReplaced())) return
  if (!(await mayBeginAnew())) throw new Told('the visitor stays')
  if (!expected) beginAnew()
  giveBlank(Blank)
  await new Promise(() => {})
}
