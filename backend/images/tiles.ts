/*
 * Draws one square map tile as SVG text, or gives null for a place outside the grid. Noise fields
 * stand for water, woods and roads. `tile` samples a field on a small grid, then `area` turns it
 * into filled shapes or `contour` into lines. Houses come straight from the hash, one cell at a
 * time. The path data goes through `fill` and `line` into one shared list, so the order of the
 * calls is the order of painting: woods lowest, roads on top.
 */
import { n } from './sketch'

// A map of a country that nobody has been to. Everything is a function of the place on the globe
// (both axes from 0 to 1), so tiles meet at their edges and agree between zoom levels.

const SIZE = 256
/**
 * Squares along each side of a tile for sampling. With 16 of them a square is 16 units wide, and
 * curves are straight lines within it.
 */
const CELLS = 16

/**
 * Mixes two whole numbers and a seed into a repeatable value from 0 up to, but not including, 1.
 * Another seed gives an unrelated pattern at the same place.
 */
const hash = (x: number, y: number, seed: number) => {
  let h = Math.imul(x, 374761393) ^ Math.imul(y, 668265263) ^ Math.imul(seed, 2246822519)
  h = Math.imul(h ^ (h >>> 13), 1274126177)
  return ((h ^ (h >>> 16)) >>> 0) / 4294967296
}

/** Smooth noise from -1 to 1. */
function noise(x: number, y: number, seed: number): number {
  // The hash gives values only at whole numbers, so the four around the point are blended. Easing
  // flattens the slope at those corners; a plain linear blend would show creases along the
  // lattice.
  const [i, j] = [Math.floor(x), Math.floor(y)]
  const ease = (t: number) => t * t * (3 - 2 * t)
  const [u, v] = [ease(x - i), ease(y - j)]
  const row = (k: number) => hash(i, j + k, seed) * (1 - u) + hash(i + 1, j + k, seed) * u
  return (row(0) * (1 - v) + row(1) * v) * 2 - 1
}

type Field = (x: number, y: number) => number

const river: Field = (x, y) => noise(x * 700, y * 700, 1) + 0.3 * noise(x * 2900, y * 2900, 2)
/**
 * The subtracted number sets how rare lakes are: the noise reaches at most 1.35, so only places
 * above 0.82 count as water.
 */
const lake: Field = (x, y) =>
  noise(x * 1900, y * 1900, 3) + 0.35 * noise(x * 7600, y * 7600, 4) - 0.82
const wood: Field = (x, y) =>
  noise(x * 2600, y * 2600, 5) + 0.4 * noise(x * 14000, y * 14000, 6) - 0.3

const garden: Field = (x, y) =>
  noise(x * 42000, y * 42000, 7) + 0.3 * noise(x * 160000, y * 160000, 8) - 0.62

/** Roads of a level run along the whole numbers of two bent axes. */
export const road =
  (level: number, axis: 0 | 1): Field =>
  (x, y) => {
    // At zoom `level` one tile spans 0.8 of an axis, so parallel roads lie about 1.25 tiles apart.
    // The seed differs for each level and axis, so their bends are unrelated.
    const scale = 2 ** level * 0.8
    const bend = 0.42 * noise(x * scale * 0.7, y * scale * 0.7, level * 2 + axis)
    return (axis ? y * scale + x * scale * 0.22 : x * scale - y * scale * 0.16) + bend
  }

/** Blocks of houses, one to a cell of a fine grid. */
function houses(z: number, tx: number, ty: number): string {
  // The cells belong to the grid of zoom 19, so a house keeps its cell and shape at other zooms.
  // At zoom 16 a tile holds 8 by 8 cells of 32 units.
  const count = 2 ** (19 - z)
  const size = SIZE / count
  let d = ''
  for (let j = 0; j < count; j++)
    for (let i = 0; i < count; i++) {
      const [x, y] = [tx * count + i, ty * count + j]
      if (hash(x, y, 9) < 0.4) continue
      // Width stays below 0.75 and height below 0.7 of a cell. With the offsets of 0.12 and 0.15 a
      // house never reaches its neighbour's cell.
      const [w, h] = [0.3 + hash(x, y, 10) * 0.45, 0.3 + hash(x, y, 11) * 0.4]
      d += `M${n((i + 0.12) * size)} ${n((j + 0.15) * size)}h${n(w * size)}v${n(h * size)}h${n(-w * size)}z`
    }
  return d
}

