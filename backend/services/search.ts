import {
  countKeyword,
  recommendedByTags,
  searchAll,
  searchDetail,
  searchPageConfigs,
} from '../../src/subjects/search/api'
import { answer, paged } from '../service'
import { publicGuides } from '../state/posts'
import { world } from '../world'
import type { Entry } from '../world/entry'
import { packages } from '../world/packages'
import { searchPagesOf } from '../world/searchPages'
import { orders, select } from './lists'

/** What can be found, and the subtypes by which the tabs of the search tell it apart. */
const searched = () =>
  [
    ...world.scenic.map((spot) => ({
      ...spot,
      src_type: 'scenic' as const,
      subTypes: [spot.typeId],
      tagList: spot.areaTag,
      openingTime: spot.openTimeText,
    })),
    ...world.hotel.map((hotel) => ({
      ...hotel,
      src_type: 'hotel' as const,
      subTypes: ['4'],
      subType: hotel.dataSource,
    })),
    ...publicGuides().map((guide) => ({ ...guide, src_type: 'strategy' as const, subTypes: [] })),
    ...world.goods.map((product) => ({
      ...product,
      src_type: 'product' as const,
      subTypes: [String(product.businessTypeId)],
      tagList: product.labels,
      price: product.currentPrice,
    })),
    ...packages.map(({ id, name, headline, coverUrl, currentPrice, lines: [{ product }] }) => ({
      ...product,
      ...{ id, name, intro: headline, cover: coverUrl, labels: [], price: currentPrice },
      src_type: 'product_group' as const,
      subTypes: [],
      openOriginalCost: 0,
      pointCost: 0,
    })),
    ...world.store.map((shop) => ({ ...shop, src_type: 'merchant' as const, subTypes: [] })),
  ].map((one) => ({ ...one, coverUrl: one.cover }))

export default [
  answer(searchPageConfigs, ({ type }) => searchPagesOf(type ?? undefined)),
  answer(searchAll, ({ srcTypeList = [], subTypeList = [], ...query }) => {
    const subTypes = subTypeList.map(String)
    const closeness = ({ name }: Entry) =>
      name === query.key ? 0 : name.includes(query.key) ? 1 : 2
    const find = (areaCode?: string) =>
      select(
        searched(),
        { ...query, areaCode },
        {
          usual: (a, b) => closeness(a) - closeness(b) || orders.best(a, b),
          keep: (one) =>
            (!srcTypeList.length || srcTypeList.includes(one.src_type)) &&
            (!subTypes.length || one.subTypes.some((subType) => subTypes.includes(subType))),
        },
      )
    const inArea = find(query.areaCode)
    // The mall shows the goods of the whole province.
    return paged(inArea.length ? inArea : find(), query)
  }),
  answer(recommendedByTags, ({ srcTypeList, recommendTags }) => {
    const routes = world.tour.map((route) => ({
      ...route,
      src_type: 'selfguideroute',
      coverUrl: route.cover,
    }))
    const suits = ({ labels }: Entry) =>
      Number(labels.some((label) => recommendTags.some(({ name }) => name === label.name)))
    // A hotel is recommended as the voucher for it, which can be bought.
    return [...routes, ...searched()]
      .filter(({ src_type }) => src_type !== 'hotel' && srcTypeList.includes(src_type))
      .sort((a, b) => suits(b) - suits(a) || b.thumbsUpNum - a.thumbsUpNum)
      .slice(0, 16)
      .map((one) => ({ ...one, tagList: one.labels, data: one.intro }))
  }),
  answer(searchDetail, ({ id }) => {
    const hotel = world.hotel.find((one) => one.id === id)
    return hotel && { subType: hotel.dataSource }
  }),
  answer(countKeyword, () => {}),
]
