/*
 * Draws a laid table from above: a wooden or clothed surface, three dishes, a cup of tea and
 * chopsticks. A filling returns its markup as a string in fixed dish units around the origin, and
 * the dish function wraps it in a moved and scaled group, so a filling needs no knowledge of place
 * or size. Repeated pieces are defined once and stamped, and the stamps are recorded into the
 * returned string instead of going straight into the sketch. The table of fillings serves both to
 * choose the main dish and, through its order, to find the side dishes.
 */
import type { Random } from '../random'
import { circle, ellipse, mix, n, path, rect, type Sketch, stroke } from '../sketch'

/** What lies in a dish, drawn inside a circle of radius 100. */
type Filling = (s: Sketch) => string

/** Random spots inside a circle, well spread. */
function spots(rnd: Random, count: number, radius: number): [number, number][] {
  // The square root gives each spot an equal share of the area, and the golden angle of about 2.4
  // radians keeps successive spots apart. With 8 spots and radius 74 the distances run from 18.5
  // to about 71.7, so none sits in the exact centre or on the edge. Spots come from the inside
  // out, so stamps further out overlap those further in.
  return Array.from({ length: count }, (_, i) => {
    const r = radius * Math.sqrt((i + 0.5) / count)
    const angle = i * 2.39996 + rnd.between(-0.25, 0.25)
    return [Math.cos(angle) * r, Math.sin(angle) * r]
  })
}

/**
 * The extra shift of up to 9 units on each axis hides the spiral pattern, but it can carry a mark
 * past the radius. Choose a radius that leaves some room below 100. All marks of one colour share
 * a single path.
 */
const dots = (rnd: Random, count: number, radius: number, color: string, size: number) =>
  stroke(
    spots(rnd, count, radius)
      .map(
        ([x, y]) =>
          `M${n(x + rnd.between(-9, 9))} ${n(y + rnd.between(-9, 9))}l${n(rnd.between(-3, 3))} ${n(rnd.between(-3, 3))}`,
      )
      .join(''),
    color,
    size,
  )

/**
 * The middle stop at 0.75 keeps most of the surface close to the light colour and leaves the
 * strong darkening to the last quarter, which makes the bowl look deep.
 */
const broth = (s: Sketch, light: string, dark: string) =>
  circle(
    0,
    0,
    100,
    s.glow([
      [0, light],
      [0.75, mix(light, dark, 0.35)],
      [1, dark],
    ]),
  )

/**
 * The parts are stacked as shadow, white, yolk and highlight. The shadow lies inside the rotated
 * group, so its offset turns with the egg.
 */
const egg = (x: number, y: number, turn: number) =>
  `<g transform="translate(${n(x)} ${n(y)})rotate(${turn})">${ellipse(2, 4, 27, 21, '#7a3f1e', 'opacity=".25"')}${ellipse(0, 0, 27, 21, '#fffaf0')}${ellipse(-1, 0, 14, 12, '#f7a928')}${ellipse(-4, -3, 6, 4, '#ffd27a')}</g>`

const noodles: Filling = (s) => {
  const { rnd } = s
  let [one, two] = ['', '']
  for (let i = 0; i < 26; i++) {
    const a = rnd.between(0, 6.3)
    const r = rnd.between(18, 74)
    const [x, y] = [Math.cos(a) * r, Math.sin(a) * r]
    // The vector (-y, x) is at right angles to (x, y), so a strand sets off along a circle around
    // the centre and then bends inwards. From (40, 0) it heads for (40, 20) and ends at (26, 32),
    // about 41 from the centre. The end is only some 3% further out than the start, which keeps
    // strands inside the bowl.
    const d = `M${n(x)} ${n(y)}q${n(-y * 0.5)} ${n(x * 0.5)} ${n(-y * 0.8 - x * 0.35)} ${n(x * 0.8 - y * 0.35)}`
    // Strands are split into two sets so that the darker, wider ones can be painted underneath and
    // show as depth.
    if (i % 2) one += d
    else two += d
  }
  const [soup, deep] = rnd.pick([
    ['#f0b25a', '#c97a33'],
    ['#e87a4a', '#b8402a'],
    ['#f6dfae', '#d9b06c'],
  ] as const)
  // The leaf uses only relative commands, so the same text can follow any starting point.
  const leaf = 'q10-26 34-24q6 20-12 32q-12 6-22-8'
  return [
    broth(s, soup, deep),
    stroke(two, '#e9b968', 6.4),
    stroke(one, '#fbe0a0', 5.4),
    path(`M-66 34${leaf}M-52 48${leaf}M-70 14${leaf}`, '#4f9a55'),
    stroke('M-60 32l22-16M-46 46l22-16M-64 12l22-16', '#b9dd9a', 2),
    [0, 1, 2]
      .map(
        (i) =>
          `<g transform="rotate(${i * 15 - 10})">${rect(18, -66 + i * 5, 52, 20, '#a85f3c', 'rx="9"')}${rect(20, -64 + i * 5, 48, 6, '#e8b48c', 'rx="3"')}</g>`,
      )
      .join(''),
    egg(34, 36, 24),
    dots(rnd, 16, 78, '#6fb04f', 5),
    dots(rnd, 7, 66, '#e2452f', 5),
  ].join('')
}

