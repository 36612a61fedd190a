// @vitest-environment node
import { expect, test } from 'vitest'
import { answerOf, newPuzzle, solve, usePass } from './captcha'

/**
 * Solves a fresh puzzle with the piece the given distance from its hole.
 */
const attempt = async (miss: number) => {
  const { id } = await newPuzzle()
  const x = (answerOf(id) ?? 0) + miss
  return { id, x, pass: solve(id, x) }
}

test('a piece in its hole passes one SMS', async () => {
  const { id, x, pass } = await attempt(-4)
  // The puzzle is used up by its first solution, and the pass below by its first use.
  expect(solve(id, x)).toBeUndefined()
  expect(usePass(pass)).toBe(true)
  expect(usePass(pass)).toBe(false)
})

test('a piece beside its hole ends the puzzle', async () => {
  // Unlike an offset of -4, 9 is too far.
  const { id, pass } = await attempt(9)
  expect(pass).toBeUndefined()
  expect(answerOf(id)).toBeUndefined()
  expect(usePass(undefined)).toBe(false)
})
