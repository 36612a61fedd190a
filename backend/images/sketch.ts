import type { Random } from './random'

export const TIMES = ['dawn', 'day', 'dusk', 'night'] as const
export type Time = (typeof TIMES)[number]
export type Point = readonly [number, number]

/** The light of a scene. Everything in it takes its colours from here. */
export interface Light {
  time: Time
  /** from the zenith to the horizon */
  sky: readonly [string, string, string]
  haze: string
  far: string
  near: string
  sun: string
  leaf: string
  water: string
  wall: string
  roof: string
  /** windows, lanterns */
  lamp: string
}

const LIGHTS: Record<Time, readonly Omit<Light, 'time'>[]> = {
  dawn: [
    {
      sky: ['#8fbfd0', '#f3d3bd', '#fdeedd'],
      haze: '#fbe7d8',
      far: '#aebfcf',
      near: '#2c5560',
      sun: '#fff6e0',
      leaf: '#5c8f7d',
      water: '#9fc4cc',
      wall: '#fbf1e6',
      roof: '#4d5f6b',
      lamp: '#ffcf87',
    },
    {
      sky: ['#a9b9dc', '#efc9cf', '#fdeee6'],
      haze: '#f9e4e1',
      far: '#b9b6d0',
      near: '#3a4d69',
      sun: '#fff3e3',
      leaf: '#6f8f8c',
      water: '#b3c4d8',
      wall: '#fdf1ec',
      roof: '#565f78',
      lamp: '#ffcf9a',
    },
  ],
  day: [
    {
      sky: ['#5fbdd6', '#b4e3ea', '#f3faf4'],
      haze: '#e8f6f2',
      far: '#94c8d0',
      near: '#1d5d60',
      sun: '#fffdf0',
      leaf: '#3f9379',
      water: '#6fc4cc',
      wall: '#fdfaf3',
      roof: '#4a5f68',
      lamp: '#ffdf9c',
    },
    {
      sky: ['#7cc3e6', '#c9e7ef', '#fbf8e9'],
      haze: '#f2f6e8',
      far: '#a4cbc6',
      near: '#28604e',
      sun: '#fffbe8',
      leaf: '#6aa265',
      water: '#86c8cb',
      wall: '#fdfaf0',
      roof: '#586463',
      lamp: '#ffdf9c',
    },
    {
      sky: ['#80c4da', '#c9e4e2', '#fbf3df'],
      haze: '#eff0e4',
      far: '#a2c5c6',
      near: '#235460',
      sun: '#fffaf0',
      leaf: '#5f8f83',
      water: '#8fbfc2',
      wall: '#faf7ee',
      roof: '#4c5b63',
      lamp: '#ffe0a8',
    },
  ],
  dusk: [
    {
      sky: ['#5a72a6', '#e8a08c', '#ffdca6'],
      haze: '#fbcda4',
      far: '#c193a4',
      near: '#323659',
      sun: '#fff0c9',
      leaf: '#6a6374',
      water: '#cf9d98',
      wall: '#f8dec6',
      roof: '#4b4664',
      lamp: '#ffc468',
    },
    {
      sky: ['#7d9acb', '#f4b9a8', '#ffe9c4'],
      haze: '#fde0c2',
      far: '#c8a9ba',
      near: '#40486f',
      sun: '#fff6dc',
      leaf: '#74808a',
      water: '#d3b3b5',
      wall: '#fdebd9',
      roof: '#565a7c',
      lamp: '#ffc871',
    },
    {
      sky: ['#58a9bd', '#b9dcc9', '#ffedbd'],
      haze: '#f8e8bd',
      far: '#93bcae',
      near: '#1d4f57',
      sun: '#fff9dd',
      leaf: '#4f8370',
      water: '#8fc0b4',
      wall: '#fbf0d4',
      roof: '#3f5b62',
      lamp: '#ffcc74',
    },
  ],
  night: [
    {
      sky: ['#10254a', '#28557c', '#7fa6b8'],
      haze: '#6c96ac',
      far: '#44708f',
      near: '#0c2036',
      sun: '#fdf5dc',
      leaf: '#24505c',
      water: '#32617e',
      wall: '#b9c7cf',
      roof: '#16304a',
      lamp: '#ffcf7a',
    },
  ],
}

