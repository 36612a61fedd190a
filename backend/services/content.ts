import type { ScenicRecord } from '../../src/subjects/content/api'
import { type Call, service } from '../service'
import { world } from '../world'
import { allLabels } from '../world/labels'
import type { Scenic } from '../world/scenic'
import { listOf, type Order, orders, type Query, type SelectOptions } from './lists'

const { best, near, newest, oldest } = orders
const nearOrBest = { 1: best, 2: near }
const byDate = { 1: newest, 2: oldest }

/** Whether a row has the value that a query may ask for. */
const fits = (wanted: unknown, value: unknown) =>
  wanted === undefined || wanted === null || wanted === '' || String(wanted) === String(value)
const fitsAny = (wanted: unknown, value: unknown) =>
  !Array.isArray(wanted) || !wanted.length || wanted.map(String).includes(String(value))

const byLevel: Order<Scenic> = (a, b) => b.scenicLevel.localeCompare(a.scenicLevel)
const guidesFirst: Order<Scenic> = (a, b) =>
  b.smartGuideType - a.smartGuideType || byLevel(a, b) || oldest(a, b)

const scenicOptions: SelectOptions<Scenic> = {
  sorts: { 1: best, 2: near, 3: byLevel },
  keep: (spot, { typeId, types, scenicLevel, hasSpotOrRoute }) =>
    fits(typeId, spot.typeId) &&
    fitsAny(types, spot.typeId) &&
    fits(scenicLevel, spot.scenicLevel) &&
    (!hasSpotOrRoute || spot.smartGuideType > 0),
  // Only these two orders exist, whatever columns a request names.
  asked: ({ orderByItems }) => {
    if (!Array.isArray(orderByItems) || !orderByItems.length) return undefined
    return orderByItems[0]?.column === 'distance' ? near : guidesFirst
  },
}

const scenics = listOf(world.scenic, scenicOptions)
const headlines = listOf(world.news, { usual: newest })

type List = Record<'page' | 'areas' | 'detail', (query: Query, call: Call) => unknown>

const media = listOf(world.media, {
  sorts: byDate,
  keep: (one, { resourceType, resourceTypes }) =>
    fits(resourceType, one.resourceType) && fitsAny(resourceTypes, one.resourceType),
})

/** Web pages are opened elsewhere, by their whole address. */
const withHost = <T extends { url: string }>(one: T, { context }: Call) => ({
  ...one,
  url: new URL(one.url, context.req.header('origin') ?? context.req.url).href,
})

/** The lists of the content service, each with the address of its pages. */
const lists: Record<string, List> = {
  '/culture-content/queryForPage': listOf(world.culture, { sorts: nearOrBest }),
  '/app-course/queryForPage': listOf(world.course, {
    sorts: { 1: best, 2: newest, 3: newest, 4: oldest },
  }),
  '/delicious-food/queryForPage': listOf(world.delicious, { sorts: nearOrBest }),
  '/activity/queryForPage': listOf(world.local, { sorts: nearOrBest }),
  '/dynamics/queryForPage': headlines,
  '/biz-video/queryForPage': listOf(world.video, { sorts: byDate }),
  '/shortVideo/queryForPage': listOf(world.ugcvideo),
  '/stream-media/queryForPage': {
    areas: media.areas,
    page(query, call) {
      const { records, total } = media.page(query, call)
      return { records: records.map((one) => withHost(one, call)), total }
    },
    detail(query, call) {
      const one = media.detail(query, call)
      return one && withHost(one, call)
    },
  },
  '/foodmap/pageList': listOf(world.business, { sorts: nearOrBest }),
  '/entertainment/pageList': listOf(world.recreation, { sorts: nearOrBest }),
  '/shopping/pageList': listOf(world.mall, { sorts: nearOrBest }),
  '/traffic/queryAppPage': listOf(world.traffic, {
    sorts: nearOrBest,
    keep: (station, { types }) => fitsAny(types, station.type),
  }),
  '/travelAgency/queryAppPage': listOf(world.travel, { sorts: nearOrBest }),
  '/strategy/queryForPage': listOf(world.strategy, { sorts: nearOrBest }),
  '/park-resource/queryAppPage': listOf(world.park, { sorts: nearOrBest }),
  '/inOut-resource/queryAppPage': listOf(world.exit, { sorts: nearOrBest }),
  '/business/revolutionary-relics/queryForPage': listOf(world.revolution, {
    sorts: { 3: near, 4: best },
    keep: (relic, { culturalType }) => fits(culturalType, relic.culturalType),
  }),
  '/self-guide-route/queryForPage': listOf(world.tour, {
    sorts: nearOrBest,
    keep: (route, { playDays }) => fits(playDays, route.playDays),
  }),
}

const listCalls = Object.entries(lists).flatMap(([path, { page, areas, detail }]) => [
  [path, page],
  [path.replace(/[^/]+$/, 'queryAreaCodeList'), areas],
  [path.replace(/[^/]+$/, 'queryForDetail'), detail],
])

/** The content service calls some fields of a spot by names of its own. */
const scenicRecord = (spot: Scenic): Scenic & ScenicRecord => ({
  ...spot,
  scenicId: spot.id,
  scenicName: spot.name,
  coverPath: spot.cover,
})

const labelTypes: Record<string, string> = { delicacies: 'delicious' }

const content = service({
  ...Object.fromEntries(listCalls),
  '/scenic/queryForPage': (query: Query, call: Call) => {
    const { records, total } = scenics.page(query, call)
    return { records: records.map(scenicRecord), total }
  },
  '/scenic/queryForList': (query: Query, call: Call) => scenics.all(query, call).map(scenicRecord),
  '/scenic/queryAreaCodeList': scenics.areas,
  '/dynamics/queryForListNoAuth': headlines.all,
  '/biz-label/queryForList': ({ labelIds, type }: { labelIds?: string[]; type?: string }) =>
    allLabels().filter((label) =>
      labelIds?.length
        ? labelIds.includes(label.id)
        : label.type === (labelTypes[type ?? ''] ?? type),
    ),
})

/** The spots as the main app service lists them. */
const scenicOfApp = service({
  '/scenic/queryForPage': scenics.page,
  '/scenic/queryForList': scenics.all,
  '/scenic/queryAreaCodeList': scenics.areas,
})

export default [...content('scenic-api'), ...scenicOfApp('velmo-app')]
