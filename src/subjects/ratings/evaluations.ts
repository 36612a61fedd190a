import { ask } from '@/utils/ask'
import type { PageRequest } from '@/utils/endpoint'
import { productEvaluations } from './api'

/** One page of the ratings of a product or a hotel. */
export async function evaluationsOf(productId: string | undefined, page: PageRequest) {
  const reply = await ask(productEvaluations, { ...page, productId })
  return { records: reply?.data?.records, total: reply?.total ?? reply?.data?.total }
}
