import { distant } from './nature'
import { circle, ellipse, mix, n, path, rect, type Sketch, stroke } from './sketch'

/** A sweeping roof with upturned eaves: foot on 0,0, `ridge` is the width at the top. */
export function eaves(width: number, height: number, ridge = width * 0.36): string {
  const a = width / 2
  const b = ridge / 2
  return `M${n(-a)} ${n(-height * 0.3)}Q${n(-a * 0.86)} 0 ${n(-a * 0.66)} 0H${n(a * 0.66)}Q${n(a * 0.86)} 0 ${n(a)} ${n(-height * 0.3)}Q${n(a * 0.62)} ${n(-height * 0.26)} ${n(b)} ${n(-height)}H${n(-b)}Q${n(-a * 0.62)} ${n(-height * 0.26)} ${n(-a)} ${n(-height * 0.3)}z`
}

/** Lit windows glow at dawn, dusk and night; by day they are dark. */
const pane = (s: Sketch) =>
  s.light.time === 'day' ? mix(s.light.near, '#6b4a3a', 0.35) : s.light.lamp

/** A pagoda on 0,0, about 100 high. */
export function pagoda(s: Sketch, storeys = 5, depth = 0.75): string {
  const { light } = s
  const wall = distant(s, depth, mix(light.wall, '#c98f6b', 0.35))
  const roof = distant(s, depth, light.roof)
  const shine = mix(roof, light.sun, 0.4)
  const shapes = [rect(-19, -5, 38, 7, mix(wall, roof, 0.35))]
  let y = -5
  const step = 78 / storeys
  for (let i = 0; i < storeys; i++) {
    const wide = 28 * (1 - (i / storeys) * 0.48)
    const tall = step * 0.62
    shapes.push(
      rect(-wide / 2, y - tall, wide, tall, wall),
      rect(wide * 0.12, y - tall, wide * 0.38, tall, roof, 'opacity=".22"'),
      path(
        `M-2.4 ${n(y)}v${n(-tall * 0.6)}q2.4-3 4.8 0V${n(y)}zM${n(-wide * 0.38)} ${n(y - 2)}v${n(-tall * 0.42)}h3v${n(tall * 0.42)}zM${n(wide * 0.28)} ${n(y - 2)}v${n(-tall * 0.42)}h3v${n(tall * 0.42)}z`,
        pane(s),
      ),
    )
    y -= tall
    shapes.push(
      `<g transform="translate(0 ${n(y + 1.5)})">${path(eaves(wide * 1.75, step * 0.5, wide * 0.75), roof)}${stroke(`M${n(-wide * 0.875)} ${n(-step * 0.15)}Q${n(-wide * 0.72)} -.4 ${n(-wide * 0.55)} 0H${n(wide * 0.55)}`, shine, 0.8)}</g>`,
    )
    y -= step * 0.38
  }
  shapes.push(
    stroke(`M0 ${n(y + 2)}V${n(y - 14)}`, roof, 1.5),
    circle(0, y - 4, 2.2, roof),
    circle(0, y - 9, 1.5, shine),
  )
  return s.define(shapes.join(''))
}

/** An open pavilion on 0,0, about 44 high. */
export function pavilion(s: Sketch, depth = 0.85): string {
  const { light } = s
  const wood = distant(s, depth, mix('#a8492f', light.near, 0.25))
  const roof = distant(s, depth, light.roof)
  return s.define(
    [
      path('M-24 3L-21-3H21L24 3z', mix(roof, light.wall, 0.45)),
      rect(-16, -22, 32, 19, light.lamp, `opacity="${light.time === 'day' ? 0.12 : 0.55}"`),
      path(
        'M-18-3V-22h2.6V-3zM-7-3V-22h2.2V-3zM5-3V-22h2.2V-3zM15.400-3V-22H18V-3zM-18-8h36v1.500h-36z',
        wood,
      ),
      `<g transform="translate(0 -21)">${path(eaves(62, 19, 5), roof)}${stroke('M-30-5.800Q-26-.4-20 0H20', mix(roof, light.sun, 0.45), 0.9)}</g>`,
      circle(0, -42, 2, roof),
    ].join(''),
  )
}

