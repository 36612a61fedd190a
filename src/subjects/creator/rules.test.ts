import { expect, test } from 'vitest'
import { checkAccount, checkPerson } from './application'
import { gateOf } from './gate'
import { checkName, cleanName, sexText } from './profile'

const active = { id: '7', isPerfect: 1, auditStatus: 1, status: 1 }

test.each([
  [null, 'Mirevo号用户才能发布作品哦~', ['申请Mirevo号']],
  [{ isPerfect: 0, auditStatus: 2 }, '系统升级中', ['完善信息', '重新提交']],
  [{ auditStatus: 0, status: 0 }, '您的Mirevo号申请已提交，请等待~', []],
  [{ auditStatus: 2 }, '您的Mirevo号申请被驳回，原因为:--', ['重新提交']],
  [{ status: 0 }, '您的账号已停用', []],
  [{ auditStatus: 3 }, undefined, []],
])('the gate of %j', (change, title, buttons) => {
  const gate = gateOf(change && { ...active, ...change })
  expect([gate.title, gate.buttons]).toEqual([title, buttons])
})

test.each([
  [{ nickname: '', headImg: '' }, '请填写账号名称'],
  [{ nickname: '   ' }, '账号名称长度为2-24个字符'],
  [{ introduction: '  ' }, undefined],
  [{ headImg: '', sampleImg: '' }, '请上传账号头像'],
  [{ fullName: ' 林 ', email: '' }, '姓名长度为2-24个字符'],
  [{ region: '', detailAddress: '' }, '请选择所在地区'],
])('an application with %j', (change, objection) => {
  const form = {
    ...{ nickname: '山野', introduction: '走小路', headImg: 'a', sampleImg: 'b' },
    ...{ fullName: '林溪', email: 'lin', region: '澜川市', detailAddress: '1号' },
    ...change,
  }
  expect(checkAccount(form) ?? checkPerson(form)).toBe(objection)
})

test('a name loses its blanks and signs, and needs two characters after that', () => {
  expect(cleanName(' 山@野<拾-光/ ')).toBe('山野拾光')
  for (const name of ['山@', '🐳']) expect(checkName(cleanName(name))).toBe('请设置2-24个字符')
})

test('a sex of 0 is set', () => {
  expect([0, '1', 2, '', null].map(sexText)).toEqual(['男', '女', '未知', '设置性别', '设置性别'])
})
