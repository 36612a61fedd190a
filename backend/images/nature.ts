/*
 * Paints the parts of a landscape as SVG marks on a Sketch, which also supplies the size, the
 * light and the random numbers. Crests are plain lists of points: they are made first, then filled
 * as hills, roughened or planted with trees. Trees are defined once and handed back as stamps for
 * repeated use. Since SVG paints in document order, callers go from far to near. The random
 * numbers come in sequence, so an added or dropped draw alters everything painted after it.
 */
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
} from './sketch'

/** Sky with a sun or moon and its glow; returns where it stands. */
export function sky(s: Sketch, horizon: number, sunX?: number, sunY?: number): Point {
  const { light, rnd, width: w, height: h } = s
  // The sun keeps to the left or right part of the sheet and leaves the middle free. A given sunX
  // skips these draws, which also shifts the random values that follow.
  const x = sunX ?? w * (rnd.chance(0.5) ? rnd.between(0.16, 0.36) : rnd.between(0.64, 0.84))
  const low = light.time === 'dawn' || light.time === 'dusk'
  // With the horizon at 200, a low sun stands between 100 and 144 and a high one between 40 and
  // 72.
  const y = sunY ?? horizon * (low ? rnd.between(0.5, 0.72) : rnd.between(0.2, 0.36))
  const [top, middle, bottom] = light.sky
  s.add(
    rect(
      0,
      0,
      w,
      h,
      s.fade(
        [
          [0, top],
          [0.55, middle],
          [1, bottom],
        ],
        0,
        horizon,
      ),
    ),
  )
  if (light.time === 'night') {
    // Each star is a line of almost no length, which shows as a dot where line caps are round.
    // They stay in the upper 70% of the sky, clear of the horizon.
    let stars = ''
    for (let i = 0; i < 34; i++)
      stars += `M${n(rnd.between(0, w))} ${n(rnd.between(0, horizon * 0.7))}h.01`
    s.add(stroke(stars, '#ffffff', 1.1, 'opacity=".7"'))
  }
  const r = Math.min(w, h) * rnd.between(0.045, 0.075)
  // The glow reaches 6.5 times the radius of the disc and is fully clear at its rim, so no edge
  // shows against the sky.
  const glow = s.glow([
    [0, light.sun, 0.95],
    [0.18, light.sun, 0.45],
    [0.5, light.sun, 0.14],
    [1, light.sun, 0],
  ])
  s.add(circle(x, y, r * 6.5, glow), circle(x, y, r, light.sun, low ? '' : 'opacity=".92"'))
  return [x, y]
}

/** A heap cloud: round heads over a flat foot that dissolves. */
function cloud(s: Sketch, x: number, y: number, width: number, opacity = 0.8) {
  const { rnd, light } = s
  // The shares of each row add up to 1, so the heads end exactly at x + width, where the curve of
  // the foot starts back. A new row has to keep that sum.
  const heads = rnd.pick([
    [0.14, 0.24, 0.36, 0.18, 0.08],
    [0.1, 0.2, 0.24, 0.34, 0.12],
    [0.12, 0.38, 0.26, 0.16, 0.08],
  ])
  let d = `M${n(x)} ${n(y)}`
  for (const head of heads) {
    const step = head * width
    // The radius is just over half the step, so one arc spans it as a round head. The ends shift
    // up or down by up to 3% of the width to keep the foot uneven.
    d += `a${n(step * 0.56)} ${n(step * rnd.between(0.46, 0.6))} 0 0 1 ${n(step)} ${n(rnd.between(-0.03, 0.03) * width)}`
  }
  d += `Q${n(x + width * 0.5)} ${n(y + width * 0.09)} ${n(x)} ${n(y)}z`
  const white = light.time === 'night' ? '#a9c6d6' : mix('#ffffff', light.sun, 0.5)
  s.add(
    path(
      d,
      s.fade([
        [0, white, opacity],
        [0.9, white, 0],
      ]),
    ),
  )
}

