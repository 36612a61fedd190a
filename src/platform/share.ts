import { showModal, showToast } from './dialog'
import { here } from './onTop'
import { homePath } from './pageSource'
import { type ShareCard, seenPage } from './pageStack'
import { outsideUrl } from './query'
import { copyText } from './system'
import { hasTap } from './tap'

/** The address that opens a page of this app. */
const pageLink = (path: string) =>
  `${location.origin}${location.pathname}#/${path.replace(/^\//, '')}`

const withoutFile = (path: string) => path.replace(/\/+(index\.html)?$/, '')

/** The page that an address opens, where it is one of this app. */
export const linkedPage = ({ host, pathname, hash }: URL) =>
  host === location.host && withoutFile(pathname) === withoutFile(location.pathname)
    ? outsideUrl(hash.slice(1) || homePath())
    : undefined

let defaultCard = async (): Promise<ShareCard> => ({})

/** Sets what fills the gaps of a card; a page without a card shares the home page with it. */
export const shareByDefault = (card: typeof defaultCard) => {
  defaultCard = card
}

/** Offers a page to the phone's share sheet, else copies its link; answers whether it was shared. */
async function offer(card: ShareCard): Promise<boolean> {
  const page = seenPage()
  const { title } = card.title ? card : await here(defaultCard())
  const url = pageLink(card.path || homePath())
  if (navigator.share) {
    if (!(await hasTap())) return false
    try {
      await navigator.share({ title, url })
      return true
    } catch (error) {
      if ((error as DOMException).name === 'AbortError') return false
    }
  }
  const content = title ? `${title} ${url}` : url
  // A phone copies only soon after a tap, which the wait for the card may have outlasted.
  while (!(await copyText(content)))
    if (!(await showModal({ title: '分享链接', content, confirmText: '复制' }))) return false
  showToast('链接已复制，快去分享吧', { page })
  return true
}

export interface Sharing extends ShareCard {
  /** Called once it has been shared. */
  callBack?: () => unknown
}

/** Shares a page, by default the home page; answers whether that was done. */
export async function share({ callBack, ...card }: Sharing = {}): Promise<boolean> {
  const isShared = await offer(card).catch(() => false)
  if (isShared) callBack?.()
  return isShared
}
