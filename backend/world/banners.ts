/*
 * Answers, for each place in the app that shows banners, which ones belong there. A query goes to
 * the function under the place's code, which picks entries from the sample data and turns each
 * into a record through bannerTo, mostly with a poster drawn over a view of the entry. Places that
 * belong to one scenic spot are wrapped in ofSpot, which finds the spot first. Nothing is stored
 * between calls; the functions read lists that were built on loading.
 */
import type { BannerQuery, BannerRecord } from '../../src/subjects/banners/api'
import { activities } from './activities'
import { pageJump } from './appPages'
import { cityOf } from './cities'
import { courses } from './courses'
import { type Entry, inDays, kinds, picture, viewOf } from './entry'
import { dishes } from './food'
import { guides } from './guides'
import { projects } from './heritage'
import { hotels } from './hotels'
import { poster } from './layouts/widgets'
import { products } from './products'
import { type Scenic, scenicNamed, scenics } from './scenic'

/** A banner that leads to an entry. */
const bannerTo = ({ kind, id, name }: Entry, filePath: string): BannerRecord => ({
  id: `9${id}`,
  name,
  filePath,
  type: kinds[kind].jump,
  sourceId: id,
})

/**
 * Keeps the order of scenics. The detail page steps through this list by position, so the order
 * decides which spot follows which.
 */
const famous = scenics.filter((spot) => spot.scenicLevel === '05')

/**
 * Turns a function of a spot into a function of a query. The spot is looked up with filter and
 * flatMap and not with find, so an unknown or absent scenicId gives an empty list and the inner
 * function is not called.
 */
const ofSpot =
  (banners: (spot: Scenic) => BannerRecord[]) =>
  ({ scenicId }: BannerQuery) =>
    scenics.filter((spot) => spot.id === scenicId).flatMap(banners)

/**
 * Goods are matched by area and not by spot, so two spots with the same areaCode offer the same
 * ones. An area that sells nothing in the category gives an empty list, and the carousel is then
 * empty.
 */
const soldAt = ({ areaCode }: Scenic, category: string) =>
  products.filter((one) => one.areaCode === areaCode && one.category === category)

/**
 * The fields after the spread must stay after it: they replace the spot's name, type and sourceId,
 * so that the banner opens the notice page. Before the spread they would be overwritten and the
 * banner would lead to the spot. The id is still the spot's, with a 9 in front.
 */
const noticeBanner = (spot: Scenic): BannerRecord => ({
  ...bannerTo(
    spot,
    poster(viewOf(spot, spot.id, { wide: true, time: 'night' }), 351, 100, {
      title: '景区公告',
      info: '今日开放安排',
    }),
  ),
  name: '景区公告',
  type: 'applet_path',
  sourceId: String(pageJump('渔村公告').sourceId),
})

/** The banners of each place, by its code. */
export const bannersAt: Record<string, (query: BannerQuery) => BannerRecord[]> = {
  // The list of all guides.
  '27': () =>
    guides
      .filter(({ labels }) => labels.some(({ name }) => name === '日出'))
      .map((guide) => {
        // The view is that of the spot in the guide's locationName, which therefore has to be the
        // name of a scenic spot. The banner itself leads to the guide.
        const view = viewOf(scenicNamed(guide.locationName), guide.id, { wide: true })
        const words = { title: `${guide.locationName}的清晨`, info: guide.name }
        return bannerTo(guide, poster(view, 351, 140, words))
      }),
  // The calendar of activities.
  '40': () =>
    activities
      .filter(({ name }) => ['霁岭冰雪节', '千年渡灯船巡游', '候鸟欢迎会'].includes(name))
      .map((one) =>
        bannerTo(one, poster(one.cover, 351, 175, { title: one.name, info: one.address })),
      ),
  // The districts of a city, or of the province.
  '28': ({ areaCode }) =>
    famous
      .filter((spot) => !cityOf(areaCode) || spot.areaCode === areaCode)
      .map((spot) => {
        // A code that cityOf does not know, such as the province's 370000000000 or none, has let
        // every famous spot through the filter. A city's code leaves just the famous spots of that
        // city, possibly none.
        const words = { title: spot.areaName, info: `从${spot.name}开始认识它` }
        // The poster advertises the district or city, but a tap leads to the spot.
        return bannerTo(spot, poster(viewOf(spot, spot.id, { wide: true }), 351, 166, words))
      }),
  // The heritage shop: the crafts behind its goods, and one of these.
  '41': () =>
    projects
      .filter(({ projectType }) => projectType.includes('传统技艺'))
      .map((one) =>
        bannerTo(
          one,
          poster(one.projectPic[0], 351, 180, { title: one.name, info: '把手艺带回家' }),
        ),
      ),
  '42': () =>
    products
      .filter(({ name }) => name === '百灯巷折叠灯笼')
      .map((one) => bannerTo(one, poster(projects[0].projectPic[0], 351, 75, { title: one.name }))),
  // The courses.
  '43': () =>
    courses
      .filter(({ labels }) => labels.some(({ name }) => name === '非遗'))
      .map((one) =>
        bannerTo(one, poster(one.cover, 375, 252, { title: one.name, info: one.courseAuthor })),
      ),
  // The food map: the dishes of its city.
  '02': ({ areaCode }) =>
    dishes
      .filter((dish) => dish.areaCode === areaCode)
      .map((dish) =>
        bannerTo(
          dish,
          poster(dish.cover, 351, 140, { title: dish.name, info: dish.intro.split('，')[0] }),
        ),
      ),
  // A store.
  '06': ({ merchantId }) =>
    products.filter((one) => one.subMchId === merchantId).map((one) => bannerTo(one, one.banner)),
  // The hotel home: the finest houses, and the way to the favourites.
  '03': () =>
    hotels
      .filter(({ hotelStar }) => hotelStar === 5)
      .slice(0, 4)
      .map((one) => bannerTo(one, picture('hotel', one.id, { subject: 'villa' }))),
  '031': () => [
    {
      type: 'applet_path',
      sourceId: String(pageJump('酒店收藏').sourceId),
      id: '9031',
      name: '我收藏的酒店',
      filePath: poster(
        picture('hotel', 'kept', { wide: true, subject: 'villa', time: 'night' }),
        351,
        88,
        {
          title: '我收藏的酒店',
          info: '心动过的那几家，都在这里',
        },
      ),
    },
  ],
  // A spot's detail page: the next famous spot, or the fishing village's notice.
  '66': ofSpot((spot) => {
    // Has to come before the search for the next spot, because the village shows its notice
    // instead of that banner and not beside it.
    if (spot.name === '帆影渔村') return [noticeBanner(spot)]
    // Steps round in a circle: with five famous spots, the last one gives (4 + 1) % 5 = 0, the
    // first. A spot that is not famous has the index -1 and so also gets the first. At least one
    // famous spot must exist, since the remainder by zero is NaN and next would be undefined.
    const next = famous[(famous.indexOf(spot) + 1) % famous.length]
    const words = { title: `下一站，${next.name}`, info: next.areaTag.join(' · ') }
    // Both the target and the view are those of the next spot; the current one serves just to find
    // it.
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
