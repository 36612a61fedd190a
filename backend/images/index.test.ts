import { expect, test } from 'vitest'
import { imageHost, MEDIA, scene } from '.'
import { pictures } from './pictures'
import { type SceneKind, scenes } from './scenes'

const get = (path: string) => {
  const url = new URL(path, 'http://images')
  return imageHost(url.pathname, url.searchParams)
}

/** The reason why a path gives no sound SVG, or nothing. */
function fault(path: string): string | undefined {
  const picture = get(path)
  if (picture?.type !== 'image/svg+xml') return `${path}: missing`
  const text = String(picture.body)
  const problem = new DOMParser()
    .parseFromString(text, 'image/svg+xml')
    .querySelector('parsererror')
  if (problem) return `${path}: ${problem.textContent}`
  if (/NaN|undefined|Infinity|null/.test(text)) return `${path}: holds no number somewhere`
}

test('every named picture, weather code, map tile and kind of scene is a sound SVG', {
  // Some hundred drawings are parsed.
  timeout: 30_000,
}, () => {
  const kinds = Object.keys(scenes) as SceneKind[]
  const paths = [
    ...Object.keys(pictures),
    ...[100, 150, 302, 404, 501, 999].map((code) => `/weather/${code}.png`),
    ...[7, 12, 17].map(
      (z) => `/tile/${z}/${2 ** z * 0.79 - ((2 ** z * 0.79) % 1)}/${2 ** z / 4}.svg`,
    ),
    '/icon/house-fill.svg?color=51cadf',
    '/menu/bed-fill.svg?color=ffb64f&to=ff8154',
    ...kinds.flatMap((kind) =>
      Array.from({ length: 12 }, (_, id) =>
        scene(kind, id, { wide: id % 3 === 1, tall: id % 3 === 2 }),
      ),
    ),
  ]
  expect(paths.map(fault).filter(Boolean)).toEqual([])
})

test('an id always gives the same picture, another id another one', () => {
  expect(get(scene('scenic', 4012))).toEqual(get(scene('scenic', '4012')))
  expect(get(scene('scenic', 4012))).not.toEqual(get(scene('scenic', 4013)))
  expect(get(scene('scenic', 4012, { time: 'night' }))).not.toEqual(get(scene('scenic', 4012)))
})

test('films and music are there; what nobody drew is not', () => {
  expect(
    MEDIA.map((file) => get(`/media/${file}`)?.body.length ?? 0).every((size) => size > 1000),
  ).toBe(true)
  for (const path of [
    '/public/none.png',
    '/icon/none.svg',
    '/scene/toString/1.svg',
    '/media/make.mjs',
  ])
    expect(get(path)).toBeNull()
})
