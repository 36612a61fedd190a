import { expect, test } from 'vitest'
import { birthdayIn, identityObjection, withTexts } from './profileForm'

test.each([
  ['99010119491231002x', '1949-12-31'],
  ['990101200002290010', '2000-02-29'],
  ['990101199902290010', undefined],
  ['990101199013070010', undefined],
  ['990101000003070010', undefined],
  ['990101299003070010', undefined],
  ['99010119900307001', undefined],
])('the birthday in %s is %s', (idcard, birthday) => {
  expect(birthdayIn(idcard)).toBe(birthday)
})

test.each([
  [{ name: '', idcard: ' ' }, undefined],
  [{ name: '陆远' }, '请正确输入证件号'],
  [{ name: '陆远', idcard: '99010119900307001Y' }, '请正确输入证件号'],
  [{ idcard: '990101199003070017' }, '请输入姓名'],
  [{ name: '陆远', idcard: '990101199003070017' }, undefined],
])('the identity %j is met with %s', (form, objection) => {
  expect(identityObjection(form)).toBe(objection)
})

test('a code that no table has shows nothing and is sent back', () => {
  expect(withTexts({ sex: 0, education: 'other', income: 'five' })).toMatchObject({
    _sex: '男',
    education: 'other',
    _education: undefined,
    _income: '5-10万',
  })
  expect(withTexts({ sex: null })._sex).toBeUndefined()
})