/** Long thin veils of high cloud and, by day, a few heaps. */
export function clouds(s: Sketch, horizon: number, count: number) {
  const { rnd, light, width: w } = s
  const night = light.time === 'night'
  const white = night ? '#8fb4c8' : mix('#ffffff', light.sun, 0.6)
  const veil = s.glow([
    [0, white, night ? 0.3 : 0.75],
    [0.6, white, night ? 0.12 : 0.3],
    [1, white, 0],
  ])
  // Two veils are drawn even for a count of 0; the heaps follow the count exactly. The second,
  // smaller ellipse lies lower and further right, which breaks up the plain oval.
  for (let i = 0; i < count + 2; i++) {
    const [x, y] = [rnd.between(0, w), rnd.between(0.12, 0.75) * horizon]
    s.add(
      ellipse(x, y, w * rnd.between(0.14, 0.34), rnd.between(2, 5.5), veil),
      ellipse(x + w * 0.06, y + 5, w * rnd.between(0.08, 0.2), rnd.between(1.5, 3.5), veil),
    )
  }
  if (light.time === 'day')
    for (let i = 0; i < count; i++)
      cloud(
        s,
        rnd.between(-0.08, 0.85) * w,
        rnd.between(0.3, 0.62) * horizon,
        w * rnd.between(0.14, 0.3),
        rnd.between(0.6, 0.92),
      )
}

export type Shape = 'soft' | 'peaks' | 'towers'

/** The crest of a chain of hills, left to right. */
export function crest(s: Sketch, base: number, height: number, shape: Shape): Point[] {
  const { rnd, width: w } = s
  const points: Point[] = []
  if (shape === 'towers') {
    // limestone towers: steep flanks, round heads
    let x = -rnd.between(10, 40)
    // The chain begins left of the sheet and runs on past its right edge, with both ends down on
    // the base.
    points.push([x - 20, base])
    while (x < w + 20) {
      const wide = rnd.between(0.09, 0.2) * w
      const top = base - height * rnd.between(0.35, 1)
      // Six points make one tower, and the right flank differs from the left. With the base at 200
      // and the top at 100 they pass 142, 107, 100, 112 and 152 after the gap between towers.
      points.push(
        [x, base - height * rnd.between(0.05, 0.16)],
        [x + wide * 0.2, top + (base - top) * 0.42],
        [x + wide * 0.38, top + (base - top) * 0.07],
        [x + wide * 0.56, top],
        [x + wide * 0.74, top + (base - top) * 0.12],
        [x + wide * 0.9, top + (base - top) * 0.52],
      )
      // The last point lies at 0.9 of the width and the next tower starts at 0.98 or later, so x
      // keeps growing from point to point, as heightAt needs.
      x += wide * rnd.between(0.98, 1.5)
    }
    points.push([x + 20, base])
    return points
  }
  const steps = shape === 'peaks' ? 26 : 12
  const phase = [rnd() * 7, rnd() * 7, rnd() * 7]
  const waves = [rnd.between(1, 1.9), rnd.between(2.4, 4), rnd.between(6, 9)]
  // One extra step on either side carries the crest beyond both edges of the sheet.
  for (let i = -1; i <= steps + 1; i++) {
    const t = i / steps
    const wave = (k: number) => Math.sin(t * Math.PI * (waves[k] ?? 1) + (phase[k] ?? 0))
    // The two waves add at most 0.47 to either side of 0.5, so soft hills stay between the base
    // and the full height.
    let rise = 0.5 + 0.3 * wave(0) + 0.17 * wave(1)
    if (shape === 'peaks') {
      // sharp summits: fold the wave, then break it up
      rise = 0.25 + 0.5 * (1 - Math.abs(wave(0))) ** 1.3 + 0.25 * (1 - Math.abs(wave(1)))
      // The folds alone reach 1 at most; the fine wave and the jitter can lift a summit 13% above
      // the given height.
      rise += 0.07 * wave(2) + rnd.between(-0.06, 0.06)
    }
    points.push([t * w, base - height * rise])
  }
  return points
}

/** Height of a crest at x. */
export function heightAt(points: readonly Point[], x: number): number {
  // Walks to the first segment that ends at or beyond x and reads its straight line: between 0,100
  // and 50,80 the height at 25 is 90. The points must run left to right and must not be empty.
  // Left of them the first line is extended, right of them the last height holds, and two points
  // at the same x do not divide by zero.
  for (let i = 1; i < points.length; i++) {
    const [ax, ay] = points[i - 1] as Point
    const [bx, by] = points[i] as Point
    if (x <= bx) return ay + ((by - ay) * (x - ax)) / (bx - ax || 1)
  }
  return (points.at(-1) as Point)[1]
}

