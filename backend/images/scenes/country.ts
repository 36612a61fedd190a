import { house, pavilion } from '../buildings'
import {
  birds,
  clouds,
  crest,
  grass,
  grove,
  heightAt,
  hills,
  mist,
  sky,
  type Tree,
  tree,
  twig,
} from '../nature'
import { circle, curve, mix, n, type Point, path, type Sketch, stroke } from '../sketch'
import { waterTown } from './scenic'

const dim = (s: Sketch) => ({ day: 0.04, dawn: 0.12, dusk: 0.3, night: 0.62 })[s.light.time]

/** Flooded terraces that step down the slope and hold the sky. */
function terraces(s: Sketch) {
  const { rnd, light, width: w, height: h } = s
  const [sunX] = sky(s, h * 0.42)
  clouds(s, h * 0.36, 2)
  hills(s, crest(s, h * 0.42, h * 0.26, 'peaks'), h * 0.56, 0.1)
  hills(s, crest(s, h * 0.46, h * 0.18, 'soft'), h * 0.6, 0.26, { wooded: true })
  mist(s, h * 0.45, h * 0.05, 0.8)
  const green = rnd.pick([
    ['#cfe08c', '#5c9f62'],
    ['#f0d377', '#c29a45'],
    ['#a9d8a0', '#3f8f6d'],
  ] as const)
  const homes = rnd.between(0.25, 0.75) * w
  const [p, q] = [rnd() * 6, rnd() * 6]
  const count = 12
  for (let i = 0; i < count; i++) {
    const t = i / (count - 1)
    const y = h * (0.47 + 0.56 * t ** 1.35)
    const swing = h * (0.02 + 0.032 * t)
    const line: Point[] = []
    for (let k = -1; k <= 9; k++) {
      const x = (k / 8) * w
      line.push([
        x,
        y + swing * Math.sin(k * 0.9 + p + t * 2.4) + swing * 0.6 * Math.sin(k * 1.9 + q + t),
      ])
    }
    const flooded = i % 3 !== 1
    const land = mix(mix(green[0], green[1], t), light.near, dim(s))
    const edge = curve(line)
    s.add(
      path(
        `${edge}V${n(h + 9)}H-50z`,
        flooded
          ? s.across([
              [0, mix(light.sky[1], land, 0.25)],
              [sunX / w, mix(light.sky[2], light.sun, 0.6)],
              [1, mix(light.sky[1], land, 0.3)],
            ])
          : land,
        `stroke="${mix(land, light.near, 0.28)}" stroke-width="${n(1.6 + t * 5)}"`,
      ),
      `<g transform="translate(0 ${n(-1 - t * 1.6)})">${stroke(edge, mix(land, light.sun, 0.42), 0.7 + t * 1.8)}</g>`,
    )
    if (i === 3 || i === 6) {
      const size = h * (i === 3 ? 0.05 : 0.085)
      const trees = [tree(s, rnd.pick<Tree>(['broad', 'bamboo', 'blossom']), 0.5 + t * 0.4)]
      const x0 = i === 3 ? homes : w - homes
      grove(s, trees, line, x0 - size * 2, x0 + size * 2, 4, size / 55)
      for (let k = 0; k < 3; k++) {
        const x = x0 + (k - 1) * size * 1.3
        s.stamp(house(s, size * 1.3, size, 0.5 + t * 0.4), x, heightAt(line, x) + 1)
      }
    }
  }
  twig(s, sunX > w / 2 ? 'left' : 'right')
}

