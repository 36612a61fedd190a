import { expect, test } from 'vitest'
import { auditStateOf } from './api'
import { auditReasonForm } from './audit'

test.each([
  [1, undefined, 'pending'],
  [1, 2, 'rejected'],
  [2, 2, 'approved'],
  [3, undefined, 'rejected'],
  [0, 2, 'pending'],
  [undefined, undefined, 'pending'],
])('state %s with the machine verdict %s is %s', (auditStatus, sysAuditStatus, state) => {
  expect(auditStateOf({ auditStatus, sysAuditStatus })).toBe(state)
})

const machine = { forbidReason: '含有广告', forbidDetail: [{ content_detail: '加我好友' }] }

test.each([
  ['图片模糊', machine, '图片模糊', '加我好友'],
  ['', machine, '含有广告', '加我好友'],
  ['', { forbidDetail: [] }, '', ''],
  [undefined, undefined, '', ''],
])('the opinion %j goes before the reason of %j', (auditOpinion, record, cause, contentDetail) => {
  const { message = '' } = auditReasonForm({ id: '1', auditOpinion }, record, '9')
  expect(JSON.parse(message)).toMatchObject({ cause, contentDetail, dataId: '1' })
})
