import { expect, test } from 'vitest'
import { addDays, dayOf } from '@/utils/time'
import { findNode } from './recommend'

const member = { gradeId: 3, point: 500, lableList: [{ id: 12 }] }
const today = dayOf()
const yesterday = addDays(dayOf(), -1)

test.each([
  ['the grade, as text or number', 1, '3', true],
  ['another grade', 1, 2, false],
  ['today', 2, today, true],
  ['another day', 2, yesterday, false],
  ['enough points', 3, 500, true],
  ['too few points', 3, '501', false],
  ['everyone', 4, null, true],
  ['a label', 5, 12, true],
  ['a label of another type', 5, '12', false],
  ['an unknown rule', 6, 12, false],
])('%s', (_, triggerType, triggerValue, isMeant) => {
  expect(Boolean(findNode([{ id: '1', triggerType, triggerValue }], member))).toBe(isMeant)
})

test('takes the first that may show', () => {
  const nodes = [
    { id: '1', triggerType: 4, isPopup: 1 },
    { id: '2', triggerType: 1, triggerValue: '3' },
    { id: '3', triggerType: 4 },
  ]
  expect(findNode(nodes, member)?.id).toBe('2')
  expect(findNode(nodes, {})?.id).toBe('3')
})
