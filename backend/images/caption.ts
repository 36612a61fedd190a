import { escaped } from './poster'
import type { SceneKind } from './scenes'

interface Lettering {
  x: number
  /** Baseline of each line. */
  lines: readonly [y: number, size: number][]
  color: string
  spacing: number
}

/** Where the pictures that leave room for words take them. */
const letterings: Partial<Record<SceneKind, Lettering>> = {
  advert: {
    x: 180,
    lines: [
      [176, 46],
      [212, 15],
    ],
    color: '#fff',
    spacing: 6,
  },
  popup: {
    x: 150,
    lines: [
      [148, 32],
      [176, 14],
      [240, 15],
    ],
    color: '#c8462e',
    spacing: 1,
  },
}

/** Sets the lines of the query into the room that the picture leaves for them. */
export function withCaption(picture: string, kind: SceneKind, query: URLSearchParams): string {
  const lettering = letterings[kind]
  if (!lettering) return picture
  const { x, lines, color, spacing } = lettering
  const shadow = color === '#fff' ? ' style="text-shadow:0 2px 12px rgb(30 50 80/45%)"' : ''
  const words = query
    .getAll('line')
    .slice(0, lines.length)
    .map((line, index) => {
      const [y, size] = lines[index] as [number, number]
      return `<text x="${x}" y="${y}" font-size="${size}" font-weight="${index ? 500 : 700}">${escaped(line)}</text>`
    })
    .join('')
  return picture.replace(
    /<\/svg>$/,
    `<g fill="${color}" text-anchor="middle" letter-spacing="${spacing}" font-family="PingFang SC,Noto Sans CJK SC,Noto Sans SC,sans-serif"${shadow}>${words}</g></svg>`,
  )
}
