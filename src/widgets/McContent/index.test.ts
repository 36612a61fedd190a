import { afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest'
import { cards } from '@/components/cards'
import { storage } from '@/platform/storage'
import { processEnvInit } from '@/process.env'
import { useMainStore } from '@/store/main'
import type { AreaRecord } from '@/subjects/content/api'
import { readWidgets, type WidgetSettings } from '@/subjects/layouts/widgets'
import { mount } from '../../../tests/mount'
import McContent from './index.vue'

let areas: AreaRecord[] | null
const asked: [path: string, body: Record<string, unknown>][] = []
const lists = () => asked.filter(([path]) => !path.endsWith('queryAreaCodeList'))

/** The settings as the page designer writes them. */
const read = (settings: object) =>
  readWidgets([{ component: 'McContent', ...settings }])[0]?.settings as WidgetSettings['McContent']

/** The element is on the screen. */
class Seen {
  constructor(private tell: (entries: { isIntersecting: boolean }[]) => void) {}
  observe() {
    this.tell([{ isIntersecting: true }])
  }
  disconnect() {}
}

// A list waits for the code of its cards, which takes long to compile.
beforeAll(() => Promise.all(Object.values(cards).map(({ load }) => load())), 60_000)

beforeEach(() => {
  processEnvInit()
  asked.length = 0
  vi.stubGlobal('IntersectionObserver', Seen)
  vi.stubGlobal('fetch', async (url: string, { body }: { body: string }) => {
    const path = new URL(url).pathname
    asked.push([path.split('/').slice(-2).join('/'), JSON.parse(body)])
    if (!path.endsWith('queryAreaCodeList'))
      return Response.json({ errorCode: '00000', data: { records: [], total: 0 } })
    if (!areas) throw new Error('no network')
    return Response.json({ errorCode: '00000', data: areas })
  })
  storage.set('city', { areaCode: '02' })
  storage.set('cityList', [{ areaCode: '02', name: '汐屿市' }])
})
afterEach(() => {
  vi.unstubAllGlobals()
})

test.each([
  ['the city, where the list has anything there', ['01', '02'], '02'],
  ['everywhere, where it has not', ['01'], null],
  ['the city, where no service tells the areas', null, '02'],
])('a list with an area menu begins with %s', async (_, codes, expected) => {
  areas = codes?.map((areaCode) => ({ areaCode, areaName: areaCode })) ?? null
  const data = { type: 'local', ids: ['1'], areaCode: '00', filters: ['area'] }
  mount(McContent, { settings: read({ contentData: { data } }) })
  await vi.waitFor(() => expect(lists()).toHaveLength(1))
  expect(lists()[0][1]).toMatchObject({ areaCode: expected, pageNo: 1, pageSize: 100 })
})

test('a tab shows its own list; a hidden group has none', async () => {
  const groups = (['delicious', 'news', 'culture'] as const).map((type, index) => ({
    label: type,
    data: { type, pullType: 'labels', labels: ['7'], show: index !== 1 } as const,
  }))
  const { button, element } = mount(McContent, {
    settings: read({ type: 'group', contentGroupData: groups }),
    isPaging: true,
  })
  expect(element.querySelectorAll('[role=tab]')).toHaveLength(2)
  await vi.waitFor(() => expect(element.textContent).toContain('暂无记录'))
  button('culture')?.click()
  await vi.waitFor(() => expect(lists()).toHaveLength(2))
  expect(lists().map(([path]) => path)).toEqual([
    'delicious-food/queryForPage',
    'culture-content/queryForPage',
  ])
  expect(lists()[1][1]).toMatchObject({ pageNo: 1, pageSize: 10 })
})

test('a list that is loaded anew is asked for by who is logged in now, from where they are', async () => {
  storage.set('userInfo', { id: '5' })
  storage.set('token', 't')
  storage.set('cLocation', { latitude: 1, longitude: 1, createTime: Date.now() })
  const anew = (type: string) => read({ contentData: { data: { type, ids: ['1'] } } })
  const guides = mount(McContent, { settings: anew('strategy') })
  await vi.waitFor(() => expect(lists()[0]?.[1].velmoUser).toBe('5'))
  useMainStore().setUserInfo({ id: '6' })
  guides.props.settings = anew('strategy')
  await vi.waitFor(() => expect(lists()[1]?.[1].velmoUser).toBe('6'))

  const sights = mount(McContent, { settings: anew('scenic') })
  await vi.waitFor(() => expect(lists().at(-1)?.[1].latitude).toBe(1))
  await useMainStore().setLocation({ latitude: 2, longitude: 2, createTime: Date.now() })
  sights.props.settings = anew('scenic')
  await vi.waitFor(() => expect(lists().at(-1)?.[1].latitude).toBe(2))
})
