import type { ContentType } from '../../../src/subjects/content/api'
import type { ContentQuery, WidgetRecord } from '../../../src/subjects/layouts/widgets'
import type { Jump } from '../../../src/subjects/targets/api'
import { type Entry, kinds } from '../entry'
import { image } from '../images'
import { world } from '../index'

/** The layout gives each widget its id. */
export type Widget = WidgetRecord
type Query = Partial<ContentQuery>

const EDGE = 12
const CARD = 375 - 2 * EDGE

/** Where a tap leads: to a thing of the province, or to another laid-out page. */
export const to = ({ kind, id, name }: Entry): Jump => ({
  type: kinds[kind].jump,
  sourceId: id,
  sourceName: name,
})
export const toPage = (id: number | string, name: string): Jump => ({
  type: 'custom',
  sourceId: String(id),
  sourceName: name,
})

interface Words {
  title?: string
  info?: string
}

/** A picture of the image host, cut to a size and with words on it. */
export const poster = (picture: string, width: number, height: number, words: Words = {}) =>
  `${picture}?${new URLSearchParams({ size: `${Math.round(width)}x${Math.round(height)}`, ...words })}`

export const title = (text: string, info = '', center = false) => ({
  component: 'McTitle' as const,
  styles: {
    // With the title's own 10 points it is in line with the cards.
    pagePadding: EDGE - 10,
    cmpUpperPadding: center ? 24 : 14,
    cmpLowerPadding: center ? 10 : 0,
    titleColor: '#1f242d',
    titleSize: center ? 21 : 18,
    tilteWeight: 700,
    infoColor: '#656b7a',
    infoSize: 12,
    infoWeight: 400,
  },
  attrs: { model: center ? ('center' as const) : ('left' as const) },
  value: { title: text, info },
})

/** A title over a bar or a picture that keeps no distance of its own. */
export const spacedTitle = (text: string, info = ''): Widget => {
  const plain = title(text, info)
  return { ...plain, styles: { ...plain.styles, cmpLowerPadding: 10 } }
}

/** A wide card with words on it. */
export const card = (
  picture: string,
  jump: Jump | undefined,
  words: Words,
  height = 120,
): Widget => ({
  component: 'McImg',
  imageStyle: { pagePadding: EDGE, cmpUpperPadding: 10, cmpRadius: 12 },
  imageValue: { imagePath: poster(picture, CARD, height, words), jumpPath: jump },
})

export interface Slide extends Words {
  picture: string
  jump?: Jump
  /** The address of a film; the slide opens it. */
  film?: string
}

export const swiper = (slides: Slide[], height = 180): Widget => ({
  component: 'McSwiper',
  styles: { pagePadding: EDGE, cmpUpperPadding: 10 },
  attrs: { autoplay: true, interval: 4, height, radius: 12 },
  list: slides.map(({ picture, jump, film, title: name, info }) => ({
    title: name,
    jump,
    resource: {
      type: film ? 'video' : 'image',
      data: { imgUrl: poster(picture, CARD, height, { title: name, info }), url: film },
    },
  })),
})

export interface Tile extends Words {
  picture: string
  jump: Jump
}

/** How the tiles of a cube lie: left, top, width and height in sixths of its width. */
const FORMS = {
  oneAndTwo: [
    [0, 0, 3, 4],
    [3, 0, 3, 2],
    [3, 2, 3, 2],
  ],
  twoAndOne: [
    [0, 0, 3, 2],
    [0, 2, 3, 2],
    [3, 0, 3, 4],
  ],
  oneOverTwo: [
    [0, 0, 6, 3],
    [0, 3, 3, 2],
    [3, 3, 3, 2],
  ],
  three: [
    [0, 0, 2, 3],
    [2, 0, 2, 3],
    [4, 0, 2, 3],
  ],
} as const

export function cube(form: keyof typeof FORMS, tiles: Tile[]): Widget {
  const gap = 8
  const pagePadding = EDGE - gap
  const side = (375 - 2 * pagePadding) / 6
  const list = FORMS[form].slice(0, tiles.length).map(([left, top, width, height], index) => {
    const { picture, jump, ...words } = tiles[index] as Tile
    return {
      left,
      top,
      right: left + width,
      bottom: top + height,
      image: poster(picture, width * side - gap, height * side - gap, words),
      jump,
    }
  })
  return {
    component: 'McCapCube',
    styles: { pagePadding, imgMargin: gap, imgRadius: 12 },
    cube: { row: Math.max(...list.map(({ bottom }) => bottom)), list },
  }
}

