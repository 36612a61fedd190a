import { watch } from 'vue'
import { inFront } from '@/platform/application'
import { showModal } from '@/platform/dialog'
import { emitEvent } from '@/platform/events'
import { onPullDownRefresh, onShow, usePage } from '@/platform/lifecycle'
import { oneAtATime } from '@/platform/oneAtATime'
import { seenPage } from '@/platform/pageStack'
import { storage } from '@/platform/storage'
import { soon } from '@/platform/timers'
import { Told } from '@/platform/told'
import { errorCodeOf, hasAnswered, lacksLogin, reportIfBug } from './failure'
import {
  type Book,
  digest,
  forgetTries,
  isFor,
  isOutcome,
  keepTries,
  keyOf,
  noteFailed,
  reviseTries,
  type Try,
  triesAt,
} from './tries'

/*
 * What becomes of a try to make something new:
 *
 * - It is written down, with what its book held before, and sent.
 * - The service makes or refuses it: it is forgotten, once the visitor has been told. Where they were
 *   elsewhere, and the phone has dropped the form meanwhile, the next one tells them.
 * - No reply comes: the book is looked into at once. Where it does not say either, the try stays in
 *   doubt, also after a restart.
 * - In doubt, the next tap looks into the book before it sends. What has come about is the outcome of
 *   the same words; a correction is saved to it, or else the visitor is told of it, and the tap after
 *   that means another one.
 * - Some services queue what they take, and until it is made it is in no book. The next tap waits for
 *   it, whatever the form says by now. Where nobody can say what became of it, the visitor decides,
 *   once.
 * - Whoever sees it in a list or on its own page is in no doubt either.
 *
 * See also subjects/orders/placing.test.ts.
 */

export interface Making<Args extends unknown[], Result> {
  /** Where it will stand. */
  book: Book<unknown>
  /** The name that it will have there; a cart becomes several orders. */
  nameOf(...args: Args): string | string[]
  /** All that it says, if not its arguments and the draft. */
  says?(): unknown
  /** Rejects where it may not be sent; some names may have been sent before, to no avail. */
  permit?(tried: string[]): Promise<void>
  /**
   * Waits for what stands in the service's queue: null where nothing came of it, undefined where the
   * service knows of none.
   */
  goOn?(queueId: string): Promise<Result | null | undefined>
  /**
   * Saves a correction to one that has come about, for a form that makes one thing only: whatever it
   * sends next is taken for that. Without it, the visitor decides.
   */
  edit?(id: string, ...args: Args): Promise<Result>
  /** Leads to one that has come about: its row is not enough to go on with. */
  show?(): unknown
}

/** When a visitor was last told of a try under each key, in any window of the app. */
const TOLD_AT = 'toldAt'
const toldAt = () => storage.get<Record<string, number>>(TOLD_AT) ?? {}
/** What the visitor is being told in this window. */
let notice: Promise<unknown> | undefined
/** Tries that forms of this run of the app still answer for. */
const inHand = new Set<number>()
/** Nobody waits any more for the replies to what was sent before, and it may still be on its way. */
const startedAt = Date.now()
/** Twice as long as anybody waits for a reply. */
const LONGEST_WAY = 120_000

/** Nobody can say what became of earlier tries: the visitor decides whether it is sent again. */
class InDoubt extends Error {
  constructor(readonly tries: Try[]) {
    super()
  }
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
  /** When that was sent whose outcome the user is about to learn. */
  let sentAt = 0

  const lookUp = async (one: Try) =>
    (await book.list().catch(reportIfBug))?.find(isOutcome(book, one))

  /** What must not be made by two taps at once. */
  const keysOf = ({ names }: Pick<Try, 'names'>) => {
    const key = keyOf(book)
    return book.isByName ? [...new Set(names)].sort().map((name) => `${key} ${name}`) : [key]
  }

  const isSameTry = (one: Try) => (other: Try) =>
    other.at === one.at && other.names[0] === one.names[0]

