import { showModal } from './dialog'
import { emitEvent } from './events'

declare module './events' {
  interface GlobalEvents {
    /** The network came back. */
    isConnected: [connected: true]
  }
}

/** Tells the visitor when the network is lost, and the pages when it is back. */
export function followNetwork() {
  let isTold = false
  addEventListener('offline', async () => {
    if (isTold) return
    isTold = true
    await showModal({
      title: '系统提示',
      content: '当前设备无网络或网络较差',
      showCancel: false,
      anywhere: true,
      until: new Promise((resolve) => addEventListener('online', resolve, { once: true })),
    }).catch(() => {})
    isTold = false
  })
  addEventListener('online', () => emitEvent('isConnected', true))
}
