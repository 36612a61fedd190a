import { h } from 'vue'
import { stillWanted } from './onTop'
import { cover } from './pageStack'
import { Told } from './told'

export interface ScanOptions {
  /** Offers no pictures from the album. */
  onlyFromCamera?: boolean
}

/** Why a scan gave no text: the visitor closed or left it, or the chosen picture holds no code. */
export class ScanError extends Error {
  constructor(readonly cancelled: boolean) {
    super(cancelled ? 'scan cancelled' : 'no code found')
  }
}

/** Opens the scanner and answers the text of a QR code; rejects with a `ScanError`. */
export async function scanCode({ onlyFromCamera = false }: ScanOptions = {}): Promise<string> {
  const { default: ScanView } = await stillWanted(import('./ScanView.vue')).catch((failure) => {
    throw failure instanceof Told ? new ScanError(true) : failure
  })
  const text = await new Promise<string | null | undefined>((resolve, reject) => {
    cover(() => h(ScanView, { onlyFromCamera, onClosed: resolve })).catch(reject)
  })
  if (typeof text !== 'string') throw new ScanError(text === undefined)
  return text
}
