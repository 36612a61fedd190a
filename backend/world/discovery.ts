import type { DiscoveryItem } from '../../src/subjects/home/api'
import { random } from '../images/random'
import { world } from '.'
import { cities, cityOf } from './cities'
import { type Entry, kinds } from './entry'
import { hotels } from './hotels'

export interface Discovery extends DiscoveryItem {
  areaCode: string
}

interface Published extends Entry {
  publishName?: string
  publishImg?: string
  createUser?: string
  pictures?: string[]
}

/** Kinds that the router of older apps does not know travel as "others". */
const OTHERS = ['hotel', 'tour', 'course']

function discovery(entry: Published): Discovery {
  const type = kinds[entry.kind].jump
  const isOther = OTHERS.includes(entry.kind)
  return {
    id: entry.id,
    srcId: entry.id,
    src_type: isOther ? 'others' : type,
    subType: isOther ? type : undefined,
    create_user: entry.createUser,
    name: entry.name,
    coverUrl: entry.pictures ? JSON.stringify(entry.pictures) : entry.cover,
    areaCode: entry.areaCode,
    city_name: entry.areaName,
    avatar: entry.publishImg,
    publishName: entry.publishName ?? `${entry.areaName.replace('市', '')}文旅`,
    thumbs_up_num: entry.thumbsUpNum,
  }
}

const { scenic, video, delicious, local, culture, goods, business, tour, course, revolution } =
  world
/** Tickets and vouchers would repeat the pictures of what they are for. */
const souvenirs = goods.filter((product) => product.category === '特产好物')

/** Everything but posts, which come and go. */
const lasting = [
  ...[scenic, video, delicious, local, culture],
  ...[souvenirs, business, hotels, tour, course, revolution],
]
  .flat()
  .map(discovery)

const shuffled = (items: Discovery[], seed: string) =>
  items
    .map((item) => [random(`${seed}/${item.id}`)(), item] as const)
    .sort(([a], [b]) => a - b)
    .map(([, item]) => item)

/** The whole province as seen from a city: its own things first, then those of its neighbours. */
export function feedOf(areaCode: string, index: number, posts: Published[]): Discovery[] {
  const all = [...lasting, ...posts.map(discovery)]
  const home = cityOf(areaCode)
  const remoteness = ({ latitude, longitude }: { latitude: number; longitude: number }) =>
    home ? Math.hypot(latitude - home.latitude, longitude - home.longitude) : 0
  return [...cities]
    .sort((a, b) => remoteness(a) - remoteness(b))
    .flatMap((city) =>
      shuffled(
        all.filter((item) => item.areaCode === city.areaCode),
        String(index),
      ),
    )
}

const ofCity = (items: Published[], areaCode: string) =>
  items.filter((item) => item.areaCode === areaCode).map(discovery)

/** What the editors of a city have pinned: a guide and what is on. */
export const pinnedOf = (areaCode: string, guides: Published[]) => [
  ...ofCity(guides, areaCode).slice(0, 1),
  ...ofCity(local, areaCode).slice(0, 1),
]

/** A film of a visitor and a place to eat, others for each user. */
export const recommendedFor = (areaCode: string, userId: string, films: Published[]) =>
  [films, business].flatMap((items) =>
    shuffled(ofCity(items, areaCode), userId || 'visitor').slice(0, 1),
  )