/** Rows of flowers or crops that run to the hills, farmhouses at their end. */
function fields(s: Sketch) {
  const { rnd, light, width: w, height: h } = s
  const horizon = h * 0.54
  sky(s, horizon)
  clouds(s, horizon, 3)
  hills(s, crest(s, horizon, h * 0.3, rnd.pick(['peaks', 'soft', 'towers'])), horizon + 4, 0.1)
  hills(s, crest(s, horizon, h * 0.16, 'soft'), horizon + 4, 0.28, { wooded: true })
  mist(s, horizon - 6, h * 0.04, 0.7)
  const crop = rnd.turn([
    ['#ffd84f', '#86b45c'],
    ['#b79be0', '#7aa873'],
    ['#f59bb0', '#7fb27a'],
    ['#b9dd7a', '#67a763'],
    ['#f0c25c', '#b58b45'],
  ] as const)
  const [bloom, stem] = crop.map((color) => mix(color, light.near, dim(s))) as [string, string]
  const base = mix(stem, light.haze, 0.25)
  s.add(
    `<rect y="${n(horizon)}" width="${w}" height="${n(h - horizon)}" fill="${s.fade([
      [0, mix(base, light.haze, 0.4)],
      [1, mix(stem, light.near, 0.25)],
    ])}"/>`,
  )
  const eye = w * rnd.between(0.35, 0.65)
  let rows = ''
  let tops = ''
  for (let i = -9; i <= 9; i++) {
    const near = eye + i * w * 0.17
    const far = eye + i * w * 0.026
    rows += `M${n(far)} ${n(horizon)}L${n(near - w * 0.055)} ${h + 4}h${n(w * 0.105)}z`
    for (let k = 0; k < 9; k++) {
      const t = ((k + rnd()) / 9) ** 1.6
      const x = far + (near - far) * t
      const r = 0.6 + t * 7
      tops += `M${n(x - r)} ${n(horizon + t * (h - horizon))}q${n(r)} ${n(-r * 1.7)} ${n(r * 2)} 0`
    }
  }
  s.add(
    path(
      rows,
      s.fade(
        [
          [0, mix(bloom, light.haze, 0.45)],
          [1, bloom],
        ],
        horizon,
        h,
      ),
    ),
    path(tops, mix(bloom, light.sun, 0.4), 'opacity=".8"'),
  )
  const x0 = eye + w * rnd.pick([-0.26, 0.26])
  const trees = [tree(s, rnd.pick<Tree>(['broad', 'cypress', 'maple']), 0.6)]
  for (let k = 0; k < 6; k++)
    s.stamp(
      trees[0] as string,
      x0 + (k - 2.5) * w * 0.07,
      horizon + 5,
      (h / 640) * rnd.between(0.8, 1.3),
    )
  for (let k = 0; k < 4; k++)
    s.stamp(
      house(s, h * 0.13, h * rnd.between(0.07, 0.1), 0.72),
      x0 + (k - 1.5) * h * 0.12,
      horizon + 8,
    )
  birds(s, w * 0.4, h * 0.2)
}

/** A hamlet between trees at the foot of the hills. */
function hamlet(s: Sketch) {
  const { rnd, light, width: w, height: h } = s
  const [sunX] = sky(s, h * 0.6)
  clouds(s, h * 0.5, 2)
  for (let i = 0; i < 3; i++) {
    hills(
      s,
      crest(s, h * (0.56 + i * 0.06), h * (0.34 - i * 0.08), i ? 'soft' : 'peaks'),
      h * 0.8,
      0.07 + i * 0.15,
      { wooded: i === 2, crags: i === 1 },
    )
    mist(s, h * (0.58 + i * 0.05), h * 0.05, 0.7)
  }
  const kinds = rnd.pick<Tree[]>([
    ['blossom', 'broad'],
    ['maple', 'broad'],
    ['bamboo', 'broad'],
    ['cypress', 'blossom'],
  ])
  for (let i = 0; i < 3; i++) {
    const depth = 0.55 + i * 0.18
    const line = crest(s, h * (0.74 + i * 0.12), h * 0.06, 'soft')
    const trees = kinds.map((kind) => tree(s, kind, depth))
    const size = h * (0.1 + i * 0.035)
    const x0 = w * (i % 2 ? rnd.between(0.18, 0.38) : rnd.between(0.58, 0.82))
    grove(s, trees, line, 0, w, 7, (h / 560) * (1 + i * 0.35))
    for (let k = 0; k < 4 - i; k++) {
      const x = x0 + (k - 1.5) * size * 1.25
      s.stamp(
        house(s, size * rnd.between(1.1, 1.5), size * rnd.between(0.75, 1), depth),
        x,
        heightAt(line, x) + 3,
      )
    }
    hills(s, line, h + 20, depth, {
      color: mix(mix('#8fc07c', '#4d9a72', i / 2), light.near, dim(s)),
      ground: true,
    })
  }
  grass(s, h, mix('#2f7a58', light.near, dim(s) + 0.1), 60)
  twig(s, sunX > w / 2 ? 'left' : 'right')
}

