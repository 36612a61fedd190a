const turns = new Map<string, Promise<unknown>>()

/** Does one piece of work of a name at a time, in all windows of the app where the browser can. */
export function inTurn<T>(name: string, work: () => Promise<T>): Promise<T> {
  if (navigator.locks) return navigator.locks.request(name, work) as Promise<T>
  const turn = (turns.get(name) ?? Promise.resolve()).then(work)
  const end = turn.catch(() => {})
  turns.set(name, end)
  end.then(() => turns.get(name) === end && turns.delete(name))
  return turn
}
