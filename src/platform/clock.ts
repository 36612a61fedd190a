/** By how much the services' clock is ahead of the phone's, which people set as they like. */
let ahead = 0

/** In ms. A reply takes its time; one that took longer, as on a phone at rest, tells nothing. */
const TOLERANCE = 30_000
const LONGEST_WAY = 10_000

/** The present moment by the services' clock, as far as their replies have told it. */
export const serviceTime = () => Date.now() + ahead

/** Takes the time from a reply to what was asked at a moment; answers whether the clock was wrong. */
export function setClock(told: number, askedAt: number) {
  const present = Date.now()
  const isWrong = Math.abs(told - present - ahead) > TOLERANCE
  if (!isWrong || Math.abs(present - askedAt) > LONGEST_WAY) return false
  ahead = told - present
  return true
}