/** The colour of things at a distance: 0 is the far haze, 1 the foreground. */
export const distant = (s: Sketch, depth: number, color = s.light.near) =>
  mix(mix(s.light.haze, s.light.far, Math.min(1, depth * 2.4 + 0.35)), color, depth ** 1.25)

/** One layer of hills that dissolves into haze at its foot. */
export function hills(
  s: Sketch,
  points: readonly Point[],
  foot: number,
  depth: number,
  options: { color?: string; wooded?: boolean; crags?: boolean; ground?: boolean } = {},
) {
  const { rnd, light, width: w } = s
  const top = Math.min(...points.map((p) => p[1]))
  // At depth 0 the colour lies 35% of the way from the haze to the far tone. From about 0.27 on
  // that tone is reached in full, and at 0.5 the layer's own colour has a share of 0.42.
  const color = distant(s, depth, options.color)
  // hills sink into haze, open ground gains colour towards the viewer
  const fill = s.fade(
    options.ground
      ? [
          [0, mix(color, light.haze, 0.42 - depth * 0.2)],
          [1, mix(color, light.near, 0.12)],
        ]
      : [
          [0, color],
          [0.45, mix(color, light.haze, 0.22)],
          [1, mix(color, light.haze, 0.78 - depth * 0.35)],
        ],
    top,
    foot,
  )
  let edge = curve(points)
  if (options.wooded) {
    // The treetops replace the smooth edge. One draw settles pines or round crowns for the whole
    // ridge, and the trees grow with depth, from a size of 3.8 to 10.
    edge = `M-8 ${n(heightAt(points, 0))}`
    let x = -8
    let y = heightAt(points, 0)
    const size = 3.8 + depth * 6.2
    const pines = rnd.chance(0.5)
    while (x < w + 6) {
      const step = size * rnd.between(0.6, 1.7)
      const next = heightAt(points, x + step)
      const rise = size * rnd.between(0.5, 1.5)
      // Both shapes must end at step, next - y, so that the edge comes back to the crest after
      // each tree and does not drift away from it.
      edge += pines
        ? `q${n(step * 0.4)} ${n(-rise * 0.5)} ${n(step * 0.5)} ${n(-rise * 1.5)}q${n(step * 0.1)} ${n(rise)} ${n(step * 0.5)} ${n(rise * 1.5 + next - y)}`
        : `c${n(step * 0.05)} ${n(-rise)} ${n(step * 0.9)} ${n(-rise * 1.1)} ${n(step)} ${n(next - y)}`
      x += step
      y = next
    }
  }
  // The outline drops to the foot and returns beyond the left edge, which makes a closed area of
  // an open crest.
  s.add(path(`${edge}V${n(foot)}H-40z`, fill))
  if (options.crags) crags(s, points, foot, color)
}

/** Brush strokes that run down from the crest, the dry texture of rock. */
function crags(s: Sketch, points: readonly Point[], foot: number, color: string) {
  const { rnd } = s
  let shade = ''
  let shine = ''
  for (const [x, y] of points) {
    // Points within 24 of the foot get no strokes; elsewhere the length is a share of this room,
    // so no stroke reaches the foot.
    const room = foot - y
    if (room < 24) continue
    for (let i = 0; i < 2; i++) {
      const dx = rnd.between(-5, 7)
      const length = room * rnd.between(0.12, 0.4)
      // A stroke moved sideways also starts lower, by 3 plus that shift, and so stays inside the
      // hill where the crest slopes by up to 45 degrees.
      const line = `M${n(x + dx)} ${n(y + 3 + Math.abs(dx))}q${n(rnd.between(-3, 5))} ${n(length / 2)} ${n(rnd.between(0, 9))} ${n(length)}`
      if (i) shine += line
      else shade += line
    }
  }
  s.add(
    stroke(shade, mix(color, s.light.near, 0.5), 1.8, 'opacity=".26"'),
    stroke(shine, s.light.sun, 1.5, 'opacity=".2"'),
  )
}

/** A veil of mist across the sheet. */
export function mist(s: Sketch, y: number, thickness: number, opacity = 0.7) {
  const { light, width: w } = s
  // The veil is clear at both edges and densest just below y, so the band shows no hard rim.
  const veil = s.fade([
    [0, light.haze, 0],
    [0.55, light.haze, opacity],
    [1, light.haze, 0],
  ])
  s.add(rect(0, y - thickness, w, thickness * 2, veil))
}

