// What the operators set for the home tab, and its feed.

import type { Jump } from '../../utils/endpoint'

/** The server property "appOpenPage": the picture that opens the app. */
export interface LaunchAdvert {
  isOpenBack?: boolean
  /** Seconds. */
  countdown?: number
  banner?: { img?: string; jump?: Jump }
}

export interface HomeBanner {
  image: string
  jump?: Jump
}

export interface HomeShortcut extends Jump {
  icon: string
  name?: string
}

/** The server property "homeConfig" of a city. */
export interface HomeConfig {
  bannerList?: HomeBanner[]
  serviceList?: HomeShortcut[]
  menuList?: HomeShortcut[]
}

/** One entry of the feed "发现". */
export interface DiscoveryItem {
  id: string
  /** What the content router calls its kind, or "others". */
  src_type: string
  /** The kind of "others". */
  subType?: string
  srcId: string
  /** Author of a short video. */
  create_user?: string
  name: string
  /** An address, or the JSON text of a list of them. */
  coverUrl?: string
  city_name?: string
  avatar?: string
  publishName?: string
  liked?: number
  thumbs_up_num?: number
}

/** "/home-popup/selectOne" */
export interface HomePopup {
  popupImg?: string
  type?: string
  srcId?: string
}
