/*
 * Composes whole landscapes from ready-made parts such as hills, water, trees and buildings. One
 * painter is chosen by scene name and draws everything onto the sketch it is given. Each painter
 * starts with the sky and then works broadly from far to near, since later shapes cover earlier
 * ones; the depth numbers rise along the way. Most positions are shares of width and height, so a
 * scene follows the size of the picture. Several painters use the sun's x returned by the sky to
 * put their main subject on the opposite side.
 */
import { boat, bridge, house, lantern, pagoda, pavilion } from '../buildings'
import {
  birds,
  clouds,
  crest,
  distant,
  grass,
  grove,
  heightAt,
  hills,
  mirrored,
  mist,
  type Shape,
  sky,
  type Tree,
  tree,
  twig,
  water,
} from '../nature'
import { circle, curve, ellipse, mix, n, type Point, path, type Sketch, stroke } from '../sketch'

/** Summits above a sea of mist, an old pine in front. */
function mountains(s: Sketch) {
  const { rnd, width: w, height: h } = s
  // Listing 'peaks' twice gives it two of the three entries, so towers come up less often.
  const shape: Shape = rnd.pick(['peaks', 'peaks', 'towers'])
  const [sunX] = sky(s, h * 0.62)
  clouds(s, h * 0.55, 2)
  // Five ridges step down from 0.56 to 0.96 of the height while their depth grows from 0.05 to
  // 0.73. The mist laid after each ridge veils its foot before the next one is drawn over it.
  for (let i = 0; i < 5; i++) {
    const base = h * (0.56 + i * 0.1)
    const points = crest(s, base, h * (0.36 - i * 0.02), i < 4 ? shape : 'soft')
    hills(s, points, base + h * 0.16, 0.05 + i * 0.17, { crags: i > 1 && i < 4, wooded: i === 4 })
    mist(s, base + h * 0.03, h * 0.07, 0.75)
    if (i === 3 && rnd.chance(0.6)) {
      // The pavilion stands on the side away from the sun. Its y is read off this ridge at the
      // same x, and the extra 2 sinks it slightly into the ground.
      const x = sunX > w / 2 ? w * rnd.between(0.16, 0.36) : w * rnd.between(0.64, 0.84)
      s.stamp(pavilion(s, 0.6), x, heightAt(points, x) + 2, h / 560)
    }
  }
  birds(s, w * rnd.between(0.3, 0.6), h * rnd.between(0.2, 0.34))
  const front = crest(s, h * 1.02, h * 0.16, 'soft')
  // The trees go in before the hill they stand on, so that the hill hides the ends of their
  // trunks. Swapping the two calls would leave the trunks standing on top of the slope.
  grove(s, [tree(s, 'pine', 0.95)], front, 0, w, 5, (h / 300) * 0.8)
  hills(s, front, h + 20, 0.95, { wooded: true })
  const left = sunX > w / 2
  s.stamp(tree(s, 'pine', 1), left ? w * 0.11 : w * 0.89, h * 1.02, h / 150, '', left)
}

