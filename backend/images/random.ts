/** A seeded source of chance: the same seed always tells the same story. */
export interface Random {
  (): number
  between(low: number, high: number): number
  whole(low: number, high: number): number
  pick<T>(list: readonly T[]): T
  /** Like `pick`, but seeds that end in neighbouring numbers get different things. */
  turn<T>(list: readonly T[]): T
  chance(share: number): boolean
}

export function random(seed: string): Random {
  let state = 2166136261
  for (const char of seed) state = Math.imul(state ^ char.charCodeAt(0), 16777619)

  const next = () => {
    state = (state + 0x6d2b79f5) | 0
    let t = Math.imul(state ^ (state >>> 15), 1 | state)
    t = (t + Math.imul(t ^ (t >>> 7), 61 | t)) ^ t
    return ((t ^ (t >>> 14)) >>> 0) / 4294967296
  }
  next()

  const number = Number(seed.match(/\d{1,6}$/)?.[0] ?? state & 0xffff)
  let turns = 0
  /** Steps that spread neighbours evenly, another one for each question. */
  const steps = [0.61803, 0.41421, 0.73205, 0.23607, 0.64575]

  return Object.assign(next, {
    between: (low: number, high: number) => low + next() * (high - low),
    whole: (low: number, high: number) => Math.floor(low + next() * (high - low + 1)),
    pick: <T>(list: readonly T[]) => list[Math.floor(next() * list.length)] as T,
    turn: <T>(list: readonly T[]) => {
      const share = (number * (steps[turns++ % steps.length] as number)) % 1
      return list[Math.floor(share * list.length)] as T
    },
    chance: (share: number) => next() < share,
  })
}