  async function tellOutcome(one: Try, row: unknown, covers: (other: Try) => boolean) {
    const text = row ? `${(book.textOf ?? book.nameOf)(row)}\n` : ''
    const isSeen = await showModal({
      title: `已查到${book.noun}`,
      content: `${text}已提交成功，请核对是否还需再次提交`,
      confirmText: show ? '去查看' : '我知道了',
      cancelText: '暂不',
      showCancel: Boolean(show),
      anywhere: true,
    })
    // Of a cart, one order tells of all that is meant.
    forgetTries(keyOf(book), (other) => other.at === one.at && covers(other))
    const now = keysOf(one).map((key) => [key, Date.now()])
    storage.set(TOLD_AT, { ...toldAt(), ...Object.fromEntries(now) })
    if (isSeen) await show?.()
  }
  /** Tells of it whoever is here or comes back. The tap after that means another one. */
  function refer(one: Try, row?: unknown, covers = (_: Try) => true): never {
    const tellOnce = async () => {
      await notice
      if (triesAt(keyOf(book)).some(isSameTry(one))) await tellOutcome(one, row, covers)
    }
    page.tell(() => {
      notice = tellOnce().catch(reportIfBug)
    })
    throw new Told('the visitor reads what there is, and decides')
  }

  /** What a tap means to make. */
  function wishFor(args: Args) {
    const names = [nameOf(...args)].flat()
    return {
      /** Also once its user has been logged out. */
      key: keyOf(book),
      args,
      names,
      said: digest(JSON.stringify([args, says?.()])),
      /** Whether a try may have made that already. */
      covers: (one: Try) => !(book.isByName || one.isMade) || isFor(names)(one),
    }
  }
  type Wish = ReturnType<typeof wishFor>

  async function make(wish: Wish): Promise<Result> {
    const queued = goOn && (await awaitQueued(wish, goOn))
    if (queued) return queued

    const earlier = triesAt(wish.key).filter(wish.covers)
    // With nothing in doubt, it only tells later what was there before.
    const listed = book.list()
    const rows = await (earlier.length ? listed : soon(listed)).catch(unlisted)
    for (const one of earlier) {
      const row = rows?.find(isOutcome(book, one))
      if (row) return takeFor(wish, one, row)
    }
    const doubts = earlier.filter((one) => mayCome(one, rows))
    if (doubts.length) throw new InDoubt(doubts)
    await permit?.(wish.names.filter((name) => earlier.some(isFor([name]))))
    const result = send(wish, earlier, rows)
    if (!rows) listed.then(noteKnown(wish.key, sentAt)).catch(reportIfBug)
    return result
  }

  /**
   * A list that was asked for before the try tells what was there, also where it comes late. By then it
   * may hold what the try has made. So it counts where it has nothing of that name, or where what it does
   * not tell leaves a doubt all the same.
   */
  const noteKnown = (key: string, sent: number) => (rows: unknown[]) => {
    const counts = (one: Try) =>
      one.at === sent && (goOn || !rows.some(isOutcome(book, { ...one, known: [] })))
    reviseTries(key, counts, { known: rows.map(book.idOf) })
  }

  async function awaitQueued({ key, said, covers }: Wish, end: NonNullable<typeof goOn>) {
    for (const one of triesAt(key).filter(covers)) {
      if (!one.queueId) continue
      let made: Result | null | undefined
      inHand.add(one.at)
      try {
        made = await end(one.queueId).catch(unlisted)
      } finally {
        if (!made) inHand.delete(one.at)
      }
      sentAt = one.at
      if (made && one.form === form && one.said === said) return made
      if (made) return refer(one, await lookUp(one), covers)
      if (made === null) noteFailed(book, one.queueId)
    }
  }

  /** An earlier try has come about. */
  function takeFor(
    { key, args, names, said, covers }: Wish,
    one: Try,
    row: unknown,
  ): Promise<Result> | Result {
    sentAt = one.at
    if (!show && one.form === form && one.said === said) return row as Result
    if (one.form !== form || !edit) return refer(one, row, covers)
    keepTries(key, [{ ...one, names: [...names.map(digest), ...one.names], said: undefined }])
    return edit(book.idOf(row), ...args)
  }

  /** Whether one that is in no list may still come about. What was cancelled is over. */
  function mayCome(one: Try, rows?: unknown[]) {
    // A line may break while the service is at work. What costs nothing is not worth a question.
    const isOnItsWay = (book.isPaid || one.at < startedAt) && Date.now() - one.at < LONGEST_WAY
    // What is in a queue, or was lost on the way to it, is in no book.
    const isHidden = goOn || !rows || !one.known || isOnItsWay
    const isListed = rows?.some(isOutcome({ ...book, isVoid: undefined }, one))
    return !one.isAsked && one.queueId !== null && isHidden && !isListed
  }