/** A quiet lake that mirrors the hills. */
function lake(s: Sketch) {
  const { rnd, width: w, height: h } = s
  const shore = h * rnd.between(0.54, 0.62)
  const [sunX] = sky(s, shore)
  clouds(s, shore, 2)
  const shape: Shape = rnd.pick(['soft', 'peaks', 'towers'])
  water(s, shore, sunX)
  const left = sunX > w / 2
  // Everything that belongs to the reflection must be drawn inside this callback, after the water
  // it lies on. Mist, boat, lotus and twig come later and stay out of it.
  mirrored(s, shore, () => {
    for (let i = 0; i < 3; i++) {
      const points = crest(s, shore, h * (0.36 - i * 0.1), i ? 'soft' : shape)
      hills(s, points, shore, 0.12 + i * 0.2, { wooded: i === 2, crags: i === 1 })
    }
    // The bank lies away from the sun and reaches 0.16 of the width to either side of x. The trees
    // and the building below are placed relative to this same x.
    const x = left ? w * rnd.between(0.14, 0.4) : w * rnd.between(0.6, 0.86)
    s.add(
      path(
        `M${n(x - w * 0.16)} ${n(shore)}Q${n(x)} ${n(shore - h * 0.05)} ${n(x + w * 0.16)} ${n(shore)}z`,
        distant(s, 0.6, s.light.leaf),
      ),
    )
    // One tree is drawn once and stamped five times. The offsets run from -2.2 to 1.8 steps of
    // 0.055, about -0.12 to 0.10 of the width, so the trunks stay on the bank.
    const trees = [tree(s, rnd.pick<Tree>(['broad', 'blossom', 'maple', 'willow']), 0.62)]
    for (let i = 0; i < 5; i++)
      s.stamp(
        trees[0] as string,
        x + (i - 2.2) * w * 0.055,
        shore - 2,
        (h / 600) * rnd.between(0.7, 1.1),
      )
    s.stamp(
      rnd.chance(0.6) ? pagoda(s, 5, 0.62) : pavilion(s, 0.65),
      x + w * 0.02,
      shore - h * 0.02,
      h / 400,
    )
  })
  mist(s, shore, h * 0.035, 0.75)
  s.stamp(
    boat(s),
    w * rnd.between(0.35, 0.65),
    h * rnd.between(0.74, 0.84),
    h / 230,
    '',
    rnd.chance(0.5),
  )
  lotus(s, left ? 0 : w * 0.62, left ? w * 0.38 : w, h)
  twig(s, left ? 'left' : 'right')
}

/** Lotus leaves and a few flowers in a corner of the water. */
export function lotus(s: Sketch, from: number, to: number, foot: number) {
  const { rnd, light } = s
  // The share of the near colour mixed into the leaves. Flowers take only 0.7 of it, 0.42 instead
  // of 0.6 at night, and so stand out from the leaves.
  const dark = light.time === 'night' ? 0.6 : 0.25
  const leaf = mix('#4f9c7c', light.near, dark)
  const shine = mix('#8cc79d', light.near, dark)
  const flower = mix('#f5a9ba', light.near, dark * 0.7)
  // Pad and bloom are both drawn around the origin, so stamping them at the same point makes the
  // stem rise from the middle of its leaf.
  const pad = s.define(
    ellipse(0, 0, 17, 5.8, leaf) + ellipse(-2, -1, 12, 3.4, shine, 'opacity=".6"'),
  )
  const bloom = s.define(
    stroke('M0 0V-15', leaf, 1.2) +
      path(
        'M0-12Q-9-15-7-22-4-22-2.500-20-2.500-25 0-28 3-25 2.500-20 4-22 7-22 9-15 0-12z',
        flower,
      ),
  )
  // The second number is the distance from the viewer. The power of 1.4 pulls it towards 0,
  // turning 0.5 into about 0.38, so more leaves gather near the foot.
  const spots = Array.from({ length: 13 }, () => [rnd.between(from, to), rnd() ** 1.4] as const)
  // Farthest first, so that nearer and larger leaves overlap the ones behind. A leaf at distance 1
  // has half the size of one at 0.
  for (const [x, far] of spots.sort((a, b) => b[1] - a[1])) {
    const y = foot - far * s.unit * 0.13 - 2
    const size = (s.unit / 300) * (1 - far * 0.5)
    s.stamp(pad, x, y, size)
    if (rnd.chance(0.3)) s.stamp(bloom, x, y, size)
  }
}

/** A river between steep walls, a waterfall on one side. */
function gorge(s: Sketch) {
  const { rnd, width: w, height: h } = s
  const [sunX] = sky(s, h * 0.6, w * rnd.between(0.42, 0.58))
  clouds(s, h * 0.4, 1)
  for (let i = 0; i < 2; i++)
    hills(
      s,
      crest(s, h * (0.62 + i * 0.05), h * (0.34 - i * 0.1), 'peaks'),
      h * 0.74,
      0.08 + i * 0.14,
    )
  mist(s, h * 0.64, h * 0.08, 0.8)
  water(s, h * 0.7, sunX)
  const fall = rnd.chance(0.5) ? 1 : -1
  // The pairs of walls go from back to front, and only the middle pair can carry the waterfall, on
  // the side drawn above.
  for (let i = 0; i < 3; i++)
    for (const side of [-1, 1]) cliff(s, i, side, side === fall && i === 1)
  s.stamp(boat(s), w * rnd.between(0.42, 0.58), h * 0.88, h / 300)
  birds(s, w * 0.46, h * 0.2, 4)
}

