import type { ShareCard } from '@/platform/page'
import { useMainStore } from '@/store/main'
import { getProperty } from './properties'

/** The title and picture that the server sets for shares without their own. */
export async function getShare(): Promise<ShareCard> {
  const property = await getProperty('sharePage').catch(() => undefined)
  return property ? { title: property.copywriting, imageUrl: property.img } : {}
}

/** How soon after the tap a phone still opens its share sheet, in ms. */
const SHARE_PATIENCE = 1000

/** The card of every page that has none of its own. */
export async function defaultShareCard(): Promise<ShareCard> {
  const none = new Promise<ShareCard>((resolve) => setTimeout(resolve, SHARE_PATIENCE, {}))
  const { title, imageUrl } = await Promise.race([getShare(), none])
  return { title, imageUrl: imageUrl || useMainStore().city.coverUrl }
}
