import type { SpotRecord } from '../../src/subjects/scenic/api'
import { viewOf } from './entry'
import { scenicNamed } from './scenic'

function sight(spotName: string, number: number, name: string, intro: string): SpotRecord {
  const spot = scenicNamed(spotName)
  const id = `${spot.id}${number}`
  return { id, scenicId: spot.id, spotType: 1, name, image: viewOf(spot, id), intro }
}

/** What there is to see inside the spots. */
export const sights = [sight('鲸歌崖', 1, '听涛台', '离石壁最近的平台，退潮时和声最清楚。')]
