import { expect, test } from 'vitest'
import { constants } from './constants'

test('category lists begin with no filter and keep the order of the menus', () => {
  const { location, sort, ...categories } = constants
  for (const [first, ...others] of Object.values(categories)) {
    expect(first).toEqual({ text: '全部', value: null })
    expect(new Set(others.map((option) => option.value)).size).toBe(others.length)
  }
  expect(constants.play.slice(-3).map((option) => option.value)).toEqual([
    '080311',
    '080309',
    '080310',
  ])
})

test('the value of a sort option names its instruction', () => {
  for (const { text, value, ...instruction } of constants.sort) {
    expect(Object.entries(instruction).join()).toBe(value)
  }
})
