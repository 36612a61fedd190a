import { type Component, defineAsyncComponent } from 'vue'
import type { ContentType } from '@/subjects/content/api'

const card = (load: () => Promise<{ default: Component }>) =>
  Object.assign(defineAsyncComponent(load), { load })

const place = card(() => import('./CookCard.vue'))
const video = card(() => import('./CookVideo.vue'))

/**
 * The card list of each content type; a page loads only those it shows. A list that grows waits for
 * `load` with its first records: without their cards the page would look short and ask for more.
 */
export const cards: Record<ContentType, Component & { load: () => Promise<unknown> }> = {
  goods: card(() => import('./Product.vue')),
  scenic: card(() => import('./Scenic.vue')),
  hotel: card(() => import('./Hotel.vue')),
  culture: card(() => import('./Culture.vue')),
  course: card(() => import('./Course.vue')),
  delicious: card(() => import('./Foods.vue')),
  local: card(() => import('./Activity.vue')),
  news: card(() => import('./Placard.vue')),
  store: card(() => import('./Store.vue')),
  strategy: card(() => import('./Strategy.vue')),
  tour: card(() => import('./Tour.vue')),
  video,
  ugcvideo: video,
  media: video,
  business: place,
  recreation: place,
  mall: place,
  traffic: place,
  travel: place,
  park: place,
  exit: place,
  revolution: place,
}
