import { showModal } from '@/platform/dialog'
import { emitEvent } from '@/platform/events'
import { onFirstShow, usePage } from '@/platform/lifecycle'
import { oneAtATime } from '@/platform/oneAtATime'
import { storage } from '@/platform/storage'
import { Told } from '@/platform/told'
import { useMainStore } from '@/store/main'
import { errorCodeOf, hasAnswered, lacksLogin, reportIfBug } from './failure'
import { isSame } from './ids'

/*
 * What becomes of a try to make something new:
 *
 * - It is written down, with what its book held before, and sent.
 * - The service makes or refuses it: it is forgotten, once the visitor has been told.
 * - No reply comes: the book is looked into at once. Where it does not say either, the try stays in
 *   doubt, also after a restart.
 * - In doubt, the next tap looks into the book before it sends. What has come about is the outcome of
 *   the same words; a correction is saved to it, or else the visitor is told of it, and the tap after
 *   that means another one.
 * - Some services queue what they take, and until it is made it is in no book. The next tap waits for
 *   it, whatever the form says by now. Where the reply that would name it was lost, the visitor decides.
 * - Whoever sees it in a list or on its own page is in no doubt either.
 */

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
  /** Each name is a wish of its own, as a product is. Elsewhere a new name may correct the last one. */
  isByName?: boolean
}

export interface Making<Args extends unknown[], Result> {
  /** Where it will stand. */
  book: Book<unknown>
  /** The name that it will have there; a cart becomes several orders. */
  nameOf(...args: Args): string | string[]
  /** All that it says, if not its arguments and the draft. */
  says?(): unknown
  /** Rejects where it may not be sent. A retry follows one that the service took, to no avail. */
  permit?(isRetry: boolean): Promise<void>
  /** Waits for what stands in the service's queue; null where nothing came of it. */
  goOn?(queueId: string): Promise<Result | null>
  /**
   * Saves a correction to one that has come about, for a form that makes one thing only: whatever it
   * sends next is taken for that. Without it, the visitor decides.
   */
  edit?(id: string, ...args: Args): Promise<Result>
  /** Leads whoever comes back to one that has come about. */
  show?(): unknown
}

/** What was sent to a book, while the user has not learned what became of it. */
interface Try {
  at: number
  names: string[]
  /** The ids that were there before. */
  known: string[]
  /** What sent it; nothing where several forms did, or where nobody could say what was there. */
  form?: string
  /** Its words, if they were the same each time. */
  said?: string
  queueId?: string
}

const TRIES = 'tries'
/** After a day the visitor means another one. */
const LIFETIME = 86_400_000

const keyOf = ({ noun }: Book<unknown>) => `${useMainStore().userInfo.id} ${noun}`
const stored = () => storage.get<Record<string, Try[]>>(TRIES) ?? {}

const triesFor = (book: Book<unknown>) =>
  (stored()[keyOf(book)] ?? []).filter(({ at }) => Date.now() - at < LIFETIME)

const keepTries = (book: Book<unknown>, tries: Try[]) =>
  storage.set(TRIES, { ...stored(), [keyOf(book)]: tries })

/** The user has learned what became of them. */
const forget = (book: Book<unknown>, isOver: (one: Try) => boolean) =>
  keepTries(
    book,
    triesFor(book).filter((one) => !isOver(one)),
  )

/** What was sent last under that name stands in the service's queue. */
export const noteQueued = (book: Book<unknown>, name: string, queueId: string) =>
  keepTries(
    book,
    triesFor(book).map((one) => (one.names.includes(digest(name)) ? { ...one, queueId } : one)),
  )

/** So that storage does not tell what it was. */
function digest(text: string) {
  let sum = 0
  for (const letter of text.replace(/\s/g, ''))
    sum = (Math.imul(sum, 31) + letter.charCodeAt(0)) | 0
  return sum.toString(36)
}

const isOutcome =
  <Row>({ idOf, nameOf, isVoid }: Book<Row>, { known, names }: Try) =>
  (row: Row) =>
    !isVoid?.(row) &&
    !known.some((id) => isSame(id, idOf(row))) &&
    names.includes(digest(nameOf(row)))

/** Whoever sees what has come about, on a list or a detail page, is in no doubt any more. */
export function settleSeen<Row>(book: Book<Row>, rows: readonly Row[]) {
  // A list may go back further than what was known.
  const isSeen = (one: Try) =>
    rows.some(one.queueId ? (row) => isSame(one.queueId, book.idOf(row)) : isOutcome(book, one))
  if (triesFor(book).some(isSeen)) forget(book, isSeen)
}

/** A service that cannot list them may still take one. */
function unlisted(failure: unknown): undefined {
  if (!hasAnswered(failure) || lacksLogin(failure)) throw failure
}

