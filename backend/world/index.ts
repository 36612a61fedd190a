/*
 * Gathers the entries of all the content modules into one record by kind and makes them findable
 * by id or by name. The type check at the end of world demands a list for each Kind and entries
 * that fit the app's cards. byId is filled once from world at load; entryOf reads it, and jumpTo
 * uses it to verify a target.
 */
import type { ContentRecords, ContentType } from '../../src/subjects/content/api'
import { activities } from './activities'
import { courses } from './courses'
import { cultures } from './culture'
import { type Entry, idOf, type Kind, kinds } from './entry'
import { farms, roadsides, toilets } from './facilities'
import { dishes, restaurants } from './food'
import { guides } from './guides'
import { inheritors, projects } from './heritage'
import { allHotels } from './hotels'
import { news, notices } from './news'
import { people } from './people'
import { agencies, carParks, entertainments, entrances, malls, relics, stations } from './places'
import { products } from './products'
import { routes } from './routes'
import { scenics } from './scenic'
import { stores } from './stores'
import { media, shortVideos, videos } from './videos'

/** The cards of the app read these entries as they are. */
type Cards = { [Type in Exclude<ContentType, 'scenic'>]: ContentRecords[Type][] }

/** Everything in the province, by kind. */
export const world = {
  scenic: scenics,
  hotel: allHotels,
  delicious: dishes,
  business: restaurants,
  recreation: entertainments,
  mall: malls,
  traffic: [...stations, ...roadsides],
  travel: agencies,
  park: carParks,
  exit: entrances,
  revolution: relics,
  culture: cultures,
  heritage: projects,
  inheritor: inheritors,
  course: courses,
  strategy: guides,
  tour: routes,
  news,
  notice: notices,
  local: activities,
  video: videos,
  ugcvideo: shortVideos,
  media,
  store: stores,
  goods: products,
  person: people,
  toilet: toilets,
  country: farms,
} satisfies Record<Kind, Entry[]> & Cards

/**
 * A Map keeps the last of two equal keys, so an entry with a repeated id would hide the earlier
 * one without any error.
 */
const byId = new Map(
  Object.values<Entry[]>(world)
    .flat()
    .map((entry) => [entry.id, entry]),
)

/** Whatever has this id; ids are unique across the kinds. */
export const entryOf = (id: unknown) => byId.get(String(id))

/** A configured target, named as people name it: `jumpTo('scenic', '鲸歌崖')`. */
export function jumpTo(kind: Kind, name: string) {
  const sourceId = idOf(kind, name)
  // idOf derives an id from whatever name it is given, so this lookup is what catches a misspelled
  // or renamed target.
  if (!byId.has(sourceId)) throw new Error(`No ${kind} is called ${name}`)
  // The type comes from the kinds table because a jump's type is not necessarily spelled like the
  // kind.
  return { type: kinds[kind].jump, sourceId, sourceName: name }
}
