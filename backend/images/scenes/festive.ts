/*
 * Paints five festive pictures onto a Sketch by adding SVG markup from back to front, so the order
 * of calls is the stacking order and moving a call changes what covers what. The four that paint
 * their own background size everything from the sketch's width and height, and all of them take
 * their choices from its shared random source. In the landscapes drawn here, the horizontal
 * position that the sky returns is passed on to the water and, in one scene, also decides on which
 * side the foreground pieces stand. The small helpers for fireworks and lantern strings draw
 * straight into the same sketch and return nothing.
 */
import { boat, lantern, pagoda } from '../buildings'
import {
  birds,
  clouds,
  crest,
  grove,
  heightAt,
  hills,
  mirrored,
  mist,
  sky,
  tree,
  twig,
  water,
} from '../nature'
import { circle, ellipse, mix, n, path, rect, type Sketch, stroke } from '../sketch'
import { lotus, row, scenic } from './scenic'

/** Bursts of fireworks. */
function fireworks(s: Sketch, count: number, horizon: number) {
  const { rnd, width: w, height: h } = s
  const colors = ['#ffd27a', '#ff8fa3', '#8fe3ef', '#ffb27a', '#d6b4ff']
  for (let i = 0; i < count; i++) {
    // Each burst has its own slot, so two centres cannot share a column. With four bursts the
    // first lands between 0.158 and 0.272 of the width, and the second starts no earlier than
    // 0.348.
    const x = w * (0.12 + (0.76 * (i + rnd.between(0.2, 0.8))) / count)
    const y = horizon * rnd.between(0.18, 0.52)
    const r = h * rnd.between(0.09, 0.19)
    const color = rnd.pick(colors)
    let rays = ''
    let sparks = ''
    for (let k = 0; k < 22; k++) {
      // The 22 rays are about 0.286 radians apart. A jitter of 0.08 either way leaves at least
      // 0.126 between neighbours, so they cannot cross.
      const a = (k / 22) * 6.283 + rnd.between(-0.08, 0.08)
      const [dx, dy] = [Math.cos(a), Math.sin(a)]
      const reach = r * rnd.between(0.75, 1.08)
      // A ray starts at 0.3 of the radius, which leaves the heart of the burst open. Only its end
      // is lowered by r * 0.1, while the control point stays on the straight line, and this makes
      // the ray droop.
      rays += `M${n(x + dx * r * 0.3)} ${n(y + dy * r * 0.3)}Q${n(x + dx * reach * 0.8)} ${n(y + dy * reach * 0.8)} ${n(x + dx * reach)} ${n(y + dy * reach + r * 0.1)}`
      // The spark sits 8% past the tip and drops slightly more than the ray does. The tiny h.1
      // keeps the segment from having zero length.
      sparks += `M${n(x + dx * reach * 1.08)} ${n(y + dy * reach * 1.08 + r * 0.13)}h.1`
    }
    // The glow goes in first so that the rays lie on top, and it fades to zero opacity at its edge
    // so that the circle shows no rim.
    s.add(
      circle(
        x,
        y,
        r * 1.6,
        s.glow([
          [0, color, 0.5],
          [1, color, 0],
        ]),
      ),
      stroke(rays, color, 1.1, 'opacity=".85"'),
      stroke(sparks, '#fff6dc', 2.2),
    )
  }
}