const dumplings: Filling = (s) => {
  const { rnd } = s
  const skin = s.fade([
    [0, '#fffaf0'],
    [1, '#f0dcb8'],
  ])
  const one = s.define(
    ellipse(2, 6, 30, 17, '#7a4a2a', 'opacity=".16"') +
      path('M-30 6Q-26-20 0-21T30 6Q16 17 0 16T-30 6z', skin) +
      stroke(
        'M-24-4q5-3 8 3M-13-12q6 0 7 6M0-16q5 2 4 8M13-12q2 3-1 8M22-5q-2 4-6 5',
        '#d9bd8f',
        2.2,
      ),
  )
  // Recording runs before the plate is put into the string, yet the marks are joined after it and
  // so lie on top.
  const marks = s.record(() => {
    spots(rnd, 8, 74).forEach(([x, y], i) => {
      s.stamp(one, x, y, 1, '', i % 2 === 0)
    })
  })
  return circle(0, 0, 100, '#fdfaf4') + marks + dots(rnd, 9, 70, '#6fb04f', 4)
}

const buns: Filling = (s) => {
  const { rnd } = s
  const kind = rnd.pick(['#fffdf6', '#fbe6c0', '#d7e8b7', '#f7cdd2'])
  const one = s.define(
    circle(2, 4, 27, '#8a5a30', 'opacity=".2"') +
      circle(
        0,
        0,
        27,
        s.glow(
          [
            [0, '#ffffff'],
            [0.7, kind],
            [1, mix(kind, '#b98a5c', 0.35)],
          ],
          'cx=".42" cy=".38"',
        ),
      ) +
      stroke(
        'M0-4q-8-14-18-14M0-4q4-16 14-20M0-4q14-4 22 4M0-4q6 14 4 24M0-4q-14 6-22 14',
        mix(kind, '#a8794a', 0.4),
        1.8,
      ) +
      circle(0, -4, 3.4, mix(kind, '#a8794a', 0.35)),
  )
  let slats = ''
  for (let i = -88; i <= 88; i += 11) {
    // Each slat is a chord of a circle with radius of about 94.9: its half length is 94.9 at i = 0
    // and about 35.4 at i = 88. An offset beyond 94 would make the root negative and put NaN into
    // the path.
    const half = Math.sqrt(9000 - i * i)
    slats += `M${i} ${n(-half)}V${n(half)}`
  }
  return (
    circle(0, 0, 100, '#e3bd83') +
    stroke(slats, '#c99c5e', 2) +
    s.record(() => {
      s.stamp(one, 0, 0)
      // Six buns stand 60 degrees apart at distance 60, so neighbours and the middle bun are also
      // 60 apart. With a bun radius of 27 this leaves a gap of 6.
      for (let i = 0; i < 6; i++) s.stamp(one, Math.cos(i * 1.047) * 60, Math.sin(i * 1.047) * 60)
    })
  )
}

