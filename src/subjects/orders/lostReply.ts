import { showModal } from '@/platform/dialog'
import { useOnTop } from '@/platform/onTop'
import type { Route } from '@/platform/routes'
import { open } from '@/utils/open'

const LOST_REPLY = {
  title: '网络不给力',
  content: '订单可能已经提交，请先查看订单，避免重复下单',
  confirmText: '查看订单',
}

/** Where no reply came, an order may stand all the same. Answers what says so and offers its list. */
export function useLostReplyWarning(list: Route) {
  const onTop = useOnTop()
  return async () => {
    await onTop()
    if (await showModal(LOST_REPLY)) await open(list)
  }
}
