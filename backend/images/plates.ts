import { header } from './illustrations'
import { crest, hills, sky } from './nature'
import { random } from './random'
import { circle, curve, lightOf, mix, n, type Point, path, rect, Sketch, stroke } from './sketch'

const sheet = (width: number, height: number, fit = 'xMidYMid') => {
  const rnd = random('plate')
  const s = new Sketch(width, height, rnd, lightOf('day', rnd))
  s.fit = fit
  return s
}

const text = (words: string, x: number, y: number, size: number, color: string, more = '') =>
  `<text x="${x}" y="${y}" font-size="${size}" fill="${color}" text-anchor="middle" font-family="PingFang SC,Noto Sans SC,sans-serif" font-weight="600"${more && ` ${more}`}>${words}</text>`

/** An ink stamp with a word, set at a slant. */
export function stamp(words: string, color: string): string {
  const s = sheet(100, 100)
  s.add(
    `<g transform="rotate(-18 50 50)" opacity=".82">`,
    circle(50, 50, 45, 'none', `stroke="${color}" stroke-width="2.600"`),
    circle(50, 50, 39, 'none', `stroke="${color}" stroke-width="1" stroke-dasharray="3 2.500"`),
    rect(6, 35, 88, 30, '#ffffff', 'opacity=".75"'),
    text(words, 50, 58, words.length > 3 ? 19 : 23, color),
    stroke('M20 33H80M20 67H80', color, 1.6),
    '</g>',
  )
  return s.toString()
}

/** A ticket with notches where its stub is torn off. */
export function coupon(paper: string, edge: string, at = 0.3): string {
  const s = sheet(345, 100, 'none')
  const x = 345 * at
  s.add(
    path(
      `M10 2H${n(x - 8)}a8 8 0 0 0 16 0H335q8 0 8 8V90q0 8-8 8H${n(x + 8)}a8 8 0 0 0-16 0H10q-8 0-8-8V10q0-8 8-8z`,
      s.across([
        [0, mix(paper, edge, 0.28)],
        [at, mix(paper, edge, 0.12)],
        [at + 0.01, paper],
        [1, paper],
      ]),
      `stroke="${mix(paper, edge, 0.35)}"`,
    ),
    stroke(`M${n(x)} 18V82`, mix(paper, edge, 0.55), 1.4, 'stroke-dasharray="1 6"'),
  )
  return s.toString()
}

/** A rounded plate that carries a text of its own or one set by the page. */
export function plate(
  width: number,
  height: number,
  from: string,
  to: string,
  radius = height / 2,
  words = '',
): string {
  const s = sheet(width, height, 'none')
  s.add(
    rect(
      0,
      0,
      width,
      height,
      s.fade([
        [0, from],
        [1, to],
      ]),
      `rx="${radius}"`,
    ),
    path(
      `M${radius} 3H${width - radius}Q${n(width - radius / 3)} 4 ${n(width - radius / 3)} ${n(height * 0.4)}Q${width / 2} ${n(height * 0.3)} ${n(radius / 3)} ${n(height * 0.4)}Q${n(radius / 3)} 4 ${radius} 3z`,
      '#ffffff',
      'opacity=".16"',
    ),
  )
  if (words) s.add(text(words, width / 2, height * 0.64, height * 0.4, '#ffffff'))
  return s.toString()
}

/** The ground of a member card: satin with a range of hills engraved at its right. */
export function memberCard(from: string, to: string, line = mix(from, '#ffffff', 0.55)): string {
  const s = sheet(345, 130, 'xMaxYMid slice')
  const summits = [
    [236, 34, 54],
    [296, 26, 78],
    [340, 30, 46],
  ] as const
  const height = (x: number, row: number) =>
    summits.reduce(
      (sum, [top, width, tall]) =>
        sum + (tall - row * 3) * Math.exp(-(((x - top + row * 2) / width) ** 2)),
      0,
    )
  const engraving = s.across([
    [0, line, 0],
    [0.4, line, 0.12],
    [1, line, 0.7],
  ])
  s.add(
    rect(
      0,
      0,
      345,
      130,
      s.across([
        [0, from],
        [1, to],
      ]),
    ),
    circle(
      300,
      -10,
      150,
      s.glow([
        [0, '#ffffff', 0.26],
        [1, '#ffffff', 0],
      ]),
    ),
  )
  for (let row = 0; row < 13; row++) {
    const points: Point[] = []
    for (let x = 130; x <= 350; x += 10) points.push([x, 100 + row * 6 - height(x, row)])
    s.add(stroke(curve(points), engraving, 0.7))
  }
  return s.toString()
}

