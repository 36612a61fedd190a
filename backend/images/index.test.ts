/*
 * Asks the picture host for paths and judges the answers, without a server in between. One helper
 * yields the SVG text behind a path, the other the file as it would be sent, and both cut the path
 * up in the same way. The tests look in turn for sound drawings, repeatable pictures, the fitting
 * file format, and null where a path leads nowhere.
 */
import sharp from 'sharp'
import { expect, test } from 'vitest'
import { drawingAt, imageHost, MEDIA, scene } from '.'
import { pictures } from './pictures'
import { type SceneKind, scenes } from './scenes'

const split = (path: string) => {
  const { pathname, searchParams } = new URL(path, 'http://images')
  return [pathname, searchParams] as const
}
const get = (path: string) => imageHost(...split(path))
const draw = (path: string) => drawingAt(...split(path))

/** The reason why a path gives no sound SVG, or nothing. */
function fault(path: string): string | undefined {
  const text = draw(path)
  if (!text) return `${path}: missing`
  // Broken XML makes DOMParser return a document with a parsererror element instead of throwing.
  // Node has no DOMParser of its own, so the tests need a DOM environment.
  const problem = new DOMParser()
    .parseFromString(text, 'image/svg+xml')
    .querySelector('parsererror')
  if (problem) return `${path}: ${problem.textContent}`
  // A failed sum leaves its word in the text, such as a radius of NaN, and that is still
  // well-formed XML.
  if (/NaN|undefined|Infinity|null/.test(text)) return `${path}: holds no number somewhere`
}

test('every named picture, weather code, map tile and kind of scene is a sound SVG', {
  // Some hundred drawings are parsed.
  timeout: 90_000,
}, () => {
  const kinds = Object.keys(scenes) as SceneKind[]
  // Tile paths take whole numbers only, so the column is cut: at zoom 7, 101.12 becomes 101.
  const paths = [
    ...Object.keys(pictures),
    ...[100, 150, 302, 404, 501, 999].map((code) => `/weather/${code}.png`),
    ...[7, 12, 17].map(
      (z) => `/tile/${z}/${2 ** z * 0.79 - ((2 ** z * 0.79) % 1)}/${2 ** z / 4}.webp`,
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
  expect(draw(scene('scenic', 4012))).toEqual(draw(scene('scenic', '4012')))
  expect(draw(scene('scenic', 4012))).not.toEqual(draw(scene('scenic', 4013)))
  expect(draw(scene('scenic', 4012, { time: 'night' }))).not.toEqual(draw(scene('scenic', 4012)))
})

test.each([
  ['a scene', scene('food', 7), { format: 'webp', width: 800, height: 600 }],
  ['a mark, clear around it', '/index/icon-pos.png', { format: 'webp', hasAlpha: true }],
  ['a scene with words', `${scene('food', 7)}?size=110x49&title=早餐`, { format: 'svg' }],
  ['a mark that turns', '/components/loading.gif', { format: 'svg' }],
])('%s is sent in the form that suits it', async (_, path, expected) => {
  const { type, body = '' } = (await get(path)) ?? {}
  expect(type).toContain(expected.format)
  expect(await sharp(Buffer.from(body)).metadata()).toMatchObject(expected)
})

test('films and music are there; what nobody drew is not', async () => {
  for (const file of MEDIA) expect((await get(`/media/${file}`))?.body.length).toBeGreaterThan(1000)
  // The script make.mjs does lie in the media folder, but only listed names are served.
  for (const path of [
    '/public/none.png',
    '/icon/none.svg',
    '/scene/toString/1.webp',
    '/media/make.mjs',
  ])
    expect(await get(path)).toBeNull()
})
