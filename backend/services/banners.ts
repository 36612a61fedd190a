/*
 * Serves banners by position type; a position without an entry gives an empty page.
 */
import { bannerPage } from '../../src/subjects/banners/api'
import { answer, paged } from '../service'
import { bannersAt } from '../world/banners'

export default [
  answer(bannerPage, (query) => paged(bannersAt[query.positionType]?.(query) ?? [], query)),
]
