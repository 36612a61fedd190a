import { expect, test } from 'vitest'
import {
  type AppointForm,
  appoint,
  appointDetail,
  cancleAppoint,
  planDetail,
  sessionList,
} from '../../src/subjects/reservations/api'
import { newSample } from '../testing'
import { planIdOf } from '../world/reservationPlans'

const [ANNA, BEN] = ['13900000001', '13900000002']
const DAY = 86_400_000
/** The session of which one place is left. */
const LAST = 2

const companions = (count: number) =>
  Array.from({ length: count }, (_, index) => ({
    carryName: '同行',
    carryCertificateType: '身份证',
    carryCertificateCode: `99${index}`,
  }))

async function tomorrow() {
  const { ask, advance } = newSample()
  const reservationId = planIdOf('帆影渔村')
  const { dateVoList = [] } = await ask(planDetail, { id: reservationId })
  const day = { reservationId, reservationDate: dateVoList[1].reservationDate, openId: '' }
  const sessions = (phone: string) => ask(sessionList, day, phone)
  async function book(phone: string, index: number, more?: Partial<AppointForm>) {
    const { reservationSessionId } = (await sessions(phone))[index]
    const booker = { name: '安', certificateType: '身份证', certificateCode: phone, carryFlag: 0 }
    return ask(appoint, { ...day, ...booker, reservationSessionId, picUrl: '', ...more }, phone)
  }
  return { ask, advance, sessions, book }
}

test('the last place goes to one visitor, and is free again after a cancel', async () => {
  const { ask, sessions, book } = await tomorrow()
  const statusFor = async (phone: string) => (await sessions(phone))[LAST].sessionStatus

  await expect(book(ANNA, LAST, { carryLst: companions(1) })).rejects.toThrow('只剩1个名额')
  const { id } = await book(ANNA, LAST)
  await expect(book(BEN, LAST)).rejects.toThrow('已约满')
  expect([await statusFor(ANNA), await statusFor(BEN)]).toEqual(['4', '3'])

  await ask(cancleAppoint, { id }, ANNA)
  expect([await statusFor(ANNA), await statusFor(BEN)]).toEqual(['1', '1'])
})

test('a booking takes a place for everybody, once, and within the limit', async () => {
  const { sessions, book } = await tomorrow()
  const [before] = await sessions(ANNA)
  await expect(book(ANNA, 0, { carryLst: companions(4) })).rejects.toThrow('最多添加3位')
  await book(ANNA, 0, { carryLst: companions(3) })
  await expect(book(ANNA, 0)).rejects.toThrow('已预约过')
  expect((await sessions(ANNA))[0].useNum).toBe(before.useNum + 4)
})

test("a reservation is its owner's alone, and expires unused", async () => {
  const { ask, advance, book } = await tomorrow()
  const { id } = await book(ANNA, 0)
  expect(await ask(appointDetail, { id }, BEN)).toBeNull()
  await expect(ask(cancleAppoint, { id }, BEN)).rejects.toThrow('不能取消')

  advance(2 * DAY)
  expect(await ask(appointDetail, { id }, ANNA)).toMatchObject({ recordStatus: 3 })
  await expect(ask(cancleAppoint, { id }, ANNA)).rejects.toThrow('不能取消')
})
