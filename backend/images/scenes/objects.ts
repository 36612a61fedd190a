/*
 * Draws single objects and the three scenes that show them: a craft piece on a stage, two goods on
 * a table, or a work in progress on a desk. Each object is a function that picks its own colours
 * and returns markup around 0,0, while the scene lays the backdrop and wraps that markup in a
 * group that moves and scales it. Objects take their gradients and reusable shapes from the
 * sketch, so they must be called with the sketch they end up in. Within an object, the order of
 * the joined strings is the order of painting.
 */
import { circle, ellipse, mix, n, path, rect, type Sketch, stroke } from '../sketch'

/** Draws a thing about 200 high, centred on 0,0, that stands on y = 100. */
type Thing = (s: Sketch) => string

/**
 * Calls draw once per step with an angle in degrees and joins the results: a count of 6 gives 0,
 * 60 and so on to 300. The full turn is left out, as it would repeat the first shape.
 */
const around = (count: number, draw: (angle: number, i: number) => string) =>
  Array.from({ length: count }, (_, i) => draw((i * 360) / count, i)).join('')
/**
 * Rotates about 0,0, so a shape meant for a ring is drawn pointing up, at negative y, with its
 * distance from the centre already in its path.
 */
const turned = (angle: number, shape: string) => `<g transform="rotate(${n(angle)})">${shape}</g>`

/**
 * Pairs of body colour and pattern colour. The pattern is painted straight on the body, so the two
 * have to stand out from each other.
 */
const GLAZES = [
  ['#fdfdfa', '#2f6fa8'],
  ['#bfe0d2', '#5c9c86'],
  ['#e8705a', '#8f2f2a'],
  ['#f3e2bd', '#b0763c'],
  ['#3f6f86', '#e3c98f'],
] as const

const vase: Thing = (s) => {
  const { rnd } = s
  const [glaze, ink] = rnd.pick(GLAZES)
  // The outlines differ in shape, but each closes its foot at y = 100, which is where the stage
  // puts its stand.
  const body = rnd.pick([
    'M-22-96H22Q16-78 18-62Q62-34 58 14Q52 66 30 92V100H-30V92Q-52 66-58 14Q-62-34-18-62Q-16-78-22-96z',
    'M-15-98H15Q9-66 12-44Q70-22 66 36Q60 78 32 100H-32Q-60 78-66 36Q-70-22-12-44Q-9-66-15-98z',
    'M-34-92H34Q24-74 26-58Q54-40 50-8Q44 40 26 76L36 100H-36L-26 76Q-44 40-50-8Q-54-40-26-58Q-24-74-34-92z',
  ])
  const clip = s.define('') // keeps ids apart
  // One flower built of six petals, used three times below at scales 1, 0.6 and 0.55.
  const bloom = around(6, (a) => turned(a, path('M0-4Q-10-14 0-24 10-14 0-4z', ink)))
  const vine = stroke('M-60 26Q-34 0-8 20T44 14 70 26M-56 46Q-30 66-2 46T54 48', ink, 2.6)
  const leaves = path(
    'M-36 12q-2-14 12-16q2 14-12 16zM26 30q14-6 20 6q-12 8-20-6zM-14 50q10 10 2 20q-12-6-2-20zM34 52q10 8 4 18q-12-4-4-18z',
    ink,
    'opacity=".75"',
  )
  // The pattern is the same for each outline and takes no account of its shape: the bands run from
  // -70 to 70, past the neck and foot, and the clip path trims them. The markup that defines the
  // clip path must go along with the group that refers to it.
  return [
    `<clipPath id="c${clip}"><path d="${body}"/></clipPath>`,
    path(
      body,
      s.across([
        [0, mix(glaze, '#2a3a44', 0.22)],
        [0.28, mix(glaze, '#ffffff', 0.55)],
        [0.6, glaze],
        [1, mix(glaze, '#2a3a44', 0.34)],
      ]),
    ),
    `<g clip-path="url(#c${clip})">`,
    vine,
    leaves,
    `<g transform="translate(0 22)">${bloom}${circle(0, 0, 5, mix(glaze, '#e8b04f', 0.6))}</g>`,
    `<g transform="translate(-44 44)scale(.6)">${bloom}</g><g transform="translate(44 0)scale(.55)">${bloom}</g>`,
    stroke('M-70-26H70M-70-31H70M-70 82H70M-30-70H30', ink, 2.2),
    stroke(
      'M-66-20q6 8 12 0t12 0 12 0 12 0 12 0 12 0 12 0 12 0 12 0 12 0M-50 88q5-7 10 0t10 0 10 0 10 0 10 0 10 0 10 0 10 0 10 0',
      ink,
      1.8,
    ),
    path('M-38-60Q-58-20-46 50Q-34 0-30-56z', '#ffffff', 'opacity=".35"'),
    '</g>',
  ].join('')
}

const mask: Thing = (s) => {
  const { rnd } = s
  const [face, paint] = rnd.pick([
    ['#d8402f', '#232a33'],
    ['#fdfaf2', '#232a33'],
    ['#2f6f9a', '#f4d58a'],
    ['#3b4048', '#f6f1e4'],
    ['#e9b23f', '#7a2a22'],
  ] as const)
  // Paint for the left side of the face, at negative x. It is used a second time under scale(-1
  // 1), so a change here shows on both sides, and anything on the middle line is drawn separately
  // afterwards.
  const half = [
    path('M-8-30Q-20-52-46-46T-64-20Q-44-32-30-22T-8-18z', paint),
    path('M-54-8Q-34-20-14-4Q-32 8-54-8z', '#ffffff') + circle(-34, -6, 6, '#16191e'),
    stroke('M-58-2Q-34 18-10 2M-62-74Q-40-60-22-70M-66 16Q-50 24-48 44T-26 70', paint, 5),
    path('M-10 12Q-24 20-20 32Q-8 38-2 32V8z', mix(face, paint, 0.45)),
    path('M-66-52Q-50-64-36-56Q-52-48-66-52zM-44 40q-10-12 0-20q12 8 0 20z', '#e9b84f'),
  ].join('')
  // The face goes first and the two halves on top of it, then the mark on the brow and the mouth,
  // which cover the seam. The seven beads ignore the angle from around and use just its index: x
  // runs from -54 to 54 by 18, and the sine lifts the middle one to y = -114.
  return [
    path(
      'M0-96C52-96 78-62 76-16C74 40 40 96 0 100C-40 96-74 40-76-16C-78-62-52-96 0-96z',
      s.glow(
        [
          [0, mix(face, '#ffffff', 0.28)],
          [0.7, face],
          [1, mix(face, '#1a1a22', 0.3)],
        ],
        'cx=".4" cy=".35"',
      ),
    ),
    half,
    `<g transform="scale(-1 1)">${half}</g>`,
    path('M0-94Q-14-66 0-40Q14-66 0-94z', paint) + path('M0-84Q-7-66 0-50Q7-66 0-84z', '#e9b84f'),
    path('M-26 54Q-12 44 0 50T26 54Q12 72 0 70T-26 54z', '#b52a22') +
      stroke('M-26 54Q0 62 26 54', '#5a1512', 2),
    stroke('M-40-92Q-60-118-90-112M40-92Q60-118 90-112', '#c9403a', 5) +
      circle(-90, -112, 8, '#f3c35a') +
      circle(90, -112, 8, '#f3c35a'),
    around(
      7,
      (_, i) =>
        circle(
          -54 + i * 18,
          -98 - Math.sin((i / 6) * Math.PI) * 16,
          8,
          i % 2 ? '#51b5c9' : '#f3c35a',
        ) + circle(-54 + i * 18, -98 - Math.sin((i / 6) * Math.PI) * 16, 3.4, '#ffffff'),
    ),
  ].join('')
}