/** One wall of a gorge; `near` counts from the back, `side` is -1 for the left. */
function cliff(s: Sketch, near: number, side: number, waterfall: boolean) {
  const { rnd, light, width: w, height: h } = s
  const depth = 0.3 + near * 0.24
  // Measures from the wall's own edge of the picture, so one set of numbers serves both sides.
  // With a width of 400, a share of 0.1 gives 40 on the left and 360 on the right.
  const at = (share: number) => (side < 0 ? share * w : w - share * w)
  // Before the random shift the walls reach 0.45, 0.325 and 0.2 of the width. Nearer walls are
  // narrower, which keeps the ones behind visible and opens the river towards the viewer.
  const reach = 0.45 - near * 0.125 + rnd.between(-0.03, 0.03)
  const top = h * (0.2 + near * 0.1 + rnd.between(-0.05, 0.05))
  const foot = h * (0.72 + near * 0.12)
  const deep = foot - top
  // the wall steps down towards the river in a few ledges
  const wall: Point[] = [[at(-0.06), top - h * 0.08]]
  // Each pair holds how far out a ledge begins, as a share of the reach, and how far down, as a
  // share of the wall's height.
  const ledges = [
    [0.12, 0],
    [0.48, 0.16],
    [0.72, 0.4],
    [0.88, 0.72],
  ] as const
  for (const [out, fall] of ledges) {
    const from = reach * out
    // One shift is shared by the three points of a ledge, so it moves as a whole: a gently sloping
    // tread, then a steep drop. The second ledge, for example, starts 0.16 down, falls to 0.205
    // across its tread and ends at 0.29.
    const jitter = rnd.between(-0.012, 0.012)
    wall.push([at(from + jitter), top + deep * fall])
    wall.push([at(from + reach * 0.16 + jitter), top + deep * (fall + 0.045)])
    wall.push([at(from + reach * 0.19 + jitter), top + deep * (fall + 0.13)])
  }
  wall.push([at(reach * 1.08), foot])
  const color = distant(s, depth)
  const edge = curve(wall)
  s.add(
    path(
      `${edge}Q${n(at(reach * 0.5))} ${n(foot + h * 0.03)} ${n(at(-0.06))} ${n(foot + h * 0.05)}z`,
      s.fade([
        [0, mix(color, light.leaf, 0.35)],
        [0.3, color],
        [1, mix(color, light.haze, 0.45 - near * 0.1)],
      ]),
    ),
    stroke(edge, light.sun, 1.4, 'opacity=".3"'),
  )
  let cracks = ''
  for (let k = 0; k < 22; k++) {
    const share = rnd.between(0, 0.95)
    // The square roughly follows the stepped outline, which falls faster towards the river. At a
    // share of 0.5 it gives 0.2 of the height, close to the ledge at 0.48, and the random part
    // then pushes the crack down into the rock.
    const y = top + deep * (share ** 2 * 0.8 + rnd.between(0.08, 0.3))
    cracks += `M${n(at(share * reach))} ${n(y)}q${n(rnd.between(-3, 3))} ${n(h * 0.03)} 0 ${n(h * rnd.between(0.04, 0.12))}`
  }
  s.add(stroke(cracks, mix(color, light.near, 0.6), 1.8, 'opacity=".24"'))
  if (waterfall) {
    const x = at(reach * 0.7)
    const y = top + deep * 0.2
    const white = light.time === 'night' ? '#b5d3e2' : '#ffffff'
    // The water is 9 wide at the lip and 26 at the foot: from x - 4 to x + 5, down to x + 14, back
    // to x - 12 and up to the start. The upward leg uses y - foot, which is negative.
    s.add(
      path(
        `M${n(x - 4)} ${n(y)}h9q3 ${n((foot - y) * 0.5)} 9 ${n(foot - y)}h-26q6 ${n((y - foot) * 0.5)} 8 ${n(y - foot)}z`,
        s.fade([
          [0, white, 0.95],
          [1, white, 0.65],
        ]),
      ),
      stroke(
        `M${n(x - 1)} ${n(y + 4)}v${n((foot - y) * 0.8)}M${n(x + 4)} ${n(y + 20)}v${n((foot - y) * 0.6)}`,
        light.water,
        1.2,
        'opacity=".6"',
      ),
      ellipse(
        x,
        foot,
        30,
        9,
        s.glow([
          [0, white, 0.95],
          [1, white, 0],
        ]),
      ),
    )
  }
  const stamp = tree(s, near === 2 ? 'pine' : rnd.pick<Tree>(['pine', 'maple', 'broad']), depth)
  for (let k = 0; k < 5; k++) {
    // Stops at 0.66 of the reach, which keeps the trees off the lowest ledge.
    const share = rnd.between(0.02, 0.66)
    // The points of a right-hand wall run from right to left, so they are sorted by x before the
    // height is looked up. The spread sorts a copy and leaves the wall itself in drawing order.
    s.stamp(
      stamp,
      at(reach * share),
      heightAt(
        [...wall].sort((a, b) => a[0] - b[0]),
        at(reach * share),
      ) + 2,
      (h / 760) * (1 + near * 0.4),
      '',
      rnd.chance(0.5),
    )
  }
}

