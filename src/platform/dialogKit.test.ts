import { expect, test, vi } from 'vitest'
import { showToast } from './dialogKit'

test('a toast that is said again stays for its whole time again', async () => {
  vi.useFakeTimers()
  const display = () => document.querySelector<HTMLElement>('.van-toast')?.style.display
  for (const _ of ['first', 'again']) {
    showToast('网络不给力，请稍后再试', {})
    await vi.advanceTimersByTimeAsync(1500)
    expect(display()).toBe('')
  }
  await vi.advanceTimersByTimeAsync(1000)
  expect(display()).toBe('none')
})