/** A red paper-cut, folded eight times. */
const papercut: Thing = (s) => {
  const { rnd } = s
  const red = rnd.pick(['#d63a2f', '#c92f3c', '#e0552f'])
  const back = '#fff7ea'
  // Sets the step of both rings below: petals stand 45, 36 or 30 degrees apart.
  const fold = rnd.pick([8, 10, 12])
  const shape = rnd.pick([
    'M0-92Q-17-74-7-56Q-22-60-22-42Q-10-30 0-36Q10-30 22-42Q22-60 7-56Q17-74 0-92z',
    'M0-94Q-24-80-16-52Q-8-34 0-30Q8-34 16-52Q24-80 0-94z',
  ])
  // The holes are not cut out but painted in the red of the disc over the pale petals. The second
  // ring is turned by half a step, 22.5 degrees with 8 folds, so its marks fall between the
  // petals.
  return [
    circle(0, 0, 106, '#ffffff') +
      circle(0, 0, 106, 'none', `stroke="${mix(red, '#ffffff', 0.5)}" stroke-width="1.500"`),
    circle(0, 0, 97, red),
    around(fold, (a) =>
      turned(
        a,
        path(shape, back) +
          path('M0-86Q-8-72 0-60Q8-72 0-86z', red) +
          path('M-3-48q3-6 6 0q-3 8-6 0z', red),
      ),
    ),
    around(fold, (a) =>
      turned(a + 180 / fold, path('M0-90q-7 7 0 14q7-7 0-14zM0-66q-4 8 0 16q4-8 0-16z', back)),
    ),
    circle(0, 0, 30, back) + circle(0, 0, 25, red),
    around(6, (a) => turned(a, path('M0-21Q-7-12 0-4Q7-12 0-21z', back))),
  ].join('')
}

const umbrella: Thing = (s) => {
  const { rnd } = s
  const [a, b] = rnd.pick([
    ['#e8705a', '#f7c9a3'],
    ['#4fa9b8', '#d3eef0'],
    ['#e8a94f', '#fdf0cf'],
    ['#8d7cc0', '#e6dcf4'],
    ['#d65f78', '#fbd9dc'],
  ] as const)
  // With 24 ribs the lines are 15 degrees apart.
  const ribs = 24
  // The stops at 0.5 and 0.52 almost touch, which turns the gradient into a sharp colour edge
  // about 52 from the centre. The ribs stop at 103, inside the rim of 104. The flowers alternate
  // between two scales, which works out around the ring because their number is even.
  return [
    circle(
      0,
      0,
      104,
      s.glow([
        [0, mix(b, '#ffffff', 0.4)],
        [0.5, b],
        [0.52, a],
        [0.9, mix(a, '#ffffff', 0.12)],
        [1, mix(a, '#3a2a2a', 0.2)],
      ]),
    ),
    around(ribs, (t) => turned(t, stroke('M0-8V-103', mix(a, '#5a2f22', 0.5), 1, 'opacity=".55"'))),
    around(8, (t, i) =>
      turned(
        t + 12,
        `<g transform="translate(0-74)scale(${i % 2 ? 0.8 : 1})">${path('M0-12q8 2 8 9q6 4 1 11q-5 4-9 0q-4 4-9 0q-5-7 1-11q0-7 8-9z', '#ffffff', 'opacity=".85"')}${circle(0, 0, 3, '#f3b84f')}</g>`,
      ),
    ),
    circle(0, 0, 104, 'none', `stroke="${mix(a, '#5a2f22', 0.4)}" stroke-width="2.500"`),
    circle(0, 0, 13, mix(a, '#5a2f22', 0.5)) + circle(-2, -2, 7, mix(a, '#ffffff', 0.4)),
  ].join('')
}

const drum: Thing = (s) => {
  const red = s.rnd.pick(['#c93f32', '#b5542f', '#3f7f8c'])
  // The head is painted after the body to cover its top edge, and its pale ellipse is 4 narrower
  // and 3 flatter than the brown one below, which leaves a rim. The studs are strokes just 0.1
  // long with a width of 7, so they show as spots instead of lines.
  return [
    path(
      'M-74-34Q-94 20-70 66H70Q94 20 74-34z',
      s.across([
        [0, mix(red, '#2a1a1a', 0.35)],
        [0.3, mix(red, '#ffffff', 0.22)],
        [1, mix(red, '#2a1a1a', 0.4)],
      ]),
    ),
    stroke('M-84-6Q0 18 84-6M-83 36Q0 60 83 36', '#e8b84f', 5),
    stroke('M-80-16h.1M-56-6h.1M-30 0h.1M0 3h.1M30 0h.1M56-6h.1M80-16h.1', '#ffe2a0', 7),
    `<g transform="translate(0 17)">${around(8, (a) => turned(a, path('M0-6Q-7-14 0-22 7-14 0-6z', '#ffe2a0')))}${circle(0, 0, 5, '#ffe2a0')}</g>`,
    ellipse(0, -34, 76, 27, '#8a5a34') +
      ellipse(
        0,
        -36,
        72,
        24,
        s.glow([
          [0, '#fff8e6'],
          [1, '#ecd3a2'],
        ]),
      ) +
      ellipse(0, -36, 24, 8, red, 'opacity=".75"'),
    path('M-60 66L-70 100H-60L-44 66zM60 66L70 100H60L44 66z', '#8a5a34'),
    stroke('M-34-86L18-46M64-92L12-52', '#b98452', 6) +
      circle(18, -46, 8, '#e0553f') +
      circle(12, -52, 8, '#e0553f'),
  ].join('')
}

