import { parseJson } from '@/platform/query'
import { hotelDetail } from '@/subjects/hotels/api'
import type { TripRecord, TripTarget } from '@/subjects/products/api'
import { scenicDetail, sightDetail } from '@/subjects/scenic/api'
import { levelLabel } from '@/subjects/scenic/scenic'
import { ask } from '@/utils/ask'
import { $goHotelDetail } from '@/utils/globalMethods'
import { open } from '@/utils/open'

/** A hotel, a scenic spot or a sight, as the card of a trip shows it. */
export interface TripPlace {
  name: string
  picture?: string
  stars?: number
  /** Its grade or its score. */
  badge?: string
  tags?: string[]
  address?: string
  intro?: string
  open(): unknown
}

const LEVELS: Record<string, string> = { '00': '其它', '01': 'A级' }

const SCORE_WORDS = [
  [4.9, '超棒'],
  [4.7, '棒'],
  [4.5, '不错'],
] as const

function scoreText(score = 0) {
  const word = SCORE_WORDS.find(([least]) => score >= least)?.[1]
  return word && `${score} ${word}`
}

async function hotelPlace({ id, dataSource }: TripTarget['hotel'] = {}) {
  const hotel = id && dataSource ? await ask(hotelDetail, { id, dataSource }) : null
  if (!hotel) return null
  return {
    name: hotel.hotelName,
    picture: hotel.hotelPicUrl,
    stars: Number(hotel.hotelStar) || 0,
    badge: scoreText(hotel.hotelScore),
    tags: hotel.themeTagName?.split(',').filter(Boolean),
    address: hotel.address,
    open: () => $goHotelDetail(hotel),
  }
}

async function scenicPlace(id?: string) {
  const scenic = id ? await ask(scenicDetail, { id }) : null
  if (!scenic) return null
  return {
    name: scenic.scenicName,
    picture: scenic.coverPath,
    badge: LEVELS[scenic.scenicLevel ?? ''] ?? levelLabel(scenic.scenicLevel),
    tags: scenic.areaTag,
    address: scenic.address,
    open: () => open('/pages/scenicPKG/detail/main', { id: scenic.scenicId }),
  }
}

async function spotPlace(id?: string) {
  const spot = id ? await ask(sightDetail, { id }) : null
  if (!spot) return null
  const { scenicId, spotType, id: spotId, name, image: picture, intro } = spot
  const query = { scenicId, spotType, spotId, showDetail: 1 }
  return { name, picture, intro, open: () => open('/pages/h5PKG/h5Map/main', query) }
}

/** The place that a trip visits, if it names one. */
export async function placeOf({ tripType, json }: TripRecord): Promise<TripPlace | null> {
  const target = parseJson<TripTarget>(json) ?? {}
  if (tripType === 'hotel') return hotelPlace(target.hotel ?? undefined)
  if (tripType === 'scenic') return scenicPlace(target.scenicId)
  return tripType === 'spot' ? spotPlace(target.spotId) : null
}