export function tile(z: number, tx: number, ty: number): string | null {
  const span = 2 ** z
  // Asking for what is valid and negating it turns away NaN as well, which fails every comparison.
  if (!(z >= 0 && z <= 19 && tx >= 0 && ty >= 0 && tx < span && ty < span)) return null

  const sample = (field: Field, margin: number) => {
    const grid: number[][] = []
    // Both edges are sampled, so 16 squares need 17 points. A margin adds points beyond the tile
    // and shifts the indexes: the tile's own corner sits at `[margin][margin]`.
    for (let j = -margin; j <= CELLS + margin; j++) {
      const line: number[] = []
      for (let i = -margin; i <= CELLS + margin; i++)
        line.push(field((tx + i / CELLS) / span, (ty + j / CELLS) / span))
      grid.push(line)
    }
    return grid
  }
  const step = SIZE / CELLS

  /** The lines along which a field is a whole number (or just zero). */
  const contour = (field: Field, whole: boolean, margin = 1) => {
    const grid = sample(field, margin)
    let d = ''
    for (let j = 0; j < grid.length - 1; j++)
      for (let i = 0; i < grid.length - 1; i++) {
        const corners = [
          [i, j],
          [i + 1, j],
          [i + 1, j + 1],
          [i, j + 1],
        ] as const
        const values = corners.map(([a, b]) => grid[b]?.[a] ?? 0)
        const low = whole ? Math.ceil(Math.min(...values)) : 0
        const high = whole ? Math.floor(Math.max(...values)) : 0
        for (let level = low; level <= high; level++) {
          const ends: string[] = []
          corners.forEach(([ax, ay], k) => {
            const [bx, by] = corners[(k + 1) % 4] as readonly [number, number]
            const [a, b] = [(values[k] ?? 0) - level, (values[(k + 1) % 4] ?? 0) - level]
            // A corner exactly on the level counts as above it. Signs around a closed square
            // change an even number of times, so the ends below come in pairs.
            if (a < 0 === b < 0) return
            // The share of the edge before the crossing: with a = -1 and b = 3 it is 0.25. The
            // signs differ here, so the divisor is not zero.
            const t = a / (a - b)
            ends.push(
              `${n((ax + (bx - ax) * t - margin) * step)} ${n((ay + (by - ay) * t - margin) * step)}`,
            )
          })
          for (let k = 0; k + 1 < ends.length; k += 2) d += `M${ends[k]}L${ends[k + 1]}`
        }
      }
    return d
  }

  /** The area where a field is above zero. */
  const area = (field: Field) => {
    const grid = sample(field, 0)
    let d = ''
    for (let j = 0; j < CELLS; j++)
      for (let i = 0; i < CELLS; i++) {
        const corners = [
          [i, j],
          [i + 1, j],
          [i + 1, j + 1],
          [i, j + 1],
        ] as const
        const values = corners.map(([a, b]) => grid[b]?.[a] ?? 0)
        if (values.every((value) => value > 0)) {
          // Full squares in a row become one rectangle, which keeps the path short. The next
          // square shares two corners with this one, so only its two right-hand corners are
          // tested.
          let run = 1
          while (
            i + run < CELLS &&
            (grid[j]?.[i + run + 1] ?? 0) > 0 &&
            (grid[j + 1]?.[i + run + 1] ?? 0) > 0
          )
            run++
          d += `M${i * step} ${j * step}h${run * step}v${step}h${-run * step}z`
          // The loop's own step adds the last one.
          i += run - 1
          continue
        }
        const points: string[] = []
        corners.forEach(([ax, ay], k) => {
          const [bx, by] = corners[(k + 1) % 4] as readonly [number, number]
          const [a, b] = [values[k] ?? 0, values[(k + 1) % 4] ?? 0]
          // Walking round the square keeps the corners above zero and adds a point wherever an
          // edge crosses zero. One such corner gives a triangle, three give a pentagon.
          if (a > 0) points.push(`${ax * step} ${ay * step}`)
          if (a > 0 !== b > 0) {
            const t = a / (a - b)
            points.push(`${n((ax + (bx - ax) * t) * step)} ${n((ay + (by - ay) * t) * step)}`)
          }
        })
        if (points.length > 2) d += `M${points.join('L')}z`
      }
    return d
  }

  const layers: string[] = []
  // An empty path adds no layer. The thin stroke in the fill's own colour covers the hairlines
  // between neighbouring pieces.
  const fill = (d: string, color: string) =>
    d && layers.push(`<path d="${d}" fill="${color}" stroke="${color}" stroke-width=".8"/>`)
  const line = (d: string, color: string, width: number) =>
    d && layers.push(`<path d="${d}" fill="none" stroke="${color}" stroke-width="${n(width)}"/>`)

  fill(area(wood), '#dcebd0')
  if (z >= 15) fill(houses(z, tx, ty), '#e6e3da')
  if (z >= 12) fill(area(garden), '#d2e8c6')
  fill(area(lake), '#b3dde9')
  const broad = Math.max(1.6, 20 * 2 ** (z - 14))
  // A wide river whose middle lies outside the tile can still reach into it, so the margin grows
  // with half its width. At zoom 17 it is 160 units wide, which takes 6 squares. The cap of 16
  // limits the grid to 49 points a side.
  const course = contour(river, false, Math.min(16, 1 + Math.ceil(broad / 2 / step)))
  line(course, '#a5d4e2', broad + 1.4)
  line(course, '#b3dde9', broad)

  // wide roads from afar, streets from near
  const roads: [string, number, boolean][] = []
  for (const level of [8, 11, 14, 16]) {
    const near = z - level
    // Level 8 shows from zoom 7 to 14, level 11 from 10 to 17. Below zoom 7 there are no roads.
    if (near < -1 || near > 6) continue
    const main = level <= 11
    // Roads widen by half with each zoom until the limit: a main road two zooms past its level is
    // 8.1 units wide. Half of the widest still fits the default margin of one square.
    const width = Math.min(main ? 14 : 11, (main ? 2.4 : 2.2) * 1.5 ** (near + 1))
    for (const axis of [0, 1] as const)
      roads.unshift([contour(road(level, axis), true), width, main])
  }
  // All edges are painted before any surface, so crossings stay open instead of being cut by
  // another road's edge. Finer levels were put in front, which leaves the main roads on top.
  for (const [d, width, main] of roads) line(d, main ? '#efd08f' : '#d9d4c6', width + 1.6)
  for (const [d, width, main] of roads) line(d, main ? '#ffebba' : '#ffffff', width)

  return (
    `<svg xmlns="http://www.w3.org/2000/svg" width="${SIZE * 2}" height="${SIZE * 2}" viewBox="0 0 ${SIZE} ${SIZE}" stroke-linecap="round">` +
    `<path d="M0 0h${SIZE}v${SIZE}H0z" fill="#f1efe8"/>${layers.join('')}</svg>`
  )
}