const loom: Thing = (s) => {
  const { rnd } = s
  const colors = rnd.pick([
    ['#d8503f', '#f4c35a', '#3f8fa0'],
    ['#2f5f8a', '#e9eef0', '#d98a4f'],
    ['#7a4f9a', '#f3a9b8', '#f4d58a'],
  ])
  let warp = ''
  // The threads end at y = 6, while the first woven band starts at y = 2. The bands are painted
  // later and hide the thread ends.
  for (let x = -66; x <= 66; x += 4.4) warp += `M${n(x)}-84V6`
  // Seven bands of 13 stack from y = 2 to y = 93. Each motif is 12 wide, so eleven repeats span
  // the 132 from -66 to 66; a motif of another width would miss the edge. The line takes the next
  // colour of the three, so it never has the colour of its own band.
  const bands = Array.from({ length: 7 }, (_, i) => {
    const y = 2 + i * 13
    const color = colors[i % 3] as string
    const pattern = ['l6-8 6 8', 'l6 8 6-8', 'q6-10 12 0'][i % 3] as string
    return (
      rect(-70, y, 140, 13, color) +
      stroke(`M-66 ${y + 6.5}${pattern.repeat(11)}`, colors[(i + 1) % 3] as string, 2.4)
    )
  }).join('')
  return [
    path('M-92-104H-80V104H-92zM80-104H92V104H80z', '#a87448') +
      path('M-100-98H100V-86H-100zM-98 90H98V102H-98z', '#bf8a5a'),
    stroke(warp, '#f3e3c5', 1.5),
    bands,
    rect(-84, -26, 168, 8, '#8a5a38', 'rx="3"') +
      path('M-30-8Q0-20 30-8Q0 2-30-8z', '#d9a870') +
      rect(-10, -11, 20, 5, colors[0] as string, 'rx="2"'),
    stroke('M-100-94H100', '#e3b98a', 2),
  ].join('')
}

const fan: Thing = (s) => {
  const { rnd } = s
  const tint = rnd.pick(['#f7efe0', '#e3f0ee', '#fbe3dc'])
  const ink = rnd.pick(['#4f7f86', '#8a6f9a', '#5f8f6a'])
  const ribs = 15
  // A point at distance r from the pivot at 0,84. The angle runs from 1.06 to 1.94 times pi, and
  // since y grows downwards in SVG, that is the arc above the pivot, from left to right. A share
  // of i / ribs places the ray, so i = 0 and i = ribs are the two outer edges.
  const ray = (i: number, r: number) => {
    const a = Math.PI * (1.06 + (i / ribs) * 0.88)
    return `${n(Math.cos(a) * r)} ${n(84 + Math.sin(a) * r)}`
  }
  let folds = ''
  let sticks = ''
  // The bound is inclusive because 15 folds have 16 edges. The sticks reach out to 74, past the
  // inner edge of the leaf at 70, so no gap opens between them.
  for (let i = 0; i <= ribs; i++) {
    folds += `M${ray(i, 70)}L${ray(i, 176)}`
    sticks += `M0 84L${ray(i, 74)}`
  }
  // The leaf is a ring segment: along the outer arc with sweep 1, then back along the inner arc
  // with sweep 0. The large-arc flag stays 0 because the span is 0.88 * 180 = 158.4 degrees; a fan
  // opened past 180 would need it set. The sticks come first, so the leaf covers their outer ends.
  return [
    stroke(sticks, '#a8744a', 5),
    path(
      `M${ray(0, 70)}L${ray(0, 176)}A176 176 0 0 1 ${ray(ribs, 176)}L${ray(ribs, 70)}A70 70 0 0 0 ${ray(0, 70)}z`,
      s.fade([
        [0, tint],
        [1, mix(tint, ink, 0.25)],
      ]),
    ),
    path(
      'M-128 4Q-96-50-66-30T-20-42Q10-70 40-34T100-26Q120-10 134 10Q100-6 70 2T0 8-70 16-128 4z',
      ink,
      'opacity=".35"',
    ),
    path('M-100 10Q-70-20-44-8T20-16Q60-34 110 14Q60 2 30 20T-40 22-100 10z', ink, 'opacity=".5"'),
    circle(58, -56, 12, '#e8705a'),
    stroke('M-60-64q6-6 12 0q6-6 12 0M-30-74q4-4 8 0q4-4 8 0', ink, 2),
    stroke(folds, '#8a7a6a', 1, 'opacity=".35"'),
    circle(0, 84, 7, '#e8b84f'),
    stroke('M0 90q8 10 0 20', '#d8503f', 2.4) +
      stroke('M-3 110v16M0 110v18M3 110v16', '#d8503f', 2),
  ].join('')
}

const bell: Thing = (s) => {
  const metal = s.rnd.pick(['#5f8f7f', '#a8823f', '#6f7f86'])
  let knobs = ''
  // Twelve knobs in three rows of four. The body widens downwards, so the lowest row, the one at y
  // = -4, is moved outwards by 2: -40 becomes -42 and 24 becomes 26.
  for (const y of [-40, -22, -4])
    for (const x of [-40, -24, 24, 40]) knobs += `M${x + (y > -10 ? Math.sign(x) * 2 : 0)} ${y}h.1`
  // The loop is painted before the body, which covers its two ends at y = -82 where they meet the
  // crown.
  return [
    stroke('M-16-82Q-16-106 0-106T16-82', mix(metal, '#2a2f33', 0.2), 9),
    path(
      'M-48-76Q0-88 48-76L70 92Q36 70 0 74T-70 92z',
      s.across([
        [0, mix(metal, '#1f262a', 0.4)],
        [0.3, mix(metal, '#ffffff', 0.4)],
        [0.6, metal],
        [1, mix(metal, '#1f262a', 0.45)],
      ]),
    ),
    stroke('M-50-58Q0-68 50-58M-56-16Q0-26 56-16M-60 14Q0 4 60 14', mix(metal, '#f3dc9a', 0.55), 3),
    stroke(knobs, mix(metal, '#f3dc9a', 0.65), 9),
    stroke('M-10-54V8M10-54V8', mix(metal, '#1f262a', 0.35), 2),
    stroke(
      'M-48 34q8-14 16 0t16 0 16 0 16 0 16 0 16 0M-50 48q8-10 16 0t16 0 16 0 16 0 16 0 16 0',
      mix(metal, '#1f262a', 0.4),
      3.4,
    ),
    circle(0, 40, 11, mix(metal, '#f3dc9a', 0.5)),
  ].join('')
}

