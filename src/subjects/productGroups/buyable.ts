import { serviceTime } from '@/platform/clock'
import { momentOf } from '@/utils/time'
import type { PackageLine, ProductGroupRecord } from './api'

type Sold = Pick<PackageLine, 'status' | 'saltBeginTime' | 'saltEndTime'>

const isOnSale = ({ status, saltBeginTime, saltEndTime }: Sold, now: number) =>
  status !== 0 &&
  !(saltBeginTime && now < momentOf(saltBeginTime)) &&
  !(saltEndTime && now > momentOf(saltEndTime))

/** A package is sold only while all its lines are. */
export const isBuyable = (
  { status, productList }: Pick<ProductGroupRecord, 'status'> & { productList?: Sold[] },
  now = serviceTime(),
) => Boolean(status) && (productList ?? []).every((line) => isOnSale(line, now))
