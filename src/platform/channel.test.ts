import { beforeAll, beforeEach, expect, test, vi } from 'vitest'
import { createApp, defineComponent, h } from 'vue'
import { pageChannel, useChannelTo, useOpener } from './channel'
import PageStack from './PageStack.vue'
import { $getPage, back, push, relaunch, startPages } from './pageStack'

const EDITOR = '/pages/myPKG/create/main'
const chooser = pageChannel<string[], { confirm: [string[]] }>('/pages/myPKG/create/image-markers')
const marker = pageChannel<string, { confirm: [string] }>('/pages/myPKG/create/image-edit')

const confirmed = vi.fn()
let openChooser: (pictures: string[]) => Promise<void>
let openMarker: (picture: string) => Promise<void>
let marking: { given?: string; emit(name: 'confirm', picture: string): void }

const setups: Record<string, () => void> = {
  [EDITOR]() {
    openChooser = useChannelTo(chooser, { confirm: confirmed })
  },
  [chooser.route]() {
    const { given = [], emit } = useOpener(chooser)
    openMarker = useChannelTo(marker, { confirm: (marked) => emit('confirm', [...given, marked]) })
  },
  [marker.route]() {
    marking = useOpener(marker)
  },
}

beforeAll(() => {
  createApp(PageStack).mount(document.body)
  return startPages({
    table: Object.keys(setups).map((path) => ({ path })),
    component: async (path) =>
      defineComponent(() => {
        setups[path]()
        return () => h('p')
      }),
  })
})

beforeEach(async () => {
  confirmed.mockClear()
  await relaunch(EDITOR)
  await openChooser(['lake'])
})

test('an answer passes through a page that closes with its sender', async () => {
  await openMarker('hill')
  const left = back(2)
  marking.emit('confirm', `${marking.given} marked`)
  await left
  expect($getPage()?.path).toBe(EDITOR)
  expect(confirmed.mock.calls).toEqual([[['lake', 'hill marked']]])
})

test('an opener that has closed hears nothing', async () => {
  await openMarker('hill')
  await back(2)
  marking.emit('confirm', 'late')
  expect(confirmed).not.toHaveBeenCalled()
})

test('a page opened by a link gets nothing of an earlier opening', async () => {
  await openMarker('hill')
  await back()
  await push(marker.route)
  marking.emit('confirm', 'stray')
  expect(marking.given).toBeUndefined()
  expect(confirmed).not.toHaveBeenCalled()
})
