import { showModal } from '@/platform/dialog'
import { onBackPress, usePage } from '@/platform/lifecycle'
import { leavePage } from '@/platform/pageStack'
import { useTimeout } from '@/platform/timers'

/** Leaves the page once a toast has been read. As the `after` of an action it keeps that busy. */
export function useLeaveAfter(milliseconds: number) {
  const page = usePage()
  const pause = useTimeout()
  return () => new Promise<void>((left) => pause.start(() => left(leavePage(page)), milliseconds))
}

/**
 * Asks before the way back takes what is written on the page. Answers what asks the same before
 * anything else that would drop it.
 */
export function useAbandon(isWritten: () => boolean) {
  const page = usePage()

  async function abandon(goOn: () => unknown) {
    const question = { title: '提示', content: '已填写的内容不会保留，确定放弃吗？' }
    if (!isWritten() || (await showModal(question))) goOn()
  }

  onBackPress(() => {
    if (!isWritten()) return false
    abandon(() => leavePage(page))
    return true
  })
  return abandon
}
