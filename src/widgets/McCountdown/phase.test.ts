import { expect, test } from 'vitest'
import { momentOf } from '@/utils/time'
import { phaseAt } from './phase'

const fair = { text: '灯会', startTime: '2030-01-02 10:00:00', endTime: '2030-01-04 18:00:00' }

test.each([
  ['2030-01-02 08:30:00', '距灯会开始', '01:30:00'],
  ['2030-01-02 09:59:59', '距灯会开始', '00:00:01'],
  ['2030-01-02 10:00:00', '距灯会结束', '56:00:00'],
  ['2030-01-04 17:59:59', '距灯会结束', '00:00:01'],
  ['2030-01-04 18:00:00', '灯会已经结束', undefined],
])('at %s: %s %s', (now, label, rest) => {
  const phase = phaseAt(fair, momentOf(now))
  expect([phase.label, phase.rest?.join(':')]).toEqual([label, rest])
})

test('times that cannot be read count as over', () => {
  const now = momentOf('2030-01-01')
  expect(phaseAt({ ...fair, startTime: 'soon' }, now).label).toBe('灯会已经结束')
  expect(phaseAt({ text: '灯会' }, now).label).toBe('灯会已经结束')
})