export function village(s: Sketch) {
  s.choose({ terraces, fields, hamlet, watertown: waterTown })(s)
}

/** A road that winds towards the mountains. */
export function route(s: Sketch) {
  const { rnd, light, width: w, height: h } = s
  const horizon = h * 0.5
  const [sunX] = sky(s, horizon)
  clouds(s, horizon, 3)
  hills(
    s,
    crest(s, horizon, h * 0.36, rnd.pick(['peaks', 'peaks', 'towers'])),
    horizon + h * 0.1,
    0.1,
    { crags: true },
  )
  hills(s, crest(s, horizon + h * 0.04, h * 0.2, 'soft'), horizon + h * 0.14, 0.28, {
    wooded: true,
  })
  mist(s, horizon, h * 0.05, 0.8)
  const season = rnd.turn([
    { land: ['#b8d98b', '#4f9a6c'], trees: ['broad', 'cypress'] },
    { land: ['#e9cf86', '#b98d4e'], trees: ['maple', 'broad'] },
    { land: ['#c3dfa0', '#5fa677'], trees: ['blossom', 'broad'] },
    { land: ['#a5d2a8', '#2f7f6d'], trees: ['pine', 'pine'] },
  ] as const)
  const land = (t: number) => mix(mix(season.land[0], season.land[1], t), light.near, dim(s))
  const ground = crest(s, horizon + h * 0.08, h * 0.05, 'soft')
  hills(s, ground, h, 0.7, { color: land(0.5), ground: true })
  for (const x of [-0.1, 0.55]) {
    const from = x * w
    const to = from + w * 0.55
    const y = h * rnd.between(0.7, 0.78)
    s.add(
      path(
        `M${n(from)} ${n(y + h * 0.05)}Q${n((from + to) / 2)} ${n(y - h * 0.06)} ${n(to)} ${n(y + h * 0.05)}Q${n((from + to) / 2)} ${n(y + h * 0.1)} ${n(from)} ${n(y + h * 0.05)}`,
        s.fade([
          [0, mix(land(0.3), light.sun, 0.25)],
          [1, land(0.6), 0],
        ]),
      ),
    )
  }
  // the middle of the road swings wider and the road grows broader as it comes near
  const turn = rnd.pick([-1, 1])
  const eye = w * rnd.between(0.42, 0.58)
  const side = (offset: number) => {
    const points: Point[] = []
    for (let k = 0; k <= 14; k++) {
      const t = k / 14
      const x =
        eye +
        turn * Math.sin(t ** 0.62 * Math.PI * 2.6) * w * 0.2 * (0.1 + t) +
        turn * t * t * w * 0.06
      points.push([
        x + offset * (w * 0.006 + w * 0.17 * t ** 1.7),
        horizon + h * 0.055 + h * 0.47 * t ** 1.5,
      ])
    }
    return points
  }
  const strip = (from: number, to: number) =>
    `${curve(side(from))}${curve(side(to).reverse(), 'L')}z`
  const tar = mix(mix('#75878f', light.near, dim(s) * 0.8), light.haze, 0.2)
  s.add(
    path(strip(-1.25, 1.25), mix(land(0.5), light.sun, 0.35)),
    path(
      strip(-1, 1),
      s.fade([
        [0, mix(tar, light.haze, 0.5)],
        [1, tar],
      ]),
    ),
    path(strip(-0.9, -0.84) + strip(0.84, 0.9), '#ffffff', 'opacity=".75"'),
    stroke(curve(side(0)), '#ffe9a8', 2.2, 'stroke-dasharray="9 10" opacity=".9"'),
  )
  const trees = season.trees.map((kind) => tree(s, kind, 0.85))
  const [left, right] = [side(-2.1), side(2.1)]
  for (let k = 2; k <= 13; k++)
    for (const line of [left, right]) {
      const [x, y] = line[k] as Point
      for (let i = 0; i < 2; i++)
        s.stamp(
          rnd.pick(trees),
          x + (line === left ? -1 : 1) * rnd() * w * (0.02 + i * 0.24 * (k / 14)),
          y,
          (h / 300) * (0.1 + (k / 14) ** 1.5 * rnd.between(0.6, 0.85)),
        )
    }
  const [carX, carY] = side(0.45)[9] as Point
  const paint = rnd.pick(['#ff7d5c', '#ffffff', '#ffc44d', '#51cadf'])
  s.add(
    `<g transform="translate(${n(carX)} ${n(carY)})scale(${(h / 420).toFixed(2)})">`,
    '<ellipse cy="1" rx="17" ry="3" opacity=".25"/>',
    path('M-14-2V-12Q-13-15-10-15L-7-23Q-6-25-3-25H3Q6-25 7-23L10-15Q13-15 14-12V-2z', paint),
    path('M-8-15L-5.500-22H5.500L8-15z', '#37505c'),
    circle(-9.5, -10, 1.8, '#ff5a45') + circle(9.5, -10, 1.8, '#ff5a45'),
    path('M-13-2h6v3h-6zM7-2h6v3H7z', '#2a3840'),
    '</g>',
  )
  grass(s, h, mix(land(0.9), light.near, 0.35), 60)
  birds(s, sunX > w / 2 ? w * 0.2 : w * 0.62, h * 0.16)
}

