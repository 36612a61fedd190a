/*
 * Checks which menus the filter bar shows for a content type and what it reports to the list.
 * Goods report an order with each tap, while the other types collect their choices in menus until
 * confirm. The stubbed `fetch` records each request body in `request` and answers with a single
 * label.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { nextTick } from 'vue'
import { processEnvInit } from '@/process.env'
import type { ContentType } from '@/subjects/content/api'
import type { ContentQuery } from '@/subjects/layouts/widgets'
import { mount } from '../../../tests/mount'
import FilterItem from './index.vue'

const request = vi.fn()
beforeEach(() => {
  processEnvInit()
  vi.stubGlobal('fetch', async (_: string, { body }: { body: string }) => {
    request(JSON.parse(body))
    return Response.json({ errorCode: '00000', data: [{ id: '7', name: '亲子' }] })
  })
})
afterEach(() => {
  vi.unstubAllGlobals()
  // Unstubbing the globals does not clear this mock, and calls left over would break the exact
  // count in the last test.
  request.mockReset()
})

test('goods: each tap tells the next order of its button', () => {
  const onFilterGoods = vi.fn()
  const { button } = mount(FilterItem, {
    dataType: 'goods' as const,
    filterList: ['sort', 'sales', 'price'] as ContentQuery['filters'],
    onFilterGoods,
  })
  for (const name of [
    '销量排序',
    '销量排序',
    '销量排序',
    '价格排序',
    '销量排序',
    '综合排序',
    '综合排序',
  ])
    button(name)?.click()
  // Sales goes 3, 2 and back to 3. Price starts at 5, and the return to sales begins at 3 again
  // instead of going on to 2. The overall order stays 1 however often it is tapped.
  expect(onFilterGoods.mock.calls.flat()).toEqual(['3', '2', '3', '5', '3', '1', '1'])
})

// The menus keep an order of their own, whatever the order of the filters: days before area still
// shows the area first. The filter "level" stands for different menus by type, such as the level
// of a scenic place or the class of a revolution site.
test.each<[ContentType, ContentQuery['filters'], string[]]>([
  ['scenic', ['level', 'sort', 'type'], ['景区等级', '主题', '推荐排序']],
  ['revolution', ['level'], ['文物类型']],
  ['tour', ['days', 'area'], ['地区', '游玩天数']],
  ['media', ['sort'], ['创建时间倒序']],
  // Neither classes nor labels to choose from.
  ['news', ['level', 'type', 'sort'], ['综合']],
  ['goods', ['sales'], ['销量排序']],
  ['scenic', [], []],
])('%s with the filters %s has the menus %s', async (dataType, filterList, expected) => {
  // The sort type is the number 1 while the options carry the text "1"; the title must still find
  // its option, such as "推荐排序" for scenic.
  const { element } = mount(FilterItem, {
    dataType,
    filterList,
    fLabels: ['7'],
    filterTypeName: '主题',
    sType: 1,
  })
  await nextTick()
  const names = [...element.querySelectorAll('button')].map((button) => button.textContent?.trim())
  expect(names).toEqual(expected)
})

test('the chosen days reach the list as a number', async () => {
  const onFilterChange = vi.fn()
  const { button } = mount(FilterItem, {
    dataType: 'tour' as const,
    filterList: ['days', 'type'] as ContentQuery['filters'],
    fLabels: ['7', '8'],
    onFilterChange,
  })
  // The labels are asked for once, on mounting, before their menu is opened.
  expect(request).toHaveBeenCalledExactlyOnceWith({ labelIds: ['7', '8'] })
  for (const name of ['游玩天数', '3天', '类型']) {
    button(name)?.click()
    await nextTick()
  }
  await vi.waitFor(() => expect(button('亲子')).toBeDefined())
  button('亲子')?.click()
  button('确定')?.click()
  // Both values arrive in one call and in the kind their options have: the days as the number 3,
  // the label as the text "7".
  expect(onFilterChange).toHaveBeenCalledExactlyOnceWith({ classValue: 3, labelValue: '7' })
})
