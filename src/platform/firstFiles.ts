/** How long a start waits before it asks again, in ms. */
const PAUSE = 2000

/** The document's own script and the app have nothing else in common. */
const shared = window as { missedFile?: string }

/** The document begins again soon: the app need not. */
export const isIncomplete = () => Boolean(shared.missedFile)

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
  shared.missedFile = address
  document.getElementById('start')?.append('网络不佳，正在重新连接…')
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
