/*
 * Checks who may see and delete guides in audit states 1 and 3, and who is told the machine's
 * reason, by asking as the owner and as another user.
 */
import { expect, test } from 'vitest'
import { machineAudit } from '../../src/subjects/audit/api'
import { contentCalls } from '../../src/subjects/content/api'
import { deleteGuide, guideDetail, guideList } from '../../src/subjects/guides/api'
import { newSample } from '../testing'

const [CREATOR, OTHER] = ['13800000001', '13800000002']

test.each([1, 3])('only its owner sees and deletes a guide of audit state %i', async (state) => {
  const { ask } = newSample()
  const own = async (phone: string) =>
    (await ask(contentCalls.strategy.page, { appAuditStatus: state }, phone)).records
  // Needs a guide of the creator in the given state in every new sample.
  const [{ id, name }] = await own(CREATOR)
  expect(await own(OTHER)).toEqual([])
  expect(await ask(guideDetail, { id }, OTHER)).toBeNull()
  expect(await ask(guideList, { name }, OTHER)).toEqual([])
  // The refused delete comes before the owner's read below, which thereby also proves that the
  // guide is still there.
  await expect(ask(deleteGuide, { id }, OTHER)).rejects.toThrow('只能操作自己的作品')

  expect(await ask(guideDetail, { id }, CREATOR)).toMatchObject({ name })
  await ask(deleteGuide, { id }, CREATOR)
  expect(await ask(guideDetail, { id }, CREATOR)).toBeNull()
})

test('the machine tells its reason to the owner alone', async () => {
  const { ask } = newSample()
  expect(await ask(machineAudit, { auditId: '1' }, CREATOR)).toHaveProperty('forbidReason')
  expect(await ask(machineAudit, { auditId: '1' }, OTHER)).toBeNull()
})
