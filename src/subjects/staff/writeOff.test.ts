import { expect, test, vi } from 'vitest'
import { ask } from '@/utils/ask'
import { presentFacts } from '@/utils/facts'
import { consumeReservation, orderOfCode } from './api'
import { attemptAt } from './attempts'
import { explain, writeOff } from './writeOff'

vi.mock('@/utils/ask')

const down = new Error('down')

/** The replies of the service, in their order. */
function replying(...replies: unknown[]) {
  vi.mocked(ask).mockReset()
  vi.mocked(ask).mockImplementation(async () => {
    const reply = replies.shift()
    if (reply === down) throw down
    return reply
  })
}

test.each([
  ['ostrel-r1', consumeReservation],
  ['OSTREL-R1', orderOfCode],
])('an empty reply to %s is no success, and gets a message', async (code, call) => {
  replying(null)
  const outcome = await writeOff(code)
  expect(vi.mocked(ask).mock.calls).toEqual([[call, { exchangeCode: code }]])
  expect('refusal' in outcome && explain(outcome.refusal, false).verdict).toContain(
    '未能确认核销结果',
  )
})

test('a reservation that is used up is a success, though its details cannot be read', async () => {
  replying({ status: 0, recordId: '7', scenicName: '鲸歌崖' }, down)
  expect(await writeOff('ostrel-r1')).toMatchObject({ receipt: { title: '鲸歌崖' } })
})

test.each([
  ['the query fails', [down], { failure: down }],
  ['the write-off fails', [{ status: 0 }, down], { failure: down, isCodeGood: true }],
  ['a colleague was faster', [{ status: 0 }, { status: 2 }], { refusal: { status: 2 } }],
])('an order is not written off where %s', async (_, replies, outcome) => {
  replying(...replies)
  expect(await writeOff('1')).toMatchObject(outcome)
})

test('an order whose write-off was not answered is known by each of its codes', async () => {
  const attempt = (subject: string) => attemptAt(subject, { userId: '1', name: '东门检票员' })
  replying({ status: 0, orderDetailVO: { orderId: '7' } }, down)
  await writeOff('C2B18F6D4AD44E48', attempt)
  const orderCheckRecord = { checkUserName: '东门检票员', checkTime: '2030-01-01 09:30:00' }
  const used = { status: 2, orderDetailVO: { orderId: '7', orderCheckRecord } }
  replying(used)
  const outcome = await writeOff('59311779', attempt)
  expect(outcome).toMatchObject({ receipt: {} })
  if ('receipt' in outcome) outcome.attempt?.end()
  replying(used)
  expect(await writeOff('59311779', attempt)).toMatchObject({ refusal: { status: 2 } })
})

test.each([
  ['1', 1, ['预订时间']],
  ['3', 1, ['证件类型', '证件号']],
  ['3', 0, []],
])('the card of type %s with real name %i adds %j', async (businessTypeId, realName, labels) => {
  const order = { purchaserRealName: realName, purchaserCardNo: '99', useStartTime: '2030-01-01' }
  replying({ status: 0 }, { status: 0, orderDetailVO: { ...order, businessTypeId } })
  const outcome = await writeOff('1')
  const facts = 'receipt' in outcome ? presentFacts(outcome.receipt.facts) : undefined
  expect(facts?.map(([label]) => label)).toEqual(labels)
})
