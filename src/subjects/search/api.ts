/** One hit of the search over everything. */
export interface SearchHit {
  id: string
  src_type: 'scenic' | 'product' | 'product_group' | 'hotel' | 'strategy' | 'merchant'
  subType?: string | number
  name: string
  coverUrl?: string
  address?: string
  /** Metres. */
  distance?: number
  tagList?: (string | { name?: string } | null)[]
  closedStatus?: boolean
  openingTime?: string
  publishName?: string
  hotelStar?: number | string
  hotelScore?: number | string
  /** Amounts in fen. */
  price?: number
  openOriginalCost?: number
  originalCost?: number
  pointCost?: number
  shareAmount?: number
}

/** What a typed search page offers, as the operators configure it. */
export interface SearchPageConfig {
  /** Window title. */
  title?: string
  /** Which filter menus show. */
  filterItems?: { key: string; checked: boolean }[]
  /** The labels that the page is limited to. */
  labelIds?: string[]
  /** "revolution": some menus have another meaning. */
  labelType?: string
}
