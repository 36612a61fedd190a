import type { Component } from 'vue'
import { deferred } from '@/platform/code'
import type { WidgetKind, WidgetSettings } from '@/subjects/layouts/api'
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

/** What a widget learns of the page that holds it. */
export interface Surroundings {
  /** Area of the layout. */
  areaCode?: string
  /** The end of the page loads more into this widget. */
  isPaging?: boolean
}

/** Each kind of widget with the settings that it takes. */
export const widgets: {
  [K in WidgetKind]: [Component, ...(keyof (WidgetSettings[K] & Surroundings))[]]
} = {
  McTitle: [McTitle, 'styles', 'attrs', 'value'],
  McHotspotImg: [McHotspotImg, 'hotspot'],
  McImg: [McImg, 'imageStyle', 'imageValue'],
  McSearch: [McSearch, 'styles', 'value'],
  McTab: [McTab, 'styles', 'tabList', 'attrs'],
  McCapCube: [McCapCube, 'styles', 'cube'],
  McCountdown: [McCountdown, 'styles', 'value'],
  McSwiper: [McSwiper, 'styles', 'attrs', 'swiperIndicator', 'hotspot', 'list'],
  McNotice: [McNotice, 'noticeStyles', 'noticeContent'],
  McHeadline: [McHeadline, 'noticeContent', 'areaCode'],
  McVideo: [deferred(() => import('./McVideo/index.vue')), 'styles', 'videos'],
  McContent: [
    deferred(() => import('./McContent/index.vue')),
    'styles',
    'type',
    'contentData',
    'contentGroupData',
    'isPaging',
  ],
  McBlindBox: [McBlindBox, 'imageValue', 'activity'],
}
