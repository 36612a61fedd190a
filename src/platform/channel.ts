import { onScopeDispose } from 'vue'
import { usePage } from './lifecycle'
import { type Answer, type Page, pageBelow, push } from './pageStack'
import { pageUrl } from './query'
import type { Route } from './routes'

/** Names of events with their arguments. */
type Events<E> = Record<keyof E, unknown[]>
type Listeners<E extends Events<E>> = { [K in keyof E]?: (...values: E[K]) => unknown }

export interface Channel<Given, Answers> {
  route: Route
  /** Carries the types only. */
  signature?: (given: Given) => Answers
}

interface Connection<Given, Answers extends Events<Answers>> {
  given: Given
  opener: { listeners: Listeners<Answers> }
}

/** Declares what a page is given by its opener, and the events by which it answers. */
export const pageChannel = <Given = void, Answers extends Events<Answers> = Record<never, never>>(
  route: Route,
): Channel<Given, Answers> => ({ route })

/** Hands an answer to the opener on a page, or leaves it there for when that comes. */
function hand(page: Page, answer: Answer) {
  const hear = page.openers.get(answer.route)
  if (hear) hear(answer)
  else page.answer = answer
}

/**
 * The opener's end: answers what opens the page on a tap, and never rejects. The listeners are
 * called at once, also while their page is covered, until the calling component is gone. Where a reload
 * has closed that page meanwhile, they are called as soon as it is back.
 */
export function useChannelTo<Given, Answers extends Events<Answers>>(
  { route }: Channel<Given, Answers>,
  listeners: Listeners<NoInfer<Answers>> = {},
) {
  const page = usePage()
  const opener = { listeners }
  onScopeDispose(() => {
    opener.listeners = {}
  })
  page.openers.set(route, ({ name, values }) =>
    opener.listeners[name as keyof Answers]?.(...(values as Answers[keyof Answers])),
  )
  const { answer } = page
  if (answer?.route === route) {
    page.answer = undefined
    hand(page, answer)
  }
  return (given: Given, query?: Record<string, unknown>): Promise<void> => {
    const connection: Connection<Given, Answers> = { given, opener }
    return push(pageUrl(route, query), connection).catch(() => {})
  }
}

/** The opened page's end. After a link or a reload nothing is `given`; after a link nobody listens. */
export function useOpener<Given, Answers extends Events<Answers>>({
  route,
}: Channel<Given, Answers>) {
  const page = usePage()
  const connection =
    page.path === route ? (page.connection as Connection<Given, Answers> | null | undefined) : null
  return {
    given: connection?.given,
    emit<K extends keyof Answers>(name: K, ...values: Answers[K]) {
      if (connection) connection.opener.listeners[name]?.(...values)
      // The page below may be open, or is yet to be made anew too.
      else if (connection === undefined) hand(pageBelow(page) ?? page, { route, name, values })
    },
  }
}
