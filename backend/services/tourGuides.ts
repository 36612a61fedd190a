/*
 * Serves the list and the details of tour guides, with the counts and marks of the current state
 * laid over fixed world data.
 */
import { tourGuideDetail, tourGuidePage } from '../../src/subjects/tourGuides/api'
import { answer, type Call, paged } from '../service'
import { countOf, countVisit, hasMarked } from '../state/collections'
import { cities } from '../world/cities'
import { tourGuides } from '../world/tourGuides'

/**
 * Builds new objects on each call, so the added counts never pile up in the world data. The most
 * popular come first, by the value with the likes included.
 */
const guidesFor = ({ user }: Call) =>
  tourGuides
    .map((guide) => ({
      ...guide,
      popularityValue: guide.popularityValue + countOf('like', guide.id),
      browseTimes: guide.browseTimes + countOf('watch', guide.id),
      currentUserLike: hasMarked(user, 'like', guide.id),
      collectionNum: guide.collectionNum + countOf('collect', guide.id),
      currentUserCollection: hasMarked(user, 'collect', guide.id),
    }))
    .sort((a, b) => b.popularityValue - a.popularityValue)

export default [
  answer(tourGuidePage, ({ cityCode, ...page }, call) => {
    // A city comes by its area code, or by the id of its record.
    const code = cities.find(({ id }) => id === String(cityCode))?.areaCode ?? cityCode
    return paged(
      guidesFor(call).filter(({ areaCode }) => !code || areaCode === code),
      page,
    )
  }),
  answer(tourGuideDetail, ({ id }, call) => {
    // Counted before the guide is read, so browseTimes includes this visit.
    countVisit('watch', id)
    return guidesFor(call).find((guide) => guide.id === id)
  }),
]
