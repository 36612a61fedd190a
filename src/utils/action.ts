import { getCurrentScope, onScopeDispose, shallowReactive, shallowRef, watch } from 'vue'
import { type ModalOptions, showModal } from '@/platform/dialog'
import { onBackPress, usePage } from '@/platform/lifecycle'
import { useOnTop } from '@/platform/onTop'
import { leavePage } from '@/platform/pageStack'
import { lacksLogin, reportIfBug, tellRefusal } from './failure'
import { $toast, tellOn } from './globalMethods'
import { type Making, useMaking } from './making'
import { say, type Toast } from './say'
import { type Part, readParts, useWritten } from './written'

/** What a page shows of a record or of a list. */
export interface Shown {
  reload(): Promise<unknown>
}

type Objection = string | false | undefined

interface Options<Args extends unknown[], Result> {
  /** What it is done to, such as a row of a list: one that takes long holds up no other. */
  each?: (...args: Args) => unknown
  /** What is wrong with the input, as a text for the visitor; nothing is sent then. */
  check?: (...args: Args) => Objection
  /** A question that is asked first. */
  confirm?: string | ModalOptions
  /** The same as `check`, for what has to be waited for. */
  ready?: (...args: Args) => Promise<Objection>
  /**
   * What is written for it, by default what it `keeps`. The way back asks before it takes that, or
   * leaves while it is sent.
   */
  draft?: () => unknown
  /** What of that comes back after a reload; never an identity number or a bank account. */
  keeps?: Part[]
  /** Tells it from what other forms of its page keep. */
  keptAs?: () => string
  /** The way back asks while it is sent, though nothing is written for it. */
  asksOnBack?: boolean
  /**
   * Something new. A lost reply never makes it twice; a tap after a success makes another. What comes
   * about without a reply is found by `book`, so `isDone` has no say.
   */
  makes?: Making<Args, Result>
  /** The toast of a success. */
  done?: Toast
  /** The toast of a failure of which the service said nothing. */
  failed?: Toast
  /**
   * What it changes. That is asked for again in the end, also after a failure: it may have changed
   * all the same, or since it was shown.
   */
  of?: Shown | Shown[]
  /**
   * Whether the record says that it is done. That is looked up where `work` fails, and is then what
   * counts: a reply may be lost, and what has been done already is refused. The result is null.
   */
  isDone?: (...args: Args) => Promise<unknown>
  /**
   * What follows a success once its page is on top. The action is busy until its end. What was made
   * without a reply comes as the row of its book.
   */
  after?: (result: Result, ...args: Args) => unknown
}

export interface Action<Args extends unknown[] = []> {
  /** Answers whether it was done; it never rejects. */
  (...args: Args): Promise<boolean>
  readonly busy: boolean
  /** The arguments with which it is under way for one of `each`. */
  underWay(subject: unknown): Args | undefined
  /** Takes over what is stored, unless something else has been written since that can be sent. */
  fill(take: () => unknown, isFinal?: boolean): void
  /** Asks what the way back asks, before anything else that would drop the draft. */
  abandon(goOn: () => unknown): Promise<void>
}

type Writing = Pick<Options<never, never>, 'draft' | 'keeps' | 'keptAs' | 'asksOnBack'>

/** Asks before the way back takes what is written, or leaves while it is being sent. */
function guardDraft(
  { draft, keeps, keptAs, asksOnBack }: Writing,
  isBusy: () => boolean,
  isSending: () => boolean,
) {
  const page = usePage()
  const written = () => JSON.stringify(draft?.())
  let kept = written()
  /** What stands there now is stored. */
  function keep() {
    kept = written()
  }
  function fill(take: () => unknown, isFinal = false) {
    if (!isFinal && written() !== kept) return
    take()
    keep()
  }

  const isWritten = () => !isBusy() && written() !== kept
  const { save, forget } = (keeps && useWritten(keeps, { isWritten, isBusy }, keptAs)) ?? {}
  // The phone may drop the page while its visitor is being told of the success.
  if (forget) watch(() => isBusy() && !isSending(), forget, { flush: 'sync' })
  /** Nothing is left to ask once it has been sent, or the visitor has gone elsewhere. */
  const outcome = () =>
    new Promise((settle) => {
      watch([isSending, page.visible], settle, { once: true })
    })
  async function abandon(goOn: () => unknown) {
    const content = isSending()
      ? '正在提交，离开后仍可能成功，\n确定离开吗？'
      : isWritten() && '已填写的内容不会保留，确定放弃吗？'
    if (content && !(await showModal({ title: '提示', content, until: outcome() }))) return
    forget?.()
    goOn()
  }
  if (draft || asksOnBack) {
    const own = { isWritten, isSending, isBusy }
    page.drafts.add(own)
    onScopeDispose(() => page.drafts.delete(own))
    onBackPress((goOn = () => leavePage(page)) => {
      if (!isSending() && !isWritten()) return false
      abandon(goOn)
      return true
    })
  }

  return { keep, save, fill, abandon }
}

