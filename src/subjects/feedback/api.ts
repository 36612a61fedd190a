import { changing, type Paged, type PageRequest, reading } from '../../utils/endpoint'

export interface CommonProblem {
  problem: string
  answer: string
}

export interface Suggestion {
  suggestionContent: string
  /** Addresses of pictures. */
  image?: string[]
}

export interface SuggestionRecord extends Suggestion {
  suggestionTime: string
  /** Empty while it is unanswered. */
  replyContent?: string
  replyUserName?: string
  replyTime?: string
}

export const commonProblems = reading<{ status: 1 }, CommonProblem[]>(
  'BASE_URL',
  '/common-problem/queryForList',
)

/** `data`: the user is barred from feedback, and `message` says so. */
export const feedbackBar = reading<void, { data: boolean; message?: string }>(
  'BASE_URL',
  '/suggestion/isSuggestionForbidden',
  { reply: 'fields' },
)

export const sendSuggestion = changing<Suggestion>('BASE_URL', '/suggestion/create')
export const suggestionPage = reading<PageRequest, Paged<SuggestionRecord>>(
  'BASE_URL',
  '/suggestion/queryForPage',
)
