import { inTurn } from '@/platform/inTurn'
import { storage } from '@/platform/storage'
import { useMainStore } from '@/store/main'
import { hasAnswered } from './failure'
import { lacksLogin } from './http'

const IN_DOUBT = 'inDoubt'
/** After a day the visitor means another one. */
const LIFETIME = 86_400_000

/** Where the visitor's own things of one kind are found, such as their complaints. */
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

/** What was sent, while the visitor has not learned what became of it. */
interface Doubt {
  at: number
  /** Those that were there before; missing where the service could not say. */
  known?: string[]
  names: string[]
}

/** So that storage does not tell what it was. */
function digest(text: string) {
  let sum = 0
  for (const letter of text.replace(/\s/g, ''))
    sum = (Math.imul(sum, 31) + letter.charCodeAt(0)) | 0
  return sum.toString(36)
}

const all = (): Record<string, Doubt> =>
  Object.fromEntries(
    Object.entries(storage.get<Record<string, Doubt>>(IN_DOUBT) ?? {}).filter(
      ([, doubt]) => Date.now() - doubt.at < LIFETIME,
    ),
  )

/** What the present user has sent to a book, from whatever window, and also after a restart. */
export function doubtAbout<Row>(book: Book<Row>) {
  const key = `${useMainStore().userInfo.id} ${book.noun}`
  const store = (doubt?: Doubt) => storage.set(IN_DOUBT, { ...all(), [key]: doubt })
  const outcomeIn = (rows: readonly Row[], { known, names }: Doubt) =>
    rows.find((row) => !known?.includes(book.idOf(row)) && names.includes(digest(book.nameOf(row))))

  async function idsBefore() {
    try {
      return (await book.list()).map(book.idOf)
    } catch (failure) {
      // A service that cannot list them may still take one.
      if (hasAnswered(failure) && !lacksLogin(failure)) return undefined
      throw failure
    }
  }

  return {
    isOpen: () => key in all(),
    /** Before something is sent that will go by one of these names. */
    async raise(names: string[]) {
      const { known, names: others } = all()[key] ?? { known: await idsBefore(), names: [] }
      store({ at: Date.now(), known, names: [...others, ...names.map(digest)] })
    },
    /**
     * What has come about, by one of a form's `own` names if any has. It is not sure where the book
     * could not be read before.
     */
    async look(own: string[] = []) {
      const doubt = all()[key]
      if (!doubt) return
      const rows = await book.list()
      const ownRow = outcomeIn(rows, { ...doubt, names: own.map(digest) })
      const row = ownRow ?? outcomeIn(rows, doubt)
      return row && { row, isOwn: row === ownRow, isSure: doubt.known !== undefined }
    },
    /** Whoever sees what has come about, on a list or a detail page, is in no doubt any more. */
    see(rows: readonly Row[]) {
      const doubt = all()[key]
      if (doubt && outcomeIn(rows, doubt)) store()
    },
    settle: () => store(),
    inTurn: <T>(work: () => Promise<T>) => inTurn(key, work),
  }
}
