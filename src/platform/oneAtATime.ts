import { presence } from './presence'
import { Told } from './told'

const turns = new Map<string, Promise<unknown>>()

/**
 * Does one piece of work of each name at a time, in all windows of the app where the browser can. Who
 * needs several names gives them in the same order as others do.
 */
export function oneAtATime<T>(names: string[], work: () => Promise<T>): Promise<T> {
  const [name, ...others] = names
  if (others.length) return oneAtATime([name], () => oneAtATime(others, work))
  const isHere = presence()
  const begin = async () => {
    if (isHere()) return work()
    throw new Told('somebody else is here')
  }
  if (navigator.locks) return navigator.locks.request(name, begin) as Promise<T>
  const turn = (turns.get(name) ?? Promise.resolve()).then(begin)
  const end = turn.catch(() => {})
  turns.set(name, end)
  end.then(() => turns.get(name) === end && turns.delete(name))
  return turn
}
