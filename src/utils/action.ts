import { onScopeDispose, shallowReactive, shallowRef } from 'vue'
import {
  hideToast,
  type ModalOptions,
  showModal,
  showToast,
  type ToastOptions,
} from '@/platform/dialog'
import { usePage } from '@/platform/lifecycle'
import { useOnTop } from '@/platform/onTop'
import { refusalOf, reportIfBug } from './failure'
import { leadsToLogin } from './globalMethods'
import { lacksLogin, tellSilentFailure } from './http'
import { useAbandon } from './leaving'
import { type Made, type Making, useMaking } from './making'

/** What a page shows of a record or of a list. */
export interface Shown {
  reload(): Promise<unknown>
}

interface Options<Args extends unknown[], Result> {
  /** What it is done to, such as a row of a list: one that takes long holds up no other. */
  each?: (...args: Args) => unknown
  /** What is wrong with the input, as a text for the visitor; nothing is sent then. */
  check?: (...args: Args) => string | false | undefined
  /** A question that is asked first. */
  confirm?: string | ModalOptions
  /** The same as `check`, for what has to be waited for. */
  ready?: (...args: Args) => Promise<unknown>
  /** What is written for it. The way back asks before it takes that, or leaves while it is sent. */
  draft?: () => unknown
  /** Something new, which is never made twice. */
  makes?: Making<Args, Result>
  /** The toast of a success. */
  done?: string
  /** Its icon, mask or time. */
  doneAs?: ToastOptions
  /** The toast of a failure of which the service said nothing. */
  failed?: string
  /** The same where no reply came, so that it may be done all the same. */
  unanswered?: string
  failedAs?: ToastOptions
  /**
   * What it changes. That is asked for again in the end, also after a failure: it may have changed
   * all the same, or since it was shown.
   */
  of?: Shown | Shown[]
  /**
   * Whether the record says that it is done. That is looked up where `work` fails, and is then what
   * counts: a reply may be lost, and what has been done already is refused. The result is null.
   */
  isMade?: (...args: Args) => Promise<unknown>
  /** Lets other pages know of a success, also where this one has closed meanwhile. */
  announce?: (...args: Args) => unknown
  /** What follows a success once its page is on top. The action is busy until its end. */
  after?: (result: Result, ...args: Args) => unknown
}

export interface Action<Args extends unknown[] = []> {
  /** Answers whether it was done; it never rejects. */
  (...args: Args): Promise<boolean>
  readonly busy: boolean
  /** The arguments with which it is under way for one of `each`. */
  underWay(subject: unknown): Args | undefined
  /** The work of the latest tap has succeeded; what follows it may still be under way. */
  readonly isDone: boolean
}

/** One with a `draft`. */
interface Sending<Args extends unknown[]> extends Action<Args>, ReturnType<typeof useAbandon> {}

/** Something that the visitor asks for with a tap: one at a time, and done only if `work` resolves. */
export function useAction<Args extends unknown[], Result>(
  work: (...args: Args) => Promise<Result>,
  options: NoInfer<Options<Args, Result>> & { draft: () => unknown },
): Sending<Args>
export function useAction<Args extends unknown[], Result>(
  work: (...args: Args) => Promise<Result>,
  options?: NoInfer<Options<Args, Result>>,
): Action<Args>
export function useAction<Args extends unknown[], Result>(
  work: (...args: Args) => Promise<Result>,
  options: Options<Args, Result> = {},
) {
  const { each, check, confirm, ready, draft, makes, isMade, of, announce, after } = options
  const { done, doneAs, failed, unanswered, failedAs } = options
  const page = usePage()
  const onTop = useOnTop()
  const taken = new Set<unknown>()
  const underWay = shallowReactive(new Map<unknown, Args>())
  const isDone = shallowRef(false)
  const make = makes && useMaking(work, draft, makes)
  let isOpen = true
  onScopeDispose(() => {
    isOpen = false
  })

  const refresh = () => Promise.all([of ?? []].flat().map((one) => one.reload()))

  /** The record counts, not the reply. */
  async function isMadeAnyway(failure: unknown, args: Args) {
    if (!isMade || lacksLogin(failure)) return false
    const refusal = refusalOf(failure)
    if (refusal) hideToast()
    if (await isMade(...args).catch(reportIfBug)) return true
    if (refusal) showToast(refusal)
    return false
  }

  async function send(args: Args): Promise<Made<Result>> {
    if (make) return make(args)
    try {
      return { result: await work(...args) }
    } catch (failure) {
      if (await isMadeAnyway(failure, args)) return { result: null as Result }
      throw failure
    }
  }

  async function perform(subject: unknown, args: Args) {
    const objection = check?.(...args)
    if (objection) {
      showToast(objection)
      return false
    }
    const question = typeof confirm === 'string' ? { content: confirm } : confirm
    if (question && !(await showModal({ title: '提示', ...question }))) return false

    isDone.value = false
    underWay.set(subject, args)
    const news = ready && (await ready(...args))
    if (typeof news === 'string') {
      showToast(news)
      return false
    }
    const { result, follow, settle } = await send(args)
    isDone.value = true
    announce?.(...args)
    if (done) showToast(done, doneAs)
    if (!makes && !after && !of) return true
    try {
      const isSeen = await onTop()
      if (isSeen || done) settle?.()
      if (isSeen) await (follow ? follow() : after?.(result as Result, ...args))
      if (page.isShown) await refresh()
    } catch (failure) {
      // It is done all the same.
      reportIfBug(failure)
    }
    return true
  }

  async function run(...args: Args) {
    const subject = each?.(...args)
    if (taken.has(subject)) return false
    taken.add(subject)
    try {
      return await perform(subject, args)
    } catch (failure) {
      reportIfBug(failure)
      // Whoever has left the page, and logged out, is not asked to log in for it.
      if (!isOpen && lacksLogin(failure)) hideToast()
      else if (!leadsToLogin(failure)) tellSilentFailure(failure, failed, failedAs, unanswered)
      if (isOpen) refresh()
      return false
    } finally {
      taken.delete(subject)
      underWay.delete(subject)
    }
  }

  const action = Object.defineProperties(run, {
    busy: { get: () => underWay.size > 0 },
    isDone: { get: () => isDone.value },
    underWay: { value: (subject: unknown) => underWay.get(subject) },
  }) as Action<Args>
  return draft ? Object.assign(action, useAbandon(action, draft)) : action
}
