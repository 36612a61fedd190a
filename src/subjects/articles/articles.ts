import type { PageQuery } from '@/platform/pageStack'
import { ask, readingAt } from '@/utils/ask'
import { unlessOff } from '@/utils/gone'
import { agreementDetail, richArticleDetail } from './api'

/** A record of any service; the link says which of its fields are title and text. */
export type Fields = { status?: number | string } & Record<string, unknown>

export function articleIn(record: Fields | null, nameKey: string, contentKey: string) {
  const fields = unlessOff(record)
  const text = (key: string) => (typeof fields?.[key] === 'string' ? fields[key] : '')
  return fields && { name: text(nameKey), richText: text(contentKey) }
}

/** The article that a link names by `id`, `tag` or `url`; none where it is deleted or not ours. */
export async function loadArticle(query: PageQuery) {
  const { id, tag, url, method, detailId, nameKey = 'name', contentKey = 'richText' } = query
  if (id) return articleIn(await ask(richArticleDetail, { id }), 'name', 'detail')
  if (tag) return articleIn(await ask(agreementDetail, { tag }), 'name', 'details')

  const isGet = method?.toLowerCase() === 'get'
  const call = readingAt<{ id?: string }, Fields>(url, isGet ? 'GET' : 'POST')
  return call && articleIn(await ask(call, isGet ? {} : { id: detailId }), nameKey, contentKey)
}
