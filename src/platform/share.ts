import { showToast } from './dialog'
import type { ShareCard } from './pageStack'
import { copyText } from './system'

/** The address that opens a page of this app. */
export const pageLink = (path: string) =>
  `${location.origin}${location.pathname}#/${path.replace(/^\//, '')}`

/** Offers a page to the phone's share sheet, else copies its link; answers whether it was shared. */
export async function share({ title, path = 'pages/index/main' }: ShareCard): Promise<boolean> {
  const url = pageLink(path)
  if (navigator.share) {
    try {
      await navigator.share({ title, url })
      return true
    } catch (error) {
      if ((error as DOMException).name === 'AbortError') return false
    }
  }
  await copyText(title ? `${title} ${url}` : url)
  showToast('链接已复制，快去分享吧')
  return true
}