/** A plain ground with soft light and a stand for one precious thing. */
function stage(s: Sketch, thing: Thing, flat: boolean) {
  const { rnd, width: w, height: h, unit: u } = s
  // Measures heights in a square of side u centred on the sketch, so a tall picture keeps the
  // arrangement together in the middle. With u = 300 and h = 400, a share of 0.5 gives 200 and
  // 0.82 gives 296.
  const at = (share: number) => h / 2 + (share - 0.5) * u
  const [top, low] = rnd.turn([
    ['#f3e6d3', '#d9bd9a'],
    ['#dcebec', '#a9c9cf'],
    ['#e9dfe9', '#c3b3cc'],
    ['#2f5566', '#1c3644'],
    ['#f6dccf', '#dba991'],
    ['#e2ead6', '#b3c7a2'],
    ['#5a3f46', '#38262e'],
  ] as const)
  // A text comparison that looks at the first hex digit: '#2f5566' and '#5a3f46' sort before '#9'
  // and count as dark, while '#a9c9cf' would not. It relies on lower-case six-digit colours and
  // sees just the red part, so a new backdrop with little red but much green would also be called
  // dark.
  const dark = top < '#9'
  s.add(
    rect(
      0,
      0,
      w,
      h,
      s.fade([
        [0, top],
        [1, low],
      ]),
    ),
    ellipse(
      w / 2,
      at(0.44),
      w * 0.56,
      u * 0.62,
      s.glow([
        [0, dark ? '#ffe9c4' : '#ffffff', dark ? 0.4 : 0.85],
        [1, dark ? '#ffe9c4' : '#ffffff', 0],
      ]),
    ),
  )
  // a ring of clouds or waves behind the thing
  const ring = dark ? '#e3c98f' : mix(low, '#ffffff', 0.35)
  s.add(
    circle(w / 2, at(0.46), u * 0.39, 'none', `stroke="${ring}" stroke-width="1.200" opacity=".8"`),
  )
  // The scroll is defined once and stamped twice, high on the left and low on the right, before
  // the object, which may cover part of it.
  const scroll = s.define(
    stroke(
      'M-60 0H-16Q-2 0-2-9T-14-17-22-9M-40 8H12Q28 8 28-4T14-14 8-6M-6 16H60',
      ring,
      2.2,
      'opacity=".8"',
    ),
  )
  s.stamp(scroll, w * 0.15, at(0.3), u / 300)
  s.stamp(scroll, w * 0.86, at(0.56), u / 300, '', true)
  const size = (u / 300) * (flat ? 1.06 : 0.98)
  // Flat things get no stand. They are centred near the middle with a soft shadow moved 5 right
  // and 8 down, and the early return keeps the stand below from being painted.
  if (flat) {
    s.add(
      ellipse(
        w / 2 + 5,
        at(0.5) + 8,
        u * 0.37,
        u * 0.37,
        s.glow([
          [0, '#1a1414', 0.4],
          [0.85, '#1a1414', 0.2],
          [1, '#1a1414', 0],
        ]),
      ),
      `<g transform="translate(${n(w / 2)} ${n(at(0.48))})scale(${size.toFixed(2)})">${thing(s)}</g>`,
    )
    return
  }
  const wood = dark ? '#8a5f45' : mix(low, '#6a4634', 0.6)
  // The height of the stand's top. An object reaches 100 below its own origin, so it is moved to
  // foot - 100 * size: with u and h at 300, foot is 246 and the origin 148, and 148 + 98 lands on
  // 246 again. An object that ended elsewhere would float or sink.
  const foot = at(0.82)
  s.add(
    ellipse(w / 2, at(0.95), u * 0.37, u * 0.045, '#1a1414', 'opacity=".18"'),
    path(
      `M${n(w / 2 - u * 0.27)} ${n(foot)}H${n(w / 2 + u * 0.27)}L${n(w / 2 + u * 0.24)} ${n(at(0.95))}H${n(w / 2 - u * 0.24)}z`,
      s.across([
        [0, mix(wood, '#ffffff', 0.12)],
        [0.4, mix(wood, '#ffffff', 0.25)],
        [1, mix(wood, '#1a1414', 0.3)],
      ]),
    ),
    ellipse(w / 2, foot, u * 0.27, u * 0.028, mix(wood, '#ffffff', 0.35)),
    ellipse(w / 2, foot, u * 0.17, u * 0.016, '#1a1414', 'opacity=".3"'),
    `<g transform="translate(${n(w / 2)} ${n(foot - 100 * size)})scale(${size.toFixed(2)})">${thing(s)}</g>`,
  )
}

/**
 * Flatness is found by comparing the chosen function itself with a list. A new craft needs an
 * entry in the first table, and one in the second too if it should hang without a stand.
 */
export function culture(s: Sketch) {
  const thing = s.choose({ vase, mask, papercut, umbrella, drum, loom, fan, bell })
  stage(s, thing, [mask, papercut, umbrella, fan].includes(thing))
}

// Goods: boxes, jars and baskets on a table

const PACKS = [
  ['#3f8f8a', '#f4dfb0'],
  ['#d8604f', '#fbe6c9'],
  ['#e2a545', '#5a3a24'],
  ['#6a7fb0', '#f3ead2'],
  ['#7fae72', '#fdf6e2'],
  ['#c98aa2', '#fff3ee'],
] as const

const tin: Thing = (s) => {
  const [a, b] = s.rnd.pick(PACKS)
  // The foot is a curve between two ends at y = 92 with its control point at 108, so its lowest
  // point is (92 + 216 + 92) / 4 = 100, the ground line. The lid follows the body and overlaps its
  // top edge.
  return [
    path(
      'M-44-66V92Q0 108 44 92V-66z',
      s.across([
        [0, mix(a, '#1a2226', 0.3)],
        [0.3, mix(a, '#ffffff', 0.35)],
        [0.65, a],
        [1, mix(a, '#1a2226', 0.38)],
      ]),
    ),
    path('M-44-20V52Q0 66 44 52V-20Q0-8-44-20z', b),
    path(
      'M0 0Q-20 14-4 36Q16 22 0 0zM-4 36Q-24 38-28 20Q-12 16-4 36zM-4 36Q14 44 24 26Q8 20-4 36z',
      a,
    ),
    ellipse(0, -66, 44, 13, mix(a, '#ffffff', 0.45)) +
      path('M-46-84V-66Q0-50 46-66V-84z', mix(a, '#1a2226', 0.16)) +
      ellipse(0, -84, 46, 13, mix(a, '#ffffff', 0.3)) +
      ellipse(0, -85, 34, 8, mix(a, '#ffffff', 0.5)),
  ].join('')
}

