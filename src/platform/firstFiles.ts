/** How long a start waits before it asks again, in ms. */
const PAUSE = 2000

/** What the document's own script shares with the app, and with the start screen's styles. */
const { dataset } = document.documentElement

/** The document begins again soon: the app need not. */
export const isIncomplete = () => Boolean(dataset.missedFile)

async function hasCome(address: string) {
  try {
    // Not what the browser may have kept from a server that lacked the file.
    const reply = await fetch(address, { cache: 'reload' })
    await reply.arrayBuffer()
    // What is gone for good has a new name in a newer document.
    return reply.status < 500
  } catch {
    return false
  }
}

async function beginAgain(address: string) {
  dataset.missedFile = address
  do await new Promise((resolve) => setTimeout(resolve, PAUSE))
  while (!(await hasCome(address)))
  // The browser remembers a script that did not come, and does not ask for it again.
  location.reload()
}

/** Has the document begin again where the app's script or style sheet did not arrive. */
export const followFirstFiles = () =>
  addEventListener(
    'error',
    ({ target }) => {
      const { src, rel, href } = target as HTMLScriptElement & HTMLLinkElement
      const address = src || (rel === 'stylesheet' && href)
      const hasApp = document.getElementById('app')?.hasChildNodes()
      if (address && !hasApp && !isIncomplete()) beginAgain(address)
    },
    true,
  )
