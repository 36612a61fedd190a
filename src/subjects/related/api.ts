import { reading } from '../../utils/endpoint'

/** The ids of what is linked to a content. */
export interface Links {
  productList?: string[] | null
  scenicList?: string[] | null
}

export const linksOf = reading<{ dataId: string }, Links>(
  'SCENIC_API',
  '/relevance-content/queryByDataId',
  { method: 'GET' },
)
