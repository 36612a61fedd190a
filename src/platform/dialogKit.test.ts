import { afterEach, beforeEach, expect, test, vi } from 'vitest'

beforeEach(() => void vi.useFakeTimers())
afterEach(() => void vi.useRealTimers())

test('a toast that is said again stays for its whole time again', async () => {
  // The kit makes its toast once, in the document of that time.
  vi.resetModules()
  const { showToast } = await import('./dialogKit')
  const display = () => document.querySelector<HTMLElement>('.van-toast')?.style.display
  for (const _ of ['first', 'again']) {
    showToast('网络不给力，请稍后再试', {})
    await vi.advanceTimersByTimeAsync(1500)
    expect(display()).toBe('')
  }
  await vi.advanceTimersByTimeAsync(1000)
  expect(display()).toBe('none')
})