/** Strings of lanterns that cross the sky. */
function garlands(s: Sketch, count: number) {
  const { rnd, width: w, height: h } = s
  // Both lanterns are defined once and then stamped, so the second colour is picked once and
  // shared by all strings of this call.
  const stamps = [lantern(s), lantern(s, rnd.pick(['#f0a03c', '#e26a5c', '#51b5c9']))]
  for (let i = 0; i < count; i++) {
    const y = h * (0.03 + i * 0.1)
    const sag = h * 0.11
    const shift = w * (i % 2 ? 0.08 : 0)
    // The control point hangs 2 * sag below the ends because a quadratic curve only reaches half
    // of that depth in its middle.
    s.add(
      stroke(
        `M-10 ${n(y)}Q${n(w / 2 + shift)} ${n(y + sag * 2)} ${w + 10} ${n(y)}`,
        '#5b4a46',
        0.9,
      ),
    )
    // Lower strings carry fewer lanterns: six, then five. Counts above six would add bare strings,
    // as the inner loop then has nothing to run.
    const each = 6 - i
    for (let k = 0; k < each; k++) {
      const t = (k + 0.5 + (i % 2) * 0.2) / each
      // The height repeats the string's own curve: 4 * sag * t * (1 - t) is 0 at the ends and
      // exactly sag at t = 0.5. Change it together with the path above, or the lanterns leave the
      // string. Adding k and i makes the two kinds alternate along a string and start differently
      // on the next one.
      s.stamp(
        stamps[(k + i) % 2] as string,
        t * w,
        y + 4 * sag * t * (1 - t) + 5,
        (h / 300) * (1.05 - i * 0.18),
      )
    }
  }
}

/** Lanterns over the old town, fireworks over the lake, kites or balloons by day. */
export function activity(s: Sketch) {
  const { rnd, light, width: w, height: h } = s
  const shore = h * 0.7
  const dark = light.time === 'night' || light.time === 'dusk'
  const [sunX] = sky(s, shore)
  clouds(s, shore * 0.8, 2)
  // Fireworks come before the hills, so the ridges cover whatever reaches down to them.
  if (dark && rnd.chance(0.65)) fireworks(s, 4, shore)
  hills(s, crest(s, shore, h * 0.36, rnd.pick(['peaks', 'soft'])), shore, 0.12)
  water(s, shore, sunX)
  // The shore scenery is drawn in a callback, so that mirrored can work on just these pieces. The
  // far hills and the later boats stay outside it.
  mirrored(
    s,
    shore,
    () => {
      hills(s, crest(s, shore, h * 0.2, 'soft'), shore, 0.3, { wooded: true })
      row(s, shore, h * 0.15, 0.7)
      s.stamp(pagoda(s, 5, 0.8), w * rnd.between(0.25, 0.75), shore, h / 300)
    },
    0.42,
  )
  // This branch ends in a return, so balloons, dragon boats and birds appear by day only.
  if (dark) {
    garlands(s, rnd.whole(1, 2))
    const lamp = s.define(
      circle(
        0,
        -4,
        15,
        s.glow([
          [0, '#ffcf7a', 0.8],
          [1, '#ffcf7a', 0],
        ]),
      ) +
        path('M-7 0Q-9-9 0-12 9-9 7 0z', '#ffe3a3') +
        path('M-11 0Q0 6 11 0L6 4H-6z', '#f08fa0'),
    )
    for (let i = 0; i < 9; i++) {
      // One number sets both depth and size, which keeps the perspective right. At t = 0 a lamp
      // floats at 0.76 of the height with half scale, and near t = 1 at 0.96 with a scale of 1.2,
      // both times h / 300.
      const t = rnd()
      s.stamp(
        lamp,
        rnd.between(0.04, 0.96) * w,
        shore + h * (0.06 + t * 0.2),
        (h / 300) * (0.5 + t * 0.7),
      )
    }
    s.stamp(boat(s), w * rnd.between(0.3, 0.7), h * 0.9, h / 250)
    return
  }
  if (rnd.chance(0.5)) {
    // balloons
    for (let i = 0; i < 5; i++) {
      // The const assertion keeps each entry a pair, so a and b are typed as strings that are
      // certainly there.
      const [a, b] = rnd.pick([
        ['#ff8f6b', '#fff1d6'],
        ['#51cadf', '#ffffff'],
        ['#ffc44d', '#fff6e0'],
        ['#e87f95', '#fde3e3'],
        ['#7fb98a', '#f3f8e0'],
      ] as const)
      const size = (h / 300) * rnd.between(0.45, 1.15)
      // Columns are 0.2 of the width apart and shift by at most 0.03, so balloon centres keep at
      // least 0.14 between them. The group opened here is closed by the last string of the same
      // call.
      s.add(
        `<g transform="translate(${n(w * (0.1 + i * 0.2 + rnd.between(-0.03, 0.03)))} ${n(h * rnd.between(0.14, 0.42))})scale(${size.toFixed(2)})">`,
        path('M0-34C26-34 36-14 32 4C28 20 12 28 8 38H-8C-12 28-28 20-32 4C-36-14-26-34 0-34z', a),
        path('M0-34C12-34 16-14 14 4C12 20 5 28 4 38H-4C-5 28-12 20-14 4C-16-14-12-34 0-34z', b),
        path(
          'M0-34C26-34 36-14 32 4C28 20 12 28 8 38H4C18 10 20-20 0-34z',
          '#3a2a3a',
          'opacity=".12"',
        ),
        stroke('M-7 38L-5 48M7 38L5 48', '#7a5a44', 1) + path('M-6 48H6L5 57H-5z', '#a8744a'),
        '</g>',
      )
    }
  } else garlands(s, 2)
  // dragon boats
  for (let i = 0; i < 2; i++) {
    const color = rnd.pick(['#e0553f', '#3fa7b8', '#e8a23c', '#5fa65a'])
    // The second boat is lower and larger (0.9 of the height, factor 1.1) than the first (0.8,
    // factor 0.85). Being drawn later, it also passes in front.
    s.add(
      `<g transform="translate(${n(w * (0.32 + i * 0.32))} ${n(h * (0.8 + i * 0.1))})scale(${((h / 300) * (0.85 + i * 0.25)).toFixed(2)})">`,
      ellipse(0, 7, 62, 3.4, light.near, 'opacity=".25"'),
      path(
        'M-58-8Q-50 4-30 4H34Q50 4 54-8Q54-20 62-24L72-22 66-17 74-14Q66-6 62 2Q54 9 36 9H-34Q-56 9-64-14z',
        color,
      ),
      stroke('M-46 0H48', '#ffe2a0', 1.6, 'stroke-dasharray="4 3"') + circle(65, -20, 1.4, '#fff'),
      [-36, -22, -8, 6, 20]
        .map(
          (x) =>
            circle(x, -11, 3.2, '#5a4038') +
            path(`M${x - 4} 2v-6q4-5 8 0v6z`, '#fff3dc') +
            stroke(`M${x + 3}-4l-9 15`, '#8a5f40', 1.3),
        )
        .join(''),
      circle(38, -8, 5, '#d8503f') + path('M32-2h12l-2 6h-8z', '#8a5f40'),
      '</g>',
    )
  }
  birds(s, w * 0.4, h * 0.3, 4)
}

