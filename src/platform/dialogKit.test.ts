import { afterEach, beforeEach, expect, test, vi } from 'vitest'

// The kit makes its toast once, in the document of that time.
beforeEach(() => void vi.useFakeTimers().resetModules())
afterEach(() => void vi.useRealTimers())

const display = () =>
  [...document.querySelectorAll<HTMLElement>('.van-toast')].at(-1)?.style.display

test('a toast that is said again stays for its whole time again', async () => {
  const { showToast } = await import('./dialogKit')
  for (const _ of ['first', 'again']) {
    showToast('网络不给力，请稍后再试', {})
    await vi.advanceTimersByTimeAsync(1500)
    expect(display()).toBe('')
  }
  await vi.advanceTimersByTimeAsync(1000)
  expect(display()).toBe('none')
})

test('the end of an earlier wait, or of a toast, leaves the indicator of the next one', async () => {
  const { showLoading, hideLoading } = await import('./dialogKit')
  const earlier = showLoading('加载中')
  showLoading('提交中')
  hideLoading(earlier)
  await vi.advanceTimersByTimeAsync(1000)
  expect(display()).toBe('')
  hideLoading()
  await vi.advanceTimersByTimeAsync(1000)
  expect(display()).toBe('none')
})
