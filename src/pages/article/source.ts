import type { PageQuery } from '@/platform/pageStack'
import { processEnv } from '@/process.env'
import { isUnder } from '@/utils/http'

export interface ArticleSource {
  address: string
  /** Posted with the request; without it the record is read with "get". */
  body?: { id?: string; tag?: string }
  /** The fields that hold the title and the text. */
  nameKey: string
  contentKey: string
}

/**
 * A link can name any address, and the request carries the visitor's login. So it has to be one of
 * our services, and a posted call has to be one that reads.
 */
function isDetail(address: string, isPost: boolean) {
  const { BASE_URL, MEMBERS, KVT_API, SCENIC_API, COUPON_API, HOTEL_API, SYS_API, LUCKY } =
    processEnv
  const bases = [BASE_URL, MEMBERS, KVT_API, SCENIC_API, COUPON_API, HOTEL_API, SYS_API, LUCKY]
  const absolute = /^https?:\/\//i.test(address) ? address : BASE_URL + address
  return (
    URL.canParse(absolute) &&
    bases.some((base) => isUnder(absolute, base)) &&
    (!isPost || /\/query\w*$/i.test(new URL(absolute).pathname))
  )
}

/** Where an article comes from; undefined where the link names none that we show. */
export function articleSource(query: PageQuery): ArticleSource | undefined {
  const { id, tag, url, detailId, nameKey = 'name', contentKey = 'richText' } = query
  if (id)
    return {
      address: `${processEnv.SCENIC_API}/rich-article/queryForDetail`,
      body: { id },
      nameKey: 'name',
      contentKey: 'detail',
    }
  if (tag)
    return {
      address: `${processEnv.SYS_API}/agreement-article/queryDetail`,
      body: { tag },
      nameKey: 'name',
      contentKey: 'details',
    }
  const isPost = query.method?.toLowerCase() !== 'get'
  if (!url || !isDetail(url, isPost)) return undefined
  const body = detailId ? { id: detailId } : {}
  return { address: url, body: isPost ? body : undefined, nameKey, contentKey }
}