/** White houses along a canal, a stone bridge, lanterns. */
export function waterTown(s: Sketch) {
  const { rnd, width: w, height: h } = s
  const shore = h * 0.66
  const [sunX] = sky(s, shore)
  clouds(s, shore * 0.8, 2)
  hills(s, crest(s, shore, h * 0.4, 'soft'), shore, 0.12)
  hills(s, crest(s, shore, h * 0.28, 'soft'), shore, 0.26, { wooded: true })
  mist(s, shore * 0.93, h * 0.05, 0.7)
  water(s, shore, sunX)
  mirrored(
    s,
    shore,
    () => {
      // The far row has no gap, so its houses show through the opening that the near row leaves
      // for the bridge.
      row(s, shore, h * 0.17, 0.48)
      const trees = [tree(s, rnd.pick<Tree>(['willow', 'blossom', 'maple']), 0.8)]
      // The gap begins at 0.3 to 0.4 of the width and ends at 0.62 to 0.7. The bridge stamped at
      // 0.51 fills it, so these numbers have to move together.
      row(s, shore, h * 0.21, 0.85, rnd.between(0.3, 0.4), rnd.between(0.62, 0.7))
      s.stamp(bridge(s, w * 0.36, rnd.pick([1, 3]), 0.85), w * 0.51, shore + 1, 1)
      for (const x of [0.06, 0.33, 0.7, 0.94])
        s.stamp(
          trees[0] as string,
          w * (x + rnd.between(-0.03, 0.03)),
          shore,
          (h / 420) * rnd.between(0.9, 1.2),
        )
    },
    0.38,
  )
  s.stamp(boat(s), w * rnd.between(0.3, 0.7), h * 0.85, h / 240, '', rnd.chance(0.5))
  if (rnd.chance(0.5)) twig(s, sunX > w / 2 ? 'left' : 'right')
  else {
    // Without a twig, a string of lanterns hangs in the corner away from the sun. It runs past the
    // edge of the picture on that side, so its outer end is not seen.
    const paper = lantern(s)
    const side = sunX > w / 2 ? 0 : w * 0.7
    s.add(
      stroke(
        `M${n(side - 10)} 6Q${n(side + w * 0.15)} ${n(h * 0.1)} ${n(side + w * 0.32)} 2`,
        '#5b4a46',
        1,
      ),
    )
    // The height matches the sag of the string. For a height of 400 the curve is lowest at about
    // 22, and 0.055 of 400 is also 22.
    for (const k of [0.05, 0.15, 0.25]) s.stamp(paper, side + w * k, h * 0.055, h / 330)
  }
}

