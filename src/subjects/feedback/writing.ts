import { showToast } from '@/platform/dialog'
import { useAction } from '@/utils/action'
import { ask } from '@/utils/ask'
import { open } from '@/utils/open'
import { feedbackBar } from './api'

/** Leads to the feedback form, unless the user is barred from it. */
export const useWriteFeedback = (go = open) =>
  useAction(() => ask(feedbackBar), {
    after: (bar) =>
      bar?.data
        ? showToast(bar.message || '暂时不能提交反馈')
        : go('/pages/myPKG/writeFeedback/main'),
  })
