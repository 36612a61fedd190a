import { type CollectionType, collectionType as types } from '@/subjects/collections/api'
import { likeOn } from '@/subjects/collections/givenLikes'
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

export function likeOf({ id, srcId, src_type, subType, liked, thumbs_up_num }: DiscoveryItem) {
  const kind = (src_type === 'others' && subType) || src_type
  const sourceId = src_type === 'shortvideo' ? id : srcId
  return likeOn({ type: likedAs[kind], sourceId }, liked, thumbs_up_num)
}
