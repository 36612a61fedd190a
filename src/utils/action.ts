import { onScopeDispose, ref } from 'vue'
import {
  hideToast,
  type ModalOptions,
  showModal,
  showToast,
  type ToastOptions,
} from '@/platform/dialog'
import { usePage } from '@/platform/lifecycle'
import { refusalOf, reportIfBug } from './failure'
import { leadsToLogin } from './globalMethods'
import { lacksLogin, tellSilentFailure } from './http'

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
  /** What follows a success, unless the page has closed meanwhile. The action is busy until its end. */
  after?: (result: Result, ...args: Args) => unknown
}

export interface Action<Args extends unknown[] = []> {
  /** Answers whether it was done; it never rejects. */
  (...args: Args): Promise<boolean>
  readonly busy: boolean
  /** The work of the latest tap has succeeded; what follows it may still be under way. */
  readonly isDone: boolean
}

/** Something that the visitor asks for with a tap: one at a time, and done only if `work` resolves. */
export function useAction<Args extends unknown[], Result>(
  work: (...args: Args) => Promise<Result>,
  {
    each,
    check,
    confirm,
    done,
    doneAs,
    failed,
    unanswered,
    failedAs,
    of = [],
    isMade,
    announce,
    after,
  }: NoInfer<Options<Args, Result>> = {},
): Action<Args> {
  const page = usePage()
  const busy = ref(false)
  const taken = new Set<unknown>()
  const isDone = ref(false)
  let isOpen = true
  onScopeDispose(() => {
    isOpen = false
  })

  const refresh = () => Promise.all([of].flat().map((one) => one.reload()))

  async function isMadeAnyway(failure: unknown, args: Args) {
    if (!isMade || lacksLogin(failure)) return false
    const refusal = refusalOf(failure)
    if (refusal) hideToast()
    if (await isMade(...args).catch(reportIfBug)) return true
    if (refusal) showToast(refusal)
    return false
  }

  async function perform(args: Args) {
    const objection = check?.(...args)
    if (objection) {
      showToast(objection)
      return false
    }
    const question = typeof confirm === 'string' ? { content: confirm } : confirm
    if (question && !(await showModal({ title: '提示', ...question }))) return false
    isDone.value = false
    busy.value = true
    const result = await work(...args).catch(async (failure) => {
      if (await isMadeAnyway(failure, args)) return null as Result
      throw failure
    })
    isDone.value = true
    announce?.(...args)
    if (done) showToast(done, doneAs)
    try {
      if (isOpen) await after?.(result, ...args)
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
      return await perform(args)
    } catch (failure) {
      reportIfBug(failure)
      if (!leadsToLogin(failure)) tellSilentFailure(failure, failed, failedAs, unanswered)
      if (isOpen) refresh()
      return false
    } finally {
      taken.delete(subject)
      busy.value = taken.size > 0
    }
  }

  return Object.defineProperties(run, {
    busy: { get: () => busy.value },
    isDone: { get: () => isDone.value },
  }) as Action<Args>
}
