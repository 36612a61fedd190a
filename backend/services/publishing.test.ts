/*
 * Tests publishing through the endpoints themselves: who may publish, when an edit becomes
 * visible, which address a guide gets and what the machine audit reports. Each test starts from a
 * new sample, so no edit carries over to the next. The third argument of ask is the phone number
 * of the user who makes the call, and advance moves the sample's time on.
 */
import { expect, test } from 'vitest'
import { machineAudit, ugcAuditStatus } from '../../src/subjects/audit/api'
import { commentTree } from '../../src/subjects/comments/api'
import { contentCalls } from '../../src/subjects/content/api'
import { guideDetail } from '../../src/subjects/guides/api'
import { type GuideForm, publishGuide } from '../../src/subjects/publishing/api'
import { OPERATOR_DELAY } from '../state/sample'
import { newSample } from '../testing'
import { idOf } from '../world/entry'
import { scenicNamed } from '../world/scenic'

const CREATOR = '13800000001'
const own = idOf('strategy', '松风寺后山，有一条没人走的小路')
/**
 * The base that the tests spread and then override, so each test names only the fields it is
 * about.
 */
const form: GuideForm = {
  ...({ sysRes: 1, dataSource: 2, publishSource: 2, sysCreate: false } as const),
  ...{ name: '看海', detailProfile: '<p>早点去</p>', indexImg: 'a', img: ['a'], imgTab: [] },
  ...{ sections: [], topicLabel: [], areaCodeList: [] },
}

test('only a creator publishes, and only over own posts', async () => {
  const { ask } = newSample()
  await expect(ask(publishGuide.create, form, '13800000002')).rejects.toThrow('Mirevo号')
  // This guide exists but belongs to another author, so the refusal comes from the ownership check
  // and not from the creator check.
  const id = idOf('strategy', '鲸歌崖日出，我替你踩好了点')
  await expect(ask(publishGuide.update, { ...form, id }, CREATOR)).rejects.toThrow('自己的作品')
})

test('an edited guide is hidden until its last version is approved', async () => {
  const { ask, advance } = newSample()
  await ask(publishGuide.update, { ...form, id: own }, CREATOR)
  advance(OPERATOR_DELAY / 2)
  // The second edit comes half a delay after the first. At one full delay the first version would
  // be due for approval, but the guide must stay hidden. It shows only at one and a half delays,
  // when the second version has waited its full time.
  await ask(publishGuide.update, { ...form, id: own, name: '看山' }, CREATOR)
  advance(OPERATOR_DELAY / 2)
  expect(await ask(guideDetail, { id: own })).toBeNull()
  advance(OPERATOR_DELAY / 2)
  expect(await ask(guideDetail, { id: own })).toMatchObject({ name: '看山' })
})

test('a guide has the address of the place that it names, and no other', async () => {
  const { ask } = newSample()
  const { name, countyName, address, latitude, longitude } = scenicNamed('听潮寺')
  // The three cases are the name of a known place, a free name with a point, and no name. The free
  // name still gets the city nearest to the point, but no county or address. Without a name even
  // the city stays out, although coordinates are sent.
  for (const [locationName, expected] of [
    [name, { areaName: '澜川市', countyName, address }],
    ['寺后的长椅', { areaName: '澜川市', countyName: '', address: '' }],
    ['', { areaName: '', countyName: '', address: '' }],
  ] as const) {
    const place = { locationName, latitude, longitude }
    await ask(publishGuide.update, { ...form, id: own, ...place }, CREATOR)
    expect(await ask(guideDetail, { id: own }, CREATOR)).toMatchObject(expected)
  }
})

test('nobody has commented on a guide before it was published', async () => {
  const { ask } = newSample()
  const commentsOn = (businessId: string) =>
    ask(commentTree, { businessId, businessType: '2', auditStatus: 2, pageNo: 1, pageSize: 20 })
  await ask(publishGuide.create, form, CREATOR)
  const pending = { pageNo: 1, appAuditStatus: ugcAuditStatus.pending }
  const { records } = await ask(contentCalls.strategy.page, pending, CREATOR)
  // The new guide is looked up by its name among the pending ones, as the test takes no id from
  // the create call.
  const fresh = records.find(({ name }) => name === form.name)
  expect(await commentsOn(String(fresh?.id))).toMatchObject({ total: 0 })
  // The counterpart on an older guide shows that the same query does find comments where there are
  // some.
  expect((await commentsOn(own)).total).toBeGreaterThan(0)
})

test('the machine rejects an advert at once, and names the sentence', async () => {
  const { ask } = newSample()
  // Of the two sentences only the second is an advert. The expected detail holds that sentence
  // alone, without its full stop or the tags.
  await ask(publishGuide.create, { ...form, detailProfile: '<p>好看。加我好友打折。</p>' }, CREATOR)
  const rejected = { pageNo: 1, appAuditStatus: ugcAuditStatus.rejected }
  const [{ id }] = (await ask(contentCalls.strategy.page, rejected, CREATOR)).records
  const { auditId } = await ask(guideDetail, { id }, CREATOR)
  const { forbidDetail } = await ask(machineAudit, { auditId }, CREATOR)
  expect(forbidDetail).toEqual([{ content_detail: '加我好友打折' }])
})
