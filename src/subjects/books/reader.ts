import { stringifyQuery } from '@/platform/query'
import { processEnv } from '@/process.env'
import { $toast } from '@/utils/globalMethods'
import { open } from '@/utils/open'
import { isTrusted, webAddress } from '@/utils/webAddress'
import type { BookResource } from './api'

export const openBook = ({ url, name }: BookResource) =>
  url?.endsWith('.pdf')
    ? open('/pages/indexPKG/e-book/detail', { path: url, name })
    : $toast('只支持打开pdf文件格式')

/** The web page that shows a file; none for a file of somebody else's, which any link can name. */
export function readerOf(file: string | undefined, title: string) {
  const url = webAddress(file)
  if (!url || !isTrusted(url)) return undefined
  const query = stringifyQuery({ url: url.href, title })
  return `${processEnv.IMG_URL}/indexPKG/e-book/pdfReader/index.html?${query}`
}