/** A camera on the ridge films the view. */
export function live(s: Sketch) {
  const { width: w, height: h, light, rnd } = s
  // The complete landscape has to come first, since the camera is laid over it.
  scenic(s)
  const x = w * rnd.between(0.2, 0.8)
  const ink = mix(light.near, '#14202a', 0.5)
  // The local origin lies between the tripod's feet. Placed at 1.01 of the height, they end just
  // below the picture, and the 87 units above them take up about a third of its height.
  s.add(
    `<g transform="translate(${n(x)} ${n(h * 1.01)})scale(${(h / 270).toFixed(2)})">`,
    stroke('M0-52L-20 0M0-52L20 0M0-52V0', ink, 3),
    rect(-19, -80, 34, 24, ink, 'rx="4"') +
      path('M15-72L27-78V-58L15-64z', ink) +
      rect(-14, -87, 16, 8, ink, 'rx="2"'),
    rect(-15, -76, 18, 14, mix(light.sky[1], '#ffffff', 0.3), 'rx="1.500"') +
      circle(9, -75, 2.2, '#ff5140'),
    '</g>',
  )
}

/** The full-screen picture at the start; the upper third is calm and takes a text. */
export function advert(s: Sketch) {
  const { rnd, width: w, height: h } = s
  const dark = s.light.time === 'night' || s.light.time === 'dusk'
  const shore = h * 0.72
  const [sunX] = sky(s, shore, w * rnd.pick([0.3, 0.7]), h * 0.44)
  clouds(s, shore, 3)
  water(s, shore, sunX)
  mirrored(s, shore, () => {
    // Four ridges run from far to near, each lower than the last: 0.27, 0.215, 0.16 and 0.105 of
    // the height. Only the two rear ones may take the tall shapes.
    for (let i = 0; i < 4; i++) {
      const points = crest(
        s,
        shore,
        h * (0.27 - i * 0.055),
        i < 2 ? rnd.pick(['towers', 'peaks']) : 'soft',
      )
      hills(s, points, shore + 1, 0.08 + i * 0.15, { wooded: i === 3, crags: i === 2 })
      if (i === 3) {
        // The pagoda takes the side away from the sun. Its foot is read from the front ridge at x
        // and sunk by 4, so that it does not hover above the slope.
        const x = w * (sunX > w / 2 ? 0.26 : 0.74)
        s.stamp(pagoda(s, 7, 0.72), x, heightAt(points, x) + 4, h / 620)
      }
    }
  })
  mist(s, shore, h * 0.02, 0.8)
  s.stamp(boat(s), w * rnd.between(0.4, 0.6), h * 0.83, h / 460)
  lotus(s, 0, w * 0.5, h)
  // The trees and the ground share these points, so the two stay aligned. The ground is painted
  // after the grove and covers the feet of the trunks; its last point lies beyond the right edge
  // to leave no gap there.
  const bank = [
    [w * 0.4, h * 1.02],
    [w * 0.75, h * 0.95],
    [w + 20, h * 0.92],
  ] as const
  grove(
    s,
    [tree(s, 'pine', 0.95), tree(s, rnd.pick(['blossom', 'maple']), 0.95)],
    bank,
    w * 0.62,
    w,
    5,
    h / 560,
  )
  hills(s, bank, h + 9, 0.95, { color: mix(s.light.leaf, s.light.near, 0.5) })
  if (dark) garlands(s, 1)
  else twig(s, sunX > w / 2 ? 'left' : 'right')
  birds(s, w * 0.44, h * 0.4, 6)
}

