import type { BannerQuery, BannerRecord } from '../../src/subjects/banners/api'
import { type Entry, inDays, kinds, viewOf } from './entry'
import { guides } from './guides'
import { poster } from './layouts/widgets'
import { products } from './products'
import { type Scenic, scenicNamed, scenics } from './scenic'

/** A banner that leads to an entry. */
export const bannerTo = ({ kind, id, name }: Entry, filePath: string): BannerRecord => ({
  id: `9${id}`,
  name,
  filePath,
  type: kinds[kind].jump,
  sourceId: id,
})

const famous = scenics.filter((spot) => spot.scenicLevel === '05')

const ofSpot =
  (banners: (spot: Scenic) => BannerRecord[]) =>
  ({ scenicId }: BannerQuery) =>
    scenics.filter((spot) => spot.id === scenicId).flatMap(banners)

const soldAt = ({ areaCode }: Scenic, category: string) =>
  products.filter((one) => one.areaCode === areaCode && one.category === category)

/** The banners of each place, by its code. */
export const bannersAt: Record<string, (query: BannerQuery) => BannerRecord[]> = {
  // The list of all guides.
  '27': () =>
    guides
      .filter(({ labels }) => labels.some(({ name }) => name === '日出'))
      .map((guide) => {
        const view = viewOf(scenicNamed(guide.locationName), guide.id, { wide: true })
        const words = { title: `${guide.locationName}的清晨`, info: guide.name }
        return bannerTo(guide, poster(view, 351, 140, words))
      }),
  // A store.
  '06': ({ merchantId }) =>
    products.filter((one) => one.subMchId === merchantId).map((one) => bannerTo(one, one.banner)),
  // A spot's detail page: the next famous spot.
  '66': ofSpot((spot) => {
    const next = famous[(famous.indexOf(spot) + 1) % famous.length]
    const words = { title: `下一站，${next.name}`, info: next.areaTag.join(' · ') }
    return [bannerTo(next, poster(viewOf(next, next.id, { wide: true }), 351, 100, words))]
  }),
  // Its shop: the large carousel, the small one, and the pair of activities.
  '041': ofSpot((spot) => soldAt(spot, '门票').map((one) => bannerTo(one, one.cover))),
  '051': ofSpot((spot) =>
    soldAt(spot, '住宿').map((one) =>
      bannerTo(
        one,
        poster(viewOf(spot, one.id, { wide: true, time: 'night' }), 351, 62, { title: one.name }),
      ),
    ),
  ),
  '18': ofSpot((spot) => [
    ...soldAt(spot, '特产好物')
      .slice(0, 1)
      .map((one) => ({ ...bannerTo(one, one.cover), dateProp1: inDays(1, '10:00:00') })),
    ...soldAt(spot, '美食券').map((one) => bannerTo(one, one.cover)),
  ]),
}
