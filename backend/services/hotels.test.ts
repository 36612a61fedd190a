/*
 * Checks that taking a room blocks exactly its nights, for every plan of the room, until it is
 * given back.
 */
import { expect, test } from 'vitest'
import { freeRooms, offerOf, takeRooms } from '../state/hotelRooms'
import { inDays } from '../world/entry'
import { ratePlans } from '../world/hotelRooms'

const stay = (from: number, to: number) => ({
  beginDate: inDays(from).slice(0, 10),
  endDate: inDays(to).slice(0, 10),
})

test('a room is taken for its nights only, on all its plans, and can be given back', () => {
  // Relies on the first two plans of single rooms sharing one room.
  const [plan, sibling] = ratePlans.filter(({ room }) => room.rooms === 1)
  const giveBack = takeRooms(plan, stay(1, 3), 1)
  // Nights 1 and 2 are taken, so a stay from 2 to 5 collides on night 2.
  expect(offerOf(sibling, stay(2, 5)).roomStatus).toBe(0)
  expect(() => takeRooms(sibling, stay(0, 2), 1)).toThrow('不足')
  // The day of departure is free again.
  expect(freeRooms(plan, stay(3, 4))).toBe(1)
  giveBack()
  expect(freeRooms(plan, stay(1, 3))).toBe(1)
})