export function lightOf(time: Time, rnd: Random): Light {
  return { time, ...rnd.pick(LIGHTS[time]) }
}

/** Mixes two #rrggbb colours; share 0 is the first, 1 the second. */
export function mix(from: string, to: string, share: number): string {
  const part = (color: string, at: number) => Number.parseInt(color.slice(at, at + 2), 16)
  const channel = (at: number) =>
    Math.round(part(from, at) * (1 - share) + part(to, at) * share)
      .toString(16)
      .padStart(2, '0')
  return `#${channel(1)}${channel(3)}${channel(5)}`
}

const round = (value: number) => Math.round(value * 10) / 10

/** A number as short as a path needs it. */
export const n = (value: number) => String(round(value)).replace(/^(-?)0\./, '$1.')

/** A soft curve through the points. */
export function curve(points: readonly Point[], start = 'M'): string {
  const at = (i: number) => points[Math.max(0, Math.min(points.length - 1, i))] as Point
  // steps are taken from where the pen really is, so that rounding does not add up
  let [x, y] = [round(at(0)[0]), round(at(0)[1])]
  let d = `${start}${n(x)} ${n(y)}`
  for (let i = 0; i < points.length - 1; i++) {
    const [a, b, c, e] = [at(i - 1), at(i), at(i + 1), at(i + 2)]
    const [dx, dy] = [round(c[0] - x), round(c[1] - y)]
    d += `c${n((c[0] - a[0]) / 6)} ${n((c[1] - a[1]) / 6)} ${n(dx - (e[0] - b[0]) / 6)} ${n(dy - (e[1] - b[1]) / 6)} ${n(dx)} ${n(dy)}`
    x += dx
    y += dy
  }
  return d
}

type Stop = readonly [offset: number, color: string, opacity?: number]

/** A sheet of paper: shapes go onto it back to front, gradients and stamps are kept apart. */
export class Sketch {
  /** How the picture sits in a box of another shape: a scene fills it. */
  fit = 'xMidYMid slice'
  private body: string[] = []

  constructor(
    readonly width: number,
    readonly height: number,
    readonly rnd: Random,
    readonly light: Light,
    private defs: string[] = [],
    /** What the picture must show, where it is known. */
    readonly subject = '',
  ) {}

  /** The drawing of the subject, else the usual one, else whichever has its turn. */
  choose<T>(drawings: Record<string, T>, usual?: T): T {
    return Object.hasOwn(drawings, this.subject)
      ? (drawings[this.subject] as T)
      : (usual ?? this.rnd.turn(Object.values(drawings)))
  }

  /** The height of the middle of the sheet: things keep their size by it in any format. */
  get unit(): number {
    return Math.min(this.height, this.width * 0.86)
  }

  add(...shapes: string[]) {
    this.body.push(...shapes)
  }

  /** What `draw` would add, as text. */
  record(draw: () => void): string {
    const before = this.body
    this.body = []
    draw()
    const marks = this.body.join('')
    this.body = before
    return marks
  }

  /** A view into another picture: `draw` works on a sheet of its own that fills the rectangle. */
  inset(x: number, y: number, w: number, h: number, draw: (view: Sketch) => void, clip = '') {
    const view = new Sketch(w, h, this.rnd, this.light, this.defs)
    draw(view)
    let style = ''
    if (clip) {
      const id = `s${this.defs.length}`
      this.defs.push(`<clipPath id="${id}">${clip}</clipPath>`)
      style = `<g clip-path="url(#${id})">`
    }
    this.add(
      `<svg x="${n(x)}" y="${n(y)}" width="${n(w)}" height="${n(h)}" viewBox="0 0 ${n(w)} ${n(h)}">${style}${view.body.join('')}${clip && '</g>'}</svg>`,
    )
  }

