/*
 * Answers the list, area and detail calls for the kinds of content in the world data: culture,
 * courses, media, shops, traffic, scenic spots and more. listOf() turns rows and their options
 * (sorts by number, a keep filter, sometimes an order read from the request) into a set of
 * handlers, and answerAll() binds such a set to the endpoints of one kind. Scenic spots are bound
 * by hand, because one list serves two families of endpoints that name the fields differently. The
 * last call answers labels, either by their ids or by type.
 */
import {
  type AreaRecord,
  appScenicCalls,
  type ContentFilter,
  type ContentRequest,
  contentCalls,
  type DetailRequest,
  labelList,
  type ScenicRecord,
  scenicList,
} from '../../src/subjects/content/api'
import type { Endpoint, Paged } from '../../src/utils/endpoint'
import { answer, type Call } from '../service'
import { streamedMedia } from '../state/media'
import { world } from '../world'
import { allLabels } from '../world/labels'
import type { Scenic } from '../world/scenic'
import { listOf, type Order, orders, retold, type SelectOptions } from './lists'

/**
 * The numbers a request sends as its sort differ between kinds: 2 is the nearest first for most
 * places, but the oldest first for media and the newest first for courses. Check the kind's own
 * table before reusing one of these.
 */
const { best, near, newest, oldest } = orders
const nearOrBest = { 1: best, 2: near }
const byDate = { 1: newest, 2: oldest }

/** Whether a row has the value that a query may ask for. */
const fits = (wanted: unknown, value: unknown) =>
  wanted === undefined || wanted === null || wanted === '' || String(wanted) === String(value)
/**
 * A missing or empty list filters nothing. Both sides are compared as strings, so ['1', '2']
 * accepts the number 2.
 */
const fitsAny = (wanted: unknown, value: unknown) =>
  !Array.isArray(wanted) || !wanted.length || wanted.map(String).includes(String(value))

/**
 * The operands are swapped, so the level that sorts last as text comes first.
 */
const byLevel: Order<Scenic> = (a, b) => b.scenicLevel.localeCompare(a.scenicLevel)
/**
 * Each comparison decides only when the one before it gives 0: the greater smartGuideType, then
 * the level, then the age.
 */
const guidesFirst: Order<Scenic> = (a, b) =>
  b.smartGuideType - a.smartGuideType || byLevel(a, b) || oldest(a, b)

const scenicOptions: SelectOptions<Scenic> = {
  sorts: { 1: best, 2: near, 3: byLevel },
  // A row must pass all the conditions, and a condition whose query field is missing passes every
  // row. typeId asks for one type and types for one of several; a query with both needs a row that
  // meets both.
  keep: (spot, { typeId, types, scenicLevel, hasSpotOrRoute, areaId }) =>
    fits(areaId, spot.areaCode) &&
    fits(typeId, spot.typeId) &&
    fitsAny(types, spot.typeId) &&
    fits(scenicLevel, spot.scenicLevel) &&
    (!hasSpotOrRoute || spot.smartGuideType > 0),
  // Only these two orders exist, whatever columns a request names.
  asked: ({ orderByItems }) => {
    // Without order items no order is named here, and undefined is returned instead of a
    // comparison.
    if (!orderByItems?.length) return undefined
    // Only the first item counts, and its direction is not read.
    return orderByItems[0]?.column === 'distance' ? near : guidesFirst
  },
}

const venueOptions: SelectOptions<(typeof world.mall)[number]> = {
  sorts: nearOrBest,
  keep: (venue, { type }) => fits(type, venue.type),
}

const scenics = listOf(world.scenic, scenicOptions)

const cultures = listOf(world.culture, { sorts: nearOrBest })

const media = listOf(streamedMedia, {
  sorts: byDate,
  keep: (one, { resourceType, resourceTypes }) =>
    fits(resourceType, one.resourceType) && fitsAny(resourceTypes, one.resourceType),
})

/** Web pages are opened elsewhere, by their whole address. */
const withHost = <T extends { url: string }>(one: T, { context }: Call) => ({
  ...one,
  url: new URL(one.url, context.req.header('origin') ?? context.req.url).href,
})

