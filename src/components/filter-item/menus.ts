/*
 * Tells the filter bar which sort orders, classes and labels each content type offers. `menusOf`
 * looks a type up in `menus` and otherwise gives the distance and overall orders without labels,
 * so only types that differ from this need an entry. Sort values have no meaning across types: "2"
 * is the distance for most entries here but the oldest first for videos, so a chosen value must
 * not be carried from one type to another.
 */
import type { ContentType, FilterOption } from '@/subjects/content/api'
import { constants } from '@/utils/constants'

interface Menus {
  sorts: readonly FilterOption[]
  classes?: readonly FilterOption[]
  classText?: string
  /** The labels of this type can be chosen from. */
  hasLabels: boolean
}

const options = (values: [label: string, value: FilterOption['value']][]): FilterOption[] =>
  values.map(([label, value]) => ({ label, value }))

const nearOrBest = options([
  ['距离', '2'],
  ['综合', '1'],
])
/**
 * Seven types share this one object, so changing it in place for one would change them all.
 */
const usual: Menus = { sorts: nearOrBest, hasLabels: true }
const videos: Menus = {
  sorts: options([
    ['推荐排序', null],
    ['创建时间倒序', '1'],
    ['创建时间正序', '2'],
  ]),
  hasLabels: true,
}

const menus: Partial<Record<ContentType, Menus>> = {
  strategy: usual,
  culture: usual,
  delicious: usual,
  local: usual,
  business: usual,
  recreation: usual,
  mall: usual,
  media: videos,
  video: videos,
  scenic: {
    sorts: options([
      ['等级排序', '3'],
      ['距离排序', '2'],
      ['推荐排序', '1'],
    ]),
    hasLabels: true,
  },
  course: {
    sorts: options([
      ['综合', '1'],
      ['发布时间倒序', '2'],
    ]),
    hasLabels: true,
  },
  revolution: {
    sorts: options([
      ['距离排序', '3'],
      ['综合排序', '4'],
    ]),
    classText: '文物类型',
    classes: constants.revolution
      .filter(({ text }) => text !== '全部')
      .map(({ text, value }) => ({ label: text, value })),
    hasLabels: true,
  },
  tour: {
    sorts: nearOrBest,
    classText: '游玩天数',
    classes: [1, 2, 3, 5, 7].map((days) => ({ label: `${days}天`, value: days })),
    hasLabels: true,
  },
}

/** What the filter bar offers for a content type. */
export const menusOf = (type: ContentType): Menus =>
  menus[type] ?? { sorts: nearOrBest, hasLabels: false }
