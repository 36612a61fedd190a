import { serviceTime } from '@/platform/clock'
import { momentOf } from '@/utils/time'
import type { PackageLine, ProductGroupRecord } from './api'

type Sold = Pick<PackageLine, 'status' | 'saltBeginTime' | 'saltEndTime'>

const isOnSale = ({ status, saltBeginTime, saltEndTime }: Sold, now: number) =>
  status !== 0 &&
  !(saltBeginTime && now < momentOf(saltBeginTime)) &&
  !(saltEndTime && now > momentOf(saltEndTime))

/** A package is sold only while it has a price and all its lines are sold. */
export const isBuyable = (
  {
    status,
    currentPrice,
    productList,
  }: Pick<ProductGroupRecord, 'status' | 'currentPrice'> & { productList?: Sold[] },
  now = serviceTime(),
) =>
  Boolean(status) &&
  currentPrice !== undefined &&
  (productList ?? []).every((line) => isOnSale(line, now))
