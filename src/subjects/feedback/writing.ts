import { useAction } from '@/utils/action'
import { ask } from '@/utils/ask'
import { $toast } from '@/utils/globalMethods'
import { open } from '@/utils/open'
import type { Book } from '@/utils/tries'
import { feedbackBar, type Suggestion, type SuggestionRecord, suggestionPage } from './api'

/** Leads to the feedback form, unless the user is barred from it. */
export const useWriteFeedback = (go = open) =>
  useAction(() => ask(feedbackBar), {
    after: (bar) =>
      bar?.data ? $toast(bar.message || '暂时不能提交反馈') : go('/pages/myPKG/writeFeedback/main'),
  })

export const feedbackBook = {
  noun: '反馈',
  list: async () => (await ask(suggestionPage, { pageNo: 1, pageSize: 10 }))?.records ?? [],
  idOf: ({ suggestionTime }) => suggestionTime,
  nameOf: ({ suggestionContent }: Suggestion) => suggestionContent,
} satisfies Book<SuggestionRecord>
