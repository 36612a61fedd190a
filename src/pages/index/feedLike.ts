import { type CollectionType, collectionType as types } from '@/subjects/collections/api'
import type { MarkTarget } from '@/subjects/collections/memory'
import type { DiscoveryItem } from '@/subjects/home/api'

/** Under which type the page of each kind of entry keeps its likes. */
const likedAs: Partial<Record<string, CollectionType>> = {
  scenic: types.scenic,
  venue: types.scenic,
  strategy: types.strategy,
  shortvideo: types.shortVideo,
  video: types.video,
  culturecontent: types.culture,
  delicious_food: types.delicacy,
  food: types.restaurant,
  entertainment: types.entertainment,
  shopping: types.shopping,
  revolutionrelic: types.relic,
  activity: types.activity,
  product: types.product,
  selfguideroute: types.route,
  news: types.news,
  heritagenews: types.news,
  heritageexpert: types.heritageExpert,
  heritageproject: types.heritageProject,
  heritageinheritor: types.inheritor,
}

export const likeOf = (item: DiscoveryItem): MarkTarget => ({
  type: likedAs[(item.src_type === 'others' && item.subType) || item.src_type],
  sourceId: item.src_type === 'shortvideo' ? item.id : item.srcId,
  active: item.liked,
  count: item.thumbs_up_num,
})
