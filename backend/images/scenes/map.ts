/*
 * Paints an illustrated map from flat ground up to pins: land, woods, river, roads, dotted track,
 * small drawings, markers and a compass. Lines that cross the sheet come from one helper that
 * makes wavy points, and the little pictures are stamped at scales tied to the height. The order
 * of the calls decides what covers what.
 */
import { boat, pagoda, pavilion } from '../buildings'
import { tree } from '../nature'
import {
  circle,
  curve,
  ellipse,
  mix,
  n,
  type Point,
  path,
  rect,
  type Sketch,
  stroke,
} from '../sketch'

/** An illustrated map: river, roads, hills and sights as little drawings. */
export function map(s: Sketch) {
  const { rnd, width: w, height: h } = s
  const [land, wood, river] = rnd.pick([
    ['#eaf1d8', '#c9dfae', '#9fdbe6'],
    ['#f7edd6', '#dfe0b0', '#a9d9dc'],
    ['#e3f1ea', '#b9dcc6', '#a3d4ee'],
  ] as const)
  s.add(rect(0, 0, w, h, land))
  // Eight points from x = -20 to w + 20, so both ends lie off the sheet. The y value moves evenly
  // from fromY to toY, with a sine of height swing added; the random phase keeps two lines from
  // waving alike.
  const line = (fromY: number, toY: number, swing: number): Point[] => {
    const phase = rnd() * 6
    return Array.from({ length: 8 }, (_, i) => [
      (i / 7) * (w + 40) - 20,
      fromY + ((toY - fromY) * i) / 7 + Math.sin(i * 1.1 + phase) * swing,
    ])
  }
  for (let i = 0; i < 5; i++) {
    const [x, y] = [rnd() * w, rnd() * h]
    s.add(
      ellipse(x, y, w * rnd.between(0.1, 0.2), h * rnd.between(0.08, 0.16), wood, 'opacity=".7"'),
    )
  }
  // Three strokes follow the same curve: the pale one is wider by 0.02 of the height and shows as
  // a bank on both sides.
  const stream = curve(line(h * rnd.between(0.2, 0.4), h * rnd.between(0.6, 0.85), h * 0.09))
  s.add(
    stroke(stream, mix(river, '#ffffff', 0.6), h * 0.12),
    stroke(stream, river, h * 0.1),
    stroke(stream, '#ffffff', 1.4, 'opacity=".6" stroke-dasharray="16 22"'),
  )
  const roads = [
    curve(line(h * 0.88, h * 0.16, h * 0.06)),
    curve(
      Array.from(
        { length: 6 },
        (_, i) =>
          [w * 0.3 + i * w * 0.06 + Math.sin(i * 1.3) * w * 0.05, (i / 5) * (h + 40) - 20] as const,
      ),
    ),
  ]
  for (const road of roads) s.add(stroke(road, '#d9c9a6', 7), stroke(road, '#ffffff', 5))
  const track = curve(line(h * 0.7, h * 0.3, h * 0.14))
  s.add(stroke(track, '#ff8a6b', 3, 'stroke-dasharray="1 8"'))
  const hill = s.define(
    path('M-34 0Q-20-34-8-38Q4-30 10-20Q18-30 24-26Q32-16 40 0z', mix('#7fb9a8', land, 0.1)) +
      path('M-8-38Q4-30 10-20Q6-8 12 0H-4Q-14-18-8-38z', '#5f9f92', 'opacity=".5"') +
      path('M-15-28Q-10-37-8-38Q-2-35 0-30Q-5-25-8-29Q-12-24-15-28z', '#ffffff'),
  )
  const trees = [tree(s, 'broad', 0.7), tree(s, 'blossom', 0.8), tree(s, 'pine', 0.7)]
  const sights = [pagoda(s, 5, 0.9), pavilion(s, 0.9), hill, hill, boat(s, 0.9)]
  for (let i = 0; i < 16; i++) {
    // Steps of 0.382, taken modulo 1, spread x without clusters while y goes down evenly: i = 3
    // gives 0.146 and so x = 0.174 * w.
    const [x, y] = [w * (((i * 0.382) % 1) * 0.92 + 0.04), h * (0.12 + (i / 16) * 0.86)]
    if (i % 3 === 1)
      s.stamp(sights[(i + rnd.whole(0, 1)) % 4] as string, x, y, (h / 300) * (i % 2 ? 0.6 : 0.8))
    else
      for (let k = 0; k < 2; k++)
        s.stamp(rnd.pick(trees), x + k * 12 - 6, y + k * 4, (h / 300) * rnd.between(0.28, 0.42))
  }
  const pins = ['#ff6f5c', '#51cadf', '#ffb53e', '#6fb98a']
  // The tip of a pin is at 0,0, so x and y name the spot it marks.
  pins.forEach((color, i) => {
    const [x, y] = [w * (0.18 + i * 0.21), h * (0.32 + ((i * 0.37) % 0.5))]
    s.add(
      `<g transform="translate(${n(x)} ${n(y)})scale(${(h / 300).toFixed(2)})">`,
      ellipse(0, 1, 8, 3, '#3a4a44', 'opacity=".25"') +
        path('M0 0C-14-18-17-25-17-32a17 17 0 0 1 34 0C17-25 14-18 0 0z', color) +
        circle(0, -32, 7.5, '#ffffff'),
      '</g>',
    )
  })
  s.add(
    `<g transform="translate(${n(w * 0.91)} ${n(h * 0.15)})scale(${(h / 330).toFixed(2)})">`,
    circle(0, 0, 24, '#ffffff', 'opacity=".85"') +
      path('M0-20L6 0H-6z', '#ff6f5c') +
      path('M0 20L6 0H-6z', '#b9cbd0') +
      circle(0, 0, 2.4, '#ffffff'),
    '</g>',
  )
}