/** A strip of evening hills with a line of words, for the my-centre. */
export function offer(title: string, more: string): string {
  const rnd = random(title)
  const s = new Sketch(345, 90, rnd, lightOf('dusk', rnd))
  sky(s, 70, 276, 34)
  for (let i = 0; i < 3; i++)
    hills(s, crest(s, 62 + i * 10, 34 - i * 9, i ? 'soft' : 'peaks'), 90, 0.15 + i * 0.2)
  const words = (content: string, y: number, size: number, style: string) =>
    `<text x="20" y="${y}" font-size="${size}" fill="#fff" font-family="PingFang SC,Noto Sans SC,Noto Sans CJK SC,sans-serif" ${style}>${content}</text>`
  s.add(
    rect(
      0,
      0,
      345,
      90,
      s.across([
        [0, '#2b3a63', 0.85],
        [0.7, '#2b3a63', 0],
      ]),
    ),
    words(title, 44, 21, 'font-weight="700"'),
    words(more, 65, 12, 'opacity=".9"'),
  )
  return s.toString()
}

/** A page background: one colour into another with rays and confetti. */
export function party(width: number, height: number, from: string, to: string): string {
  const s = sheet(width, height, 'xMidYMin slice')
  const { rnd } = s
  s.add(
    rect(
      0,
      0,
      width,
      height,
      s.fade([
        [0, from],
        [1, to],
      ]),
    ),
  )
  let rays = ''
  for (let i = 0; i < 18; i++) {
    const point = (k: number) =>
      `${n(width / 2 + Math.cos((k / 18) * 6.283) * height)} ${n(height * 0.3 + Math.sin((k / 18) * 6.283) * height)}`
    rays += `M${width / 2} ${n(height * 0.3)}L${point(i)}L${point(i + 0.5)}z`
  }
  s.add(path(rays, '#ffffff', 'opacity=".08"'))
  for (const color of ['#ffffff', '#ffe08a', '#8fe3ef', mix(from, '#ffffff', 0.5)]) {
    let d = ''
    for (let i = 0; i < 14; i++)
      d += `M${n(rnd() * width)} ${n(rnd() * height * 0.8)}l${n(rnd.between(-4, 4))} ${n(rnd.between(2, 7))}`
    s.add(stroke(d, color, 3, 'opacity=".7"'))
  }
  return s.toString()
}

/** The rim of the prize wheel with its bulbs; the disc lies in it. */
export function wheel(): string {
  const s = sheet(320, 320)
  s.add(
    circle(
      160,
      160,
      159,
      s.fade([
        [0, '#ffb35c'],
        [1, '#f0603f'],
      ]),
    ),
    circle(
      160,
      160,
      147,
      s.fade([
        [0, '#f0603f'],
        [1, '#d8452f'],
      ]),
    ),
    circle(160, 160, 134, '#fff6e0'),
  )
  for (const k of [0, 1]) {
    let bulbs = ''
    for (let i = k; i < 24; i += 2)
      bulbs += `M${n(160 + Math.cos((i / 12) * Math.PI) * 140.5)} ${n(160 + Math.sin((i / 12) * Math.PI) * 140.5)}h.1`
    s.add(stroke(bulbs, k ? '#ffffff' : '#ffe08a', 8))
  }
  return s.toString()
}

export function pointer(active: boolean): string {
  const s = sheet(99, 120)
  const [a, b] = active ? ['#ff9a5c', '#f0503a'] : ['#c9ced6', '#9aa3b0']
  s.add(
    path('M49.500 0L66 36H33z', b),
    circle(49.5, 70, 48, '#ffffff', 'opacity=".9"'),
    circle(
      49.5,
      70,
      42,
      s.fade([
        [0, a],
        [1, b],
      ]),
    ),
    circle(49.5, 70, 36, 'none', 'stroke="#fff" stroke-width="1.500" opacity=".6"'),
    text('抽奖', 49.5, 78, 23, '#ffffff'),
  )
  return s.toString()
}

