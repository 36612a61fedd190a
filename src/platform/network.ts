import { showModal } from './dialog'
import { emitEvent } from './events'

declare module './events' {
  interface GlobalEvents {
    /** The network came back. */
    isConnected: [connected: true]
  }
}

/** A browser does not ask again for a picture that it missed. */
function fetchMissedPictures() {
  for (const picture of document.querySelectorAll('img'))
    if (picture.complete && !picture.naturalWidth) picture.setAttribute('src', picture.src)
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
    }).catch(() => {})
    isTold = false
  })
  addEventListener('online', () => {
    fetchMissedPictures()
    emitEvent('isConnected', true)
  })
}
