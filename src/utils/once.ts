import { inTurn } from '@/platform/inTurn'
import { storage } from '@/platform/storage'
import { useMainStore } from '@/store/main'
import { errorCodeOf, hasAnswered, reportIfBug } from './failure'
import { lacksLogin } from './http'

const IN_DOUBT = 'inDoubt'
/** After a day the visitor means another one. */
const LIFETIME = 86_400_000

/** What was sent without an answer, by user, kind and name. */
type Doubts = Record<string, { at: number; idsBefore: string[] }>

/** Where the visitor's own things of one kind are found, such as their orders. */
interface Book<Row, Named = Row> {
  kind: string
  /** The newest of them. */
  list(): Promise<Row[]>
  idOf(row: NoInfer<Row>): string
  /** What one is known by besides its id. */
  nameOf(one: Named): string
  /** Ends once the visitor knows of what came about; until then it counts as unknown to them. */
  told?(outcome: { found?: Row }): Promise<unknown>
}

type Outcome<Made, Row> =
  | { made: Made }
  /** An earlier try has come about. */
  | { found: Row }
  /** The reply was lost: nothing has come about, or nobody can say now. */
  | { failure: unknown; isAbsent: boolean }

/** So that storage does not tell what it was. */
function digest(name: string) {
  let sum = 0
  for (const letter of name) sum = (Math.imul(sum, 31) + letter.charCodeAt(0)) | 0
  return sum.toString(36)
}

const stored = (): Doubts =>
  Object.fromEntries(
    Object.entries(storage.get<Doubts>(IN_DOUBT) ?? {}).filter(
      ([, { at }]) => Date.now() - at < LIFETIME,
    ),
  )

/**
 * Answers what makes something, and never two for one. The services cannot tell a second try from a
 * second thing: so where the outcome of a try is unknown, also after a restart or in another window,
 * it is looked for before anything is sent again.
 */
export function useAttempts<Row>({ kind, list, idOf, nameOf, told }: Book<Row>) {
  /** Another window may have settled its own try, not this one. */
  const own: Doubts = {}

  /** A service that cannot list them may still take one. What it lists later may be that one. */
  async function idsBefore() {
    try {
      return (await list()).map(idOf)
    } catch (failure) {
      if (!hasAnswered(failure) || lacksLogin(failure)) throw failure
      return []
    }
  }

  return async <Made>(names: string[], send: () => Promise<Made>): Promise<Outcome<Made, Row>> => {
    const user = useMainStore().userInfo.id
    const keyOf = (name: string) => `${user} ${kind} ${digest(name)}`
    const keys = [...new Set(names.map(keyOf))].sort()
    const doubts = () => ({ ...stored(), ...own })

    function raise(idsBefore: string[]) {
      for (const key of keys) own[key] = doubts()[key] ?? { at: Date.now(), idsBefore }
      storage.set(IN_DOUBT, doubts())
    }

    function settle() {
      for (const key of keys) delete own[key]
      const others = Object.entries(stored()).filter(([key]) => !keys.includes(key))
      storage.set(IN_DOUBT, Object.fromEntries(others))
    }

    async function look(): Promise<Outcome<never, Row> | undefined> {
      const known = doubts()
      const isNews = (row: Row) => {
        const key = keyOf(nameOf(row))
        return keys.includes(key) && known[key]?.idsBefore.includes(idOf(row)) === false
      }
      try {
        const found = (await list()).find(isNews)
        return found && { found }
      } catch (failure) {
        reportIfBug(failure)
        return { failure, isAbsent: false }
      }
    }

    async function attempt(): Promise<Outcome<Made, Row>> {
      // Its turn may come after another window has logged somebody else in.
      if (useMainStore().userInfo.id !== user) throw new Error('the login has changed')
      const isInDoubt = keys.some((key) => key in doubts())
      const earlier = isInDoubt && (await look())
      if (earlier) return earlier
      if (!keys.every((key) => key in doubts())) raise(await idsBefore())
      try {
        return { made: await send() }
      } catch (failure) {
        if (errorCodeOf(failure) !== undefined) {
          settle()
          throw failure
        }
        reportIfBug(failure)
        return (await look()) ?? { failure, isAbsent: true }
      }
    }

    const inAllTurns = keys.reduce((work, key) => () => inTurn(key, work), attempt)
    const outcome = await inAllTurns()
    if (!('failure' in outcome)) {
      await told?.(outcome as { found?: Row })
      settle()
    }
    return outcome
  }
}

/**
 * The same for a form that needs no more than to be done: answers what makes one thing, which is
 * done as well once an earlier try has come about. Such a thing has a name as the rows do.
 */
export function useOnce<Thing extends Named, Made, Row extends Named, Named>(
  make: (thing: Thing) => Promise<Made>,
  book: Book<Row, Named>,
) {
  const attempt = useAttempts<Row>(book)
  return async (thing: Thing): Promise<Made | Row> => {
    const outcome = await attempt([book.nameOf(thing)], () => make(thing))
    if ('failure' in outcome) throw outcome.failure
    return 'made' in outcome ? outcome.made : outcome.found
  }
}
