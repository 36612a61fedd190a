import { collectionType } from '@/subjects/collections/api'
import type { Attachment, NewsDetail } from './api'

const UNITS = ['Bytes', 'KB', 'MB', 'GB', 'TB', 'PB', 'EB', 'ZB', 'YB']

export function renderSize(size: Attachment['size']) {
  const bytes = Number(size)
  if (!(bytes >= 1)) return '0 Bytes'
  const power = Math.floor(Math.log2(bytes) / 10)
  return `${(bytes / 1024 ** power).toFixed(2)}${UNITS[power]}`
}

/** What the page calls a record that came from a path, and as what it is liked. */
export function kindOfNews({ type }: Pick<NewsDetail, 'type'>, path: string) {
  if (type === 'expert' && path.includes('/heritage/queryForDetail'))
    return { title: '非遗达人', like: collectionType.heritageExpert }
  return { title: type === 'industry' ? '政策法规' : '新闻资讯', like: collectionType.news }
}
