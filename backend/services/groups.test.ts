/*
 * Plays a group purchase through the API: one buyer starts a group, a second fills it, and a third
 * is turned away.
 */
import { expect, test } from 'vitest'
import { joinGroup, openGroups, startGroup } from '../../src/subjects/products/groups.api'
import { newSample } from '../testing'
import { showcase } from '../world/products'

const entry = { productId: showcase.groupBuy, saleMerchantId: '' }

test('a group for two takes one more buyer, who is not the one that started it', async () => {
  const { ask } = newSample()
  await ask(startGroup, entry, '13900000001')
  const [{ id }] = await ask(openGroups, { ...entry, activityId: '' })
  const join = (phone: string) => ask(joinGroup, { ...entry, collageRecoredId: id }, phone)

  // Tried while a place is still free, so this refusal comes from being a member and not from a
  // full group.
  await expect(join('13900000001')).rejects.toThrow('您已在拼团中')
  await join('13900000002')
  await expect(join('13900000003')).rejects.toThrow('该团已满员')
})
