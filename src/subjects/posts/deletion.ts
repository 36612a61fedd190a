import { emitEvent } from '@/platform/events'
import { useMainStore } from '@/store/main'
import { useAction } from '@/utils/action'
import { ask } from '@/utils/ask'
import type { Endpoint } from '@/utils/endpoint'
import { useLeaveAfter } from '@/utils/leaving'

declare module '@/platform/events' {
  interface GlobalEvents {
    postDeleted: [id: string]
  }
}

const TOAST_TIME = 1000

/** Deletes the post that a page shows, tells the open lists, and leaves the page. */
export function useDeletePost(call: Endpoint<{ id: string; velmoUser?: string }, unknown>) {
  const store = useMainStore()
  return useAction(
    async (id: string) => {
      await ask(call, { id, velmoUser: store.userInfo.id })
      emitEvent('postDeleted', id)
    },
    {
      confirm: { title: '删除提醒', content: '你的作品将被永久删除，无法找回，确认删除吗？' },
      done: '删除成功',
      doneAs: { mask: true, duration: TOAST_TIME },
      after: useLeaveAfter(TOAST_TIME),
    },
  )
}
