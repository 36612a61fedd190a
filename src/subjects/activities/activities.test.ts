import { expect, test } from 'vitest'
import { monthOf, monthsAround } from './months'
import { entryOf, harmlessPart, offersSignUp, signUpButton } from './signUp'

const terms = {
  registerStatus: 1,
  registerStartTime: '2024-05-10 18:00:00',
  registerEndTime: '2024-05-20 08:00:00',
  registerNum: 10,
  registeredNum: 9,
}

test.each([
  ['05-09 23:59', {}, true, '报名未开始', true],
  ['05-10 00:00', {}, true, '立即报名', false],
  ['05-20 23:59', {}, true, '立即报名', false],
  ['05-21 00:00', {}, false, '报名已结束', true],
  ['05-15 12:00', { registeredNum: 10 }, true, '立即报名', true],
  ['05-15 12:00', { registerNum: null }, true, '立即报名', false],
  ['05-15 12:00', { registerStatus: 0 }, false, '立即报名', true],
  ['05-15 12:00', { id: '1' }, true, '立即报名', true],
])('the sign-up on %s with %j', (time, change, isOffered, text, disabled) => {
  const state = { ...terms, ...change }
  const now = new Date(`2024-${time}`).getTime()
  expect(offersSignUp(state, now)).toBe(isOffered)
  expect(signUpButton(state, now)).toEqual({ text, disabled })
})

test.each([
  [{ registerAdd: '[{"name":"年龄"}]' }, ['']],
  [{ registerAdd: '[{"name":"年龄"}]', registeredAdd: '[{"name":"年龄","value":"8"}]' }, ['8']],
  [{ registeredAdd: '[{"name":"年龄","value":"8"}]' }, []],
  [{ registerAdd: '{broken' }, []],
])('the extra fields of %j', (state, values) => {
  expect(entryOf(state).extras.map(({ value }) => value)).toEqual(values)
})

test('the strip has ten months on each side, also seen from a 31st', () => {
  const dates = monthsAround(monthOf('2024-03-31')).map(({ date }) => date)
  expect(new Set(dates).size).toBe(21)
  expect([dates[0], dates[20]]).toEqual(['2023-05-01 00:00:00', '2025-01-01 00:00:00'])
})

test('of a sign-up stays no identity number on the phone, whichever field asks for it', () => {
  const registerAdd = JSON.stringify([
    { name: '监护人证件号', fields: 'guardian', value: '990101199003070017' },
    { name: '同行人数', fields: 'companions', value: '2' },
  ])
  const entry = entryOf({ name: '林小川', idNumber: '990101199003070017', registerAdd })
  const kept = JSON.stringify(harmlessPart(entry))
  expect(kept).not.toContain('990101')
  expect(kept).toMatch(/林小川.*"value":"2"/)
})
