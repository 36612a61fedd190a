/*
 * Follows two check-ins from writing to verdict, with one user as the writer and another as the
 * onlooker, and checks what each of them gets to see.
 */
import { expect, test } from 'vitest'
import {
  clockInDetails,
  clockInNow,
  clockInPoints,
  ownClockIns,
} from '../../src/subjects/checkIns/api'
import { OPERATOR_DELAY } from '../state/sample'
import { newSample } from '../testing'

const [ANNA, BEN] = ['13900000001', '13900000002']
const location = { latitude: 36.06, longitude: 120.38 }

test('others see a check-in once it is approved, and never a phone number', async () => {
  const { ask, advance } = newSample()
  const form = { ...location, location: '海边', img: [], areaCode: '', phone: ANNA }
  for (const content of ['好看', '请驳回'])
    await ask(clockInNow, { ...form, dataSource: 2, content }, ANNA)
  // Filtered by the place name of this test, so that check-ins the sample starts with do not
  // count.
  const seen = async () =>
    (await ask(clockInPoints, { location }, BEN)).filter((one) => one.location === '海边')
  expect(await seen()).toEqual([])

  advance(OPERATOR_DELAY)
  expect(await seen()).toMatchObject([{ content: '好看' }])
  expect(JSON.stringify(await seen())).not.toContain(ANNA)
  const { records } = await ask(ownClockIns, { pageNo: 1 }, ANNA)
  // The newest comes first, so 3 belongs to the rejected second check-in and 2 to the approved
  // first. The next line asks for the rejected one as the other user.
  expect(records.map(({ auditStatus }) => auditStatus)).toEqual([3, 2])
  expect(await ask(clockInDetails, { id: records[0].id }, BEN)).toBeNull()
})
