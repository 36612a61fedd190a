/*
 * Checks the navigation bar: its change of look on scrolling, the height it measures once and
 * stores, and the events of its search box.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { nextTick } from 'vue'
import { storage } from '@/platform/storage'
import { mount } from '../../../tests/mount'
import NavBar from './index.vue'

beforeEach(() => {
  // The bar takes its heights from storage when they are there, so values left by another test
  // would keep it from measuring.
  localStorage.clear()
  // At 375 points, 750 rpx to the width make two rpx to a point: a status bar of 20 becomes 40,
  // the title's 44 becomes 88, together 128.
  vi.spyOn(document.documentElement, 'clientWidth', 'get').mockReturnValue(375)
})

test('turns white at its limit, not a point before', async () => {
  const { element, page } = mount(NavBar, {
    title: '古城',
    scrollTitle: '古城详情',
    themeColor: '2',
    scrollListener: true,
  })
  const bar = element.querySelector('header') as HTMLElement
  const look = async (scrollTop: number) => {
    page.scrollTop.value = scrollTop
    await nextTick()
    return [bar.textContent, bar.classList.contains('is-light')]
  }
  expect(await look(99)).toEqual(['古城', false])
  expect(await look(100)).toEqual(['古城详情', true])
  // Scrolling back below the limit has to restore the first title and look.
  expect(await look(99)).toEqual(['古城', false])
})

test('measures its height once and keeps it for other pages', () => {
  storage.set('windowInfo', { statusBarHeight: 20 })
  const onGetHeight = vi.fn()
  mount(NavBar, { onGetHeight })
  expect(['navHeight', 'statusBarHeight', 'titleBarHeight'].map(storage.get)).toEqual([128, 40, 88])
  // Measured anew, this would give a total of 88. The second bar still reports 128, because the
  // stored heights win.
  storage.set('windowInfo', { statusBarHeight: 0 })
  mount(NavBar, { onGetHeight })
  expect(onGetHeight.mock.calls).toEqual([[128], [128]])
})

test('clearing the search box tells its text and its search', async () => {
  const events: unknown[] = []
  const { element, button } = mount(NavBar, {
    showSearch: true,
    canInputSearch: true,
    searchKey: '灯会',
    onSearch: (text: string) => events.push(['search', text]),
    onClear: () => events.push('clear'),
    'onUpdate:searchKey': (text: string) => events.push(['key', text]),
  })
  button('清空')?.click()
  await nextTick()
  // The order matters to a page that listens: its key is already empty when the search is told.
  expect(events).toEqual([['key', ''], 'clear', ['search', '']])
  expect(element.querySelector('input')?.value).toBe('')
  expect(button('清空')).toBeUndefined()
})
