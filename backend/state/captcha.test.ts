// @vitest-environment node
import { expect, test } from 'vitest'
import { answerOf, newPuzzle, solve, usePass } from './captcha'

const attempt = (miss: number) => {
  const { id } = newPuzzle()
  const x = (answerOf(id) ?? 0) + miss
  return { id, x, pass: solve(id, x) }
}

test('a piece in its hole passes one SMS', () => {
  const { id, x, pass } = attempt(-4)
  expect(solve(id, x)).toBeUndefined()
  expect(usePass(pass)).toBe(true)
  expect(usePass(pass)).toBe(false)
})

test('a piece beside its hole ends the puzzle', () => {
  const { id, pass } = attempt(9)
  expect(pass).toBeUndefined()
  expect(answerOf(id)).toBeUndefined()
  expect(usePass(undefined)).toBe(false)
})