/** A row of houses; a gap may be left for a bridge. */
export function row(s: Sketch, y: number, height: number, depth: number, gapFrom = 2, gapTo = 2) {
  // The gap is given in shares of the width. The default of 2 puts it far beyond the right edge,
  // where it leaves the row whole.
  const { rnd, width: w } = s
  // Four houses are drawn once and then reused along the row. The height must be above zero,
  // because their widths are what moves the loop below to its end.
  const houses = [0.8, 1.05, 1.25, 1.5].map((share) => {
    const wide = height * share
    return { wide, stamp: house(s, wide, height * rnd.between(0.62, 1), depth) }
  })
  let x = -w * 0.03
  // A step of 1 or 3 always changes the remainder by 4, so the same house never stands next to
  // itself.
  for (let i = rnd.whole(0, 3); x < w; i += rnd.pick([1, 1, 3])) {
    const { wide, stamp } = houses[i % 4] as (typeof houses)[0]
    const middle = x + wide / 2
    // Only the stamp is skipped in the gap; x moves on regardless, which is what leaves the space
    // empty.
    if (middle < gapFrom * w || middle > gapTo * w) s.stamp(stamp, middle, y)
    x += wide * rnd.between(0.94, 1.06)
  }
}

/** A pagoda on a wooded hill in the colours of the season. */
function temple(s: Sketch) {
  const { rnd, width: w, height: h } = s
  const [sunX] = sky(s, h * 0.65)
  clouds(s, h * 0.5, 2)
  for (let i = 0; i < 3; i++) {
    hills(
      s,
      crest(s, h * (0.62 + i * 0.08), h * (0.32 - i * 0.04), i ? 'soft' : 'peaks'),
      h * 0.86,
      0.06 + i * 0.14,
      { crags: i === 1 },
    )
    mist(s, h * (0.66 + i * 0.07), h * 0.05, 0.7)
  }
  const x = sunX > w / 2 ? w * rnd.between(0.26, 0.38) : w * rnd.between(0.62, 0.74)
  // The points must run from left to right. At the smallest x, 0.26 of the width, the left
  // shoulder lands on 0 and still lies right of -20; the far side works out the same way.
  const hill: Point[] = [
    [-20, h * 0.94],
    [x - w * 0.26, h * 0.84],
    [x - w * 0.08, h * 0.74],
    [x + w * 0.08, h * 0.74],
    [x + w * 0.26, h * 0.85],
    [w + 20, h * 0.95],
  ]
  const season: Tree[] = rnd.pick([
    ['blossom', 'broad'],
    ['maple', 'broad'],
    ['broad', 'cypress'],
    ['maple', 'pine'],
  ])
  const trees = season.map((kind) => tree(s, kind, 0.72))
  grove(s, trees, hill, x - w * 0.3, x + w * 0.3, 9, h / 560)
  // The foot, at 0.755 of the height, is a little below the flat hilltop at 0.74. The hill drawn
  // next covers it, so the pagoda seems to stand among the trees.
  s.stamp(pagoda(s, rnd.pick([5, 7]), 0.78), x, h * 0.755, h / 240)
  hills(s, hill, h, 0.72, { color: mix(s.light.leaf, s.light.near, 0.4), wooded: true })
  // The same outline moved down by 0.07 of the height puts a second group of trees on the slope.
  // They come after the hill, as it would otherwise hide them.
  grove(
    s,
    trees,
    hill.map(([px, py]) => [px, py + h * 0.07]),
    0,
    w,
    13,
    h / 480,
  )
  const front = crest(s, h * 1.03, h * 0.12, 'soft')
  grove(
    s,
    season.map((kind) => tree(s, kind, 0.95)),
    front,
    0,
    w,
    8,
    h / 300,
  )
  hills(s, front, h + 9, 0.96, { wooded: true })
  birds(s, w * (sunX > w / 2 ? 0.5 : 0.3), h * 0.22)
}