/** A row of icons that lead to pages. */
export const icons = (
  entries: { icon: string; colors: [string, string]; name: string; jump: Jump }[],
): Widget => ({
  component: 'McTab',
  styles: {
    pagePadding: 6,
    cmpUpperPadding: 8,
    imgPadding: 6,
    // A share of its column, which is wider where the icons are few.
    imgWidth: Math.min(entries.length * 15.6, 78),
    imgRadius: 14,
    titleColor: '#1f242d',
  },
  // Half an icon at the edge shows that the row goes on.
  attrs: { max: Math.min(entries.length, 5.5), model: 'scroll', type: 'image-text' },
  tabList: entries.map(({ icon, colors: [color, to], name, jump }) => ({
    id: name,
    image: image(`/menu/${icon}.svg?color=${color}&to=${to}`),
    label: name,
    jump,
  })),
})

export const notice: Widget = {
  component: 'McNotice',
  noticeStyles: {
    pagePadding: EDGE,
    icon: image('/icon/megaphone-simple-fill.svg?color=ff9c54'),
    round: true,
    cmpBackground: '#fff8ee',
    direction: 'row',
    fontColor: '#8a5a22',
  },
  noticeContent: { model: 'auto' },
}

export const headline: Widget = { component: 'McHeadline', noticeContent: { model: 'auto' } }

export const search = (text: string): Widget => ({
  component: 'McSearch',
  styles: { cmpBackground: '#fff', inputAlign: 'left', shape: 'circular' },
  value: { text },
})

/** On a card of its own, or plain above what it is about. */
export const countdown = (
  value: { text: string; startTime?: string; endTime?: string },
  model: 'one' | 'two' | 'three' = 'two',
  isPlain = false,
): Widget => ({
  component: 'McCountdown',
  styles: {
    pagePadding: isPlain ? 0 : EDGE,
    cmpUpperPadding: isPlain ? 0 : 12,
    cmpLowerPadding: isPlain ? 0 : 12,
    cmpRadius: 10,
    ...(!isPlain && { cmpBackground: 'linear-gradient(100deg, #fff1ea, #ffe3e0)' }),
    titleColor: '#7a2a18',
    model,
  },
  value,
})

export const films = (videos: { name?: string; imgUrl?: string; url?: string }[]): Widget => ({
  component: 'McVideo',
  videos: videos.map(({ name, imgUrl, url }) => ({ video: { name, imgUrl, url } })),
})

/** Chosen things of one kind, in their order. */
export const chosen = (
  entries: Entry[],
  lineType: ContentQuery['lineType'] = 'oneList',
): Query => ({
  type: entries[0]?.kind as ContentQuery['type'],
  pullType: 'ids',
  ids: entries.map(({ id }) => id),
  lineType,
})

/** The labels that most things of a kind carry. */
function commonLabels(type: ContentType) {
  const ids = world[type].flatMap(({ labels }) => labels.map(({ id }) => id))
  const count = (id: string) => ids.filter((one) => one === id).length
  return [...new Set(ids)].sort((a, b) => count(b) - count(a)).slice(0, 12)
}

/** Everything of a kind in an area, or what carries one of the labels there. */
export const all = (type: ContentType, areaCode: string, more: Query = {}): Query => ({
  type,
  pullType: 'labels',
  labels: [],
  filterTypeOptions: more.filters?.includes('type') ? commonLabels(type) : [],
  areaCode,
  lineType: 'oneList',
  ...more,
})

export const content = (
  data: Query,
  picture?: { img: string; jump?: Jump; height: number },
): Widget => ({
  component: 'McContent',
  type: 'list',
  styles: picture && {
    hotspot: {
      img: picture.img,
      hotspots: [{ x: 0, y: 0, w: 375, h: picture.height, jump: picture.jump }],
    },
  },
  contentData: { data },
})

export const groups = (tabs: Record<string, Query>): Widget => ({
  component: 'McContent',
  type: 'group',
  contentGroupData: Object.entries(tabs).map(([label, data]) => ({
    label,
    data: { ...data, show: true },
  })),
})