/** Something that the visitor asks for with a tap: one at a time, and done only if `work` resolves. */
export function useAction<Args extends unknown[], Result>(
  work: (...args: Args) => Promise<Result>,
  options: NoInfer<Options<Args, Result>> = {},
): Action<Args> {
  const { each, check, confirm, ready, makes, isDone, done, failed, of, after } = options
  const { keeps, draft = keeps && (() => readParts(keeps)) } = options
  const page = usePage()
  const scope = getCurrentScope()
  const onTop = useOnTop()
  const taken = new Set<unknown>()
  const underWay = shallowReactive(new Map<unknown, Args>())
  /** The work of the latest tap has succeeded; what follows it may still be under way. */
  const hasWorked = shallowRef(false)
  const isBusy = () => underWay.size > 0
  const isSending = () => isBusy() && !hasWorked.value
  const { keep, save, fill, abandon } = guardDraft({ ...options, draft }, isBusy, isSending)
  const making = makes && useMaking(work, { says: draft, ...makes })

  const renew = () => Promise.all([of ?? []].flat().map((one) => one.reload()))

  async function send(args: Args) {
    try {
      return await work(...args)
    } catch (failure) {
      if (!isDone || lacksLogin(failure)) throw failure
      // The record counts, not the reply.
      if (await isDone(...args).catch(reportIfBug)) return null as Result
      throw failure
    }
  }

  function refuse(objection: string) {
    page.tell(() => $toast(objection))
    return false
  }

  async function perform(subject: unknown, args: Args) {
    const make = making?.begin()
    const objection = check?.(...args)
    if (objection) return refuse(objection)
    const question = typeof confirm === 'string' ? { content: confirm } : confirm
    if (question && !(await showModal({ title: '提示', ...question }))) return false

    // The last letters may be younger than the pause in which they are kept.
    save?.()
    hasWorked.value = false
    underWay.set(subject, args)
    const news = ready && (await ready(...args))
    if (news) return refuse(news)
    const result = await (make ?? send)(args)
    hasWorked.value = true
    if (done) page.tell(() => say(done))
    if (!makes && !after && !of) return true
    try {
      await onTop()
      const follow = () => after?.(result, ...args)
      await (making?.settle(follow) ?? follow())
      if (page.isShown) await renew()
    } catch (failure) {
      // It is done all the same.
      reportIfBug(failure)
      tellRefusal(page, failure)
    }
    return true
  }

  async function run(...args: Args) {
    const subject = each?.(...args)
    if (taken.has(subject)) return false
    taken.add(subject)
    try {
      const hasSucceeded = await perform(subject, args)
      if (hasSucceeded) keep()
      return hasSucceeded
    } catch (failure) {
      reportIfBug(failure)
      if (page.isClosed) return false
      // Whoever has logged out meanwhile is not asked to log in for it.
      if (scope?.active || !lacksLogin(failure)) tellOn(page, failure, failed)
      // Without a login that would only fail in turn.
      if (scope?.active && !lacksLogin(failure)) renew()
      return false
    } finally {
      taken.delete(subject)
      underWay.delete(subject)
    }
  }

  return Object.defineProperties(Object.assign(run, { fill, abandon }), {
    busy: { get: isBusy },
    underWay: { value: (subject: unknown) => underWay.get(subject) },
  }) as Action<Args>
}