  /** Keeps a shape to be stamped many times with `stamp`. */
  define(shape: string): string {
    const id = `s${this.defs.length}`
    this.defs.push(`<g id="${id}">${shape}</g>`)
    return id
  }

  stamp(id: string, x: number, y: number, scale = 1, attributes = '', flip = false) {
    const size = scale.toFixed(2).replace(/^0/, '')
    this.add(
      `<use href="#${id}" transform="translate(${n(x)} ${n(y)})scale(${flip ? `-${size} ` : ''}${size})"${attributes && ` ${attributes}`}/>`,
    )
  }

  /** A gradient from top to bottom of the shape, or of the sheet where from and to are given. */
  fade(stops: readonly Stop[], from?: number, to?: number): string {
    const line =
      from === undefined
        ? 'x2="0" y2="1"'
        : `gradientUnits="userSpaceOnUse" x1="0" x2="0" y1="${n(from)}" y2="${n(to ?? this.height)}"`
    return this.gradient('linearGradient', line, stops)
  }

  /** A gradient from left to right of the shape. */
  across(stops: readonly Stop[]): string {
    return this.gradient('linearGradient', '', stops)
  }

  glow(stops: readonly Stop[], where = ''): string {
    return this.gradient('radialGradient', where, stops)
  }

  private gradient(tag: string, attributes: string, stops: readonly Stop[]): string {
    const id = `g${this.defs.length}`
    const inner = stops
      .map(
        ([offset, color, opacity]) =>
          `<stop${offset ? ` offset="${Math.round(offset * 100) / 100}"` : ''} stop-color="${color}"${opacity === undefined ? '' : ` stop-opacity="${opacity}"`}/>`,
      )
      .join('')
    this.defs.push(`<${tag} id="${id}"${attributes && ` ${attributes}`}>${inner}</${tag}>`)
    return `url(#${id})`
  }

  toString(): string {
    const marks = `<defs>${this.defs.join('')}</defs>${this.body.join('')}`
    // a minus sign or a second point parts two numbers of a path as well as a blank does
    const short = marks.replace(/ d="[^"]+"/g, (d) =>
      d.replace(/(\d) -/g, '$1-').replace(/(\.\d+) \./g, '$1.'),
    )
    return `<svg xmlns="http://www.w3.org/2000/svg" width="${this.width * 2}" height="${this.height * 2}" viewBox="0 0 ${this.width} ${this.height}" preserveAspectRatio="${this.fit}" stroke-linecap="round">${short}</svg>`
  }
}

export const rect = (x: number, y: number, w: number, h: number, fill: string, more = '') =>
  `<rect x="${n(x)}" y="${n(y)}" width="${n(w)}" height="${n(h)}" fill="${fill}"${more && ` ${more}`}/>`
export const circle = (x: number, y: number, r: number, fill: string, more = '') =>
  `<circle cx="${n(x)}" cy="${n(y)}" r="${n(r)}" fill="${fill}"${more && ` ${more}`}/>`
export const ellipse = (x: number, y: number, rx: number, ry: number, fill: string, more = '') =>
  `<ellipse cx="${n(x)}" cy="${n(y)}" rx="${n(rx)}" ry="${n(ry)}" fill="${fill}"${more && ` ${more}`}/>`
export const path = (d: string, fill: string, more = '') =>
  `<path d="${d}" fill="${fill}"${more && ` ${more}`}/>`
export const stroke = (d: string, color: string, width: number, more = '') =>
  `<path d="${d}" fill="none" stroke="${color}" stroke-width="${n(width)}"${more && ` ${more}`}/>`
export const group = (x: number, y: number, scale: number, ...shapes: string[]) =>
  `<g transform="translate(${n(x)} ${n(y)})scale(${scale.toFixed(2)})">${shapes.join('')}</g>`
