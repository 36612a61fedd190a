/*
 * Answers the detail pages of places, with one handler for each kind in placeDetails and a
 * separate one for country places. Both go through find, which selects the place by id with the
 * coordinates from the query and then passes it to personal with the current user.
 */
import {
  type PlaceKind,
  type PlaceRequest,
  placeDetails,
  ruralDetail,
} from '../../src/subjects/places/detail.api'
import { answer, type Call } from '../service'
import { personal } from '../state/collections'
import { commentCount } from '../state/comments'
import { world } from '../world'
import type { Entry } from '../world/entry'
import { placesByKind } from '../world/placeDetails'
import { select } from './lists'

/**
 * Gives undefined when the id is missing or matches nothing, so callers check the result before
 * they add fields.
 */
function find<T extends Entry>(
  places: T[],
  id: string | undefined,
  query: PlaceRequest,
  call: Call,
) {
  const { latitude, longitude } = query
  const [place] = id ? select(places, { ids: [id], latitude, longitude }) : []
  return place && personal(place, call.user)
}

const kinds = Object.keys(placeDetails) as PlaceKind[]

export default [
  ...kinds.map((kind) =>
    answer(placeDetails[kind], (query, call) => {
      // Food pages send their id as storeId, the other kinds as id.
      const place = find(
        placesByKind[kind],
        kind === 'food' ? query.storeId : query.id,
        query,
        call,
      )
      return place && { ...place, commentNum: commentCount(place.id) }
    }),
  ),
  answer(ruralDetail, (query, call) => {
    const farm = find(world.country, query.id, query, call)
    // The collected flag repeats isCollection under a second name, and the travel and description
    // texts are put together from the farm's own fields.
    return (
      farm && {
        ...farm,
        showStar: true,
        collected: farm.isCollection,
        countryWay: `自驾：导航到“${farm.name}”，门口可以免费停车。\n公交：在${farm.countyName}乘乡村旅游专线，终点站下车。`,
        descriptionPlus: `${farm.intro}\n农家饭十一点半开席，留宿请提前一天打招呼。`,
      }
    )
  }),
]