/** A round map bubble that leaves room for a small picture. */
export function bubble(): string {
  const s = sheet(50, 60)
  s.add(
    path(
      'M25 58C12 48 2 38 2 25a23 23 0 0 1 46 0C48 38 38 48 25 58z',
      s.fade([
        [0, '#74dcec'],
        [1, '#2fa9c4'],
      ]),
    ),
    circle(25, 25, 17, '#ffffff'),
  )
  return s.toString()
}

/** A map pin of 18 by 30. */
export function pin(color: string): string {
  const s = sheet(36, 60)
  s.add(
    `<ellipse cx="18" cy="56" rx="7" ry="2.600" opacity=".22"/>`,
    path(
      'M18 56C8 38 2 30 2 18a16 16 0 0 1 32 0C34 30 28 38 18 56z',
      s.fade([
        [0, mix(color, '#ffffff', 0.25)],
        [1, color],
      ]),
    ),
    circle(18, 18, 6.6, '#ffffff'),
  )
  return s.toString()
}

/** A sample identity card, without a person's data. */
export function idCard(): string {
  const s = sheet(320, 200)
  s.add(
    rect(
      1,
      1,
      318,
      198,
      s.fade([
        [0, '#f0fafc'],
        [1, '#d3eef3'],
      ]),
      'rx="16" stroke="#b9e0e8"',
    ),
    path(
      'M0 150Q80 110 160 146T320 130V184Q320 200 304 200H16Q0 200 0 184z',
      '#bfe6ee',
      'opacity=".6"',
    ),
    rect(212, 40, 82, 104, '#ffffff', 'rx="8"'),
    circle(253, 78, 19, '#a9dbe5') + path('M222 140Q224 104 253 104T284 140z', '#a9dbe5'),
    stroke('M30 50H96M30 78H72M92 78H134M30 106H176M30 126H140M30 166H230', '#9bcfda', 8),
  )
  return s.toString()
}

/** A landscape cut to a strip, for heads of pages. */
export const strip = (name: string, height: number, page?: string) =>
  header(name, 375, height, 'day', page)

/** The lettering at the head of a campaign. */
export function headline(title: string, more: string): string {
  const s = sheet(375, 140)
  s.add(
    text(title, 189, 81, 42, '#9c2415', 'letter-spacing="3"'),
    text(title, 187.5, 78, 42, '#fff3cf', 'letter-spacing="3"'),
    rect(87.5, 94, 200, 26, '#9c2415', 'rx="13" opacity=".55"'),
    text(more, 187.5, 112, 13, '#ffffff', 'letter-spacing="2"'),
  )
  return s.toString()
}

/** A row of arcs, as the upper edge of clouds or the lower one of an awning. */
export function scallops(height: number, colors: string[], hangs = false): string {
  const s = sheet(375, height, 'none')
  colors.forEach((color, row) => {
    const radius = hangs ? 7.5 : 38 - row * 9
    const y = hangs ? 2 : radius + row * 16
    for (let x = row * -20; x < 400; x += radius * (hangs ? 2 : 1.5))
      s.add(circle(x, y, radius, color))
    if (!hangs) s.add(rect(0, y, 375, height, color))
  })
  return s.toString()
}

const pill = (words: string, x: number, y: number) =>
  rect(x - 100, y, 200, 44, '#d43a1c', 'rx="22"') + text(words, x, y + 28, 17, '#ffffff')

/** The foot of a page with one button on it. */
export function foot(words: string, ground: string): string {
  const s = sheet(375, 66)
  s.add(rect(0, 0, 375, 66, ground), pill(words, 187.5, 0))
  return s.toString()
}

/** A card that tells how a grab has ended; a lucky one has a button. */
export function verdict(title: string, more: string, button?: string): string {
  const height = button ? 320 : 250
  const s = sheet(305, height)
  const ink = button ? '#e8492b' : '#9aa3b0'
  s.add(
    rect(0, 0, 305, height, '#fffaf3', 'rx="18"'),
    circle(152.5, 88, 58, ink, 'opacity=".1"'),
    '<g transform="rotate(-10 152.500 88)">',
    path('M100 58H205V79a9 9 0 0 0 0 18V118H100V97a9 9 0 0 0 0-18z', ink),
    text('券', 152.5, 100, 32, '#ffffff'),
    '</g>',
    text(title, 152.5, 188, 24, button ? '#cc3510' : '#1f242d'),
    text(more, 152.5, 216, 14, '#656b7a'),
    button ? pill(button, 152.5, 248) : '',
  )
  return s.toString()
}
