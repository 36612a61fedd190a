import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { defineComponent } from 'vue'
import type { PageQuery } from '@/platform/pageStack'
import { storage } from '@/platform/storage'
import { processEnvInit } from '@/process.env'
import { useMainStore } from '@/store/main'
import { mount } from '../../../tests/mount'
import { useLayoutPage } from './diy'

/** The requests under way; each is answered when a test says so. */
let asked: { id: string; answer: (data: unknown) => void }[]

beforeEach(() => {
  processEnvInit()
  asked = []
  vi.stubGlobal(
    'fetch',
    (_: string, { body }: { body: string }) =>
      new Promise((resolve) => {
        const answer = (data: unknown) => resolve(Response.json({ errorCode: '00000', data }))
        asked.push({ id: JSON.parse(body).id, answer })
      }),
  )
  storage.set('city', { areaCode: '990100' })
})
afterEach(() => vi.unstubAllGlobals())

const layout = (name: string, ...kinds: string[]) => ({
  name,
  schema: JSON.stringify(kinds.map((component, id) => ({ id, component }))),
})

function open(path = '/pages/place/main', query: PageQuery = {}) {
  let view!: ReturnType<typeof useLayoutPage>
  const host = defineComponent(() => {
    view = useLayoutPage()
    return () => null
  })
  const { page } = mount(host, {}, path, query)
  const name = () => view.pageData.value.name
  return { page, view, name }
}

test('of two layouts the newest wins, whatever comes first', async () => {
  const { view, name, page } = open()
  view.getLayout('1')
  view.getLayout('2')
  asked[1]?.answer(layout('second', 'McTitle'))
  await vi.waitFor(() => expect(name()).toBe('second'))
  asked[0]?.answer(layout('first'))
  await new Promise((resolve) => setTimeout(resolve, 20))
  expect([name(), page.title.value, view.pageId.value]).toEqual(['second', 'second', '2'])
})

test('a layout stays while it is loaded anew; another city or page clears it at once', async () => {
  const { view, name } = open()
  view.getLayout('1')
  asked[0]?.answer(layout('old'))
  await vi.waitFor(() => expect(name()).toBe('old'))

  view.getLayout()
  expect([name(), asked[1]?.id]).toEqual(['old', '1'])

  useMainStore().setCity({ areaCode: '990200' })
  expect([name(), view.state.value]).toEqual([undefined, 'waiting'])
  asked[1]?.answer(layout('of the old city'))
  await new Promise((resolve) => setTimeout(resolve, 20))
  expect(name()).toBeUndefined()
  // Closing the city button asks for nothing: the tab bar is about to name the new layout.
  view.onCloseCityPicker()
  expect(asked).toHaveLength(2)
})

test.each([
  [{ pageId: '7', sharePageId: '8' }, '7'],
  [{ sharePageId: '8' }, '8'],
  [{ q: 'https://example.com/page?pageId=9&x=1', pageId: '7' }, '9'],
])('the query %o opens layout %s', (query, id) => {
  open('/pages/diyPKG/diy1/main', query)
  expect(asked.map((request) => request.id)).toEqual([id])
})

test.each([
  ['/pages/diyPKG/diy1/main', ['McTitle', 'McContent'], true],
  ['/pages/diyPKG/diy1/main', ['McContent', 'McTitle'], false],
  ['/pages/index/main', ['McContent'], false],
])('%s with %o pages: %s', async (path, kinds, isPaging) => {
  const { view, name } = open(path, { pageId: '1' })
  asked[0]?.answer(layout('page', ...kinds))
  await vi.waitFor(() => expect(name()).toBe('page'))
  expect(view.isPaging.value).toBe(isPaging)
})

test('the widgets of a link that names a city wait for the list of cities', async () => {
  const { name } = open('/pages/diyPKG/diy1/main', { pageId: '1', areaCode: '990200' })
  const [cities, details] = asked
  details?.answer(layout('page'))
  await new Promise((resolve) => setTimeout(resolve, 20))
  expect(name()).toBeUndefined()
  cities?.answer(null)
  await vi.waitFor(() => expect(name()).toBe('page'))
})

test('what cannot be read shows nothing, and a failure can be tried again', async () => {
  const { view } = open()
  view.getLayout('1')
  asked[0]?.answer({ name: 'broken', schema: '[{' })
  await vi.waitFor(() => expect(view.state.value).toBe('shown'))
  expect(view.pageData.value.schema).toEqual([])

  vi.stubGlobal('fetch', () => Promise.reject(new Error('offline')))
  await view.getLayout('2')
  expect(view.state.value).toBe('failed')
})
