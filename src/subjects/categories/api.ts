import { reading } from '../../utils/endpoint'

/** A node of a tree of two levels. */
export interface CategoryNode {
  id: string
  title?: string
  logo?: string
  /** The text of a badge. */
  hot?: string
  /** A page that opens in place of the category menu. */
  path?: string
  children?: CategoryNode[]
}

/** The categories of the mall, and those that the shops of all scenic spots share. */
export const categoryTrees = {
  shop: reading<void, CategoryNode[]>('BASE_URL', '/front-category/queryFrontCategoryTree'),
  scenicShop: reading<void, CategoryNode[]>('BASE_URL', '/shop-category/queryFrontCategoryTree'),
}

export type ShopType = keyof typeof categoryTrees
