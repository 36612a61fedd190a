import { storage } from '@/platform/storage'
import { useMainStore } from '@/store/main'
import { isSame } from './ids'

/** Where the user's own things of one kind are listed. */
export interface Book<Row> {
  /** "投诉": for the visitor to read, and the book's own key. */
  noun: string
  /** The newest of them. */
  list(): Promise<Row[]>
  idOf(row: Row): string
  /** What one is known by besides its id. */
  nameOf(row: Row): string
  /** The same for the visitor to read. */
  textOf?(row: Row): string
  /** Whether it counts for nothing, as a cancelled one does. */
  isVoid?(row: Row): boolean
  /** It costs money. */
  isPaid?: boolean
  /**
   * Each name is a wish of its own, as a product is, and there may be many of a name. Elsewhere a new
   * name may correct the last one.
   */
  isByName?: boolean
}

/** What was sent to a book, while the user has not learned what became of it. */
export interface Try {
  /** Also tells one from another. */
  at: number
  names: string[]
  /** The ids that were there before; nothing where nobody could say. */
  known?: string[]
  /** What sent it; nothing where several forms did. */
  form?: string
  /** Its words, if they were the same each time. */
  said?: string
  /** Null once nothing is expected of the queue any more. */
  queueId?: string | null
  /** The visitor was asked about it, and wants another one whatever comes of it. */
  isAsked?: boolean
  /** It has succeeded, and its form is still to say so: nothing with another name corrects it. */
  isMade?: boolean
  /** It succeeded while nobody could read that: the phone may drop its form before the visitor is back. */
  isUnread?: boolean
}

const TRIES = 'tries'
/** After a day the visitor means another one. */
const LIFETIME = 86_400_000

/** Where the present user's are kept. */
export const keyOf = ({ noun }: Book<unknown>) => `${useMainStore().userInfo.id} ${noun}`
const stored = () => storage.get<Record<string, Try[]>>(TRIES) ?? {}

export const triesAt = (key: string) =>
  (stored()[key] ?? []).filter(({ at }) => Date.now() - at < LIFETIME)

export const keepTries = (key: string, tries: Try[]) =>
  storage.set(TRIES, { ...stored(), [key]: tries })

/** The user has learned what became of them. */
export const forgetTries = (key: string, isOver: (one: Try) => unknown) =>
  keepTries(
    key,
    triesAt(key).filter((one) => !isOver(one)),
  )

export const isFor = (names: string[]) => (one: Try) =>
  names.some((name) => one.names.includes(digest(name)))

export const reviseTries = (key: string, which: (one: Try) => unknown, change: Partial<Try>) =>
  keepTries(
    key,
    triesAt(key).map((one) => (which(one) ? { ...one, ...change } : one)),
  )

/** What was just sent under these names stands in the service's queue. */
export const noteQueued = (book: Book<unknown>, names: string[], queueId: string) =>
  reviseTries(keyOf(book), (one) => one.queueId === undefined && isFor(names)(one), { queueId })

/** It has come to nothing there. */
export const noteFailed = (book: Book<unknown>, queueId: string) =>
  reviseTries(keyOf(book), (one) => one.queueId === queueId, { queueId: null })

/** So that storage does not tell what it was. */
export function digest(text: string) {
  let sum = 0
  for (const letter of text.replace(/\s/g, ''))
    sum = (Math.imul(sum, 31) + letter.charCodeAt(0)) | 0
  return sum.toString(36)
}

/** Where nobody knows what was there before, no row tells. */
export const isOutcome =
  <Row>({ idOf, nameOf, isVoid }: Book<Row>, { known, names, queueId }: Try) =>
  (row: Row) => {
    const hasId = (id: unknown) => isSame(id, idOf(row))
    const isNew = queueId ? hasId(queueId) : known && !known.some(hasId)
    return isNew && !isVoid?.(row) && names.includes(digest(nameOf(row)))
  }

/** Whoever sees what has come about, on a list or a detail page, is in no doubt any more. */
export function settleSeen<Row>(book: Book<Row>, rows: readonly Row[]) {
  // Of a product there may be orders that are older than what was known.
  const isSeen = (one: Try) => (one.queueId || !book.isByName) && rows.some(isOutcome(book, one))
  const seen = triesAt(keyOf(book)).filter(isSeen)
  // Of a cart, one order tells of all.
  if (seen.length) forgetTries(keyOf(book), (one) => seen.some(({ at }) => at === one.at))
}