  async function send({ key, args, names, said, covers }: Wish, earlier: Try[], rows?: unknown[]) {
    const all = triesAt(key)
    // What stands in a queue may still come about.
    const replaced = all.filter((one) => covers(one) && !one.queueId)
    const others = all.filter((one) => !replaced.includes(one))
    const sent = {
      at: Date.now(),
      known: rows?.map(book.idOf),
      form: earlier.every((one) => one.form === form) ? form : undefined,
      said: earlier.every((one) => one.said === said) ? said : undefined,
    }
    const digests = names.map(digest)
    const tries = book.isByName
      ? digests.map((name) => ({ ...sent, names: [name] }))
      : [{ ...sent, names: [...digests, ...earlier.flatMap((one) => one.names)] }]
    sentAt = sent.at
    keepTries(key, [...others, ...tries])
    inHand.add(sentAt)
    const isOwn = ({ at }: Try) => at === sent.at
    try {
      const result = await work(...args)
      // Whoever has agreed to another one waits for no earlier one.
      forgetTries(key, (one) => covers(one) && !isOwn(one))
      return result
    } catch (failure) {
      inHand.delete(sentAt)
      if (errorCodeOf(failure) !== undefined) forgetTries(key, isOwn)
      const doubt = triesAt(key).find(isOwn)
      if (!doubt || doubt.queueId === null) {
        // It has come to nothing: what was in doubt before is so again.
        keepTries(key, [...triesAt(key), ...replaced])
        throw failure
      }
      const made = doubt.form && (await lookUp(doubt))
      if (!made) throw failure
      return show ? refer(doubt, made, covers) : (made as Result)
    }
  }

  /** Where the visitor had left before it was sent, it passed for a change by the page on top. */
  const tellPages = () => page.isShown || emitEvent('changed', page)

  /** Whoever comes back does not have to make it again. From another checkout, a product is meant again. */
  async function tellUntold() {
    const isUntold = (one: Try) =>
      (book.isByName ? one.form === form : one.form) &&
      (!one.isMade || one.isUnread) &&
      !inHand.has(one.at)
    const key = keyOf(book)
    if (!triesAt(key).some(isUntold)) return
    const rows = await book.list()
    for (const one of triesAt(key).filter(isUntold)) {
      const row = rows.find(isOutcome(book, one))
      if (row && page.isShown) refer(one, row)
    }
  }
  const look = () => oneAtATime([keyOf(book)], tellUntold).catch(reportIfBug)
  onShow(look)
  // What the page shows anew may be out of reach because it has come about.
  onPullDownRefresh(look)

  return {
    /** Answers what makes it, for a tap that begins now. */
    begin() {
      const before = toldAt()
      return (args: Args) => {
        const wish = wishFor(args)
        const keys = keysOf({ names: wish.names.map(digest) })
        const makeOnce = (): Promise<Result> =>
          oneAtATime(keys, async () => {
            await notice
            if (keys.some((key) => toldAt()[key] !== before[key]))
              throw new Told('it was tapped before the visitor was told')
            const result = await make(wish)
            if (page.isClosed) return result
            inHand.add(sentAt)
            const news = { isMade: true, isUnread: page.isUnseen }
            reviseTries(wish.key, ({ at }) => at === sentAt, news)
            return result
          }).catch(agree)
        async function agree(failure: unknown) {
          if (!(failure instanceof InDoubt)) throw failure
          const content = '暂时查不到上次的提交结果，\n确定再提交一次吗？'
          const ask = () => showModal({ title: '提示', content, confirmText: '再次提交' })
          if (page.isLeft || !(await ask())) throw new Told()
          const isMeant = (one: Try) => failure.tries.some(isSameTry(one))
          reviseTries(wish.key, isMeant, { isAsked: true })
          // It may have come about meanwhile.
          return makeOnce()
        }
        return makeOnce().finally(tellPages)
      }
    },
    /** Forgets it once the visitor has been told: by what follows, or by the page to which that leads. */
    async settle(follow: () => unknown) {
      const [key, made] = [keyOf(book), sentAt]
      const isOwn = ({ at }: Try) => at === made
      reviseTries(key, isOwn, { isUnread: false })
      const forget = () => inFront(() => forgetTries(key, isOwn))
      const stop = watch(seenPage, forget, { once: true })
      try {
        await follow()
      } finally {
        stop()
        forget()
      }
    },
  }
}