const hotpot: Filling = (s) => {
  const { rnd } = s
  // The red broth fills the whole circle, and the pale half is laid over it along an S made of two
  // arcs of radius 50. Both divider strokes repeat these arcs to sit exactly on the seam, so the
  // three paths must change together.
  return [
    circle(
      0,
      0,
      100,
      s.fade([
        [0, '#e8552f'],
        [1, '#b5301f'],
      ]),
    ),
    path(
      'M0-100A50 50 0 0 1 0 0A50 50 0 0 0 0 100A100 100 0 0 0 0-100z',
      s.fade([
        [0, '#fff2d4'],
        [1, '#efd19a'],
      ]),
    ),
    stroke('M0-100A50 50 0 0 1 0 0A50 50 0 0 0 0 100', '#d9dfe2', 7),
    stroke('M0-100A50 50 0 0 1 0 0A50 50 0 0 0 0 100', '#ffffff', 2),
    stroke(
      'M-66-30l16 8M-40 40l14-12M-72 14l15-4M-30-62l8 12M-52 62l12-6M-24 4l4 14',
      '#ff9c3d',
      7,
    ),
    stroke('M-84-8h.1M-56-46h.1M-36-18h.1M-60 36h.1M-22 74h.1M-46 6h.1', '#7d1d12', 6),
    circle(50, 10, 14, '#e58a4e') + circle(50, 10, 7, '#f6c08e'),
    circle(68, -28, 12, '#fffaf0') + circle(30, -40, 12, '#fffaf0') + circle(28, 60, 13, '#fffaf0'),
    path('M52 44q16-14 28-2q-6 18-26 14z', '#5fa65a') +
      path('M40-74q14-10 24 2q-8 14-22 10z', '#5fa65a'),
    dots(rnd, 12, 80, '#f6d9a0', 4),
  ].join('')
}

const fish: Filling = (s) => {
  const { rnd } = s
  const [body, back] = rnd.pick([
    ['#f3d2a9', '#c98c58'],
    ['#e8e3d6', '#9fa8a8'],
    ['#f0a06a', '#c4552f'],
  ] as const)
  let scales = ''
  // Seven columns of scales, 14 apart, run from x = -36 to 48, each with two bulges between -16
  // and 16.
  for (let i = 0; i < 7; i++) scales += `M${-36 + i * 14}-16q8 8 0 16q8 8 0 16`
  // The rotated group ends before the shreds and leaves are added, so the garnish keeps its place
  // whichever way the fish is turned.
  return [
    circle(0, 0, 100, '#fdfaf4'),
    ellipse(
      0,
      10,
      86,
      40,
      s.glow([
        [0, '#d99a4e', 0.75],
        [1, '#d99a4e', 0.12],
      ]),
    ),
    `<g transform="rotate(${rnd.pick([-24, 18, -12])})">`,
    path(
      'M-82 2Q-60-34-6-32Q40-30 62-6L88-26Q84 2 90 26L62 8Q36 34-8 34Q-58 32-82 2z',
      s.fade([
        [0, back],
        [0.5, body],
        [1, mix(body, '#ffffff', 0.4)],
      ]),
    ),
    stroke(scales, back, 2.4, 'opacity=".6"'),
    stroke('M-52-20Q-42 2-52 22M-8-30L4-44 20-28M-74 6l8 3', back, 3),
    circle(-63, -5, 5, '#ffffff') + circle(-63, -5, 2.6, '#2a2f38'),
    '</g>',
    stroke(
      'M-30-20l34 14M-6-30l26 22M-24 4l38-12M4 6l34-10M12-26l24 22M-34 16l30-4',
      '#6fb04f',
      3.4,
    ),
    stroke('M-16-16l24 20M10 12l24-20', '#e2452f', 3),
    path('M-74 54q14-20 34-12q-4 20-34 12zM50 62q-2-22 22-26q10 18-22 26z', '#5fa65a'),
  ].join('')
}

const pork: Filling = (s) => {
  const { rnd } = s
  // The uneven gradient stops alternate dark and light to give each cube its layers. The dark copy
  // behind it is shifted by one unit across and three down, so only a thin edge of it shows.
  const one = s.define(
    rect(-17, -15, 36, 34, '#5a2413', 'rx="7" opacity=".35"') +
      rect(
        -18,
        -18,
        36,
        34,
        s.fade([
          [0, '#c9582e'],
          [0.3, '#f0c79a'],
          [0.42, '#b54a28'],
          [0.7, '#e8ae7c'],
          [1, '#9c3a20'],
        ]),
        'rx="7"',
      ) +
      stroke('M-12-13h20', '#ffd9b0', 3, 'opacity=".75"'),
  )
  return (
    broth(s, '#a8482a', '#7a2a18') +
    s.record(() => {
      for (const [x, y] of spots(rnd, 12, 72)) s.stamp(one, x, y)
    }) +
    dots(rnd, 14, 74, '#7fc25c', 5) +
    dots(rnd, 20, 78, '#fff3d6', 2.4)
  )
}

