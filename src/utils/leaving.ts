import { onScopeDispose, watch } from 'vue'
import { showModal } from '@/platform/dialog'
import { onBackPress, usePage } from '@/platform/lifecycle'
import { leavePage } from '@/platform/pageStack'
import { useTimeout } from '@/platform/timers'
import type { Action } from './action'

/** Leaves the page once a toast has been read. As the `after` of an action it keeps that busy. */
export function useLeaveAfter(milliseconds: number) {
  const page = usePage()
  const pause = useTimeout()
  return () => new Promise<void>((left) => pause.start(() => left(leavePage(page)), milliseconds))
}

/**
 * Asks before the way back leaves a page that is sending something, or takes the `content` that was
 * changed since it was last sent.
 */
export function useAbandon(
  sending: Pick<Action, 'busy' | 'isDone'>,
  content: () => unknown = () => undefined,
) {
  const page = usePage()
  const snapshot = () => JSON.stringify(content())
  let kept = snapshot()
  /** What the page holds now is stored. */
  const keep = () => {
    kept = snapshot()
  }
  /** Takes over what is stored, unless something else has been written since. */
  function fill(take: () => unknown) {
    if (snapshot() !== kept) return
    take()
    keep()
  }
  watch(
    () => sending.busy,
    (isBusy) => isBusy || (sending.isDone && keep()),
    { flush: 'sync' },
  )

  const isSending = () => sending.busy && !sending.isDone
  const isWritten = () => !sending.busy && snapshot() !== kept
  page.drafts.add(isWritten)
  onScopeDispose(() => page.drafts.delete(isWritten))

  const sendingQuestion = () => ({
    content: '正在提交，离开后仍可能成功，\n确定离开吗？',
    until: new Promise((settle) =>
      watch(() => isSending() && page.visible.value, settle, { once: true }),
    ),
  })

  /** Asks the same before anything else that would drop the content. */
  async function abandon(goOn: () => unknown) {
    const question = isSending()
      ? sendingQuestion()
      : isWritten() && { content: '已填写的内容不会保留，确定放弃吗？' }
    if (question && !(await showModal({ title: '提示', ...question }))) return
    goOn()
  }

  onBackPress(() => {
    if (!isSending() && !isWritten()) return false
    abandon(() => leavePage(page))
    return true
  })
  return { fill, abandon }
}
