/*
 * Mounts the tab bar on the place page and checks its tabs, the layout it reports and the event of
 * a switch. Network answers come from a stubbed `fetch`, which hands the asked area code to
 * `request`; a test therefore sets its reply on `request` before it calls `open`. That helper
 * mounts the bar and then emits the page's `show`.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { onEvent } from '@/platform/events'
import { storage } from '@/platform/storage'
import { processEnvInit } from '@/process.env'
import { useMainStore } from '@/store/main'
import { mount, setUp } from '../../../tests/mount'
import CustomTabbar from './index.vue'

vi.mock('@/platform/pageStack', async (original) => ({
  ...(await original<object>()),
  // Only `switchTab` is replaced, so a tap can go through without a real page change.
  switchTab: async () => {},
}))

const menu = ['index', 'find', 'place', 'shop', 'my'].map((name) => ({
  name,
  url: `pages/${name}/main`,
  iconPath: '',
  iconActivePath: '',
  pageId: `layout of ${name}`,
}))

const request = vi.fn()
beforeEach(() => {
  processEnvInit()
  vi.stubGlobal('fetch', async (_: string, { body }: { body: string }) =>
    Response.json({ errorCode: '00000', data: await request(JSON.parse(body).areaCode) }),
  )
  storage.set('city', { areaCode: '990100' })
})
afterEach(() => {
  vi.unstubAllGlobals()
})

function open() {
  const onGetLayout = vi.fn()
  const bar = mount(CustomTabbar, { onGetLayout }, '/pages/place/main')
  // Reads the buttons afresh on each call, so that `vi.waitFor` sees later renders.
  const names = () =>
    [...bar.element.querySelectorAll('button')].map(
      (button) => button.getAttribute('aria-label') ?? button.textContent?.trim(),
    )
  bar.page.emit('show')
  return { ...bar, onGetLayout, names }
}

test.each([
  [5, ['index', 'find', '发布', 'place', 'shop', 'my']],
  [4, ['index', 'find', '发布', 'place', 'shop']],
  [0, ['发布']],
])('the create button stands in the middle of %i sound tabs', async (count, expected) => {
  // The null and the row without a `url` must neither show as tabs nor count for the middle. Half
  // of the sound tabs, rounded down, stand before the create button: two of five, two of four,
  // none of zero.
  request.mockResolvedValue([null, { name: '无处可去' }, ...menu.slice(0, count)])
  const { names, onGetLayout } = open()
  await vi.waitFor(() => expect(names()).toEqual(expected))
  expect(onGetLayout).toHaveBeenCalledExactlyOnceWith(count ? 'layout of place' : undefined)
})

test('a switch is told with the tab that was left; a tap on the tab already shown is not', async () => {
  request.mockResolvedValue(menu)
  const { button, names } = open()
  await vi.waitFor(() => expect(names()).toHaveLength(6))
  const listener = vi.fn()
  setUp(() => onEvent('tabItemClick', listener))
  button('place')?.click()
  button('my')?.click()
  await vi.waitFor(() => expect(listener).toHaveBeenCalled())
  // The tap on "place" leaves no call, since the bar stands on that page. The arguments are the
  // tab that was opened, then the one that was left.
  expect(listener.mock.calls).toEqual([['pages/my/main', 'pages/place/main']])
})

test('a city chosen anew on another page names its layout again, which its tab has dropped', async () => {
  request.mockResolvedValue(menu)
  const { page, onGetLayout } = open()
  await vi.waitFor(() => expect(onGetLayout).toHaveBeenCalledOnce())
  const { setCity } = useMainStore()
  // The two changes end on the code they began with, so comparing the city before and after would
  // find no difference; the layout still has to be reported a second time.
  setCity({ areaCode: '990200' })
  setCity({ areaCode: '990100' })
  page.emit('show')
  await vi.waitFor(() => expect(onGetLayout).toHaveBeenCalledTimes(2))
})

test.each([
  ['fail', () => Promise.reject(new TypeError('offline'))],
  ['answer null', async () => null],
  ['hang', () => new Promise(() => {})],
])('the tabs can be reached when the services %s', async (_, reply) => {
  // menu.ts keeps loaded menus in a module-wide map that outlives a test, so the bad replies are
  // tried with another code than the one set in `beforeEach`.
  storage.set('city', { areaCode: '990200' })
  request.mockImplementation(reply)
  const { names } = open()
  // "我的" comes from `ownMenu`, whereas the menu of this test calls that tab "my". One reply never
  // settles, hence a wait longer than the default second.
  await vi.waitFor(() => expect(names()).toContain('我的'), 4000)
})