const gift: Thing = (s) => {
  const [a, b] = s.rnd.pick(PACKS)
  // The box, its lid, the ribbon and the bow go on in that order. The upright ribbon starts at the
  // lid's top, -34, and is 134 long, so it runs down to the ground at 100.
  return [
    path(
      'M-86-10H86V94Q86 100 80 100H-80Q-86 100-86 94z',
      s.across([
        [0, mix(a, '#ffffff', 0.14)],
        [1, mix(a, '#1a2226', 0.18)],
      ]),
    ),
    path('M-94-34H94V-8H-94z', mix(a, '#ffffff', 0.2)),
    rect(-13, -34, 26, 134, b) + rect(-94, -25, 188, 6, b, 'opacity=".55"'),
    path('M0-34Q-50-80-62-54T0-34Q50-80 62-54T0-34z', b) +
      path('M0-34Q-34-62-46-50T0-34Q34-62 46-50T0-34z', mix(b, a, 0.4)),
    path('M-6-36Q-30-8-44 14L-28 10-22 22Q-4-4 4-32z', mix(b, '#ffffff', 0.25)) +
      circle(0, -35, 9, mix(b, '#ffffff', 0.4)),
    circle(50, 44, 17, 'none', `stroke="${b}" stroke-width="2"`) +
      path('M42 50q8-18 16-2q-8 6-16 2z', b),
  ].join('')
}

const lantern: Thing = (s) => {
  const color = s.rnd.pick(['#f2694f', '#f08a4b', '#e2554f'])
  // Each number is where a rib crosses the middle. Its ends sit at half that value and its control
  // point at one and a half times: for 52 the ends are at 26 and the control at 78, and the curve
  // peaks at (26 + 156 + 26) / 4 = 52. Zero gives the straight rib.
  const ribs = [-52, -28, 0, 28, 52]
    .map((x) => `M${n(x * 0.5)}-58Q${n(x * 1.5)} 4 ${n(x * 0.5)} 66`)
    .join('')
  // The halo has a radius of 118 and reaches beyond the usual 100, so it comes first and stays
  // behind the lantern.
  return [
    circle(
      0,
      4,
      118,
      s.glow([
        [0, '#ffdf9c', 0.85],
        [1, '#ffdf9c', 0],
      ]),
    ),
    stroke('M0-106V-66', '#7a4a34', 4),
    path(
      'M-30-60H30Q92-44 92 4T30 68H-30Q-92 52-92 4T-30-60z',
      s.glow([
        [0, '#fff0b8'],
        [0.45, mix(color, '#ffd27a', 0.45)],
        [1, color],
      ]),
    ),
    stroke(ribs, mix(color, '#8a2a1a', 0.35), 2, 'opacity=".6"'),
    rect(-34, -70, 68, 12, '#7a4a34', 'rx="3"') + rect(-34, 66, 68, 12, '#7a4a34', 'rx="3"'),
    stroke('M-10 78V96M0 78V100M10 78V96', '#e8b04f', 4),
  ].join('')
}

const soap: Thing = (s) => {
  const [one, other] = s.rnd.pick([
    ['#f3d9a4', '#b9cf95'],
    ['#f0c6b4', '#f3e2b8'],
  ] as const)
  // A bar is the same rounded shape twice: a darker one 10 lower for the side, then the top face.
  // That makes it 54 high in all, so the upper bar, placed at -42, ends at 12 and overlaps the
  // lower one that starts at 0.
  const bar = (x: number, y: number, color: string) =>
    rect(x, y + 10, 128, 44, mix(color, '#6a4a30', 0.28), 'rx="16"') +
    rect(x, y, 128, 44, color, 'rx="16"') +
    rect(
      x + 14,
      y + 8,
      100,
      28,
      'none',
      `rx="10" stroke="${mix(color, '#ffffff', 0.6)}" stroke-width="3"`,
    ) +
    path(`M${x + 64} ${y + 12}q14 10 0 20q-14-10 0-20z`, mix(color, '#4f7a3f', 0.45))
  const bubbles = [
    [-74, -50, 15],
    [-48, -74, 9],
    [72, -58, 12],
    [92, -30, 7],
  ] as const
  // Tray, lower bar, upper bar: each rests on the one before and must be painted after it.
  return [
    path('M-104 58H104L92 90Q90 98 80 98H-80Q-90 98-92 90z', '#b98a5e') +
      rect(-108, 50, 216, 14, '#d3a678', 'rx="7"'),
    bar(-84, 0, one),
    bar(-42, -42, other),
    ...bubbles.map(([x, y, r]) =>
      circle(x, y, r, '#ffffff', 'fill-opacity=".5" stroke="#fff" stroke-width="2"'),
    ),
  ].join('')
}

const paper: Thing = (s) => {
  const ink = '#2f3640'
  // Anything passed as more sits inside the rotated group, so lines and pictures tilt with their
  // sheet. It is placed in the sheet's unrotated coordinates, from -74 to 60 across and from -78
  // to 90 down.
  const sheet = (turn: number, fill: string, more = '') =>
    `<g transform="rotate(${turn})">${rect(-74, -78, 134, 168, fill, 'rx="3"')}${more}</g>`
  const lines = [-52, -30, -8, 14, 36].map((x) => `M${x}-60V70`).join('')
  const hill = path('M-74 90V52Q-44 20-20 44T26 34T60 52V90z', '#9fc4c2', 'opacity=".7"')
  return [
    sheet(9, '#e4cfa6') + sheet(3, '#f2e3c4'),
    sheet(-4, '#fffaf0', stroke(lines, '#d98f78', 1.5, 'opacity=".6"') + hill),
    `<g transform="translate(70 62)">${ellipse(0, 8, 40, 26, '#3a4048')}${ellipse(0, 2, 40, 26, '#59616b')}${ellipse(0, 4, 27, 16, ink)}</g>`,
    `<g transform="translate(34-30)rotate(32)">${rect(-5, -74, 10, 110, s.rnd.pick(['#b98452', '#8a5a3a']), 'rx="5"')}${rect(-6, 30, 12, 10, '#e8c15f')}${path('M-7 40H7Q8 58 0 72Q-8 58-7 40z', ink)}</g>`,
  ].join('')
}