/** Still water from the shore downwards, with the light of the sky and glitter under the sun. */
export function water(s: Sketch, shore: number, sunX: number) {
  const { light, rnd, width: w, height: h } = s
  s.add(
    rect(
      0,
      shore,
      w,
      h - shore,
      s.fade([
        [0, mix(light.haze, light.sky[2], 0.5)],
        [0.35, mix(light.water, light.sky[1], 0.45)],
        [1, mix(light.water, light.near, 0.38)],
      ]),
    ),
  )
  let ripples = ''
  let glitter = ''
  for (let i = 0; i < 26; i++) {
    // The power of 0.8 moves the ripples a little towards the viewer, where they may also grow
    // longer, from 6 up to 48.
    const t = rnd() ** 0.8
    const y = shore + 3 + t * (h - shore)
    ripples += `M${n(rnd.between(-0.05, 1) * w)} ${n(y)}h${n(6 + t * 42 * rnd())}`
  }
  // The glitter goes down in even rows that widen from 6 to about 31 on either side of sunX. Pass
  // the x that sky returned, or the path of light will not lie under the sun.
  for (let i = 0; i < 20; i++) {
    const t = i / 20
    const spread = 6 + t * 26
    const long = 3 + rnd() * (6 + t * 18)
    glitter += `M${n(sunX - long / 2 + rnd.between(-spread, spread))} ${n(shore + 2 + t * (h - shore) * 0.85)}h${n(long)}`
  }
  s.add(
    stroke(ripples, '#ffffff', 0.9, 'opacity=".28"'),
    stroke(glitter, light.sun, 1.5, 'opacity=".75"'),
  )
}

/** The mirror image of everything drawn by `draw` above the shore. */
export function mirrored(s: Sketch, shore: number, draw: () => void, opacity = 0.32) {
  // The marks are recorded and defined once, then used twice, upright and flipped. The flip keeps
  // the shore in place and shortens heights to 80%: a point 50 above it lands 40 below. Call this
  // after water, whose opaque fill would cover the reflection.
  const marks = s.record(draw)
  const id = s.define(marks)
  s.add(
    `<use href="#${id}"/>`,
    `<use href="#${id}" transform="matrix(1 0 0 -.8 0 ${n(shore * 1.8)})" opacity="${opacity}"/>`,
  )
}

/** A flight of birds, far away. */
export function birds(s: Sketch, x: number, y: number, count = 5) {
  const { rnd, light } = s
  let d = ''
  for (let i = 0; i < count; i++) {
    const size = rnd.between(2.6, 4.8)
    // The middle of the flight is highest and both ends trail lower, by 7.5 for the first of five
    // birds. Each bird is two small arcs, one per wing.
    d += `M${n(x + i * 8 + rnd.between(-3, 3))} ${n(y + Math.abs(i - count / 2) * 3 + rnd.between(-2, 2))}q${n(size * 0.5)} ${n(-size * 0.6)} ${n(size)} 0q${n(size * 0.5)} ${n(-size * 0.6)} ${n(size)} 0`
  }
  s.add(stroke(d, mix(light.near, light.haze, 0.25), 1, 'opacity=".75"'))
}

export type Tree = 'broad' | 'pine' | 'cypress' | 'blossom' | 'maple' | 'willow' | 'bamboo'

