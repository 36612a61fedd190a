import type { Component } from 'vue'
import { deferred } from '@/platform/code'
import type { WidgetKind } from '@/subjects/layouts/widgets'
import McBlindBox from './McBlindBox/index.vue'
import McCapCube from './McCapCube/index.vue'
import McCountdown from './McCountdown/index.vue'
import McHeadline from './McHeadline/index.vue'
import McHotspotImg from './McHotspotImg/index.vue'
import McImg from './McImg/index.vue'
import McNotice from './McNotice/index.vue'
import McSearch from './McSearch/index.vue'
import McSwiper from './McSwiper/index.vue'
import McTab from './McTab/index.vue'
import McTitle from './McTitle/index.vue'

/** Each takes the `settings` of its kind. */
export const widgets: Record<WidgetKind, Component> = {
  McTitle,
  McHotspotImg,
  McImg,
  McSearch,
  McTab,
  McCapCube,
  McCountdown,
  McSwiper,
  McNotice,
  McHeadline,
  McVideo: deferred(() => import('./McVideo/index.vue')),
  McContent: deferred(() => import('./McContent/index.vue')),
  McBlindBox,
}
