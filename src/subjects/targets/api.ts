/** What the services answer about a configured target before it can be opened. */

/** "/product/queryProductById": how a product is sold; without `productId` it is not for sale. */
export interface SaleRecord {
  productId?: string
  businessTypeId: number
  saleMerchantId: string
  saleSubMchId: string
}

/** "/appletpath/queryPathById": a page path with an optional query. */
export interface AppletPath {
  path: string
}

/** "/search/searchDetail": for a hotel, `subType` is its data source. */
export interface SearchDetail {
  subType: number
}

/** "/appMenu/queryForDetail": a tab page as one city shows it. */
export interface MenuTarget {
  areaCode: string
  url: string
}

/** "/stream-media/queryForDetail" */
export interface StreamMedia {
  id: string
  /** 1: a web page, 2: a live stream, 3: a cloud live stream. */
  resourceType: string
  url: string
  name: string
  imgUrl: string
}
