/*
 * Opens the poster overlay and closes it while the drawing is still under way, expecting the
 * loading sign to go away.
 */
import { expect, test, vi } from 'vitest'
import { hideLoading, whileLoading } from '@/platform/dialog'
import { drawPoster } from '@/platform/poster'
import { mount, settled } from '../../../tests/mount'
import PosterOverlay from './PosterOverlay.vue'

vi.mock('@/platform/dialog')
vi.mock('@/platform/poster')

test('who goes back no longer waits for the poster', async () => {
  vi.mocked(whileLoading).mockImplementation((_, work) => work())
  // This promise never settles, so only the closing can be what hides the loading sign.
  vi.mocked(drawPoster).mockReturnValue(new Promise(() => {}))
  const { props } = mount(PosterOverlay, { show: false, poster: {}, qrcodePath: '' })
  props.show = true
  await vi.waitFor(() => expect(drawPoster).toHaveBeenCalled())
  expect(hideLoading).not.toHaveBeenCalled()
  props.show = false
  await settled()
  expect(hideLoading).toHaveBeenCalled()
})
