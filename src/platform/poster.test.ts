import { expect, test, vi } from 'vitest'
import { breakLines, drawPoster } from './poster'

test.each([
  ['一二三', 2, ['一二三']],
  ['一二三四五六', 2, ['一二三', '四五六']],
  ['一二三四五六七', 2, ['一二三', '四五六...']],
  ['一二🦀四', 1, ['一二🦀...']],
])('%s on %i lines of three', (text, most, lines) => {
  expect(breakLines(text, (line) => [...line].length >= 3, most)).toEqual(lines)
})

test('a picture that never comes does not keep the visitor waiting', async () => {
  vi.useFakeTimers()
  vi.stubGlobal(
    'Image',
    class {
      decode = () => new Promise(() => {})
    },
  )
  vi.spyOn(HTMLCanvasElement.prototype, 'getContext').mockReturnValue({ scale() {} } as never)
  const draw = vi.fn(({ picture }) => picture('/cover.webp', [0, 0, 1, 1]))
  const refused = expect(drawPoster({ width: 1, height: 1, draw })).rejects.toThrow('too slow')
  await vi.advanceTimersByTimeAsync(20_000)
  await refused
})
