import { expect, test, vi } from 'vitest'
import { mount, settled } from '../../../tests/mount'
import Player from './player.vue'

test('another address plays in place of the first', async () => {
  vi.spyOn(HTMLMediaElement.prototype, 'play').mockResolvedValue()
  vi.spyOn(HTMLMediaElement.prototype, 'load').mockReturnValue()
  const { element, props } = mount(Player, { src: 'https://a.test/1.mp4' })
  await settled()
  props.src = 'https://a.test/2.mp4'
  await settled()
  expect(element.querySelector('video')?.src).toBe('https://a.test/2.mp4')
})
