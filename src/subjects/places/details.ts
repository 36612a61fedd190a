import { type CollectionType, collectionType } from '@/subjects/collections/api'
import { commentBusinessType } from '@/subjects/comments/api'
import { ask } from '@/utils/ask'
import { type PlaceDetail, type PlaceKind, type PlaceRequest, placeDetails } from './detail.api'

/** Nothing is asked without an id. */
export const askPlace = async (kind: PlaceKind, id: string | undefined, more: PlaceRequest) =>
  id ? ask(placeDetails[kind], { [kind === 'food' ? 'storeId' : 'id']: id, ...more }) : null

// The pages of one kind each, which share a frame.

export interface FramedPlace extends PlaceDetail {
  title?: string
  /** The first is the cover. */
  imgList?: string[]
}

const venue = ({ telephone, detailPath }: PlaceDetail) => ({
  phone: telephone,
  imgList: detailPath,
})

const framings = {
  food: (place) => ({ ...venue(place), title: place.storeName }),
  entertainment: venue,
  shopping: venue,
  traffic: ({ image, businessStartTime: start, businessEndTime: end }) => ({
    imgList: image,
    businessTime: (start || '--') + (end ? ` ~ ${end}` : ''),
  }),
  travel: ({ detailImgs, startTime, endTime }) => ({
    imgList: detailImgs,
    businessTime: startTime && endTime ? `${startTime} ~ ${endTime}` : '',
  }),
  shithouse: ({ detailPath }) => ({ imgList: detailPath }),
} satisfies Partial<Record<PlaceKind, (place: PlaceDetail) => Partial<FramedPlace>>>

export type FramedKind = keyof typeof framings

export const framed = (kind: FramedKind, place: PlaceDetail): FramedPlace => ({
  ...place,
  title: place.name,
  ...framings[kind](place),
})

// The common page.

export interface CommonKind {
  dataType: PlaceKind
  /** Of its text. */
  heading: string
  like?: CollectionType
  /** What shops, venues and restaurants have more: comments, and their tab of the nearby page. */
  business?: { businessType: number; tab: string }
}

const commonKinds: CommonKind[] = [
  { dataType: 'park', heading: '收费标准' },
  { dataType: 'exit', heading: '简介' },
  { dataType: 'revolution', heading: '文物简介', like: collectionType.relic },
  {
    dataType: 'shopping',
    heading: '场所详情',
    like: collectionType.shopping,
    business: { businessType: commentBusinessType.shopping, tab: 'gw' },
  },
  {
    dataType: 'entertainment',
    heading: '场所详情',
    like: collectionType.entertainment,
    business: { businessType: commentBusinessType.entertainment, tab: 'ylcs' },
  },
  {
    dataType: 'food',
    heading: '餐厅详情',
    like: collectionType.restaurant,
    business: { businessType: commentBusinessType.restaurant, tab: 'ms' },
  },
  { dataType: 'shithouse', heading: '卫生间详情' },
]

export const commonKindOf = (dataType?: string) =>
  commonKinds.find((kind) => kind.dataType === dataType)

/** A place under the names that the common page reads. */
export function common({ dataType, business }: CommonKind, reply: PlaceDetail) {
  const place = {
    ...reply,
    ...(business && { introduction: reply.intro, phone: reply.telephone }),
    ...((business || dataType === 'shithouse') && { images: reply.detailPath }),
    ...(dataType === 'food' && { name: reply.storeName, id: reply.storeId ?? reply.id }),
  }
  return {
    ...place,
    name: place.name || place.cnName || '',
    images: place.images ?? place.image ?? [],
    introduction: place.introduction || place.rates || '',
  }
}