const basket: Thing = (s) => {
  const { rnd } = s
  const [fruit, leaf] = rnd.pick([
    ['#f08a3c', '#5fa65a'],
    ['#e2553f', '#6fae5a'],
    ['#f3c23f', '#7fae5a'],
    ['#b5d36a', '#4f9a5a'],
    ['#e88fa0', '#6fae6a'],
  ] as const)
  // The fruit is defined once, with its gradient, and stamped seven times, which keeps the markup
  // short.
  const one = s.define(
    circle(
      0,
      0,
      21,
      s.glow(
        [
          [0, mix(fruit, '#ffffff', 0.5)],
          [0.6, fruit],
          [1, mix(fruit, '#6a2a1a', 0.3)],
        ],
        'cx=".38" cy=".32"',
      ),
    ) + path('M0-18q4-12 16-12q-2 12-16 12z', leaf),
  )
  let weave = ''
  // Five rows, 15 apart, from y = 26 to y = 86. One repeat is 24 wide, so five of them make 120,
  // and each row starts 0.5 further in as the basket narrows.
  for (let r = 0; r < 5; r++)
    weave += `M${-60 + r * 0.5} ${26 + r * 15}${'q6-7 12 0t12 0'.repeat(5)}`
  // stamp adds to the sketch, but a Thing has to return its markup, so the stamping runs inside
  // s.record, whose result joins the list. The fruit goes between the handle and the basket: the
  // front and rim then hide the lower part of the fruit in the first row.
  return [
    stroke('M-72 6Q-60-96 0-96T72 6', '#a87444', 7) +
      stroke('M-72 6Q-60-96 0-96T72 6', '#d9ab74', 2.4, 'stroke-dasharray="6 7"'),
    s.record(() => {
      for (const [x, y] of [
        [-48, -4],
        [46, -6],
        [0, -28],
        [-26, -22],
        [26, -24],
        [-14, 0],
        [18, 2],
      ] as const)
        s.stamp(one, x, y)
    }),
    path(
      'M-84 10H84L62 92Q60 100 50 100H-50Q-60 100-62 92z',
      s.across([
        [0, '#d9a868'],
        [0.35, '#e9c48c'],
        [1, '#a87444'],
      ]),
    ),
    stroke(weave, '#9c6a3c', 3, 'opacity=".65"'),
    rect(-88, 4, 176, 13, '#c08a52', 'rx="6"'),
  ].join('')
}

const jar: Thing = (s) => {
  const { rnd } = s
  const [fill, label] = rnd.pick([
    ['#e8a02f', '#fff6e0'],
    ['#b5402f', '#fff0dc'],
    ['#7a4a2a', '#f3e3c5'],
    ['#8fae4f', '#fbf7e4'],
  ] as const)
  // The label is as wide as the glass, 116, and goes over it; the light streak comes last so that
  // it runs across both. The lid has a pick of its own, made after the one for contents and label.
  return [
    path(
      'M-46-50Q-58-40-58-22V80Q-58 100-38 100H38Q58 100 58 80V-22Q58-40 46-50z',
      s.across([
        [0, mix(fill, '#ffffff', 0.2)],
        [0.3, mix(fill, '#ffffff', 0.45)],
        [1, mix(fill, '#3a1a0a', 0.3)],
      ]),
    ),
    rect(-58, 2, 116, 62, label) +
      path('M0 14l9 5v11l-9 5-9-5V19zM-19 25l9 5v11l-9 5-9-5V30zM19 25l9 5v11l-9 5-9-5V30z', fill),
    path(
      'M-54-50Q-62-86-40-84Q0-96 40-84Q62-86 54-50Q0-38-54-50z',
      rnd.pick(['#d8604f', '#3f8f8a', '#6a7fb0']),
    ),
    stroke('M-46-56Q0-44 46-56', '#f3dcae', 4) + stroke('M-47-22V84', '#ffffff', 5, 'opacity=".5"'),
  ].join('')
}

const scarf: Thing = (s) => {
  const { rnd } = s
  const [a, b] = rnd.pick(PACKS)
  // Four folded layers from the bottom up, each 34 higher and 6 narrower, with the two colours
  // swapped on every other one. A layer is 36 high, so neighbours overlap by 2. The zigzag has ten
  // repeats of 14 on the lower two layers and nine on the upper two, to stay inside the narrower
  // cloth.
  const layers = [0, 1, 2, 3].map((i) => {
    const y = 76 - i * 34
    const [c, d] = i % 2 ? [b, a] : [a, b]
    return `<rect x="${-86 + i * 3}" y="${y - 14}" width="${172 - i * 6}" height="36" rx="15" fill="${s.fade(
      [
        [0, mix(c, '#ffffff', 0.3)],
        [1, mix(c, '#1a2226', 0.18)],
      ],
    )}"/>${stroke(`M${-70 + i * 3} ${y + 4}${'l7-9 7 9'.repeat(10 - (i > 1 ? 1 : 0))}`, d, 2.6)}`
  })
  return (
    layers.join('') +
    path('M40-42Q60-20 54 26L74 30 80 10Q78-30 62-48z', mix(a, b, 0.35)) +
    stroke('M55 26v14M61 28v14M67 29v14M73 30v14', mix(a, b, 0.2), 2)
  )
}

/**
 * Shared by the clay set and the porcelain set, which differ in the colour passed in. The cups are
 * placed at y = 100 and drawn upwards, so they stand on the ground line; the pot itself ends at y
 * = 80.
 */
function teapot(s: Sketch, clay: string) {
  const shade = s.fade([
    [0, mix(clay, '#ffffff', 0.35)],
    [1, mix(clay, '#1a1414', 0.25)],
  ])
  // The cup is centred on x, and the steam further down repeats the values -84 and 88, so a moved
  // cup needs its steam moved too.
  const cup = (x: number) =>
    `<g transform="translate(${x} 100)">${path('M-20-28H20Q18 0 8 0H-8Q-18 0-20-28z', shade)}${ellipse(0, -28, 20, 5, '#c98f3f')}</g>`
  return [
    path('M-62 30Q-66-18 0-22T62 30Q60 78 30 80H-30Q-60 78-62 30z', shade) +
      path('M54 22Q82 14 90-16L104-12Q98 36 58 56z', mix(clay, '#1a1414', 0.1)),
    stroke('M-58 12Q-100 0-98 34T-52 58', mix(clay, '#1a1414', 0.14), 9),
    path('M-36-16Q0-42 36-16Q0-8-36-16z', mix(clay, '#ffffff', 0.25)) +
      circle(0, -34, 8, mix(clay, '#1a1414', 0.1)),
    path('M-40 0Q-50 30-36 60Q-34 20-24-4z', '#ffffff', 'opacity=".25"'),
    cup(-84) + cup(88),
    stroke('M-84 60q-7-10 0-18t0-18M88 60q-7-10 0-18t0-18', '#ffffff', 2.6, 'opacity=".6"'),
  ].join('')
}

const teaset: Thing = (s) => teapot(s, s.rnd.pick(['#a8553a', '#8a5a40', '#6a5048']))

/**
 * The blue decoration is painted over a finished teapot and repeats its measures: the bands from
 * -100 to -68 and from 72 to 104 are centred on the cups at -84 and 88. A change to the teapot's
 * shape has to be carried over here.
 */
const porcelain: Thing = (s) => {
  const blue = '#2f5fa8'
  const flower = around(6, (angle) => turned(angle, ellipse(0, -13, 6, 10, blue)))
  const bands = stroke('M-48-2Q0 8 48-2M-44 68H44M-100 80H-68M72 80H104', blue, 4)
  return `${teapot(s, '#f4f7fb')}${bands}<g transform="translate(0 35)">${flower}</g>`
}