/** A white-walled house with stepped gables and a dark tiled roof; foot on 0,0. */
export function house(s: Sketch, width: number, height: number, depth = 0.9): string {
  const { light, rnd } = s
  const wall = distant(s, depth, light.wall)
  const tile = distant(s, depth, light.roof)
  const a = width / 2
  const rise = height * 0.3
  const shapes = [
    rect(
      -a,
      -height,
      width,
      height + 1,
      s.fade([
        [0, wall],
        [1, mix(wall, tile, 0.2)],
      ]),
    ),
    rect(a * 0.3, -height, a * 0.7, height + 1, tile, 'opacity=".1"'),
  ]
  if (rnd.chance(0.55)) {
    // the stepped gable that keeps fire from the neighbour
    const steps = `M${n(-a - 2)} ${n(-height)}v${n(-rise * 0.5)}h${n(a * 0.55)}v${n(-rise * 0.5)}h${n(a * 0.9 + 4)}v${n(rise * 0.5)}h${n(a * 0.55)}v${n(rise * 0.5)}z`
    shapes.push(
      path(steps, wall),
      stroke(
        `M${n(-a - 4)} ${n(-height - rise * 0.5)}h${n(a * 0.6 + 1)}M${n(-a * 0.5 - 4)} ${n(-height - rise)}h${n(a + 8)}M${n(a * 0.42 + 3)} ${n(-height - rise * 0.5)}h${n(a * 0.6 + 1)}`,
        tile,
        2.6,
      ),
    )
  } else {
    shapes.push(
      `<g transform="translate(0 ${n(-height + 1)})">${path(eaves(width * 1.28, rise + 4, width * 0.8), tile)}${stroke(`M${n(-width * 0.42)} 0H${n(width * 0.42)}`, mix(tile, light.sun, 0.35), 0.9)}</g>`,
    )
  }
  let panes = ''
  const columns = Math.max(2, Math.round(width / 13))
  const rows = Math.max(1, Math.floor(height / 18))
  const door = rnd.whole(0, columns - 1)
  for (let row = 0; row < rows; row++)
    for (let i = 0; i < columns; i++) {
      const x = -a + (width * (i + 0.5)) / columns
      const y = -height + 6 + row * 17
      if (row === rows - 1 && i === door) panes += `M${n(x - 3)} 0v-11h6v11z`
      else if (rnd.chance(0.8)) panes += `M${n(x - 2.2)} ${n(y)}h4.4v5.500h-4.4z`
    }
  shapes.push(path(panes, pane(s)))
  return s.define(shapes.join(''))
}

/** A stone bridge with arches over water; 0,0 is the middle of the waterline. */
export function bridge(s: Sketch, width: number, arches = 3, depth = 0.85): string {
  const { light } = s
  const stone = distant(s, depth, mix(light.wall, light.roof, 0.3))
  const a = width / 2
  const high = width * 0.2
  const pitch = width / (arches + 0.8)
  let holes = ''
  for (let i = 0; i < arches; i++) {
    const x = (i - (arches - 1) / 2) * pitch
    const r = pitch * (0.4 - Math.abs(i - (arches - 1) / 2) * 0.05)
    holes += `M${n(x - r)} 1a${n(r)} ${n(r)} 0 0 1 ${n(r * 2)} 0z`
  }
  const deck = `M${n(-a)} ${n(-high * 0.16)}Q${n(-a * 0.4)} ${n(-high * 1.2)} 0 ${n(-high * 1.2)}T${n(a)} ${n(-high * 0.16)}`
  return s.define(
    [
      path(`${deck}V1H${n(-a)}z${holes}`, stone, 'fill-rule="evenodd"'),
      stroke(deck, mix(stone, light.sun, 0.5), 1.6),
      `<g transform="translate(0 ${n(-high * 0.16)})">${stroke(deck, mix(stone, light.near, 0.3), 0.9, 'stroke-dasharray="1 4"')}</g>`,
    ].join(''),
  )
}

/** A covered boat with its boatman and mirror image, about 44 long. */
export function boat(s: Sketch, depth = 0.95): string {
  const { light } = s
  const hull = distant(s, depth, mix('#5d3f33', light.near, 0.45))
  const mat = distant(s, depth, mix('#c79a5e', light.near, 0.25))
  return s.define(
    [
      ellipse(0, 4, 22, 2.4, light.near, 'opacity=".25"'),
      path('M-24-4Q-12 1 2 0T24-5Q18 4 8 4.500H-10Q-20 4-24-4z', hull),
      path('M-8-1Q-8-12 1-12T10-1z', mat),
      stroke('M-5-2Q-5-10-1-11M1-1V-12M7-2Q7-9 3-11', hull, 0.6, 'opacity=".6"'),
      path('M-16-1l-1.500-9q2-3 4 0l1 9z', hull),
      circle(-15.2, -13, 1.9, hull),
      path('M-20-13q5-5 10 0z', mat),
      stroke('M-10-16L-21 6', hull, 0.9),
    ].join(''),
  )
}

/** A round paper lantern that hangs from 0,0, about 22 high. */
export function lantern(s: Sketch, color = '#e2553c'): string {
  const { light } = s
  const dark = light.time === 'night' || light.time === 'dusk'
  const paper = s.glow(
    [
      [0, mix(color, '#ffe9a8', dark ? 0.85 : 0.45)],
      [0.65, mix(color, '#ff9d5c', dark ? 0.35 : 0.1)],
      [1, color],
    ],
    'cy=".55"',
  )
  const halo = dark
    ? circle(
        0,
        12,
        26,
        s.glow([
          [0, '#ffb45e', 0.5],
          [0.5, '#ff9a4e', 0.14],
          [1, '#ff9a4e', 0],
        ]),
      )
    : ''
  return s.define(
    [
      halo,
      stroke('M0-6V4', '#8a4a2e', 0.8),
      ellipse(0, 12, 10, 8.4, paper),
      stroke(
        'M0 3.600V20.400M-5 4.800Q-8 12-5 19.200M5 4.800Q8 12 5 19.200',
        mix(color, '#7a2318', 0.4),
        0.5,
        'opacity=".6"',
      ),
      path('M-4 3h8v1.800h-8zM-4 19.400h8v1.800h-8z', '#d9a441'),
      stroke('M-1.600 21.500v7M0 21.500v9M1.600 21.500v7', '#e8a93f', 0.7),
    ].join(''),
  )
}
