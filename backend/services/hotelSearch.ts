/*
 * Answers the search for hotels and the suggestions around it. A search goes through findHotels,
 * which sets prices for the chosen night, turns a chosen suggestion into an area or a keyword, and
 * then narrows and sorts by hotelChoice. Suggestions come from places, one list of cities, sights,
 * stations and hotels in a common shape. The srcData of a search points back to such a suggestion.
 */
import { contentCalls } from '../../src/subjects/content/api'
import {
  guessYouLike,
  type HotelSearchRequest,
  keywordGroups,
  locatedCity,
  suggestPlaces,
} from '../../src/subjects/hotels/api'
import type { HotelSearch } from '../../src/subjects/search/api'
import { answer, paged } from '../service'
import { entryOf, world } from '../world'
import { cities, PROVINCE_NAME } from '../world/cities'
import type { Entry } from '../world/entry'
import { lowestPrice } from '../world/hotelRooms'
import type { Hotel } from '../world/hotels'
import { stations } from '../world/places'
import { metresBetween, type Order, orders, type SelectOptions, select } from './lists'

/** How lists of hotels are sorted and narrowed. A distance counts from the chosen place, if any. */
export const hotelChoice: SelectOptions<Hotel, HotelSearchRequest> = {
  sorts: {
    1: orders.best,
    // The price compared here and in keep is the one findHotels has set for the first night.
    3: (a, b) => a.price - b.price,
    4: (a, b) => b.price - a.price,
    5: orders.near,
  },
  // With a chosen place, sort type 1 means nearest to that place first. In other cases no special
  // order is given.
  asked({ srcData, sortType }): Order<Hotel> | undefined {
    const place = entryOf(srcData?.srcId)
    if (place && sortType === 1) return (a, b) => metresBetween(place, a) - metresBetween(place, b)
  },
  keep(hotel, { star, distance, latitude, longitude, srcData, ...wish }) {
    // The chosen place goes before the visitor's position. With neither, there is no centre and
    // the distance limit is ignored.
    const centre = entryOf(srcData?.srcId) ?? (latitude && longitude && { latitude, longitude })
    // Hotels of fewer than two stars are found under 2. Class 1 stands for hotels with a star
    // number and class 3 for those with 0. Distances are in metres, and both price limits are
    // inclusive.
    return (
      (!star?.length || star.includes(String(Math.max(hotel.hotelStar, 2)))) &&
      (!distance || !centre || metresBetween(centre, hotel) <= Number(distance)) &&
      (!wish.classify || wish.classify === (hotel.hotelStar ? '1' : '3')) &&
      (!wish.dataSource || Number(wish.dataSource) === hotel.dataSource) &&
      hotel.price >= (wish.minPrice ?? 0) &&
      hotel.price <= (wish.maxPrice ?? hotel.price)
    )
  },
}

function findHotels(query: HotelSearchRequest) {
  // Copies the hotels, so that the price of one night does not end up in the shared world.
  const priced = world.hotel.map((one) => ({ ...one, price: lowestPrice(one, query.beginDate) }))
  const { srcData } = query
  const place = entryOf(srcData?.srcId)
  // A known place sets its area and clears the keyword, unless it is a hotel, whose name is then
  // searched for. An unknown one is searched for by its title. Without srcData the query stays as
  // it is.
  const meant = place
    ? { areaCode: place.areaCode, keyword: place.kind === 'hotel' ? place.name : '' }
    : srcData && { keyword: srcData.title }
  // What was meant is spread last, so it wins over the area and keyword of the query.
  return select(priced, { ...query, ...meant }, hotelChoice)
}

const kindNames = { area: '城市', scenic: '景点', transportation: '机场车站', hotel: '酒店' }

/**
 * Takes the kind first, so that the result can be mapped over any list of that kind.
 */
const placeOf =
  (dataType: keyof typeof kindNames) =>
  (place: Pick<Entry, 'id' | 'name' | 'areaCode' | 'areaName'> & { dataSource?: number }) => ({
    id: place.id,
    srcId: place.id,
    title: place.name,
    // There, with nothing in it.
    keywords: undefined,
    dataType,
    dataTypeName: kindNames[dataType],
    areaCode: place.areaCode,
    areaName: place.areaName,
    dataSource: place.dataSource,
  })

/**
 * Built once, when the module loads. The order counts: suggestPlaces stops at twenty matches, so
 * cities come before sights, stations and hotels.
 */
const places = [
  ...cities.map((city) => ({ ...city, areaName: PROVINCE_NAME })).map(placeOf('area')),
  ...world.scenic.map(placeOf('scenic')),
  ...stations.map(placeOf('transportation')),
  ...world.hotel.map(placeOf('hotel')),
]

const group = (dataType: string, text: string, items: HotelSearch[]) => ({
  dataType,
  text,
  groupName: text,
  items,
})

export default [
  answer(contentCalls.hotel.page, (query) => paged(findHotels(query), query, 100)),
  answer(guessYouLike, (query) => findHotels(query).slice(0, 10)),

  answer(suggestPlaces, ({ keyword, dataTypes }) =>
    places
      .filter(({ dataType }) => !dataTypes.length || dataTypes.includes(dataType))
      .filter(({ title }) => title.includes(keyword))
      .slice(0, 20),
  ),
  answer(keywordGroups, ({ areaCode = cities[0].areaCode }) => {
    const labels = select(world.hotel, { areaCode }).flatMap((hotel) => hotel.labels)
    // The map keeps one theme for each name. If labels share a name, the last id stays, at the
    // place of the first.
    const themes = [...new Map(labels.map(({ id, name }) => [name, id]))].map(([title, id]) => ({
      srcId: `theme${id}`,
      title,
      keywords: title,
      dataType: 'theme',
    }))
    const inCity = (dataType: string) =>
      places.filter((place) => place.dataType === dataType && place.areaCode === areaCode)
    return [
      group('theme', '特色', themes),
      group('scenic', '景点', inCity('scenic')),
      group('transportation', '机场车站', inCity('transportation')),
    ]
  }),
  answer(locatedCity, (position) => {
    // The hotel nearest to the position supplies the city and address, so there must be at least
    // one hotel.
    const [{ areaName, areaCode, address }] = select(world.hotel, position, { usual: orders.near })
    return { areaName, areaCode, address: `${PROVINCE_NAME}${areaName}${address}附近` }
  }),
]
