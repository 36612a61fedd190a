// The widgets of pages that are laid out on the server, as these pages can trust them. Lengths are
// points of a screen 375 points wide.

import {
  code,
  flag,
  type Loose,
  list,
  number,
  oneOf,
  record,
  settings,
  text,
} from '../../utils/sound'
import type { ContentType } from '../content/api'

/** What a tap opens. */
export const jump = settings({ type: text, sourceId: code, sourceName: text })

/** The style settings that all widgets share. */
const styles = {
  fontSize: number,
  width: number,
  height: number,
  /** Left and right. */
  pagePadding: number,
  cmpUpperPadding: number,
  cmpLowerPadding: number,
  /** A lower padding too; the one written last holds. */
  negativeMarginBottom: number,
  cmpRadius: number,
  cmpUpperRadius: number,
  cmpLowerRadius: number,
  /** Any background of a style sheet. */
  cmpBackground: text,
}

/** An area over a picture that opens something; its place is counted from the picture's corner. */
const area = {
  x: number,
  y: number,
  w: number,
  h: number,
  /** Without a picture the area is invisible. */
  image: text,
  jump,
}
const hotspot = settings({ img: text, hotspots: list(record(area, 'x', 'y', 'w', 'h')) })

/** A picture of the cube. Its edges are counted from the cube's top and left, in sixths of its width. */
const cell = { image: text, jump, top: number, left: number, bottom: number, right: number }

/** Which notices or headlines a bar shows. */
const noticeContent = settings({
  /** "auto": those of the city; else the chosen ones. */
  model: oneOf('auto', 'manual'),
  ids: list(text),
})

/** What a content list shows. */
const query = {
  type: text as (value: unknown) => ContentType | undefined,
  pullType: oneOf('ids', 'labels'),
  /** Shown in this order. */
  ids: list(text),
  labels: list(text),
  /** Records pinned to the top. */
  tops: list(text),
  lineType: oneOf('oneList', 'twoList', 'waterfall', 'cross', 'list'),
  areaCode: text,
  /** Sub-types of the type. */
  dataType: (value: unknown) => (Array.isArray(value) ? list(code)(value) : undefined),
  /** Menus of the filter bar. */
  filters: list(oneOf('sort', 'sales', 'price', 'area', 'type', 'level', 'days')),
  filterTypeName: text,
  filterTypeOptions: list(text),
  sortType: code,
  /** Of a group: whether its tab is shown. */
  show: flag,
}

/** Of a slide, which may have no cover picture. */
const resource = {
  type: oneOf('image', 'video'),
  data: settings({ imgUrl: text, url: text }),
}

const readers = {
  McTitle: settings({
    styles: settings({
      ...styles,
      titleColor: text,
      titleSize: number,
      /** Spelled so by the page designer. */
      tilteWeight: code,
      infoColor: text,
      infoSize: number,
      infoWeight: code,
    }),
    attrs: settings({ model: oneOf('left', 'center') }),
    value: record({ title: text, info: text }),
  }),

  McHotspotImg: settings({ hotspot }),

  McImg: settings({
    imageStyle: settings(styles),
    imageValue: settings({ imagePath: text, jumpPath: jump }),
  }),

  McSearch: settings({
    styles: settings({
      cmpBackground: text,
      inputAlign: oneOf('left', 'center', 'right'),
      shape: oneOf('circular', 'square'),
      jump,
    }),
    value: settings({ text }),
  }),

  McTab: settings({
    styles: settings({
      ...styles,
      imgPadding: number,
      /** Per cent of the entry. */
      imgWidth: number,
      imgRadius: number,
      titleColor: text,
    }),
    tabList: list(record({ image: text, label: text, jump })),
    attrs: settings({
      /** Entries to the screen's width. */
      max: number,
      /** "fixed" does not scroll. */
      model: oneOf('fixed', 'scroll'),
      type: oneOf('image', 'text', 'image-text'),
    }),
  }),

  McCapCube: settings({
    styles: settings({ ...styles, imgMargin: number, imgRadius: number }),
    cube: settings({ row: number, list: list(record(cell, 'top', 'left', 'bottom', 'right')) }),
  }),

  McCountdown: settings({
    styles: settings({ ...styles, model: oneOf('one', 'two', 'three'), titleColor: text }),
    value: settings({ text, startTime: text, endTime: text }),
  }),

  McSwiper: settings({
    styles: settings(styles),
    attrs: settings({
      autoplay: flag,
      /** Seconds. */
      interval: number,
      height: number,
      showTitle: flag,
      /** What is seen of the neighbouring slides. */
      previousMargin: number,
      nextMargin: number,
      displayMultipleItems: number,
      radius: number,
    }),
    swiperIndicator: record({
      indicator: flag,
      indicatorMode: oneOf('line', 'dot'),
      indicatorActiveColor: text,
      indicatorInactiveColor: text,
    }),
    hotspot,
    list: list(record({ title: text, jump, resource: record(resource) }, 'resource')),
  }),

  McNotice: settings({
    noticeStyles: settings({
      pagePadding: number,
      bgImage: text,
      icon: text,
      shadow: flag,
      round: flag,
      cmpBackground: text,
      /** "row" runs sideways; else the texts roll upwards. */
      direction: oneOf('row', 'column'),
      fontColor: text,
    }),
    noticeContent,
  }),

  McHeadline: settings({ noticeContent }),

  McVideo: settings({
    videos: list(
      record({ video: record({ name: text, imgUrl: text, url: text }, 'url') }, 'video'),
    ),
  }),

  McContent: settings({
    type: oneOf('list', 'group'),
    styles: settings({ hotspot, tabTheme: number }),
    contentData: settings({ data: settings(query) }),
    contentGroupData: list(record({ label: text, data: record(query) }, 'label', 'data')),
  }),

  McBlindBox: settings({
    imageValue: settings({ background: text, boxImage: text, buttonImage: text }),
    activity: settings({ id: text }),
  }),
}

export type WidgetKind = keyof typeof readers
export type WidgetSettings = { [K in WidgetKind]: ReturnType<(typeof readers)[K]> }

export type ContentQuery = WidgetSettings['McContent']['contentData']['data']
export type CubeCell = WidgetSettings['McCapCube']['cube']['list'][number]
export type HotspotArea = WidgetSettings['McHotspotImg']['hotspot']['hotspots'][number]
export type NoticeContent = WidgetSettings['McNotice']['noticeContent']
export type WidgetStyles = WidgetSettings['McImg']['imageStyle']

export type WidgetItem = {
  [K in WidgetKind]: { id: string; component: K; settings: WidgetSettings[K] }
}[WidgetKind]

/** A widget as the page designer writes it. */
export type WidgetRecord = {
  [K in WidgetKind]: { id?: string; component: K } & Loose<WidgetSettings[K]>
}[WidgetKind]

const isKnown = (kind: string | undefined): kind is WidgetKind => Object.hasOwn(readers, kind ?? '')

/** The widgets of a layout, each under an id of its own; nothing is drawn for an unknown kind. */
export function readWidgets(schema: unknown): WidgetItem[] {
  const ids = new Set<string>()
  return (Array.isArray(schema) ? schema : []).flatMap((item, index) => {
    const { id = '', component } = settings({ id: text, component: text })(item)
    if (!isKnown(component)) return []
    const ownId = id && !ids.has(id) ? id : `${id}-${index}`
    ids.add(ownId)
    return { id: ownId, component, settings: readers[component](item) } as WidgetItem
  })
}