/** Cliffs over the sea, a lighthouse, sails. */
function coast(s: Sketch) {
  const { rnd, width: w, height: h } = s
  const shore = h * 0.5
  const [sunX] = sky(s, shore)
  clouds(s, shore, 3)
  water(s, shore, sunX)
  const left = sunX > w / 2
  // Shares count from the land side, which is the side away from the sun. Small ones lie on the
  // cliffs and large ones on the open sea.
  const at = (share: number) => (left ? share * w : w - share * w)
  // When the land is on the right, at() reverses the order of the points, so they are sorted by x
  // again.
  hills(
    s,
    (
      [
        [at(-0.05), shore - h * 0.09],
        [at(0.2), shore - h * 0.07],
        [at(0.36), shore - h * 0.015],
        [at(0.46), shore + 2],
      ] as Point[]
    ).sort((a, b) => a[0] - b[0]),
    shore + 1,
    0.25,
  )
  const sail = s.define(
    `${path('M-12 0H12L8 5H-8z', distant(s, 0.7))}${path('M-1-2V-30Q12-18 12-2z', '#ffffff')}${path('M-3-2V-24Q-10-14-11-2z', mix('#ff8f6b', s.light.haze, 0.2))}`,
  )
  // Each later sail sits lower and larger, with factors of 1, 1.5 and 2, so it seems nearer.
  for (let i = 0; i < 3; i++)
    s.stamp(
      sail,
      at(rnd.between(0.55, 0.95)),
      shore + h * (0.03 + i * 0.05),
      (h / 560) * (1 + i * 0.5),
    )
  const grassy = mix(s.light.leaf, s.light.near, 0.15)
  const rock = distant(s, 0.75, mix('#b58d6e', s.light.near, 0.35))
  // First the far headland, which reaches 0.56 of the width and carries the lighthouse, then a
  // near one that reaches 0.36 and runs off the bottom edge.
  for (let i = 0; i < 2; i++) {
    const reach = i ? 0.36 : 0.56
    const top = h * (i ? 0.66 : 0.47)
    const foot = h * (i ? 1.05 : 0.8)
    // Rock and grass both start with this upper edge, so they meet without a seam. A change here
    // moves both.
    const lip = `M${n(at(-0.03))} ${n(top - h * 0.03)}Q${n(at(reach * 0.5))} ${n(top - h * 0.07)} ${n(at(reach * 0.86))} ${n(top + h * 0.05)}`
    s.add(
      path(
        `${lip}L${n(at(reach * 0.95))} ${n(top + (foot - top) * 0.45)}L${n(at(reach))} ${n(foot)}H${n(at(-0.03))}z`,
        s.fade([
          [0, mix(rock, s.light.haze, 0.25 - i * 0.2)],
          [1, mix(rock, s.light.near, 0.3)],
        ]),
      ),
      path(
        `${lip}Q${n(at(reach * 0.6))} ${n(top + h * 0.03)} ${n(at(reach * 0.4))} ${n(top + h * 0.05)}T${n(at(-0.03))} ${n(top + h * 0.08)}z`,
        i ? mix(grassy, s.light.near, 0.15) : mix(grassy, s.light.haze, 0.2),
      ),
    )
    let strata = ''
    for (let k = 0; k < 16; k++) {
      const share = rnd.between(0, reach * 0.9)
      // These strokes are relative moves, which at() cannot mirror, so their signs are switched by
      // hand to run out to sea.
      strata += `M${n(at(share))} ${n(top + (foot - top) * rnd.between(0.35, 0.8))}q${left ? 8 : -8} 3 ${n((left ? 1 : -1) * rnd.between(12, 34))} ${n(rnd.between(1, 7))}`
    }
    s.add(stroke(strata, s.light.near, 1.6, 'opacity=".2"'))
    const bush = tree(s, i ? 'pine' : 'broad', 0.7 + i * 0.25)
    for (let k = 0; k < 4; k++)
      s.stamp(
        bush,
        at(rnd.between(0, reach * 0.6)),
        top + h * (0.015 + k * 0.008),
        (h / 620) * (1 + i),
      )
    let foam = ''
    for (let k = 0; k < 5; k++)
      foam += `M${n(at(reach + 0.02 + k * 0.012))} ${n(foot - k * 4 - 2)}q${left ? 8 : -8}-3 ${left ? 18 : -18} 0`
    s.add(stroke(foam, '#ffffff', 1.8, 'opacity=".8"'))
    if (!i) {
      const x = at(0.3)
      const white = distant(s, 0.9, s.light.wall)
      // The group is opened and closed by separate strings in one call. The shapes between them
      // use the lighthouse's own small units, with the foot near 0 and up being negative, and must
      // stay inside.
      s.add(
        `<g transform="translate(${n(x)} ${n(top - h * 0.035)})scale(${(h / 300).toFixed(2)})">`,
        circle(
          0,
          -50,
          30,
          s.glow([
            [0, s.light.lamp, 0.7],
            [1, s.light.lamp, 0],
          ]),
        ),
        path(
          'M-7 2L-4.500-42H4.500L7 2z',
          s.across([
            [0, white],
            [1, mix(white, s.light.near, 0.3)],
          ]),
        ),
        path('M-6.400-9L-5.800-18H5.800L6.400-9zM-5.300-27L-4.800-36H4.800L5.300-27z', '#e2705a'),
        path('M-4-44h8v-8h-8z', s.light.lamp),
        path('M-6-42h12v-2.400h-12zM-5.500-51Q0-60 5.500-51z', '#c4553f'),
        '</g>',
      )
    }
  }
  birds(s, at(0.62), h * 0.2, 6)
}

