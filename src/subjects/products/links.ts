import { stringifyQuery } from '@/platform/query'
import { processEnv } from '@/process.env'
import { productDetail } from './api'

/** The detail call of the channel that a link names, if that is a plain name. */
export const productDetailAt = (uri = '') =>
  /^[\w-]+$/.test(uri)
    ? { ...productDetail, path: productDetail.path.replace('/weixin/', `/${uri}/`) }
    : productDetail

/** A page's query as its viewer passes it on. A prize stays with its winner. */
export function shareQueryOf(query: Record<string, string>, shareUserId?: string) {
  const { uri: _, boxOrderId: __, useDate: ___, ...passedOn } = query
  const entries = Object.entries({ ...passedOn, shareUserId })
  return Object.fromEntries(entries.filter(([, value]) => value))
}

/** The link in the QR code of a product or a package. */
export function shareLinkOf(
  path: '/shopDetailCode?' | '/groupDetailCode?',
  query: Record<string, unknown>,
) {
  const { mode, VISIT_HOST, HOST, API_PREFIX, API_CENTER } = processEnv
  const base =
    mode === 'production' ? `${VISIT_HOST}/${API_PREFIX}` : `${HOST}/${API_CENTER || API_PREFIX}`
  return base + path + stringifyQuery(query)
}
