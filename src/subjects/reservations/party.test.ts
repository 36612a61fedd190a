import { expect, test, vi } from 'vitest'
import { ref } from 'vue'
import { ask } from '@/utils/ask'
import { setUp } from '../../../tests/mount'
import type { ContactRecord } from '../contacts/api'
import { bookingOf, partyOf, sessionIn } from './booking'
import { useParty } from './party'

vi.mock('@/utils/ask')
vi.mock('./caller', () => ({ caller: () => ({}) }))

const contact = (name: string, cardId = `card of ${name}`) =>
  ({ contactId: name, name, cardId }) as ContactRecord

function partyOfThree() {
  const contacts = ref(['甲', '乙', '丙'].map((name) => contact(name)))
  const { result: party } = setUp(() => useParty(() => contacts.value))
  party.bookerId = '甲'
  party.hasCompany = true
  party.toggle(contact('乙'))
  party.toggle(contact('丙'))
  return { contacts, party, names: () => party.companions.map(({ name }) => name) }
}

test('the booker is booked as edited, and not at all once deleted', () => {
  const { contacts, party } = partyOfThree()
  contacts.value[0] = contact('甲', 'new card')
  expect(partyOf(party.booker, party.companions).certificateCode).toBe('new card')
  contacts.value.shift()
  expect(party.objection).toBe('请选择预订人')
})

test('a companion who becomes the booker is a companion no more', () => {
  const { party, names } = partyOfThree()
  party.bookerId = '乙'
  party.bookerId = '甲'
  expect(names()).toEqual(['丙'])
})

test('going alone forgets the companions', () => {
  const { party } = partyOfThree()
  party.hasCompany = false
  expect(partyOf(party.booker, party.companions)).toMatchObject({ carryFlag: 0, carryLst: [] })
  party.hasCompany = true
  expect(party.objection).toBe('请选择同行人')
})

test('a link names the session, never who books it', () => {
  const query = { scenicId: '7', name: '别人', phone: '1', openId: 'o', carryLst: '[]' }
  expect(sessionIn(query)).toEqual({ scenicId: '7' })
})

test.each([
  ['green', 'green'],
  ['red', 'red'],
  ['30001', 'orange'],
  [undefined, 'orange'],
])('a failure with the code %s is %s, and has no reservation', async (errorCode, tone) => {
  vi.mocked(ask).mockRejectedValue({ errorCode, message: '不行', data: { id: '1' } })
  const party = partyOf(undefined, [])
  expect(await bookingOf({})(party)).toEqual({ party, tone, errorCode, reason: expect.any(String) })
})
