/*
 * Checks how a filter becomes the query of each register, keeping unused, "all" and chosen menus
 * apart, and how levels and regions read as text.
 */
import { expect, test } from 'vitest'
import { formData, levelLabel } from './filter'
import { regionsOf } from './profile'

test('an untouched filter is sent empty, in the names of its register', () => {
  const common = { belongArecode: [], sort: 1, status: 1 }
  // toEqual ignores undefined properties, so the undefined projectBatch needs no entry here.
  expect(formData('project', '', {})).toEqual({
    ...common,
    projectName: '',
    projectLevel: '',
    projectType: [],
  })
  expect(formData('inheritor', '砚', {})).toEqual({
    ...common,
    key: '砚',
    inheritorLevel: '',
    inheritorBatch: '',
    inheritorType: [],
  })
})

test.each([
  [{ id: '', name: '全部级别' }, '全部级别', null, null],
  [{ id: '2', name: '省级', batch: '全部' }, '省级/全部', '2', null],
  [{ id: '2', name: '省级', batch: '第一批' }, '省级/第一批', '2', '第一批'],
])('the level %j reads %s', (level, label, inheritorLevel, inheritorBatch) => {
  expect(levelLabel(level)).toBe(label)
  // An empty id is sent as null. The batch "全部" is also sent as null, though the label still shows
  // it.
  expect(formData('inheritor', '', { level })).toMatchObject({ inheritorLevel, inheritorBatch })
})

test.each([
  [
    { className: '民俗', areaCode: '3701' },
    { projectType: ['民俗'], belongArecode: ['3701'] },
  ],
  [
    { className: '', areaCode: '' },
    { projectType: null, belongArecode: [] },
  ],
])('%j is sent as %j', (filter, sent) => {
  expect(formData('project', '', filter)).toMatchObject(sent)
})

test.each([
  [['Orvane省', '澜川市'], '省直;澜川市'],
  [null, ''],
])('the regions %j read "%s"', (belongArecodeName, text) => {
  // The first case holds only while VITE_PROVINCE is "Orvane省", the name that regionsOf replaces.
  expect(regionsOf({ id: '1', belongArecodeName })).toBe(text)
})