/** A snow mountain over a meadow in flower. */
function snow(s: Sketch) {
  const { rnd, height: h } = s
  sky(s, h * 0.6)
  clouds(s, h * 0.5, 2)
  const crestLine = crest(s, h * 0.62, h * 0.42, 'peaks')
  hills(s, crestLine, h * 0.68, 0.3, { crags: true })
  // snow fields hang from the crest in tongues
  let d = ''
  crestLine.forEach(([x, y], i) => {
    d += `${i ? 'L' : 'M'}${n(x)} ${n(y - 0.5)}`
  })
  // Walks the crest backwards, so the outline runs out along the top and returns along the lower
  // edge of the snow as one closed shape.
  for (let i = crestLine.length - 1; i >= 0; i--) {
    const [x, y] = crestLine[i] as Point
    // Snow hangs lower the higher the crest is. With a height of 400 and a crest at 120 this gives
    // 40, so the tip hangs 20 to 48 down and the notch beside it 14. Below half the height it is
    // 0; without the limit the tongues would point upwards.
    const deep = Math.max(0, (h * 0.5 - y) * 0.5)
    d += `L${n(x + 5)} ${n(y + deep * rnd.between(0.5, 1.2))}L${n(x - 3)} ${n(y + deep * 0.35)}`
  }
  s.add(
    path(
      `${d}z`,
      mix('#ffffff', s.light.sky[1], s.light.time === 'night' ? 0.5 : 0.12),
      'opacity=".92"',
    ),
  )
  mist(s, h * 0.6, h * 0.06, 0.85)
  hills(s, crest(s, h * 0.68, h * 0.13, 'soft'), h * 0.8, 0.45, { wooded: true })
  mist(s, h * 0.69, h * 0.035, 0.6)
  meadow(s, h * 0.72)
}

/** Grassland that rolls towards the viewer, with flowers. */
function meadow(s: Sketch, from: number) {
  const { rnd, light, width: w, height: h } = s
  const night = light.time === 'night' ? 0.62 : light.time === 'dusk' ? 0.3 : 0.08
  for (let i = 0; i < 3; i++) {
    // The three bases fall at about 0.23, 0.62 and 1 of the way from the horizon to the bottom
    // edge, with the green deepening each time.
    const base = from + ((h - from) * (i + 0.6)) / 2.6
    const green = mix(mix('#a9cf86', '#4f9a6c', i / 2), light.near, night)
    hills(s, crest(s, base, h * 0.07, 'soft'), h + 30, 0.6 + i * 0.2, {
      color: green,
      ground: true,
    })
  }
  grass(s, h - 1, mix('#2f7a58', light.near, night + 0.1), 70)
  for (const color of [rnd.pick(['#f7a8b8', '#ffd166', '#b9a2e8']), '#ffffff']) {
    let d = ''
    for (let i = 0; i < 50; i++) {
      const t = rnd()
      // Squaring t crowds the flowers towards the viewer: a t of 0.5 goes only a quarter of the
      // way up. The tiny line of .01 merely marks a spot, and the stroke width turns it into a
      // dot.
      d += `M${n(rnd.between(0, w))} ${n(h - t * t * (h - from) * 0.62)}h.01`
    }
    s.add(stroke(d, mix(color, light.near, night * 0.8), 3, 'opacity=".9"'))
  }
}

export function scenic(s: Sketch) {
  // The keys are the scene names and need not match the function names, as watertown shows. A new
  // scene needs an entry here whose function gets by with the sketch alone.
  s.choose({ mountains, lake, gorge, watertown: waterTown, temple, coast, snow })(s)
}