/**
 * Answers what makes something new, and never two for one. No service can tell a second try from a
 * second thing: so while the outcome of a try is unknown, also after a restart, it is looked for
 * before anything else is sent.
 */
export function useMaking<Args extends unknown[], Result>(
  work: (...args: Args) => Promise<Result>,
  { book, nameOf, says, permit, goOn, edit, show }: Making<Args, Result>,
) {
  const page = usePage()
  const form = String(Math.random())
  /** The try whose outcome the user is about to learn. */
  let latest: Try | undefined

  async function findOutcome(tries: Try[]) {
    const rows = tries.length ? await book.list() : []
    for (const one of tries) {
      const row = rows.find(isOutcome(book, one))
      if (row) return { one, row }
    }
    return undefined
  }
  const settle = (one = latest) => forget(book, ({ at }) => at === one?.at)
  async function tellOutcome(one: Try, row?: unknown) {
    settle(one)
    const text = row ? `${(book.textOf ?? book.nameOf)(row)}\n` : ''
    const isSeen = await showModal({
      title: `已查到${book.noun}`,
      content: `${text}此前已提交成功，请核对是否还需提交`,
      confirmText: show ? '去查看' : '我知道了',
      showCancel: Boolean(show),
    })
    if (isSeen) await show?.()
  }
  async function refer(one: Try, row?: unknown): Promise<never> {
    // Whoever has gone on meanwhile is told at the next tap.
    if (page.isShown) await tellOutcome(one, row)
    throw new Told('the next tap means another one')
  }

  async function make(args: Args): Promise<Result> {
    const said = digest(JSON.stringify([args, says?.()]))
    const meant = [nameOf(...args)].flat().map(digest)
    const concerns = ({ names }: Try) =>
      !book.isByName || names.some((name) => meant.includes(name))
    const earlier = triesFor(book).filter(concerns)
    const others = triesFor(book).filter((one) => !concerns(one))
    const names = [...meant, ...earlier.flatMap((one) => one.names)]
    const isOwn = earlier.every((one) => one.form === form)
    const saysSame = earlier.every((one) => one.said === said)

    let isAgreed = false
    /** The service cannot say what became of it: so the visitor decides. */
    async function askAnyway(failure?: unknown): Promise<undefined> {
      if (failure) unlisted(failure)
      const content = '暂时查不到上次的提交结果，\n确定再提交一次吗？'
      isAgreed ||= await showModal({ title: '提示', content, confirmText: '再次提交' })
      if (!isAgreed) throw new Told()
    }

    const found = await findOutcome(earlier).catch(askAnyway)
    if (found) {
      const { one, row } = found
      latest = one
      if (isOwn && saysSame) return row as Result
      if (!isOwn || !edit) return refer(one, row)
      keepTries(book, [...others, { ...one, names, said: undefined }])
      return edit(book.idOf(row), ...args)
    }

    let isRetry = false
    for (const one of goOn ? earlier : []) {
      latest = one
      const made = await (one.queueId ? goOn?.(one.queueId).catch(askAnyway) : askAnyway())
      if (made && one.said === said) return made
      if (made) return refer(one, (await findOutcome([one]).catch(reportIfBug))?.row)
      isRetry ||= made === null
    }
    await permit?.(isRetry)

    const known = earlier[0]?.known ?? (await book.list().catch(unlisted))?.map(book.idOf)
    const isSure = known && isOwn
    latest = {
      at: Date.now(),
      names,
      known: known ?? [],
      form: isSure ? form : undefined,
      said: saysSame ? said : undefined,
    }
    keepTries(book, [...others, latest])
    try {
      return await work(...args)
    } catch (failure) {
      const isRefused = errorCodeOf(failure) !== undefined
      if (isRefused) keepTries(book, isAgreed ? others : [...others, ...earlier])
      const made = !isRefused && isSure && (await findOutcome([latest]).catch(reportIfBug))
      if (made) return made.row as Result
      throw failure
    }
  }

  /** Where the visitor had left before it was sent, it passed for a change by the page on top. */
  const tellPages = () => page.isShown || emitEvent('changed', page)

  // Whoever comes back does not have to make it again.
  onFirstShow(async () => {
    const own = triesFor(book).filter((one) => one.form)
    const found = await findOutcome(own).catch(reportIfBug)
    // Another form of the page may have told of it meanwhile.
    const isNews = found && triesFor(book).some(({ at }) => at === found.one.at)
    if (isNews && page.isShown) await tellOutcome(found.one, found.row)
  })

  return {
    make: (args: Args) => oneAtATime(keyOf(book), () => make(args)).finally(tellPages),
    settle: () => settle(),
  }
}
