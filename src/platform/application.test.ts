import { expect, test, vi } from 'vitest'
import { followVisibility, whileChoosing } from './application'

test('a chooser that never tells of its end does not keep the app from being hidden', () => {
  const app = { show: vi.fn(), hide: vi.fn() }
  followVisibility(app)
  const isHidden = vi.spyOn(document, 'hidden', 'get').mockReturnValue(true)
  const change = (hidden: boolean) => {
    isHidden.mockReturnValue(hidden)
    document.dispatchEvent(new Event('visibilitychange'))
  }
  whileChoosing(() => new Promise(() => {}))
  change(true)
  change(false)
  expect(app.hide).not.toHaveBeenCalled()
  dispatchEvent(new Event('pointerdown'))
  change(true)
  expect(app.hide).toHaveBeenCalledOnce()
})
