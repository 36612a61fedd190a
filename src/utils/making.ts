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
 * - It is written down as a doubt, with what its book held before, and sent.
 * - The service takes or refuses it: the doubt is over, once the visitor has been told.
 * - No reply comes: the book is looked into at once. Where it does not say either, the doubt stays,
 *   also after a restart.
 * - In doubt, the next tap looks into the book before it sends. What has come about is the outcome of
 *   the same words; a correction is saved to it, or else the visitor is told of it, and the tap after
 *   that means another one.
 * - What the service has taken and not yet made may be in no book. The next tap waits for that first,
 *   whatever the form says by now.
 * - Whoever sees it in a list or on its own page is in no doubt either.
 */

/** Where the user's own things of one kind are listed. */
export interface Book<Row> {
  /** "投诉" */
  noun: string
  /** The newest of them. */
  list(): Promise<Row[]>
  idOf(row: Row): string
  /** What one is known by besides its id. */
  nameOf(row: Row): string
  /** The same for the visitor to read. */
  textOf?(row: Row): string
}

export interface Making<Args extends unknown[], Result> {
  /** Where it will stand. */
  book: Book<unknown>
  /** The name that it will have there; a cart becomes several orders. */
  nameOf(...args: Args): string | string[]
  /** All that it says, if not its arguments and the draft. */
  says?(): unknown
  /** Rejects where it may not be sent. A retry follows a try that may have been taken. */
  ready?(isRetry: boolean): Promise<unknown>
  /** Waits for what the service has taken and not yet made; null where nothing came of it. */
  goOn?(pending: string): Promise<Result | null>
  /** Saves a correction to one that has come about. Without it, the visitor decides. */
  edit?(id: string, ...args: Args): Promise<Result>
  /** Leads whoever comes back to one that has come about. */
  show?(): unknown
}

/** Something was sent to a book, and the user has not learned what became of it. */
interface Doubt {
  at: number
  names: string[]
  /** The ids that were there before. */
  known: string[]
  /** What sent it; nothing where several forms did, or where nobody could say what was there. */
  form?: string
  /** Its words, if they were the same at each try. */
  said?: string
  /** The id of what the service has taken and not yet made: it may be in no list. */
  pending?: string
}

const DOUBTS = 'doubts'
/** After a day the visitor means another one. */
const LIFETIME = 86_400_000

const doubts = () => storage.get<Record<string, Doubt>>(DOUBTS) ?? {}
const keyOf = ({ noun }: Book<unknown>) => `${useMainStore().userInfo.id} ${noun}`

function doubtAbout(book: Book<unknown>) {
  const doubt = doubts()[keyOf(book)]
  return doubt && Date.now() - doubt.at < LIFETIME ? doubt : undefined
}
const keepDoubt = (book: Book<unknown>, doubt?: Doubt) =>
  storage.set(DOUBTS, { ...doubts(), [keyOf(book)]: doubt })

export function setPending(book: Book<unknown>, pending: string) {
  const doubt = doubtAbout(book)
  if (doubt) keepDoubt(book, { ...doubt, pending })
}

/** So that storage does not tell what it was. */
function digest(text: string) {
  let sum = 0
  for (const letter of text.replace(/\s/g, ''))
    sum = (Math.imul(sum, 31) + letter.charCodeAt(0)) | 0
  return sum.toString(36)
}

const outcomeIn = <Row>({ idOf, nameOf }: Book<Row>, rows: readonly Row[], doubt: Doubt) =>
  rows.find(
    (row) =>
      !doubt.known.some((id) => isSame(id, idOf(row))) && doubt.names.includes(digest(nameOf(row))),
  )

/** Whoever sees what has come about, on a list or a detail page, is in no doubt any more. */
export function settleSeen<Row>(book: Book<Row>, rows: readonly Row[]) {
  const doubt = doubtAbout(book)
  if (doubt && outcomeIn(book, rows, doubt)) keepDoubt(book)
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
  { book, nameOf, says, ready, goOn, edit, show }: Making<Args, Result>,
) {
  const page = usePage()
  const form = String(Math.random())
  /** What the service was still making when something else was sent. */
  let other: Doubt | undefined

  const findOutcome = async (doubt = doubtAbout(book)) =>
    doubt && outcomeIn(book, await book.list(), doubt)
  /** The user has learned what became of it. */
  const settle = () => keepDoubt(book, other)
  async function tellOutcome(row?: unknown) {
    keepDoubt(book)
    const text = row ? `${(book.textOf ?? book.nameOf)(row)}\n` : ''
    const isSeen = await showModal({
      title: `已查到${book.noun}`,
      content: `${text}此前已提交成功，请核对是否还需提交`,
      confirmText: show ? '去查看' : '我知道了',
      showCancel: Boolean(show),
    })
    if (isSeen) await show?.()
  }
  async function refer(row?: unknown): Promise<never> {
    // Whoever has gone on meanwhile is told at the next tap.
    if (page.isShown) await tellOutcome(row)
    throw new Told('the next tap means another one')
  }

  /** The service cannot say what became of it: so the visitor decides. */
  async function askAnyway(failure: unknown): Promise<undefined> {
    unlisted(failure)
    const content = '暂时查不到上次的提交结果，\n确定再提交一次吗？'
    if (!(await showModal({ title: '提示', content }))) throw failure
  }

  async function make(args: Args): Promise<Result> {
    const said = digest(JSON.stringify([args, says?.()]))
    const doubt = doubtAbout(book)
    const isOwn = !doubt || doubt.form === form
    const saysSame = !doubt || doubt.said === said
    const meant = [nameOf(...args)].flat().map(digest)
    const names = [...meant, ...(doubt?.names ?? [])]
    const row = doubt && (await findOutcome(doubt).catch(askAnyway))
    if (row && isOwn && saysSame) return row as Result
    if (row && isOwn && edit) {
      keepDoubt(book, { ...doubt, names, said: undefined })
      return edit(book.idOf(row), ...args)
    }
    if (row) return refer(row)

    const isRetry = meant.some((name) => doubt?.names.includes(name))
    const pending = doubt?.pending
    other = pending && !isRetry ? doubt : undefined
    if (pending && isRetry) {
      const made = await goOn?.(pending).catch(askAnyway)
      if (made && saysSame) return made
      if (made) return refer(await findOutcome(doubt).catch(reportIfBug))
    }
    await ready?.(isRetry)

    const known = doubt?.known ?? (await book.list().catch(unlisted))?.map(book.idOf)
    const isSure = known && isOwn
    keepDoubt(book, {
      at: Date.now(),
      names,
      known: known ?? [],
      form: isSure ? form : undefined,
      said: saysSame ? said : undefined,
      pending: other?.pending,
    })
    try {
      return await work(...args)
    } catch (failure) {
      const isRefused = errorCodeOf(failure) !== undefined
      if (isRefused) keepDoubt(book, doubt && { ...doubt, pending: other?.pending })
      const made = !isRefused && isSure && (await findOutcome().catch(reportIfBug))
      if (made) return made as Result
      throw failure
    }
  }

  /** Where the visitor had left before it was sent, it passed for a change by the page on top. */
  const tellPages = () => page.isShown || emitEvent('changed', page)

  // Whoever comes back does not have to make it again.
  onFirstShow(async () => {
    const row = doubtAbout(book)?.form && (await findOutcome().catch(reportIfBug))
    // Another form of the page may have told of it meanwhile.
    if (row && page.isShown && doubtAbout(book)) await tellOutcome(row)
  })

  return {
    make: (args: Args) => oneAtATime(keyOf(book), () => make(args)).finally(tellPages),
    settle,
  }
}
