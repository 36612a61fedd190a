import { createPinia } from 'pinia'
import { beforeAll, beforeEach, expect, test, vi } from 'vitest'
import { createApp, defineComponent, h, watch } from 'vue'
import PageStack from '@/platform/PageStack.vue'
import { $getPage, push, relaunch, startPages } from '@/platform/pageStack'
import { outsideUrl } from '@/platform/query'
import { offerSearch } from '@/subjects/search/searchPicker'
import Picker from './main.vue'

interface Place {
  storeName: string
}

const events: string[] = []
const answers = new Map<string, (hits: Place[]) => void>()
const searchMethod = (keyword: string) =>
  new Promise<Place[]>((resolve) => answers.set(keyword, resolve))

const home = defineComponent(() => () => h('p'))
/** A page that waits for the picked place, and one that takes it while the picker stays. */
const waits = defineComponent(() => {
  const place = offerSearch({ searchMethod, viewKey: 'storeName' })
  watch(place, (hit) => events.push(`found ${hit?.storeName}`))
  return () => h('p')
})
const takes = defineComponent(() => {
  offerSearch<Place>({
    searchMethod,
    viewKey: 'storeName',
    clickList: (hit) => events.push(`took ${hit.storeName}`),
  })
  return () => h('p')
})

const PICKER = '/pages/indexPKG/search/main'
const pages = new Map<string, object>([
  ['/home', home],
  ['/waits', waits],
  ['/takes', takes],
  [PICKER, Picker],
])

beforeAll(async () => {
  createApp(PageStack).use(createPinia()).mount(document.body)
  await startPages({
    table: [{ path: '/home', tab: true }, { path: '/waits' }, { path: '/takes' }, { path: PICKER }],
    component: (path) => Promise.resolve(pages.get(path) as object),
  })
})
beforeEach(async () => {
  events.length = 0
  answers.clear()
  await relaunch(outsideUrl('/home'))
})

const button = (name: string) =>
  [...document.querySelectorAll('button')].find(({ textContent }) => textContent?.trim() === name)
const type = (text: string) => {
  const box = document.querySelector('input') as HTMLInputElement
  box.value = text
  box.dispatchEvent(new Event('input'))
}

test.each([
  ['/waits', 'found 湖心面馆', 'waits'],
  ['/takes', 'took 湖心面馆', PICKER.slice(1)],
])('%s gets the picked hit', async (caller, event, top) => {
  await push(outsideUrl(caller))
  await push(outsideUrl(`${PICKER}?searchKey=a`))
  answers.get('a')?.([{ storeName: '湖心面馆' }])
  await vi.waitFor(() => expect(button('湖心面馆')).toBeDefined())
  button('湖心面馆')?.click()
  await vi.waitFor(() => expect([$getPage()?.route, ...events]).toEqual([top, event]))
})

test('only the answer to the last text is shown, and an empty box shows none', async () => {
  await push(outsideUrl('/takes'))
  await push(outsideUrl(`${PICKER}?searchKey=a`))
  type('ab')
  await vi.waitFor(() => expect(answers.has('ab')).toBe(true))
  answers.get('ab')?.([{ storeName: '新' }])
  await vi.waitFor(() => expect(button('新')).toBeDefined())
  answers.get('a')?.([{ storeName: '旧' }])
  await new Promise((resolve) => setTimeout(resolve))
  expect(button('旧')).toBeUndefined()
  type('')
  await vi.waitFor(() => expect(button('新')).toBeUndefined())
})

test('without a page that searches, the way leads to the search over everything', async () => {
  await push(PICKER)
  await vi.waitFor(() => expect(button('搜索全部内容')).toBeDefined())
})
