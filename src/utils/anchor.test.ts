import { expect, test, vi } from 'vitest'
import { openPages, Page } from '@/platform/pageStack'
import { storage } from '@/platform/storage'
import { $toAnchor } from './globalMethods'

vi.mock('@/platform/pageStack', { spy: true })

function boxAt(top: number) {
  const box = document.createElement('div')
  box.getBoundingClientRect = () => new DOMRect(0, top)
  return box
}

// The page is scrolled by 500; either bar is 44 high.
test.each([
  { custom: true, top: -100, underBar: true, target: 356 },
  { custom: true, top: -100, underBar: false, target: 395 },
  { custom: false, top: -100, underBar: true, target: 356 },
  { custom: false, top: -100, underBar: false, target: 351 },
  { custom: false, top: 20, underBar: true, target: 476 },
  { custom: false, top: 44, underBar: true, target: undefined },
])('an anchor comes to rest below the bar: %o', ({ custom, top, underBar, target }) => {
  storage.set('navHeight', 88)
  const anchor = boxAt(top)
  const scrollTo = vi.fn()
  const page = new Page({ path: '/', custom })
  page.element = Object.defineProperties(boxAt(custom ? 0 : 44), {
    clientWidth: { value: 375 },
    scrollTop: { value: 500 },
    scrollTo: { value: scrollTo },
  })
  page.element.append(anchor)
  vi.mocked(openPages).mockReturnValue([page])
  $toAnchor(anchor, underBar)
  expect(scrollTo.mock.lastCall?.[0].top).toBe(target)
})
