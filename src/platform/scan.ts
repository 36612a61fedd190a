import { h } from 'vue'
import { cover } from './pageStack'

export interface ScanOptions {
  /** Offers no pictures from the album. */
  onlyFromCamera?: boolean
}

/** Why a scan gave no text: the visitor closed it, or the chosen picture holds no code. */
export class ScanError extends Error {
  constructor(readonly cancelled: boolean) {
    super(cancelled ? 'scan cancelled' : 'no code found')
  }
}

let scanning = false

/** Opens the scanner and answers the text of a QR code; rejects with a `ScanError`. */
export async function scanCode({ onlyFromCamera = false }: ScanOptions = {}): Promise<string> {
  if (scanning) throw new ScanError(true)
  scanning = true
  try {
    const { default: ScanView } = await import('./ScanView.vue')
    const text = await new Promise<string | null | undefined>((resolve, reject) => {
      cover(() => h(ScanView, { onlyFromCamera, onClosed: resolve })).catch(reject)
    })
    if (typeof text !== 'string') throw new ScanError(text === undefined)
    return text
  } finally {
    scanning = false
  }
}
