import { type Paged, type PageRequest, reading } from '../../utils/endpoint'

export interface BookResource {
  name?: string
  /** The address of its file. */
  url?: string
  imgUrl?: string
}

export interface BookGroup {
  name: string
  resources?: (BookResource | null)[] | null
}

export const bookGroups = reading<PageRequest & { status: 1 }, Paged<BookGroup>>(
  'BASE_URL',
  '/book-label/queryForPageApp',
)

export const shelfSetting = reading<{ k: 'pageName' }, { value?: string }>(
  'BASE_URL',
  '/book-label/queryForConfigByKey',
)
