import { useMainStore } from '@/store/main'
import { useAction } from '@/utils/action'
import { ask } from '@/utils/ask'
import type { Endpoint } from '@/utils/endpoint'
import { leaveAfter } from '@/utils/open'
import { useRecordChange } from '@/utils/recordChange'

const TOAST_TIME = 1000

type PostCall = Endpoint<{ id: string; velmoUser?: string }, unknown>

/** Deletes the post that a page shows, tells the other pages, and leaves this one. */
export function useDeletePost(call: PostCall, detail: PostCall) {
  const store = useMainStore()
  const tellChange = useRecordChange()
  const keyOf = (id: string) => ({ id, velmoUser: store.userInfo.id })
  return useAction((id: string) => ask(call, keyOf(id)), {
    confirm: { title: '删除提醒', content: '你的作品将被永久删除，无法找回，确认删除吗？' },
    isDone: async (id) => !(await ask(detail, keyOf(id))),
    done: ['删除成功', { mask: true, duration: TOAST_TIME }],
    after(_, id) {
      tellChange(id, { isGone: true })
      return leaveAfter(TOAST_TIME)
    },
  })
}
