import { type PageRequest, reading } from '../../utils/endpoint'

export interface District {
  id: string
  name?: string
  slogan?: string
  cover?: string
  img?: string[] | null
  /** Rich text. */
  introduction?: string
}

/** `pageTotal` counts districts, not pages. */
export const districtPage = reading<
  PageRequest & { status: 1; areaCode?: string },
  { records?: District[]; pageTotal?: number }
>('BASE_URL', '/districtStyle/queryForPage')

export const districtDetail = reading<{ id: string }, District>(
  'BASE_URL',
  '/districtStyle/queryForDetail',
)
