import { linksOf } from '../../src/subjects/related/api'
import { answer } from '../service'
import { entryNow } from '../state/posts'
import { world } from '../world'
import { articles } from '../world/articles'
import type { Entry, Kind } from '../world/entry'
import { metresBetween } from './lists'

const UNLINKED: Kind[] = ['toilet', 'park', 'exit', 'traffic', 'notice']

const nearest = (rows: Entry[], place: Entry, count: number) =>
  rows
    .filter(({ id }) => id !== place.id)
    .sort((a, b) => metresBetween(place, a) - metresBetween(place, b))
    .slice(0, count)
    .map(({ id }) => id)

const isAboutSight = (guide: Entry) => world.scenic.some(({ name }) => guide.name.includes(name))

export const linksNear = (place: Entry) => ({
  productList: nearest(world.goods, place, 3),
  scenicList: nearest(world.scenic, place, 2),
})

/** The editors link what lies near; an article has no place, and gets the best-known spot's. */
export default [
  answer(linksOf, ({ dataId }) => {
    const isArticle = articles.some(({ id, type }) => id === dataId && type !== 'article')
    const place = isArticle ? world.scenic[0] : entryNow(dataId)
    if (!place || UNLINKED.includes(place.kind)) return null
    // Only the guides of a sight have links; the others show "写评论" in their place.
    if (place.kind === 'strategy' && !isAboutSight(place)) return null
    return linksNear(place)
  }),
]
