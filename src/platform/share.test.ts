import { beforeEach, expect, test, vi } from 'vitest'
import { showModal, showToast } from './dialog'
import { share } from './share'
import { copyText } from './system'

vi.mock('./dialog')
vi.mock('./pageSource', () => ({ homePath: () => '/home' }))
vi.mock('./system')
beforeEach(() => vi.resetAllMocks())

test('a link that the phone does not take is offered for another tap, and not called copied', async () => {
  vi.mocked(showModal).mockResolvedValueOnce(true)
  vi.mocked(copyText).mockResolvedValueOnce(false).mockResolvedValueOnce(true)
  expect(await share({ title: '古城' })).toBe(true)
  expect(showToast).toHaveBeenCalledOnce()

  expect(await share({ title: '古城' })).toBe(false)
  expect(showToast).toHaveBeenCalledOnce()
})

test('the share sheet opens on another tap where the first has run out', async () => {
  const sheet = vi.fn()
  vi.stubGlobal('navigator', { share: sheet, userActivation: { isActive: false } })
  expect(await share({ title: '古城' })).toBe(false)
  expect(sheet).not.toHaveBeenCalled()

  vi.mocked(showModal).mockResolvedValueOnce(true)
  expect(await share({ title: '古城' })).toBe(true)
  expect(sheet).toHaveBeenCalledOnce()
  vi.unstubAllGlobals()
})
