/** A product as the product lists deliver it; amounts in fen. */
export interface ProductRecord {
  id: string
  name: string
  productCoverUrl: string
  labels?: { name: string }[]
  /** 1 ticket, 3 voucher, 4 hotel-type product, 5 physical goods, 9 mystery box; compared as text. */
  businessTypeId: string | number
  /** Owner and seller; they differ when another seller resells the product. */
  subMchId?: string
  saleSubMchId?: string
  currentPrice: number
  channelBasicPrice?: number
  cloudWarehousePrice?: number
  /** 1: show the former price. */
  openOriginalCost?: number
  originalCost?: number
  /** Kind of flash sale: 1, 2 or 3. */
  openSeckill?: number
  seckillStartTime?: string
  seckillEndTime?: string
  seckillPrice?: number
  joinCollageActivity?: number | boolean
  useStartTime?: string
  useEndTime?: string
  collageActivityPrice?: number
  /** Share reward in per cent. */
  distributionRewards?: number
  /** Part of the price payable with points. */
  pointCost?: number
}