/** A tree about 60 high that stands on 0,0; stamp it as often as you like. */
export function tree(s: Sketch, kind: Tree, depth = 0.8): string {
  // Light and depth are mixed into the colours here, so a stamp suits one distance only; define
  // another for a nearer or farther row. Trunks reach 2 below zero, into the ground.
  const { light, rnd } = s
  const night = light.time === 'night' || light.time === 'dusk'
  const shadow = { day: 0.28, dawn: 0.3, dusk: 0.42, night: 0.62 }[light.time]
  const tint = (color: string) => distant(s, depth, mix(color, light.near, shadow))
  const bark = tint('#5b4a3f')
  if (kind === 'pine') {
    // flat storeys of needles on a bent trunk
    const leaf = tint('#2f7a63')
    const shapes = [stroke('M0 2C3-14-6-26 1-40S2-54 4-58', bark, 3)]
    const storeys: [number, number, number][] = [
      [-9, -26, 17],
      [12, -34, 16],
      [-7, -43, 15],
      [9, -51, 13],
      [2, -60, 10],
    ]
    // Each storey is given by its centre, height and half width. The three upper curves run 2r to
    // the right and end level with the start, and the last one closes the underside.
    for (const [x, y, r] of storeys) {
      shapes.push(
        path(
          `M${x - r} ${y}q${r * 0.3} ${-r * 0.5} ${r * 0.7} ${-r * 0.42}q${r * 0.5} ${-r * 0.4} ${r * 0.9} ${r * 0.05}q${r * 0.3} ${r * 0.1} ${r * 0.4} ${r * 0.37}q${-r} ${r * 0.22} ${-r * 2} 0z`,
          leaf,
        ),
        stroke(
          `M${x - r * 0.55} ${n(y - r * 0.3)}q${r * 0.5} ${n(-r * 0.35)} ${r} ${n(-r * 0.05)}`,
          light.sun,
          1,
          'opacity=".28"',
        ),
      )
    }
    return s.define(shapes.join(''))
  }
  if (kind === 'cypress') {
    const leaf = tint('#356f5a')
    return s.define(
      path('M-1 2h2v-8h-2z', bark) +
        path('M0-62C9-44 11-22 8-9Q4-3 0-3Q-5-3-8-9C-10-22-8-44 0-62z', leaf) +
        path('M0-60C-8-42-9-22-7-9Q-4-5-1-6C-5-24-4-42 0-60z', light.sun, 'opacity=".16"'),
    )
  }
  if (kind === 'bamboo') {
    const stem = tint('#7fa65a')
    const leaf = tint('#4e9159')
    let stems = ''
    let leaves = ''
    for (let i = 0; i < 6; i++) {
      const x = i * 6 - 16
      const lean = rnd.between(-6, 12)
      stems += `M${x} 2Q${x} -34 ${n(x + lean)} -66`
      for (let j = 0; j < 5; j++) {
        const y = -26 - j * 9 + rnd.between(-3, 3)
        const side = j % 2 ? 1 : -1
        leaves += `M${n(x + lean * 0.6)} ${n(y)}q${side * 6}-4 ${side * 11} 2`
      }
    }
    return s.define(stroke(stems, stem, 1.6) + stroke(leaves, leaf, 3.4))
  }
  if (kind === 'willow') {
    const leaf = tint('#7fb069')
    let strands = ''
    // Strands start close together at the crown and spread as they fall: the outermost goes from
    // 12 to about 26 beside the trunk and starts 12 lower than the middle one.
    for (let i = 0; i < 17; i++) {
      const x = -24 + i * 3
      const top = -50 + Math.abs(x) * 0.5
      strands += `M${n(x * 0.5)} ${n(top)}Q${n(x * 1.15)} ${n(top + 4)} ${n(x * 1.1)} ${n(rnd.between(-20, -6))}`
    }
    return s.define(
      stroke('M0 2Q-3-20 2-40', bark, 3.6) +
        ellipse(0, -46, 17, 10, leaf) +
        stroke(strands, leaf, 2.2, 'opacity=".85"') +
        ellipse(-4, -50, 10, 4, light.sun, 'opacity=".2"'),
    )
  }
  const colors = { broad: light.leaf, blossom: '#f6bcc6', maple: '#ea8a4c' }
  const dim = light.time === 'night' ? 0.6 : light.time === 'dusk' ? 0.18 : 0.04
  // Blossom and maple bypass the tint, which would dull their hue; they are only dimmed by the
  // hour and veiled by distance. A broad tree takes its leaf colour from the light.
  const crown =
    kind === 'broad'
      ? tint(colors.broad)
      : mix(mix(colors[kind], light.near, dim), light.haze, 0.4 * (1 - depth))
  const shade = mix(crown, kind === 'broad' ? light.near : '#8f4a5c', 0.24)
  const shine = mix(crown, light.sun, night ? 0.16 : 0.4)
  // round heads of leaves, darker below and lit from above
  let [low, middle, high] = ['', '', '']
  // Eight heads stand on an oval around 0,-36. Each is a very short line with a wide stroke, and
  // the three lowest get no highlight, since y grows downwards.
  for (let i = 0; i < 8; i++) {
    const angle = (i / 8) * Math.PI * 2
    const x = Math.cos(angle) * 13 + rnd.between(-3, 3)
    const y = -36 + Math.sin(angle) * 10 + rnd.between(-3, 3)
    low += `M${n(x)} ${n(y + 3)}h.1`
    middle += `M${n(x - 1)} ${n(y - 1)}h.1`
    if (Math.sin(angle) < 0.5) high += `M${n(x - 4)} ${n(y - 5)}h.1`
  }
  return s.define(
    stroke('M0 2Q1-12 0-26M0-16L8-28M0-14L-8-26', bark, 2.8) +
      stroke(low, shade, 20) +
      stroke(middle, crown, 17) +
      stroke(high, shine, 8, 'opacity=".75"'),
  )
}

