import { expect, test } from 'vitest'
import { earnings, levelPercentage } from './levels'

const between = { currentLevel: { upgrade: 0 }, lastLevel: { upgrade: 200 } }

test.each([
  ['cut, not rounded', { ...between, currentIntegral: 199 }, 99],
  ['a quotient that floats miss', { ...between, currentIntegral: 58 }, 29],
  ['more than the level needs', { ...between, currentIntegral: 900 }, 100],
  ['the top level', { currentLevel: { upgrade: 200 }, currentIntegral: 5 }, 100],
  ['no level yet', { lastLevel: { upgrade: 200 }, currentIntegral: 50 }, 0],
])('percentage: %s', (_, position, expected) => {
  expect(levelPercentage(position)).toBe(expected)
})

test('the ways to earn leave out a task without grants', () => {
  const login = [
    { type: 1, point: 20 },
    { type: 0, point: 5 },
  ]
  expect(earnings({ consumeAmount: 150, consumePoint: 2, login, share: [] })).toEqual([
    ['消费', '1.5元=2分'],
    ['充值', '0元=0分'],
    ['登录', '首次20分\n每日5分'],
  ])
})
