/*
 * Checks who may see, unbind and give a family card, by sending calls as different phone numbers
 * to a fresh sample.
 */
import { expect, test } from 'vitest'
import { cardDetail, giveCard, unbindCard } from '../../src/subjects/familyCards/api'
import { newSample } from '../testing'

const [GIVER, RECEIVER] = ['13800000001', '13800000002']
const card = { id: '8800001' }

// The order matters: the receiver's attempt must fail while the card still exists, and the giver's
// success then hides it from the receiver.
test('only its two members see a card, and only the giver unbinds it', async () => {
  const { ask } = newSample()
  expect(await ask(cardDetail, card, '13900000001')).toBeNull()
  await expect(ask(unbindCard, card, RECEIVER)).rejects.toThrow('亲属卡不存在')
  await ask(unbindCard, card, GIVER)
  expect(await ask(cardDetail, card, RECEIVER)).toBeNull()
})

// Each row passes the checks that come before its own, so it reaches the refusal it names.
test.each([
  [GIVER, 1000, '不能赠送给自己'],
  ['13900000009', 1000, '没有该用户'],
  [RECEIVER, 1998.9999, '赠送金额有误'],
  [RECEIVER, 30_001, '额度不能超过我的余额'],
])('a card for %s over %s fen is refused: %s', async (phone, money, refusal) => {
  const gift = newSample().ask(giveCard, { receiveUserId: `8${phone}`, money }, GIVER)
  await expect(gift).rejects.toThrow(refusal)
})