/** A festive card for a pop-up, with room for a text in its middle. */
export function popup(s: Sketch) {
  const { rnd, width: w, height: h } = s
  const [a, b, c] = rnd.turn([
    ['#ff9a6b', '#f0603f', '#fff0d6'],
    ['#7fe0ea', '#2fa3bf', '#f0fcfd'],
    ['#ffc76b', '#f08f3c', '#fff8e4'],
    ['#f597a8', '#d8506e', '#fff0f0'],
  ] as const)
  // The clipped group stays open across all the following calls and is closed by the last string
  // of this function. An early return in between would leave the markup unbalanced.
  s.add(
    `<clipPath id="card"><rect width="${w}" height="${h}" rx="22"/></clipPath><g clip-path="url(#card)">`,
    rect(
      0,
      0,
      w,
      h,
      s.fade([
        [0, a],
        [1, b],
      ]),
    ),
  )
  let rays = ''
  for (let i = 0; i < 16; i++) {
    // Each wedge fills half of its step: the first runs from 0 to about 0.196 radians, followed by
    // a gap of the same width.
    const [p, q] = [(i / 16) * 6.283, ((i + 0.5) / 16) * 6.283]
    rays += `M${w / 2} ${n(h * 0.42)}L${n(w / 2 + Math.cos(p) * h)} ${n(h * 0.42 + Math.sin(p) * h)}L${n(w / 2 + Math.cos(q) * h)} ${n(h * 0.42 + Math.sin(q) * h)}z`
  }
  s.add(path(rays, c, 'opacity=".1"'))
  const confetti = ['#ffffff', '#ffe08a', mix(a, '#ffffff', 0.5), '#8fe3ef']
  for (const color of confetti) {
    let d = ''
    for (let i = 0; i < 12; i++)
      d += `M${n(rnd.between(0, w))} ${n(rnd.between(0, h * 0.9))}l${n(rnd.between(-4, 4))} ${n(rnd.between(2, 6))}`
    s.add(stroke(d, color, 3, 'opacity=".8"'))
  }
  const [x, y, cw, ch] = [w * 0.12, h * 0.24, w * 0.76, h * 0.42]
  // The panel covers 0.24 to 0.66 of the height, which puts the notches at about 0.526. Both arcs
  // and the dashed line depend on this value.
  const notch = y + ch * 0.68
  // The two arcs of radius 10 bite inwards on the right going down and on the left going up, like
  // a ticket. The dashes stop 20 units short of each side to stay clear of them.
  s.add(
    path(
      `M${n(x + 14)} ${n(y)}H${n(x + cw - 14)}q14 0 14 14V${n(notch - 10)}a10 10 0 0 0 0 20V${n(y + ch - 14)}q0 14-14 14H${n(x + 14)}q-14 0-14-14V${n(notch + 10)}a10 10 0 0 0 0-20V${n(y + 14)}q0-14 14-14z`,
      '#fffdf8',
    ),
    stroke(
      `M${n(x + 20)} ${n(notch)}H${n(x + cw - 20)}`,
      mix(a, '#ffffff', 0.35),
      2,
      'stroke-dasharray="2 7"',
    ),
  )
  // hills at the foot of the card, a gift in front
  s.add(
    path(
      `M0 ${n(h * 0.84)}Q${n(w * 0.2)} ${n(h * 0.7)} ${n(w * 0.42)} ${n(h * 0.82)}T${w} ${n(h * 0.78)}V${h}H0z`,
      mix(b, '#ffffff', 0.16),
    ),
    path(
      `M0 ${n(h * 0.92)}Q${n(w * 0.3)} ${n(h * 0.82)} ${n(w * 0.6)} ${n(h * 0.9)}T${w} ${n(h * 0.88)}V${h}H0z`,
      mix(b, '#3a1a2a', 0.12),
    ),
  )
  const paper = lantern(s, '#e2553c')
  s.stamp(paper, w * 0.12, 14, w / 190)
  s.stamp(paper, w * 0.88, 14, w / 190)
  // The gift is drawn upwards from its bottom centre. The final string closes two groups, the
  // gift's and the clipped one.
  s.add(
    `<g transform="translate(${w / 2} ${n(h * 0.95)})scale(${(w / 300).toFixed(2)})">`,
    path('M-46-52H46V0H-46z', '#ffd27a') +
      path('M-52-66H52V-48H-52z', '#ffe2a3') +
      path('M-8-66H8V0H-8z', '#ff6f52'),
    path('M0-66Q-34-98-42-78T0-66Q34-98 42-78T0-66z', '#ff6f52'),
    '</g></g>',
  )
}

