import { expect, test, vi } from 'vitest'
import { useMainStore } from '@/store/main'
import { ask } from '@/utils/ask'
import { addDays, dayOf } from '@/utils/time'
import { byHand, settled, setUp } from '../../../tests/mount'
import { hotelSource, type Stay } from './api'
import { useRooms } from './rooms'
import { stayOf } from './stay'

vi.mock('@/utils/ask')

const offering = (id: string) => ({ unBindList: [{ id }] })

test('late rooms of another supplier or of other nights are not shown', async () => {
  const { call, asked } = byHand()
  vi.mocked(ask).mockImplementation(call)
  const { result: rooms } = setUp(() => useRooms({ id: '1', dataSource: hotelSource.both }))
  await settled()
  rooms.supplier = hotelSource.ctrip
  const beginDate = addDays(dayOf(), 3)
  useMainStore().setCalendar(stayOf(beginDate, addDays(beginDate, 1)) as Stay)
  await settled()
  expect(vi.mocked(ask).mock.lastCall?.[1]).toMatchObject({ beginDate, dataSource: 0 })

  await asked[2].answer(offering('wanted'))
  await asked[1].answer(offering('other nights'))
  await asked[0].answer(offering('other supplier'))
  expect(rooms.offers.data?.plans).toEqual([{ id: 'wanted' }])
  expect(rooms.supplier).toBe(hotelSource.ctrip)
})
