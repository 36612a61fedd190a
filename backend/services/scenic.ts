import {
  colourLine,
  hotSpots,
  recommendedHotels,
  recommendedSpots,
  reservationMode,
  scenicBoundary,
  scenicDetail,
  scenicHome,
  scenicWeather,
  sellsTickets,
  sightDetail,
  sightList,
  spotCultureDetail,
  spotCultures,
  spotVideos,
} from '../../src/subjects/scenic/api'
import {
  attributeProducts,
  defaultAttribute,
  productsAround,
  shopAttributes,
  shopProducts,
} from '../../src/subjects/scenic/shop.api'
import { answer } from '../service'
import { world } from '../world'
import { cities } from '../world/cities'
import { seaLine } from '../world/colourLines'
import type { Entry } from '../world/entry'
import { image } from '../world/images'
import { labelsOf } from '../world/labels'
import type { Product } from '../world/products'
import { type Site, sites, siteWith } from '../world/scenicSites'
import { sights, sightsOf } from '../world/sights'
import { storyOf } from '../world/stories'
import { weatherOf } from '../world/weather'
import { isAround, listOf, metresBetween, orders, select } from './lists'

/** Inside lies what is to the left of every edge: the corners go round against the clock. */
const contains = ({ boundary }: Site, x: number, y: number) =>
  boundary.length > 0 &&
  boundary.every(({ longitude, latitude }, index) => {
    const next = boundary[(index + 1) % boundary.length]
    return (
      (next.longitude - longitude) * (y - latitude) >= (next.latitude - latitude) * (x - longitude)
    )
  })

const inCityOf = <T extends Entry>(scenicId: string, rows: readonly T[]) =>
  rows.filter((row) => row.areaCode === siteWith(scenicId)?.areaCode)

const cultureOf = (one: Entry) => ({
  ...one,
  coverPath: one.cover,
  videoPath: image('/media/village.mp4'),
  content: storyOf(one),
})

const hot = (name: string, typeId: string) => ({
  name,
  spots: world.scenic.filter((spot) => spot.typeId === typeId),
})
const hotGroups = [hot('热门景区', '01'), hot('热门场馆', '03')]

const bestSold = (a: Product, b: Product) => b.sales - a.sales

export default [
  answer(scenicDetail, ({ id }, { context }) => {
    const site = siteWith(id)
    const { origin } = new URL(context.req.header('origin') ?? context.req.url)
    return (
      site && {
        ...site,
        channelIds: [context.req.header('source') ?? ''],
        threeMapUrl: site.threeMapUrl && origin + site.threeMapUrl,
      }
    )
  }),
  answer(scenicHome, ({ id }) => siteWith(id)),
  answer(scenicBoundary, ({ latitude, longitude }) => {
    const site = sites.find((one) => contains(one, longitude, latitude))
    return site && { scenic_id: site.id }
  }),
  answer(scenicWeather, ({ id }) => {
    const city = cities.findIndex(({ areaCode }) => areaCode === siteWith(id)?.areaCode)
    const { icon, low, high } = weatherOf(Math.max(0, city))
    return {
      now: { cond_code: icon, tmp: String(high - 2) },
      dailyForecast: [{ tmp_min: String(low), tmp_max: String(high) }],
    }
  }),
  answer(reservationMode, ({ id }) => ({ reservationType: siteWith(id)?.reservationType })),
  answer(sellsTickets, ({ scenicId }) => world.goods.some((one) => one.srcId === scenicId)),

  answer(sightDetail, ({ id }) => sights.find((sight) => sight.id === id)),
  answer(sightList, ({ scenicId, location }) =>
    sightsOf(scenicId).map((sight) => ({
      ...sight,
      distance: location && metresBetween(location, sight),
    })),
  ),
  answer(spotVideos, ({ scenicId }) =>
    inCityOf(scenicId, world.video).map((one) => ({
      ...one,
      videoPath: one.url,
      coverPath: one.cover,
    })),
  ),
  answer(spotCultures, ({ scenicId }) => inCityOf(scenicId, world.culture).map(cultureOf)),
  answer(
    spotCultureDetail,
    ({ id }) => world.culture.filter((one) => one.id === id).map(cultureOf)[0],
  ),
  answer(colourLine, ({ id }) => (id === seaLine.id ? seaLine : undefined)),

  answer(hotSpots, (query) =>
    hotGroups.map(({ name, spots }) => ({
      name,
      scenicEntities: select(spots, query)
        .slice(0, query.pageSize)
        .map((spot) => ({ ...spot, detailArea: spot.areaName + spot.address })),
    })),
  ),
  answer(recommendedSpots, listOf(world.scenic, { usual: orders.near }).page),
  answer(recommendedHotels, listOf(world.hotel, { usual: orders.near }).page),

  // A spot's shop sells what its city has; its attributes are the products' first labels.
  answer(defaultAttribute, () => ({ name: '全部商品' })),
  answer(shopAttributes, (shop) => {
    if (!('scenicId' in shop)) return labelsOf('goods', ['非遗', '文创', '瓷器', '糕点'])
    if (siteWith(shop.scenicId)?.shopStatus !== '1') return []
    const sold = inCityOf(shop.scenicId, world.goods)
    return labelsOf('goods', [...new Set(sold.map((one) => one.category))])
  }),
  ...[shopProducts, attributeProducts].map((products) =>
    answer(products, (query, call) =>
      listOf(inCityOf(query.scenicId, world.goods), { usual: bestSold }).page(
        { ...query, labelIds: [query.attributeId] },
        call,
      ),
    ),
  ),
  answer(productsAround, listOf(world.goods, { keep: isAround }).page),
]