/** The ground behind the head of the home page: calm on top, alive below. */
export function banner(s: Sketch) {
  const { rnd, width: w, height: h } = s
  const shore = h * 0.74
  // The sun is fixed on the right because the pagoda and the trees stand in the left part, between
  // 0.04 and 0.36 of the width.
  const [sunX] = sky(s, shore, w * 0.76, h * 0.3)
  clouds(s, shore, 3)
  water(s, shore, sunX)
  mirrored(s, shore, () => {
    for (let i = 0; i < 3; i++) {
      const points = crest(
        s,
        shore,
        h * (0.4 - i * 0.1),
        i ? 'soft' : rnd.pick(['towers', 'peaks']),
      )
      hills(s, points, shore, 0.1 + i * 0.16, { wooded: i === 2 })
    }
    s.stamp(pagoda(s, 7, 0.66), w * 0.2, shore, h / 330)
    // A flat line of two points, 2 above the shore, serves as the ground for these trees.
    grove(
      s,
      [tree(s, rnd.pick(['blossom', 'broad', 'maple']), 0.7)],
      [
        [0, shore - 2],
        [w, shore - 2],
      ],
      w * 0.04,
      w * 0.36,
      8,
      h / 620,
    )
  })
  mist(s, shore, h * 0.03, 0.7)
  s.stamp(boat(s), w * 0.58, h * 0.87, h / 290)
  birds(s, w * 0.5, h * 0.26, 5)
}
