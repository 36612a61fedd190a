// Pages that are laid out on the server: a list of widgets with their settings. Lengths are points
// of a screen 375 points wide.

import { reading } from '../../utils/endpoint'
import type { CardLayout, ContentType } from '../content/api'
import type { Jump } from '../targets/api'

/** The style settings that all widgets share. */
export interface WidgetStyles {
  fontSize?: number
  width?: number
  height?: number
  /** Left and right. */
  pagePadding?: number
  cmpUpperPadding?: number
  cmpLowerPadding?: number
  /** A lower padding too; the one written last holds. */
  negativeMarginBottom?: number
  cmpRadius?: number
  cmpUpperRadius?: number
  cmpLowerRadius?: number
  /** Any background of a style sheet. */
  cmpBackground?: string
}

/** An area over a picture that opens something; its place is counted from the picture's corner. */
export interface HotspotArea {
  x: number
  y: number
  w: number
  h: number
  /** Without a picture the area is invisible. */
  image?: string
  jump?: Jump
}

export interface Hotspot {
  img?: string
  hotspots?: HotspotArea[]
}

export interface TitleSettings {
  styles?: WidgetStyles & {
    titleColor?: string
    titleSize?: number
    /** Spelled so by the page designer. */
    tilteWeight?: number | string
    infoColor?: string
    infoSize?: number
    infoWeight?: number | string
  }
  attrs?: { model?: 'left' | 'center' }
  value?: { title?: string; info?: string }
}

export interface HotspotImgSettings {
  hotspot?: Hotspot
}

export interface ImgSettings {
  imageStyle?: WidgetStyles
  imageValue?: { imagePath?: string; jumpPath?: Jump }
}

export interface SearchSettings {
  styles?: {
    cmpBackground?: string
    inputAlign?: 'left' | 'center' | 'right'
    shape?: 'circular' | 'square'
    jump?: Jump
  }
  value?: { text?: string }
}

export interface TabSettings {
  styles?: WidgetStyles & {
    imgPadding?: number
    /** Per cent of the entry. */
    imgWidth?: number
    imgRadius?: number
    titleColor?: string
  }
  tabList?: { id?: string; image?: string; label?: string; jump?: Jump }[]
  attrs?: {
    /** Entries to the screen's width. */
    max?: number
    /** "fixed" does not scroll. */
    model?: 'fixed' | 'scroll'
    type?: 'image' | 'text' | 'image-text'
  }
}

/** A picture of the cube. Its cell is given in sixths of the cube's width. */
export interface CubeCell {
  image?: string
  jump?: Jump
  top: number
  left: number
  width: number
  height: number
  /** The cell's lower and right edges, counted from the cube's top and left. */
  bottom: number
  right: number
}

export interface CubeSettings {
  styles?: WidgetStyles & { imgMargin?: number; imgRadius?: number }
  cube?: { row?: number; list?: CubeCell[] }
}

export interface CountdownSettings {
  styles?: WidgetStyles & { model?: 'one' | 'two' | 'three'; titleColor?: string }
  value?: { text?: string; startTime?: string; endTime?: string }
}

export interface SwiperSlide {
  title?: string
  jump?: Jump
  resource?: { type?: 'image' | 'video'; data?: { imgUrl?: string; url?: string } }
}

export interface SwiperAttrs {
  autoplay?: boolean
  /** Seconds. */
  interval?: number
  height?: number
  showTitle?: boolean
  /** What is seen of the neighbouring slides. */
  previousMargin?: number
  nextMargin?: number
  displayMultipleItems?: number
  radius?: number
  loading?: boolean
}

export interface SwiperIndicator {
  indicator?: boolean
  indicatorMode?: 'line' | 'dot'
  indicatorActiveColor?: string
  indicatorInactiveColor?: string
}

export interface SwiperSettings {
  styles?: WidgetStyles
  attrs?: SwiperAttrs
  swiperIndicator?: SwiperIndicator
  hotspot?: Hotspot
  list?: SwiperSlide[]
}

/** Which notices or headlines a bar shows. */
export interface NoticeContent {
  /** "auto": those of the city; else the chosen ones. */
  model?: 'auto' | 'manual'
  ids?: string[]
}

export interface NoticeSettings {
  noticeStyles?: {
    pagePadding?: number
    bgImage?: string
    icon?: string
    shadow?: boolean
    round?: boolean
    cmpBackground?: string
    /** "row" runs sideways; else the texts roll upwards. */
    direction?: 'row' | 'column'
    fontColor?: string
  }
  noticeContent?: NoticeContent
}

export interface HeadlineSettings {
  noticeContent?: NoticeContent
}

export interface LayoutVideo {
  id: string
  name?: string
  imgUrl?: string
  url?: string
}

export interface VideoSettings {
  styles?: WidgetStyles & { type?: string; title?: string }
  videos?: { video: LayoutVideo }[]
}

export interface BlindBoxSettings {
  imageValue?: { background?: string; boxImage?: string; buttonImage?: string }
  activity?: { id?: string }
}

/** What a content list shows. */
export interface ContentQuery {
  type?: ContentType
  pullType?: 'ids' | 'labels'
  /** Shown in this order. */
  ids?: string[]
  labels?: string[]
  /** Records pinned to the top. */
  tops?: string[]
  lineType?: CardLayout
  areaCode?: string
  /** Sub-types of the type. */
  dataType?: (string | number)[]
  /** Menus of the filter bar. */
  filters?: ('sort' | 'sales' | 'price' | 'area' | 'type' | 'level' | 'days')[]
  filterTypeName?: string
  filterTypeOptions?: string[]
  sortType?: string | number
  /** Of a group: whether its tab is shown. */
  show?: boolean
}

export interface ContentSettings {
  type?: 'list' | 'group'
  styles?: { hotspot?: Hotspot; tabTheme?: number }
  contentData?: { data?: ContentQuery }
  contentGroupData?: { label: string; data: ContentQuery }[]
}

export interface WidgetSettings {
  McTitle: TitleSettings
  McHotspotImg: HotspotImgSettings
  McImg: ImgSettings
  McSearch: SearchSettings
  McTab: TabSettings
  McCapCube: CubeSettings
  McCountdown: CountdownSettings
  McSwiper: SwiperSettings
  McNotice: NoticeSettings
  McHeadline: HeadlineSettings
  McVideo: VideoSettings
  McContent: ContentSettings
  McBlindBox: BlindBoxSettings
}

export type WidgetKind = keyof WidgetSettings

export type WidgetItem<K extends WidgetKind = WidgetKind> = {
  [Kind in K]: { id: string; component: Kind } & WidgetSettings[Kind]
}[K]

interface LayoutFrame {
  name?: string
  shareTitle?: string
  sharePic?: string
  areaCode?: string
}

/** A laid-out page as it is drawn. */
export interface PageLayout extends LayoutFrame {
  schema: WidgetItem[]
  background: { bgImage?: string; bgColor?: string }
}

/** A layout as the service keeps it. */
export interface LayoutRecord extends LayoutFrame {
  /** JSON text of the widgets, in their order. */
  schema?: string | null
  background?: PageLayout['background'] | null
  /** Older layouts have their background here. */
  bgImage?: string
  bgColor?: string
}

/** The layouts of a route theme's small site. */
export interface RouteSite {
  indexSourceId?: string
  shopSourceId?: string
}

export const layoutDetail = reading<{ id: string }, LayoutRecord>('BASE_URL', '/appPage/details')
export const routeSite = reading<{ id?: string }, RouteSite>(
  'BASE_URL',
  '/route-index-shop/queryForDetail',
)