const greens: Filling = (s) => {
  const { rnd } = s
  const one = s.define(
    path(
      'M0 26Q-8 4-16-4Q-30-18-16-32Q0-42 14-32Q30-18 16-4Q8 4 0 26z',
      s.fade([
        [0, '#4f9f50'],
        [0.6, '#86c46a'],
        [1, '#f0f6da'],
      ]),
    ) + stroke('M0 22V-26M0-4l-12-12M0-8l11-11', '#d7eeb5', 2),
  )
  const mushroom = s.define(
    circle(1, 2, 16, '#4a2a1a', 'opacity=".3"') +
      circle(0, 0, 16, '#8a5a3c') +
      stroke('M-8-8L8 8M8-8L-8 8', '#f3dcbc', 3),
  )
  return (
    circle(0, 0, 100, '#fbf7ee') +
    s.record(() => {
      for (let i = 0; i < 10; i++) {
        const a = i * 0.628
        // The leaf's stem points down in its own drawing, so a turn of the angle plus 90 degrees
        // makes it face the centre. At angle 0 the leaf sits at (60, 0) with its stem end at 34.
        // The element is written out here so that a rotation can follow the move.
        s.add(
          `<use href="#${one}" transform="translate(${n(Math.cos(a) * 60)} ${n(Math.sin(a) * 60)})rotate(${n((a * 180) / Math.PI + 90)})"/>`,
        )
      }
      // The mushrooms come after the leaves and cover the inner stem ends.
      for (const [x, y] of spots(rnd, 7, 34)) s.stamp(mushroom, x, y)
    }) +
    dots(rnd, 8, 60, '#e2452f', 4)
  )
}

const tofu: Filling = (s) => {
  const { rnd } = s
  const one = s.define(
    rect(-14, -11, 30, 28, '#6a1d10', 'rx="4" opacity=".3"') +
      rect(-15, -15, 30, 28, '#fffaf0', 'rx="4"') +
      rect(-15, 6, 30, 7, '#ecd9b8', 'rx="3"'),
  )
  return (
    broth(s, '#e0532f', '#a52c1a') +
    s.record(() => {
      for (const [x, y] of spots(rnd, 13, 76)) s.stamp(one, x, y, rnd.between(0.85, 1.1))
    }) +
    dots(rnd, 26, 82, '#7a2a18', 5) +
    dots(rnd, 18, 78, '#78c053', 5)
  )
}

const rice: Filling = (s) => {
  const { rnd } = s
  // Each wedge starts at the rim point where the previous one ended, so the three toppings meet
  // without gaps and leave the upper left as plain rice. The egg is added later and hides the
  // point where they meet.
  return [
    circle(0, 0, 100, '#fffdf6'),
    dots(rnd, 90, 90, '#ece3cd', 4),
    path('M0 0L-92 38A100 100 0 0 0 -10 99z', '#e58a3e'),
    path('M0 0L-10 99A100 100 0 0 0 88 46z', '#6db05c'),
    path('M0 0L88 46A100 100 0 0 0 78-62z', '#f6c64a'),
    stroke('M-66 46l26-8M-50 66l28-22M-26 82l12-36M-42 40l20-8', '#f9b877', 5),
    stroke('M10 84l6-40M30 82l-2-36M52 70l-18-32M66 56l-28-20', '#a5d58a', 5),
    stroke('M84-30l-34 8M88 0l-40 2M86 24l-36-8M74-48l-24 14', '#ffe28f', 5),
    egg(0, -2, 10),
    dots(rnd, 18, 70, '#3b3a3a', 2.6),
  ].join('')
}

const sweets: Filling = (s) => {
  const { rnd } = s
  const colors = ['#f7b8c4', '#b9dca0', '#ffe0a3', '#d8c3ec', '#fffaf0']
  return (
    circle(0, 0, 100, '#fbf6ec') +
    spots(rnd, 8, 68)
      .map(([x, y]) => {
        const color = rnd.pick(colors)
        // The outline is centred on the origin, which lets the second copy shrink to 0.6 and stay
        // concentric. The pieces are written out instead of stamped because each has its own
        // colour.
        const petals =
          'M0-25q9 4 8 13q9-5 15 3q-3 9-12 9q8 6 3 14q-9 2-14-6q-5 8-14 6q-5-8 3-14q-9 0-12-9q6-8 15-3q-1-9 8-13z'
        return `<g transform="translate(${n(x)} ${n(y)})">${circle(2, 4, 24, '#8a5a3c', 'opacity=".18"')}${path(petals, color)}${path(petals, mix(color, '#ffffff', 0.5), 'transform="scale(.6)"')}${circle(0, 0, 4, '#e8a94f')}</g>`
      })
      .join('')
  )
}

