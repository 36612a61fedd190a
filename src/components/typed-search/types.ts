import type { Choice } from '@/components/filter-choose/types'
import type { PageUrl } from '@/platform/routes'
import type { ContentFilter, ContentType, FilterOption, ListCalls } from '@/subjects/content/api'

/** The menus of the filter bar. */
export type Menu = 'area' | 'level' | 'class' | 'label' | 'sort'

/** What the visitor searches for. */
export interface Search {
  keyword: string
  /** null: everywhere. */
  area: string | null
  level: Choice
  label: Choice
  sort: Choice
  latitude?: number
  longitude?: number
  userId?: string
}

/** One kind of content that can be searched: a row of the tables in `kinds.ts`. */
export interface SearchKind {
  /** The page's query that asks for it. What is left out here may be anything there. */
  dataType?: string
  allMedia?: string

  /** Window title. */
  title: string
  card: ContentType
  /** The page that a card opens, where it is not the usual one. */
  detailUrl?: (id: string) => PageUrl

  /** Its calls, where they are not those of its card. */
  calls?: ListCalls
  /** What both the list and its areas are limited to. */
  scope?: ContentFilter
  /** The field that carries labels. */
  labelField?: 'labelIds' | 'labelList'
  /** The rest of a list request. */
  request: (search: Search) => ContentFilter

  /** The menus of the filter bar, unless the server configures them. */
  menus: readonly Menu[]
  /** Type of the configuration on the server; null asks for one that has no type. */
  configuration?: string | null
  /** The menus that each item of a configuration stands for. */
  items?: Partial<Record<string, readonly Menu[]>>
  /** What is different where the configuration is about relics. */
  relicItems?: SearchKind['items']

  /** The menu whose choices are the labels of a type. */
  labelMenu?: 'label' | 'class'
  labelType?: string | null
  classText?: string
  labelText?: string
  /** Choices of the label menu that are no labels. */
  labelList?: readonly FilterOption[]
  sortList?: readonly FilterOption[]
  sort?: string | number

  /** Where the search begins; all others begin in the visitor's city, or in one that has content. */
  area?: string
  /** A city without such content gives way to the first that has some, not to all. */
  firstArea?: boolean
}
