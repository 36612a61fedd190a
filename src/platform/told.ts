/**
 * A failure of which the visitor knows by now, or need not know. Any other is told by whoever waits
 * for what has failed.
 */
export class Told extends Error {}

/** Where nobody waits for what has failed so, it is no error of the app's. */
export const expectTold = () =>
  addEventListener('unhandledrejection', (event) => {
    if (event.reason instanceof Told) event.preventDefault()
  })