const skewers: Filling = (s) => {
  // Sticks are 34 apart and the meat is 25 wide, which leaves 9 between skewers. Along a stick,
  // pieces 22 high start every 26 units, so 4 units of wood show between them.
  const sticks = [-52, -18, 16, 50]
  return (
    circle(0, 0, 100, '#fbf6ec') +
    sticks
      .map((x, i) => {
        const meat = [-54, -28, -2, 24]
          .map(
            (y) =>
              rect(x - 12, y, 25, 22, i % 2 ? '#b5532c' : '#a0442a', 'rx="8"') +
              rect(x - 8, y + 3, 14, 5, '#eb9a5c', 'rx="2.500"'),
          )
          .join('')
        return stroke(`M${x}-74V88`, '#d9b27a', 4) + meat
      })
      .join('') +
    dots(s.rnd, 40, 66, '#f6d98a', 2.6) +
    dots(s.rnd, 16, 66, '#7fc25c', 4)
  )
}

/**
 * The order of these keys matters: side dishes are found by counting on from the main dish, so
 * inserting or moving an entry changes which dishes appear together.
 */
const FILLINGS = {
  noodles,
  dumplings,
  buns,
  hotpot,
  fish,
  pork,
  greens,
  tofu,
  rice,
  sweets,
  skewers,
}
const DISHES = Object.values(FILLINGS)

/** A dish seen from above, its rim painted, its shadow on the table. */
function dish(s: Sketch, x: number, y: number, r: number, filling: Filling) {
  const { rnd } = s
  // The steamer look depends on this very function being passed in; a wrapper around it would get
  // a glazed plate.
  const steamer = filling === buns
  const glaze = steamer
    ? '#d2a366'
    : rnd.pick(['#ffffff', '#f2f7f7', '#2f5566', '#f7efe2', '#5d8f95', '#3a3f48'])
  // This is a text comparison that in effect tests the first hex digit. The glazes starting with
  // 2, 3 or 5 count as dark, while those starting with f do not, since letters sort after digits.
  // A new glaze needs the same form, with a leading # and lower-case digits.
  const dark = glaze < '#8'
  const line = steamer
    ? '#a87a42'
    : dark
      ? '#e8c98f'
      : rnd.pick(['#4f8fb0', '#c9534a', '#6fa88e', '#caa45a'])
  const soft = s.glow([
    [0, '#2a1a14', 0.5],
    [0.82, '#2a1a14', 0.34],
    [1, '#2a1a14', 0],
  ])
  // The rim is 128 units wide from the centre, so dividing by 128 makes r its final radius, and
  // the filling's 100 units become about 0.78 of r. The filling is evaluated before this call adds
  // anything; a filling that drew straight into the sketch would land below the dish and outside
  // its group.
  s.add(
    `<g transform="translate(${n(x)} ${n(y)})scale(${(r / 128).toFixed(3)})">`,
    circle(10, 16, 146, soft),
    circle(
      0,
      0,
      128,
      s.fade([
        [0, mix(glaze, '#ffffff', 0.4)],
        [1, mix(glaze, '#4a5560', 0.24)],
      ]),
    ),
    circle(
      0,
      0,
      119,
      'none',
      `stroke="${line}" stroke-width="${steamer ? 7 : 2.6}"${steamer ? '' : ' stroke-dasharray="13 8"'}`,
    ),
    circle(0, 0, 106, mix(glaze, '#3a4650', 0.26)),
    filling(s),
    `<path d="M-78-72A106 106 0 0 1 10-106" fill="none" stroke="#fff" stroke-width="5" opacity=".5"/>`,
    '</g>',
  )
}