/** The calls that a kind of content has. The details of places are answered apart. */
const answerAll = <Row, Detail>(
  calls: {
    page: Endpoint<ContentRequest, Paged<Row>>
    areas: Endpoint<ContentFilter, AreaRecord[]>
    detail?: Endpoint<DetailRequest, Detail>
  },
  list: {
    /**
     * NoInfer makes the endpoints alone decide Row and Detail, so a handler with the wrong shape
     * is a type error instead of widening the type.
     */
    page: (query: ContentRequest, call: Call) => Paged<NoInfer<Row>>
    areas: (query: ContentFilter) => AreaRecord[]
    detail: (query: DetailRequest, call: Call) => NoInfer<Detail> | undefined
  },
) => [
  answer(calls.page, list.page),
  answer(calls.areas, list.areas),
  ...(calls.detail ? [answer(calls.detail, list.detail)] : []),
]

/** The content service calls some fields of a spot by names of its own. */
const scenicRecord = (spot: Scenic): Scenic & ScenicRecord => ({
  ...spot,
  scenicId: spot.id,
  scenicName: spot.name,
  coverPath: spot.cover,
  description: spot.intro,
})

/**
 * Label types that a request names differently from the label data. Other types are looked up
 * under their own name.
 */
const labelTypes: Record<string, string> = { delicacies: 'delicious' }

/**
 * answerAll() gives an array for each kind and answer() a single entry, so the mixture is
 * flattened at the end.
 */
export default [
  answerAll(contentCalls.culture, {
    ...cultures,
    detail(query, call) {
      // The detail repeats two fields under a second name, while an unknown id passes through as
      // undefined.
      const one = cultures.detail(query, call)
      return (
        one && { ...one, introduction: one.description, labelResourceVoList: one.labelResourceVos }
      )
    },
  }),
  answerAll(
    contentCalls.course,
    listOf(world.course, { sorts: { 1: best, 2: newest, 3: newest, 4: oldest } }),
  ),
  answerAll(contentCalls.media, {
    areas: media.areas,
    // Both the page and the detail go through withHost, so an item has the same full address in
    // either.
    page: (query, call) => retold(media.page(query, call), (one) => withHost(one, call)),
    detail(query, call) {
      const one = media.detail(query, call)
      return one && withHost(one, call)
    },
  }),

  answerAll(contentCalls.recreation, listOf(world.recreation, venueOptions)),
  answerAll(contentCalls.mall, listOf(world.mall, venueOptions)),
  answerAll(
    contentCalls.traffic,
    listOf(world.traffic, {
      sorts: nearOrBest,
      keep: (station, { type, types }) => fits(type, station.type) && fitsAny(types, station.type),
    }),
  ),
  answerAll(contentCalls.travel, listOf(world.travel, { sorts: nearOrBest })),
  answerAll(contentCalls.park, listOf(world.park, { sorts: nearOrBest })),
  answerAll(contentCalls.exit, listOf(world.exit, { sorts: nearOrBest })),
  answerAll(
    contentCalls.revolution,
    listOf(world.revolution, {
      sorts: { 3: near, 4: best },
      // The sort numbers here are 3 and 4, so the shared nearOrBest table would not fit.
      keep: (relic, { culturalType }) => fits(culturalType, relic.culturalType),
    }),
  ),

  answer(contentCalls.scenic.page, (query, call) =>
    retold(scenics.page(query, call), scenicRecord),
  ),
  answer(contentCalls.scenic.areas, scenics.areas),
  answer(scenicList, (query, call) => scenics.all(query, call).map(scenicRecord)),
  answer(appScenicCalls.page, scenics.page),
  answer(appScenicCalls.areas, scenics.areas),
  answer(appScenicCalls.all, scenics.all),

  answer(labelList, ({ labelIds, type = '' }) =>
    allLabels().filter((label) =>
      labelIds?.length ? labelIds.includes(label.id) : label.type === (labelTypes[type] ?? type),
    ),
  ),
].flat()
