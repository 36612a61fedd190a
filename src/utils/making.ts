import { showModal } from '@/platform/dialog'
import { onFirstShow } from '@/platform/lifecycle'
import { type Book, doubtAbout } from './doubts'
import { errorCodeOf, reportIfBug } from './failure'

export interface Making<Args extends unknown[], Result> {
  /** Where it will stand. */
  book: Book<unknown>
  /** The name that it will have there; a cart becomes several orders. */
  nameOf(...args: Args): string | string[]
  /** All that it says, if not its arguments and the draft. */
  words?(): unknown
  /** Saves a correction to one that has come about. Without it, the visitor decides. */
  edit?(id: string, ...args: Args): Promise<Result>
  /** Leads to one that has come about, in place of what follows a success. */
  show?(): unknown
}

export interface Made<Result> {
  result?: Result
  /** Comes in place of what follows a success. */
  follow?(): unknown
  /** The visitor knows of it. */
  settle?(): void
}

/**
 * Answers what makes something new, and never two for one. No service can tell a second try from a
 * second thing: so while the outcome of a try is unknown, also after a restart, it is looked for
 * before anything else is sent.
 */
export function useMaking<Args extends unknown[], Result>(
  work: (...args: Args) => Promise<Result>,
  draft: (() => unknown) | undefined,
  { book, nameOf, words = draft, edit, show }: Making<Args, Result>,
) {
  const { noun, textOf = book.nameOf } = book
  /** What this form has held at each try of unknown outcome, and the names for that. */
  let tries: { said: string; names: string[] }[] = []
  /** It is still here only where the next page could not be fetched. */
  let isUsedUp = false

  const tell = (row: unknown, advice: string, confirmText: string, showCancel = true) =>
    showModal({
      title: `已查到${noun}`,
      content: `${textOf(row)}\n${advice}`,
      confirmText,
      showCancel,
    })

  // Whoever comes back learns what has become of it, and does not write it again.
  onFirstShow(async () => {
    const doubt = doubtAbout(book)
    const found = await doubt.look().catch(reportIfBug)
    if (!found?.isSure) return
    doubt.settle()
    if (!show) return tell(found.row, '此前已提交成功', '我知道了', false)
    if (await tell(found.row, '此前已提交成功，是否查看？', '去查看')) await show()
  })

  return async (args: Args): Promise<Made<Result>> => {
    const doubt = doubtAbout(book)
    const said = JSON.stringify([args, words?.()])
    const names = [nameOf(...args)].flat()
    function forget() {
      tries = []
      doubt.settle()
    }
    function settle() {
      isUsedUp = Boolean(show)
      forget()
    }
    async function note() {
      // Another page has shown what became of the earlier ones.
      if (!doubt.isOpen()) tries = []
      await doubt.raise(names)
      tries.push({ said, names })
    }

    const made = (row: unknown) => ({
      result: row as Result,
      settle,
      follow:
        show &&
        (async () => {
          await tell(row, '请先查看，避免重复提交', '去查看', false)
          await show()
        }),
    })

    async function send(): Promise<Made<Result>> {
      await note()
      try {
        return { result: await work(...args), settle }
      } catch (failure) {
        if (errorCodeOf(failure) !== undefined) {
          forget()
          throw failure
        }
        reportIfBug(failure)
        const found = await doubt.look(names).catch(reportIfBug)
        if (found?.isSure && found.isOwn) return made(found.row)
        throw failure
      }
    }

    if (isUsedUp) return { follow: show }
    return doubt.inTurn(async () => {
      const found = await doubt.look(tries.flatMap((one) => one.names))
      if (!found) return send()
      const { row, isOwn, isSure } = found
      if (isSure && isOwn) {
        if (tries.every((one) => one.said === said)) return made(row)
        if (edit) {
          await note()
          return { result: await edit(book.idOf(row), ...args), settle }
        }
      }
      if (show && (await tell(row, '此前已提交成功，是否查看？', '去查看'))) {
        settle()
        return { follow: show }
      }
      if (!(await tell(row, '此前已提交成功，确定再提交一次吗？', '再次提交')))
        throw new Error('one is enough')
      forget()
      return send()
    })
  }
}
