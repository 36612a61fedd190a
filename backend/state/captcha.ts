import { randomInt, randomUUID } from 'node:crypto'
import type { CaptchaPuzzle } from '../../src/subjects/login/api'
import { toPixels } from '../images/pixels'
import { drawScene } from '../images/scenes'

const WIDTH = 300
const HEIGHT = 160
const PIECE = 56
/** How far from the hole the piece may be dropped, in points. */
const TOLERANCE = 5
const LIFETIME = 5 * 60_000

/** Entries that can be taken once and are forgotten after a while. */
function once<T>() {
  const entries = new Map<string, { value: T; until: number }>()
  return {
    add(value: T) {
      const now = Date.now()
      for (const [id, { until }] of entries) if (until < now) entries.delete(id)
      const id = randomUUID()
      entries.set(id, { value, until: now + LIFETIME })
      return id
    },
    peek: (id: string) => entries.get(id)?.value,
    take(id: string) {
      const entry = entries.get(id)
      entries.delete(id)
      return entry && entry.until >= Date.now() ? entry.value : undefined
    },
  }
}

const puzzles = once<number>()
const passes = once<true>()

// A square with a knob on its right side and a notch in its top.
const OUTLINE = 'M5 15h13a7 7 0 1 1 13 0h13v13a7 7 0 1 1 0 13v13H5z'

/** The background is drawn to pixels, so that the pictures do not tell where the hole is. */
export async function newPuzzle(): Promise<CaptchaPuzzle> {
  const x = randomInt(PIECE + 20, WIDTH - PIECE)
  const y = randomInt(0, HEIGHT - PIECE)
  const draw = async (left: number, width: number, marks: string) => {
    const svg = `<svg xmlns="http://www.w3.org/2000/svg" width="${width * 2}" height="${HEIGHT * 2}" viewBox="${left} 0 ${width} ${HEIGHT}">
      <clipPath id="piece"><path transform="translate(${x} ${y})" d="${OUTLINE}"/></clipPath>${marks}</svg>`
    return `data:image/webp;base64,${(await toPixels(svg)).toString('base64')}`
  }
  const ground = `<image width="${WIDTH}" height="${HEIGHT}" preserveAspectRatio="xMidYMid slice"
    href="data:image/svg+xml;base64,${Buffer.from(drawScene('scenic', randomUUID(), 'wide')).toString('base64')}"/>`
  const outline = (style: string) =>
    `<path transform="translate(${x} ${y})" d="${OUTLINE}" ${style}/>`
  return {
    id: puzzles.add(x),
    width: WIDTH,
    height: HEIGHT,
    pieceWidth: PIECE,
    picture: await draw(
      0,
      WIDTH,
      ground + outline('fill="#0b1c26" fill-opacity=".5" stroke="#fff" stroke-opacity=".75"'),
    ),
    piece: await draw(
      x,
      PIECE,
      `<g clip-path="url(#piece)">${ground}</g>${outline('fill="none" stroke="#fff" stroke-width="2"')}`,
    ),
  }
}

/** Checks a puzzle, once; answers the pass for one SMS where the piece fits. */
export function solve(id: string, x: number): string | undefined {
  const hole = puzzles.take(id)
  if (hole !== undefined && Math.abs(hole - Number(x)) <= TOLERANCE) return passes.add(true)
}

/** Whether a pass is good; it is used up by this. */
export const usePass = (pass: unknown) => passes.take(String(pass)) === true

/** Where the hole of a puzzle is, for tests. */
export const answerOf = (id: string) => puzzles.peek(id)
