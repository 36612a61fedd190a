import type { Component } from 'vue'
import { deferred } from '@/platform/code'
import type { ContentType } from '@/subjects/content/api'

const place = deferred(() => import('./CookCard.vue'))
const video = deferred(() => import('./CookVideo.vue'))

/**
 * The card list of each content type; a page loads only those it shows. A list that grows waits for
 * `load` with its first records: without their cards the page would look short and ask for more.
 */
export const cards: Record<ContentType, Component & { load: () => Promise<unknown> }> = {
  goods: deferred(() => import('./Product.vue')),
  scenic: deferred(() => import('./Scenic.vue')),
  hotel: deferred(() => import('./Hotel.vue')),
  culture: deferred(() => import('./Culture.vue')),
  course: deferred(() => import('./Course.vue')),
  delicious: deferred(() => import('./Foods.vue')),
  local: deferred(() => import('./Activity.vue')),
  news: deferred(() => import('./Placard.vue')),
  store: deferred(() => import('./Store.vue')),
  strategy: deferred(() => import('./Strategy.vue')),
  tour: deferred(() => import('./Tour.vue')),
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
