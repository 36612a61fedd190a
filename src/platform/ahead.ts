/** What is fetched before anybody waits for it. */

import { nextPaint } from './frames'
import { needsPhoneFrame } from './phoneFrame'

/** What the document's own script hands to the app. A missed file is told by firstFiles.ts. */
const shared = window as { ahead?: Record<string, Promise<unknown> | undefined>; picture?: string }

/** This window will show the app's first page: no link names another. */
export const isPlainStart = () => !location.hash && !needsPhoneFrame()

export function handOver(name: string, reply: Promise<unknown>) {
  shared.ahead = { ...shared.ahead, [name]: reply.catch(() => {}) }
}

/** Gives what is on its way a moment, in ms, to be in the first frame. */
export const awaitAhead = (moment: number) =>
  Promise.race([
    Promise.all(Object.values(shared.ahead ?? {})),
    new Promise((resolve) => setTimeout(resolve, moment)),
  ])

/** What was handed over, once, and without holding up the first frame; nothing where it failed. */
export function takeOver<T>(name: string) {
  const reply = shared.ahead?.[name] as Promise<T | undefined> | undefined
  delete shared.ahead?.[name]
  return reply && nextPaint().then(() => reply)
}

/** Also decodes it, so that its frame need not. */
export function fetchPictureAhead(address?: string) {
  if (!address) return
  const picture = Object.assign(new Image(), { fetchPriority: 'high', src: address })
  picture.decode().catch(() => {})
  shared.picture = address
}

/** The address of that picture, if it is known by now. */
export const pictureAhead = () => shared.picture

let isAhead = false
/**
 * Fetches code that nobody has asked for yet. No release is followed for its sake: the tap that needs
 * it will fetch it again.
 */
export function fetchAhead<T>(load: () => T): T {
  isAhead = true
  try {
    return load()
  } finally {
    isAhead = false
  }
}
export const isFetchedAhead = () => isAhead
