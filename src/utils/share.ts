import { onShareAppMessage, usePage } from '@/platform/lifecycle'
import type { Page } from '@/platform/pageStack'
import { pageUrl, scannedQuery, stringifyQuery } from '@/platform/query'
import type { Sharing } from '@/platform/share'
import { processEnv } from '@/process.env'
import { $appShare } from './globalMethods'

/** The address by which a page is passed on; a scanned link has given way to its query. */
export const sharePath = (page: Page) => pageUrl(page.path, scannedQuery(page.options))

/** Gives a page its share card, by default with its own address; answers what shares it on a tap. */
export function useShare(content: () => Sharing | undefined) {
  const page = usePage()
  const card = () => ({ path: sharePath(page), ...content() })
  onShareAppMessage(card)
  return () => $appShare(card())
}

export type CodePath =
  | '/strategyCode?'
  | '/newsCode?'
  | '/scenicCode?'
  | '/activityCode?'
  | '/cultureCode?'
  | '/linesCode?'
  | '/pmsCode?'

/** The public link of an item, which the code on its poster carries. */
export const codeLink = (path: CodePath, query: Record<string, unknown>) =>
  `${processEnv.VISIT_HOST}/${processEnv.API_CENTER}${path}${stringifyQuery(query)}`