/** A laid table seen from above. */
export function food(s: Sketch) {
  const { rnd, width: w, height: h } = s
  // Dish and cup sizes follow the shorter side, while positions follow width and height
  // separately, so the same layout serves wide and tall pictures.
  const small = Math.min(w, h)
  const [top, low] = rnd.turn([
    ['#d9a873', '#b57d4c'],
    ['#8a5f45', '#5f3f30'],
    ['#79aeb3', '#4d858f'],
    ['#f1e6d2', '#dccbb0'],
    ['#56707a', '#364d57'],
    ['#c96a50', '#9c4636'],
    ['#e6c7b4', '#cfa68f'],
  ] as const)
  s.add(
    rect(
      0,
      0,
      w,
      h,
      s.glow(
        [
          [0, mix(top, '#ffffff', 0.2)],
          [0.6, top],
          [1, low],
        ],
        'cx=".35" cy=".25" r="1"',
      ),
    ),
  )
  if (rnd.chance(0.55)) {
    let planks = ''
    let grain = ''
    for (let i = 1; i < 6; i++) planks += `M0 ${n((i * h) / 6)}H${w}`
    for (let i = 0; i < 26; i++)
      grain += `M${n(rnd.between(-30, w))} ${n(rnd.between(0, h))}q30 ${n(rnd.between(-3, 3))} ${n(rnd.between(40, 100))} 0`
    s.add(stroke(planks, low, 1.4, 'opacity=".6"'), stroke(grain, low, 0.9, 'opacity=".35"'))
  } else {
    const cloth = mix(top, '#ffffff', 0.5)
    // The cloth is twice the picture's height and starts half a height above it, so its ends stay
    // out of sight when it is tilted. The group remains open until the weave has been added, which
    // gives the threads the same tilt.
    s.add(
      `<g transform="rotate(${rnd.pick([-14, 12])} ${w / 2} ${h / 2})">`,
      rect(w * 0.2, -h * 0.5, w * 0.5, h * 2, cloth, 'opacity=".55"'),
    )
    let weave = ''
    for (let i = 0; i < 6; i++)
      weave += `M${n(w * (0.22 + i * 0.012))}-${n(h * 0.5)}V${n(h * 1.5)}M${n(w * (0.68 - i * 0.012))}-${n(h * 0.5)}V${n(h * 1.5)}`
    s.add(stroke(weave, low, 0.8, 'opacity=".6"'), '</g>')
  }
  const first = DISHES.indexOf(s.choose(FILLINGS))
  // The remainder wraps around the end of the list: from index 9, a step of 3 leads to index 1.
  // The steps used are 0, 3 and either 5 or 7, which differ among 11 entries, so no dish appears
  // twice.
  const other = (k: number) => DISHES[(first + k) % DISHES.length] as Filling
  const flip = rnd.pick([1, -1])
  // Shares are measured from the middle, and flip mirrors the whole layout: 0.42 gives 0.92 of the
  // width one way and 0.08 the other.
  const at = (share: number) => w / 2 + flip * share * w
  dish(s, at(0.42), h * 0.14, small * 0.24, other(3))
  dish(s, at(-0.44), h * rnd.between(0.86, 0.98), small * 0.22, other(rnd.pick([5, 7])))
  // The main dish is painted last of the three, so it lies over the side dishes where they touch.
  dish(s, at(-0.04), h * 0.52, small * 0.4, other(0))
  // tea and chopsticks
  const [cx, cy] = [at(-0.4), h * 0.2]
  const cup = small * 0.095
  // Shadow, sticks and tips reuse the same end points inside one rotated group, so they stay
  // aligned. The tips begin at 0.3 of the height, where the right stick has moved from 13 to about
  // 11.3. Multiplying the angle by flip mirrors the tilt along with the layout.
  s.add(
    circle(cx + 4, cy + 6, cup * 1.12, '#2a1a14', 'opacity=".22"'),
    circle(cx, cy, cup, '#fdfbf5'),
    circle(
      cx,
      cy,
      cup * 0.82,
      s.glow([
        [0, '#e6c46a'],
        [1, '#b98a35'],
      ]),
    ),
    ellipse(cx - cup * 0.25, cy - cup * 0.3, cup * 0.3, cup * 0.14, '#fff', 'opacity=".55"'),
    `<g transform="translate(${n(at(0.39))} ${n(h * 0.7)})rotate(${flip * rnd.between(12, 26)})">`,
    stroke(
      `M3 ${n(-h * 0.3)}L4 ${n(h * 0.38)}M13 ${n(-h * 0.3)}L11 ${n(h * 0.38)}`,
      '#2a1a14',
      4.6,
      'opacity=".2" transform="translate(4 5)"',
    ),
    stroke(
      `M3 ${n(-h * 0.3)}L4 ${n(h * 0.38)}M13 ${n(-h * 0.3)}L11 ${n(h * 0.38)}`,
      rnd.pick(['#3a2a26', '#a8452f', '#c99a5e']),
      4.4,
    ),
    stroke(
      `M4 ${n(h * 0.3)}V${n(h * 0.38)}M11.300 ${n(h * 0.3)}L11 ${n(h * 0.38)}`,
      '#e8c15f',
      4.4,
    ),
    '</g>',
  )
}
