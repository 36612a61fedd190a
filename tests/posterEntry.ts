import { itemPoster } from '@/components/share-poster/itemPoster'
import { drawPoster } from '@/platform/poster'
import { processEnvInit } from '@/process.env'

/** Runs in the browser; answers the picture in Base64. */
export async function draw(...item: Parameters<typeof itemPoster>) {
  processEnvInit()
  const file = await drawPoster(itemPoster(...item))
  const bytes = new Uint8Array(await file.arrayBuffer())
  return btoa(Array.from(bytes, (byte) => String.fromCharCode(byte)).join(''))
}