/** A place to leave the car, under trees. */
export function park(s: Sketch) {
  const { rnd, light, width: w, height: h } = s
  sky(s, h * 0.55)
  clouds(s, h * 0.5, 3)
  hills(s, crest(s, h * 0.54, h * 0.26, 'peaks'), h * 0.64, 0.12)
  hills(s, crest(s, h * 0.58, h * 0.14, 'soft'), h * 0.68, 0.3, { wooded: true })
  const line: Point[] = [
    [-20, h * 0.66],
    [w + 20, h * 0.66],
  ]
  const kind = rnd.pick<Tree>(['broad', 'blossom', 'maple'])
  s.stamp(pavilion(s, 0.7), w * rnd.between(0.2, 0.8), h * 0.67, h / 330)
  grove(s, [tree(s, kind, 0.7), tree(s, 'broad', 0.7)], line, 0, w, 12, h / 330)
  const tar = mix('#8d9ca3', light.near, dim(s) * 0.8)
  s.add(
    path(`M0 ${n(h * 0.65)}H${w}V${h}H0z`, mix('#7fb883', light.near, dim(s))),
    path(
      `M0 ${n(h * 0.7)}H${w}V${h}H0z`,
      s.fade([
        [0, mix(tar, light.haze, 0.4)],
        [1, tar],
      ]),
    ),
  )
  let lines = ''
  for (let i = -1; i < 7; i++)
    lines += `M${n(w * (0.1 + i * 0.16))} ${n(h * 0.72)}L${n(w * (0.03 + i * 0.19))} ${n(h * 0.92)}`
  s.add(stroke(lines, '#ffffff', 2.4, 'opacity=".8"'))
  const colors = ['#ffffff', '#ff8a6b', '#51cadf', '#ffd166', '#5d7f93', '#bfe0c5']
  for (let i = 0; i < 6; i++) {
    if (rnd.chance(0.3)) continue
    const paint = mix(rnd.pick(colors), light.near, dim(s) * 0.7)
    s.add(
      `<g transform="translate(${n(w * (0.145 + i * 0.172 - 0.03))} ${n(h * 0.87)})scale(${(h / 270).toFixed(2)})">`,
      '<ellipse cy="1" rx="27" ry="4.500" opacity=".22"/>',
      path('M-24-3V-17Q-23-22-18-23L-12-36Q-11-39-7-39H7Q11-39 12-36L18-23Q23-22 24-17V-3z', paint),
      path('M-14-23L-9.500-35H9.500L14-23z', '#45606d'),
      path('M-14-23L-9.500-35H-2L-7-23z', '#ffffff', 'opacity=".3"'),
      circle(-17, -15, 3, '#fff2c4') + circle(17, -15, 3, '#fff2c4'),
      path('M-22-3h9v4h-9zM13-3h9v4h-9zM-9-13H9v4H-9z', '#33454e'),
      '</g>',
    )
  }
  s.add(
    `<g transform="translate(${n(w * 0.9)} ${n(h * 0.74)})scale(${(h / 270).toFixed(2)})">`,
    stroke('M0 0V-60', '#d7e1e5', 3),
    '<rect x="-17" y="-92" width="34" height="34" rx="8" fill="#3fa9dc"/>',
    stroke('M-5-66V-84H2a5.500 5.500 0 0 1 0 11H-5', '#ffffff', 4.4, 'stroke-linejoin="round"'),
    '</g>',
  )
}