export function goods(s: Sketch) {
  const { rnd, width: w, height: h, unit: u } = s
  const at = (share: number) => h / 2 + (share - 0.5) * u
  // Words on a wide picture have its left half.
  const isWide = w > 1.5 * h
  // Shifts the whole group to the right when the picture is wide. A size of 480 by 270 counts as
  // wide, since 480 is more than 405, while 400 by 300 does not.
  const middle = isWide ? 0.68 : 0.5
  const [top, low] = rnd.turn([
    ['#f7efe4', '#ecdcc6'],
    ['#e6f2f3', '#c9e2e5'],
    ['#fbe9e1', '#f1cfc0'],
    ['#eef2e2', '#d5e0bf'],
    ['#efeaf5', '#d9cfe8'],
    ['#fdf3d9', '#f3dfae'],
  ] as const)
  // The edge where wall and table meet. Both rectangles use it, so they join without a gap.
  const line = at(0.7)
  s.add(
    rect(
      0,
      0,
      w,
      line,
      s.fade([
        [0, mix(top, '#ffffff', 0.3)],
        [1, top],
      ]),
    ),
    rect(
      0,
      line,
      w,
      h - line,
      s.fade([
        [0, mix(low, '#ffffff', 0.25)],
        [1, low],
      ]),
    ),
    circle(w * middle, at(0.42), u * 0.33, mix(low, '#ffffff', 0.3)),
  )
  // a spray of leaves behind the goods
  const leaf = mix(rnd.pick(['#7fae86', '#8fb5a0', '#d9a06a', '#e8a5ae']), top, 0.25)
  // The sign that arranges the picture: the spray and the main object go towards it and the second
  // object away from it. A wide picture fixes it at -1, which puts the second object at 0.88 of
  // the width and the main one at 0.64, clear of the left half.
  const side = isWide ? -1 : rnd.pick([-1, 1])
  let leaves = ''
  // Nine pairs of leaves along the stem, from 70 out and 10 down at the start to 120 out and 120
  // up at the tip. Each x offset carries the sign, so the spray mirrors as a whole.
  for (let i = 0; i < 9; i++) {
    const k = i / 8
    const [x, y] = [side * (70 + k * 50), 10 - k * 130]
    leaves += `M${n(x)} ${n(y)}q${n(side * 22)}-4 ${n(side * 30)}-24q${n(side * -26)}-4 ${n(side * -30)} 24M${n(x)} ${n(y)}q${n(side * -20)}-10 ${n(side * -18)}-30q${n(side * 22)} 4 ${n(side * 18)} 30`
  }
  s.add(
    `<g transform="translate(${n(w * middle)} ${n(at(0.62))})scale(${(u / 300).toFixed(2)})">${stroke(`M${side * 60} 40Q${side * 80}-40 ${side * 122}-122`, leaf, 2.4)}${path(leaves, leaf)}</g>`,
  )
  // The order of the keys matters: the second object is found by index among the first six, so the
  // four after them appear just as the main object.
  const things = { tin, gift, basket, jar, scarf, teaset, lantern, soap, paper, porcelain }
  const list = Object.values(things)
  const first = list.indexOf(s.choose(things))
  // Here y names the ground below the object. A foot 100 units down becomes size * u / 3 after
  // scaling, and the object is raised by that much: 88 for u = 300 and size 0.88. The shadow goes
  // in first, at the ground point itself.
  const place = (thing: Thing, x: number, y: number, size: number) =>
    s.add(
      ellipse(
        w * x,
        at(y),
        size * u * 0.36,
        u * 0.032 * size * 1.4,
        s.glow([
          [0, '#3a2a20', 0.42],
          [1, '#3a2a20', 0],
        ]),
      ),
      `<g transform="translate(${n(w * x)} ${n(at(y) - (size * u) / 3)})scale(${((size * u) / 300).toFixed(2)})">${thing(s)}</g>`,
    )
  // The smaller companion is painted first because it stands further back. Its index is one or two
  // past the main one, modulo 6, so it always differs: teaset at 5 plus 1 wraps to tin at 0, and
  // soap at 7 plus 2 gives jar at 3.
  place(
    list[(first + rnd.pick([1, 2])) % 6] as Thing,
    middle - side * (isWide ? 0.2 : 0.27),
    0.83,
    0.6,
  )
  place(list[first] as Thing, middle + side * 0.04, 0.9, 0.88)
}

// Courses: a hand's work on a desk

const calligraphy: Thing = (s) => {
  const ink = '#2b2f38'
  const strokes = s.rnd.pick([
    'M-30-44Q0-52 34-46M2-70Q4-20-34 34M4-26Q20 10 44 30',
    'M-40-36Q0-44 40-38M-4-66Q-2-10-4 40M-36-4Q0-10 34-4M-26 36Q0 30 30 36',
    'M-34-54Q0-60 36-54M-30-20Q0-26 30-20M0-56Q2 0-2 30Q-4 44-18 34M-36 14Q0 4 38 14',
  ])
  // The written strokes are laid down twice, 13 wide and then 6 wide with a shift of 3 and 4,
  // which gives uneven edges like those of a brush. Paper, writing and seal share one rotated
  // group and tilt together.
  return [
    `<g transform="rotate(-5)">${rect(-78, -104, 156, 190, '#2a2420', 'opacity=".2" transform="translate(5 7)"')}${rect(-78, -104, 156, 190, '#fffdf6')}${rect(-62, -88, 124, 158, 'none', 'stroke="#e3c9a0" stroke-width="1.500"')}${stroke(strokes, ink, 13)}${stroke(strokes, ink, 6, 'transform="translate(3 4)"')}${rect(44, 48, 15, 15, '#d8402f', 'rx="2"')}</g>`,
    `<g transform="translate(112 34)">${rect(-28, -30, 60, 70, '#1a1a1e', 'rx="8" opacity=".25"')}${rect(-31, -34, 60, 70, '#4a5058', 'rx="8"')}${ellipse(-1, 4, 21, 24, '#2a2e35')}${ellipse(-5, -2, 9, 7, '#6a727c', 'opacity=".6"')}</g>`,
    `<g transform="translate(82-70)rotate(38)">${rect(-5, -74, 10, 96, '#b98452', 'rx="5"')}${rect(-6, 16, 12, 12, '#e8c15f')}${path('M-7 28H7Q8 46 0 62Q-8 46-7 28z', ink)}</g>`,
  ].join('')
}

