import { showModal } from '@/platform/dialog'
import { onShow, usePage } from '@/platform/lifecycle'
import { leavePage } from '@/platform/pageStack'

/** A record that was taken off counts as none; one without a status is there. */
export const unlessOff = <T extends { status?: number | string | null }>(
  record: T | null | undefined,
) => (String(record?.status) === '0' ? null : record)

interface Options {
  title?: string
  confirmText?: string
  /** The way out; by default one page back, or home where there is none. */
  leave?: () => unknown
}

/**
 * For the `gone` of `useLoad`: tells the visitor that the page's content is gone and leads away.
 * A page that is covered by then says it when it returns. A service's refusal takes the text's place.
 */
export function useGone(
  text: string,
  { title = '提示', confirmText = '我知道了', leave }: Options = {},
) {
  const page = usePage()
  let state: 'there' | 'gone' | 'telling' = 'there'
  let content = text

  async function tell() {
    if (state !== 'gone' || !page.isShown) return
    state = 'telling'
    try {
      await showModal({ title, content, showCancel: false, confirmText })
      await (leave ? leave() : leavePage(page))
    } finally {
      state = 'gone'
    }
  }
  onShow(tell)

  return (refusal?: string) => {
    content = refusal || text
    if (state === 'there') state = 'gone'
    return tell()
  }
}
