import type { SearchDetail } from '../../src/subjects/targets/api'
import { paged, service } from '../service'
import { world } from '../world'
import { type Entry, kinds } from '../world/entry'
import { searchPagesOf } from '../world/searchPages'
import { orders, type Query, select } from './lists'

/** What can be found, and the subtypes by which the tabs of the search tell it apart. */
const searched = [
  ...world.scenic.map((spot) => ({
    ...spot,
    subTypes: [spot.typeId],
    tagList: spot.areaTag,
    openingTime: spot.openTimeText,
  })),
  ...world.hotel.map((hotel) => ({ ...hotel, subTypes: ['4'], subType: hotel.dataSource })),
  ...world.strategy.map((guide) => ({ ...guide, subTypes: [] as string[] })),
  ...world.goods.map((product) => ({
    ...product,
    subTypes: [String(product.businessTypeId)],
    tagList: product.labels,
    price: product.currentPrice,
  })),
  ...world.store.map((shop) => ({ ...shop, subTypes: [] as string[] })),
].map((one) => ({ ...one, src_type: kinds[one.kind].jump, coverUrl: one.cover }))

interface SearchQuery extends Query {
  srcTypeList?: string[]
  subTypeList?: (string | number)[]
}

const search = service({
  '/searchAppPageConfig/queryForList': ({ type }: { type?: string }) => searchPagesOf(type),
  '/search/searchAll': ({ srcTypeList = [], subTypeList = [], ...query }: SearchQuery) => {
    const subTypes = subTypeList.map(String)
    const closeness = ({ name }: Entry) =>
      name === query.key ? 0 : name.includes(String(query.key)) ? 1 : 2
    const found = select(searched, query, {
      usual: (a, b) => closeness(a) - closeness(b) || orders.best(a, b),
      keep: (one) =>
        (!srcTypeList.length || srcTypeList.includes(one.src_type)) &&
        (!subTypes.length || one.subTypes.some((subType) => subTypes.includes(subType))),
    })
    return paged(found, query)
  },
  '/search/searchDetail': ({ id }: { id: string }): SearchDetail | undefined => {
    const hotel = world.hotel.find((one) => one.id === id)
    return hotel && { subType: hotel.dataSource }
  },
})

export default [...search('velmo-app')]