const pottery: Thing = (s) => {
  const clay = s.rnd.pick(['#c98f6a', '#b5a08f', '#d9b08a'])
  // The left hand with its sleeve. The same markup is mirrored for the right one, and both come
  // last so that the fingers lie on the clay.
  const hand =
    path(
      'M-128 20Q-92-10-70-14Q-56-30-48-20Q-50-2-62 8L-60 34Q-64 48-78 46Q-102 60-132 62z',
      '#f0c3a0',
    ) + path('M-150 12L-118 10-122 66-152 68z', '#5f8f9a')
  return [
    ellipse(0, 84, 108, 24, '#6a5a50') +
      ellipse(0, 76, 108, 24, '#a8988a') +
      ellipse(0, 76, 76, 16, '#bdae9f'),
    path(
      'M-30 74Q-64 40-52-4Q-46-30-30-40L-36-60H36L30-40Q46-30 52-4Q64 40 30 74z',
      s.across([
        [0, mix(clay, '#3a2418', 0.25)],
        [0.35, mix(clay, '#ffffff', 0.35)],
        [1, mix(clay, '#3a2418', 0.35)],
      ]),
    ),
    ellipse(0, -60, 36, 9, mix(clay, '#3a2418', 0.35)) +
      ellipse(0, -59, 29, 6, mix(clay, '#3a2418', 0.6)),
    stroke(
      'M-54 6Q0 22 54 6M-52 24Q0 40 52 24M-44 44Q0 58 44 44',
      mix(clay, '#3a2418', 0.3),
      2,
      'opacity=".6"',
    ),
    hand,
    `<g transform="scale(-1 1)">${hand}</g>`,
  ].join('')
}

const zither: Thing = (s) => {
  const wood = s.rnd.pick(['#7a4a34', '#8f5f3c', '#4f3f3a'])
  let strings = ''
  // Seven strings, 6 apart, from -21 to 15 on the left and from -19 to 17 on the right, which
  // keeps them within the body.
  for (let i = 0; i < 7; i++) strings += `M-126 ${n(-21 + i * 6)}L128 ${n(-19 + i * 6)}`
  // Everything in the list tilts by -14 degrees, and the closing tag is its last entry. The cup is
  // added after the join, outside that group, so it stays level.
  return `<g transform="rotate(-14)">${[
    path(
      'M-146-28Q-60-40 60-36Q120-34 150-26V26Q90 38-20 36-110 34-146 24z',
      '#1a1414',
      'opacity=".25" transform="translate(6 10)"',
    ),
    path(
      'M-146-28Q-60-40 60-36Q120-34 150-26V26Q90 38-20 36-110 34-146 24z',
      s.fade([
        [0, mix(wood, '#ffffff', 0.22)],
        [1, mix(wood, '#1a1010', 0.3)],
      ]),
    ),
    rect(-132, -28, 7, 52, '#e3c08a') + rect(126, -28, 6, 52, '#e3c08a'),
    stroke(strings, '#fff3dc', 1, 'opacity=".9"'),
    stroke('M-96 28h.1M-62 29h.1M-30 30h.1M0 30h.1M30 30h.1M62 29h.1M94 27h.1', '#fff3dc', 5),
    '</g>',
  ].join(
    '',
  )}<g transform="translate(96 78)">${path('M-24-16H24Q22 14 0 16T-24-16z', '#f7f3ea')}${ellipse(0, -16, 24, 6, '#c98f3f')}</g>`
}

const painting: Thing = (s) => {
  const { rnd } = s
  // Also the dabs on the palette, laid out four to a row: columns are 19 apart, rows 22, and odd
  // ones sit 5 lower. Index 5 lands at x = -28 + 19 = -9 and y = -18 + 22 + 5 = 9. More than eight
  // colours would start a third row.
  const colors = ['#e8705a', '#f3b84f', '#6fae86', '#51b5c9', '#8d7cc0', '#fdfaf2']
  return [
    rect(-112, -92, 170, 150, '#2a2420', 'opacity=".2" transform="translate(5 7)"'),
    rect(-112, -92, 170, 150, '#fffdf6'),
    rect(
      -102,
      -82,
      150,
      130,
      s.fade([
        [0, '#bfe6ee'],
        [0.6, '#fbeed9'],
        [1, '#d9eadf'],
      ]),
    ),
    circle(16, -50, 12, '#f4a25a'),
    path('M-102 10Q-76-42-54-24T-16-34 20 0 48-8V48H-102z', '#86bcc0') +
      path('M-102 26Q-60-6-30 12T48 14V48H-102z', '#4f9a92') +
      path('M-102 40Q-40 20 48 36V48H-102z', '#2f6f72'),
    `<g transform="translate(88 46)">${path('M-48 0Q-46-40 0-40T50 0Q50 30 22 26Q6 22 6 34T-14 44Q-48 38-48 0z', '#d9a870')}${colors.map((c, i) => circle(-28 + (i % 4) * 19, -18 + Math.floor(i / 4) * 22 + (i % 2) * 5, 8, c)).join('')}</g>`,
    `<g transform="translate(${rnd.pick([76, 92])}-50)rotate(24)">${rect(-4, -50, 8, 84, '#c9795a', 'rx="4"')}${rect(-5, 30, 10, 12, '#cfd6da')}${path('M-5 42H5Q6 54 0 64Q-6 54-5 42z', '#51b5c9')}</g>`,
  ].join('')
}

/**
 * Lays down the desk, its grain and the window light before the object, which is scaled by 1.12
 * times unit / 300 and set slightly left of the middle. These objects lie on the desk and are
 * placed by their centre, so they need no foot at y = 100.
 */
export function course(s: Sketch) {
  const { rnd, width: w, height: h } = s
  const [top, low] = rnd.turn([
    ['#c99a6b', '#9c6f48'],
    ['#8fb5b8', '#5f8c93'],
    ['#e6d3b8', '#c9ad88'],
    ['#7a5a4a', '#54392f'],
    ['#a9b89a', '#7d9070'],
  ] as const)
  s.add(
    rect(
      0,
      0,
      w,
      h,
      s.glow(
        [
          [0, mix(top, '#ffffff', 0.3)],
          [0.6, top],
          [1, low],
        ],
        'cx=".3" cy=".2" r="1"',
      ),
    ),
  )
  let grain = ''
  // Lines may start up to 40 left of the edge, so that some run into the picture instead of all
  // beginning inside it.
  for (let i = 0; i < 24; i++)
    grain += `M${n(rnd.between(-40, w))} ${n(rnd.between(0, h))}q40 ${n(rnd.between(-4, 4))} ${n(rnd.between(50, 130))} 0`
  s.add(stroke(grain, low, 1, 'opacity=".4"'))
  // the shadow of a window and a branch falls on the desk
  s.add(
    `<g fill="#fff6dc" opacity=".2" transform="skewX(-18)">`,
    [0, 1, 2]
      .map((i) => `<path d="M${n(w * (0.2 + i * 0.25))} 0h${n(w * 0.2)}v${h}h${n(-w * 0.2)}z"/>`)
      .join(''),
    '</g>',
    `<g transform="translate(${n(w * 0.47)} ${n(h * 0.52)})scale(${((s.unit / 300) * 1.12).toFixed(2)})">`,
    s.choose({ calligraphy, pottery, zither, painting })(s),
    '</g>',
  )
}