/** Trees along a crest. */
export function grove(
  s: Sketch,
  stamps: readonly string[],
  points: readonly Point[],
  from: number,
  to: number,
  count: number,
  size: number,
) {
  const { rnd } = s
  // The spots are mixed up so that overlapping trees do not simply cover each other from left to
  // right.
  const spots = Array.from({ length: count }, () => rnd.between(from, to)).sort(() => rnd() - 0.5)
  for (const x of spots) {
    const scale = size * rnd.between(0.7, 1.25)
    // Each tree is set a little below the crest, in proportion to its size, so that its foot does
    // not float above the curved edge.
    s.stamp(rnd.pick(stamps), x, heightAt(points, x) + 4 * scale, scale, '', rnd.chance(0.5))
  }
}

/** A twig with blossom or leaves that hangs into the picture from a corner and frames it. */
export function twig(s: Sketch, side: 'left' | 'right') {
  const { rnd, light, width: w } = s
  const night = light.time === 'night'
  const hue = rnd.pick(['#f2a5b3', '#e58a52', '#7db06c', '#f6d4d8'])
  const leaf = mix(hue, light.near, night ? 0.55 : 0.12)
  const bark = mix('#4a3a36', light.near, 0.4)
  // The twig is drawn for a sheet of 300: on one whose shorter side is 600 it doubles. For the
  // right side it moves to that edge and a negative x scale mirrors it.
  const size = Math.min(w, s.height) / 300
  const flip = side === 'right' ? -1 : 1
  let wood = 'M-10 14Q40 10 70 30T138 44M44 16Q58 2 84 4M76 33Q84 52 78 70'
  if (rnd.chance(0.5)) wood += 'M104 41Q116 30 134 26'
  const ends: Point[] = [
    [138, 44],
    [122, 42],
    [104, 40],
    [84, 4],
    [66, 6],
    [78, 70],
    [81, 54],
    [60, 25],
    [30, 13],
    [134, 26],
  ]
  const marks = ['', '']
  // The hue also decides the shape: a colour that starts with #f gives round petals, any other
  // short slanting leaves. Keep that in mind when adding to the list.
  const blossom = hue.startsWith('#f')
  for (const [x, y] of ends)
    for (let i = 0; i < 4; i++)
      marks[i % 2] +=
        `M${n(x + rnd.between(-8, 8))} ${n(y + rnd.between(-7, 8))}${blossom ? 'h.1' : `l${n(rnd.between(-3, 4))} ${n(rnd.between(2, 5))}`}`
  s.add(
    `<g transform="translate(${side === 'right' ? w : 0} 0)scale(${(flip * size).toFixed(2)} ${size.toFixed(2)})">`,
    stroke(wood, bark, 2.6),
    stroke(marks[0] as string, leaf, blossom ? 6 : 4.4),
    stroke(marks[1] as string, mix(leaf, light.sun, 0.35), blossom ? 4.4 : 3.4),
    '</g>',
  )
}

/** Grass blades along the lower edge. */
export function grass(s: Sketch, y: number, color: string, count = 60) {
  const { rnd, width: w } = s
  let d = ''
  // The count does not follow the width, so wide sheets need more blades for the same density.
  // Roots lie up to 6 below y, and tips lean up to 5 to either side.
  for (let i = 0; i < count; i++) {
    const x = rnd.between(0, w)
    const tall = rnd.between(5, 16)
    d += `M${n(x)} ${n(y + rnd.between(0, 6))}q${n(rnd.between(-2, 2))} ${n(-tall * 0.6)} ${n(rnd.between(-5, 5))} ${n(-tall)}`
  }
  s.add(stroke(d, color, 1.1))
}
