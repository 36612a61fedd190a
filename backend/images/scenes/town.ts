/*
 * Paints built-up scenes, from a river city to an old shop front, by adding SVG text to the
 * `Sketch` that is passed in. Shapes land on the sheet in the order they are added, so the order
 * of calls is the stacking order and moving a step changes what hides what. Single buildings hand
 * their drawing to `forecourt` as a callback, and it lays sky, hills, ground and trees around
 * them; the city, the viaduct and the shop compose the sheet themselves. Colours are mixed from
 * the light of the sheet, with `dim` and `lit` adapting them to the time of day, and variety comes
 * from `s.rnd`.
 */
import { eaves, lantern, pagoda } from '../buildings'
import {
  birds,
  clouds,
  crest,
  distant,
  grove,
  hills,
  mirrored,
  mist,
  sky,
  type Tree,
  tree,
  water,
} from '../nature'
import { circle, ellipse, group, mix, n, path, rect, type Sketch, stroke } from '../sketch'

/**
 * A share for `mix`, used to pull fixed colours towards `light.near` as it gets darker. `mix` does
 * not clamp, so the sum must stay within 0 to 1: brick at night in `relic` gets 0.6 + 0.08 = 0.68.
 * A new time needs its own entry here, or the share is undefined.
 */
const dim = (s: Sketch) => ({ day: 0.04, dawn: 0.1, dusk: 0.26, night: 0.6 })[s.light.time]
/**
 * Dawn counts as lit too, so lamps burn at dawn, dusk and night. The shop uses a narrower test of
 * its own that leaves dawn out.
 */
const lit = (s: Sketch) => s.light.time !== 'day'

/** High buildings in one plane, with windows. */
function blocks(s: Sketch, foot: number, height: number, depth: number) {
  // Walks from left to right and gathers the houses in one path and their windows in another, so a
  // row costs two elements however many houses it has.
  const { rnd, light, width: w } = s
  const color = distant(s, depth, mix(light.near, light.roof, 0.5))
  let d = ''
  let panes = ''
  // Starts off the sheet so that the left edge does not show the outer wall of the first house.
  // The last one may likewise run past the right edge.
  let x = -8
  while (x < w) {
    const wide = w * rnd.between(0.035, 0.08)
    // Lets the skyline swell towards the middle: the factor is 1 for a house centred on the sheet,
    // 0.775 at a quarter of the width and 0.55 at the edge.
    const arch = 1 - Math.abs((x + wide / 2) / w - 0.5) * 0.9
    const tall = height * rnd.between(0.35, 1) * arch
    const y = foot - tall
    const head = rnd.whole(0, 4)
    const a = wide / 2
    // The pen climbs the left wall, the roof carries it across, and `V` brings it down again. A
    // roof must therefore move it exactly `wide` to the right and end at the height `y`, or the
    // right wall shifts. For the mast that is 0.9a + 1.5 + 1.1a - 1.5 = 2a, which is `wide`.
    d += `M${n(x)} ${n(foot)}V${n(y)}`
    if (head === 0) d += `h${n(wide)}`
    if (head === 1) d += `q${n(a)} ${n(-a * 1.1)} ${n(wide)} 0`
    if (head === 2) d += `l${n(wide)} ${n(-a * 0.7)}v${n(a * 0.7)}`
    if (head === 3) d += `h${n(a * 0.5)}v${n(-a * 0.6)}h${n(a)}v${n(a * 0.6)}h${n(a * 0.5)}`
    if (head === 4) d += `h${n(a * 0.9)}v${n(-a * 1.8)}h1.500v${n(a * 1.8)}h${n(a * 1.1 - 1.5)}`
    d += `V${n(foot)}z`
    // Windows sit on a grid of 5 by 6.5 units and about two in five places are filled. The margins
    // of 6 above and 8 below mean that a house of 14 units or less gets none.
    for (let py = y + 6; py < foot - 8; py += 6.5)
      for (let px = x + 3; px < x + wide - 3; px += 5)
        if (rnd.chance(0.4)) panes += `M${n(px)} ${n(py)}h2`
    // The step is at least the width of the house, so neighbours touch or leave a gap of up to 35%
    // of that width, but do not overlap.
    x += wide * rnd.between(1, 1.35)
  }
  // The gradient is tied to the sheet from `foot - height` to `foot`; without these bounds it
  // would stretch over the box of the path and shift with the tallest roof drawn. The windows need
  // butt caps because the sheet sets round ones, which would more than double dashes of 2 units.
  s.add(
    path(
      d,
      s.fade(
        [
          [0, color],
          [1, mix(color, light.haze, 0.55)],
        ],
        foot - height,
        foot,
      ),
    ),
    stroke(
      panes,
      lit(s) ? light.lamp : '#ffffff',
      2.2,
      `stroke-linecap="butt" opacity="${lit(s) ? 0.85 : 0.4}"`,
    ),
  )
}

/** The landmark that gives a city its face. */
function landmark(s: Sketch, x: number, foot: number, size: number) {
  const { rnd, light } = s
  const color = distant(s, 0.75, mix(light.near, '#3b7f95', 0.5))
  const shine = mix(color, light.sun, 0.55)
  const lamp = lit(s) ? light.lamp : '#ffffff'
  // Kind 0 comes as a finished stamp, so it leaves at once. The other kinds are indexes into the
  // list below, whose order must match these numbers.
  const kind = rnd.turn([0, 1, 2, 3, 4])
  if (kind === 0) return s.stamp(pagoda(s, 7, 0.8), x, foot, size / 100)
  const shapes = [
    '',
    // television tower
    path('M-3 0L-1.300-96H1.300L3 0zM-10 0L-2-34H2L10 0H7L0-28-7 0z', color) +
      circle(0, -44, 8, shine) +
      circle(0, -70, 5, shine) +
      stroke('M0-90V-118', color, 1.4) +
      stroke('M-7-44H7M-4-70H4', lamp, 1.3),
    // twisted tower
    path(
      'M-11 0C-14-40-5-70-7-104Q2-112 7-104C5-70 14-40 11 0z',
      s.across([
        [0, color],
        [0.6, shine],
        [1, color],
      ]),
    ) +
      stroke(
        'M-11-14Q0-8 11-14M-12-30Q0-24 11-30M-10-46Q0-40 10-46M-8-62Q0-56 8-62M-7-78Q0-72 7-78M-7-92Q0-87 7-92',
        lamp,
        1,
        'opacity=".6"',
      ),
    // twin towers with a bridge
    path('M-17 0V-84L-6-96V0zM17 0V-84L6-96V0zM-6-52H6V-46H-6z', color) +
      path('M-17 0V-84L-12-89V0zM6 0V-96L10-91V0z', shine, 'opacity=".5"'),
    // ferris wheel
    stroke('M0-44L-18 0M0-44L18 0', color, 2.4) +
      circle(0, -44, 40, 'none', `stroke="${color}" stroke-width="2.600"`) +
      circle(0, -44, 34, 'none', `stroke="${color}" stroke-width=".8"`) +
      stroke(
        'M0-84V-4M-40-44H40M-28.300-72.300L28.300-15.700M28.300-72.300L-28.300-15.700',
        color,
        0.9,
      ) +
      stroke(
        'M0-84h.1M40-44h.1M0-4h.1M-40-44h.1M28.300-72.300h.1M-28.300-15.700h.1M28.300-15.700h.1M-28.300-72.300h.1',
        '#ff8a6b',
        7,
      ),
  ]
  // The drawings stand on y = 0 and rise into negative y by roughly 100 units, so dividing by 100
  // makes `size` close to the height on the sheet. The mast of the television tower ends at -118
  // and so reaches 1.18 times as high.
  s.stamp(s.define(shapes[kind] as string), x, foot, size / 100)
}

/** A city on the river. */
export function city(s: Sketch) {
  const { rnd, light, width: w, height: h } = s
  const shore = h * 0.7
  // The sky goes first because it covers the background and yields the x of the sun, which the
  // water and the place of the landmark depend on.
  const [sunX] = sky(s, shore)
  clouds(s, shore * 0.8, 3)
  hills(s, crest(s, shore, h * 0.44, rnd.pick(['peaks', 'soft', 'towers'])), shore, 0.1)
  mist(s, shore - 20, h * 0.07, 0.7)
  water(s, shore, sunX)
  // What this callback adds is what `mirrored` gets to work with. The hills and the water are on
  // the sheet already, and the boat follows later so that it lies on top.
  mirrored(
    s,
    shore,
    () => {
      // The tall, faint row goes behind the landmark and the low, stronger one in front. The front
      // row is at most about 0.22 of the sheet high and the landmark at least 0.42, so its foot is
      // hidden while its top stays clear.
      blocks(s, shore, h * 0.36, 0.22)
      mist(s, shore - 4, h * 0.07, 0.75)
      // The landmark goes into the half without the sun: with the sun at 0.7 of the width it
      // stands between 0.26 and 0.42.
      landmark(
        s,
        w * (sunX > w / 2 ? rnd.between(0.26, 0.42) : rnd.between(0.58, 0.74)),
        shore,
        h * rnd.between(0.42, 0.5),
      )
      blocks(s, shore, h * 0.22, 0.5)
      const stamps = [
        tree(s, 'broad', 0.7),
        tree(s, rnd.pick<Tree>(['blossom', 'maple', 'broad']), 0.7),
      ]
      // The trees get a level line two units above the shore that runs 20 units past both edges,
      // so the row does not stop short of the border.
      grove(
        s,
        stamps,
        [
          [-20, shore - 2],
          [w + 20, shore - 2],
        ],
        0,
        w,
        15,
        h / 900,
      )
    },
    0.34,
  )
  // The boat is drawn around its own origin, with y = 0 near the waterline, and is then placed at
  // 0.87 of the height, well below the shore at 0.7.
  const hull = s.define(
    `${path('M-26-3H26L20 5H-20z', '#ffffff')}${path('M-16-3V-10H12L17-3z', mix(light.near, '#ffffff', 0.35))}${stroke('M-12-6.500H10', lit(s) ? light.lamp : '#d3eef3', 2, 'stroke-dasharray="3 4"')}`,
  )
  s.stamp(hull, w * rnd.between(0.35, 0.65), h * 0.87, h / 300)
  birds(s, w * 0.4, h * 0.16)
}

/** A train on a viaduct, cranes on the horizon: the province is busy. */
export function news(s: Sketch) {
  const { rnd, light, width: w, height: h } = s
  // One of the two turns passes the whole scene to `city`, which paints its own sky. This has to
  // happen before anything is added to the sheet.
  if (rnd.turn([true, false])) return city(s)
  const [sunX] = sky(s, h * 0.6)
  clouds(s, h * 0.5, 3)
  // Three ranges from far to near: the base moves down through 0.6, 0.7 and 0.8 of the height, the
  // rise shrinks through 0.36, 0.30 and 0.24, and the last argument grows from 0.08 to 0.40. Mist
  // after a range veils it before the next one is laid over it.
  for (let i = 0; i < 3; i++) {
    hills(
      s,
      crest(s, h * (0.6 + i * 0.1), h * (0.36 - i * 0.06), i ? 'soft' : 'peaks'),
      h * 0.95,
      0.08 + i * 0.16,
      { wooded: i === 2, crags: i === 1 },
    )
    mist(s, h * (0.62 + i * 0.1), h * 0.05, 0.7)
  }
  const y = h * 0.6
  const stone = distant(s, 0.8, mix(light.wall, light.roof, 0.12))
  let piers = ''
  // Piers stand 0.155 of the width apart, from about -0.09 to 1.15 of it, so the viaduct enters
  // and leaves the sheet. A pier widens from 8 units at the top to 12 at the bottom, and a second
  // outline adds the bracket under the deck.
  for (let i = -1; i < 8; i++) {
    const x = (i + 0.4) * w * 0.155
    piers += `M${n(x - 4)} ${n(y + 6)}L${n(x - 6)} ${h}h12L${n(x + 4)} ${n(y + 6)}M${n(x - 10)} ${n(y + 6)}h20l-6 8h-8z`
  }
  s.add(
    path(
      piers,
      s.fade([
        [0, stone],
        [1, mix(stone, light.haze, 0.6)],
      ]),
    ),
  )
  // Added after the piers so that the deck, 8 units deep from `y`, covers their tops, which begin
  // at `y + 6`.
  s.add(rect(0, y, w, 8, stone), rect(0, y + 6, w, 3, light.near, 'opacity=".18"'))
  const paint = rnd.pick(['#51cadf', '#ff7d5c', '#3fa9dc'])
  const nose = w * rnd.between(0.7, 0.88)
  // The train is drawn with its nose to the right. With the sun in the left half the group is
  // mirrored by x → w - x, so a nose at 0.8 of the width moves to 0.2 and the train heads for the
  // side of the sun.
  const flip = sunX < w / 2
  // The group is opened and closed by separate strings, so whatever should turn with the train,
  // the overhead wire included, has to stay between them.
  s.add(
    `<g${flip ? ` transform="translate(${w} 0)scale(-1 1)"` : ''}>`,
    path(
      `M-20 ${n(y - 19)}H${n(nose - 34)}Q${n(nose - 12)} ${n(y - 18)} ${n(nose)} ${n(y - 5)}Q${n(nose)} ${n(y - 1)} ${n(nose - 8)} ${n(y - 1)}H-20z`,
      s.fade([
        [0, '#ffffff'],
        [1, mix('#dfe9ee', light.near, dim(s) * 0.6)],
      ]),
    ),
    rect(-20, y - 6.5, nose + 12, 2.4, paint),
    stroke(
      `M0 ${n(y - 12)}H${n(nose - 40)}`,
      lit(s) ? light.lamp : '#456070',
      4,
      'stroke-linecap="butt" stroke-dasharray="7 4"',
    ),
    path(`M${n(nose - 30)} ${n(y - 15)}q12 1 19 7h-19z`, '#37505c'),
    stroke(`M0 ${n(y - 28)}H${w}`, light.near, 0.6, 'opacity=".5"'),
    '</g>',
  )
  // The trees and the hill share this one crest. The trees go first and the hill after them, so it
  // covers their feet and they seem to grow behind the ridge; both also hide the bottom of the
  // piers.
  const front = crest(s, h * 1.01, h * 0.16, 'soft')
  const stamps = [
    tree(s, rnd.pick<Tree>(['maple', 'blossom', 'pine']), 0.95),
    tree(s, 'broad', 0.95),
  ]
  grove(s, stamps, front, 0, w, 12, h / 380)
  hills(s, front, h + 10, 0.94, { wooded: true })
}

/** A quiet front: a building behind a forecourt with trees. Shared by museums, relics, stations. */
function forecourt(s: Sketch, foot: number, draw: () => void, trees: Tree[], pool = false) {
  // `foot` is the y at which the building meets the ground, and `draw` works in the coordinates of
  // the sheet, so callers move their building there themselves. `trees` must not be empty, because
  // its first kind also supplies the big trees in front.
  const { rnd, light, width: w, height: h } = s
  const [sunX] = sky(s, h * 0.62)
  clouds(s, h * 0.5, 3)
  hills(s, crest(s, h * 0.62, h * 0.34, rnd.pick(['peaks', 'soft'])), foot, 0.1)
  hills(s, crest(s, h * 0.64, h * 0.18, 'soft'), foot, 0.26, { wooded: true })
  mist(s, foot - h * 0.05, h * 0.06, 0.7)
  const stamps = trees.map((kind) => tree(s, kind, 0.72))
  // Kept as a function because both kinds of ground need it after their own surface: water or
  // paving laid later would cover the base of trees and building.
  const scenery = () => {
    grove(
      s,
      stamps,
      [
        [-20, foot - 3],
        [w + 20, foot - 3],
      ],
      0,
      w,
      12,
      h / 360,
    )
    draw()
  }
  if (pool) {
    water(s, foot, sunX)
    mirrored(s, foot, scenery, 0.36)
  } else {
    const stone = mix(mix(light.wall, light.roof, 0.14), light.near, dim(s) * 0.6)
    s.add(
      rect(
        0,
        foot,
        w,
        h - foot,
        s.fade([
          [0, mix(stone, light.haze, 0.5)],
          [1, mix(stone, light.near, 0.14)],
        ]),
      ),
    )
    let joints = ''
    // Paving lines start 0.07 of the width apart at the building and end 0.16 apart at the lower
    // edge, so they fan out from the middle like a floor in perspective. Eight to each side reach
    // 1.06 of the width even at the narrow end.
    for (let i = -8; i <= 8; i++)
      joints += `M${n(w / 2 + i * w * 0.07)} ${n(foot)}L${n(w / 2 + i * w * 0.16)} ${h}`
    // The gaps between the cross joints grow towards the viewer, 0.12, 0.20 and 0.30 of the depth,
    // to agree with the fanning lines.
    for (const t of [0.12, 0.32, 0.62]) joints += `M0 ${n(foot + t * (h - foot))}H${w}`
    s.add(stroke(joints, light.near, 0.8, 'opacity=".14"'))
    scenery()
  }
  // One tree frames both sides. The right one is flipped and slightly larger so that the pair does
  // not look like a copy, and both stand below the lower edge, which cuts off their feet.
  const near = tree(s, trees[0] as Tree, 0.98)
  s.stamp(near, w * 0.04, h * 1.02, h / 165)
  s.stamp(near, w * 0.97, h * 1.03, h / 150, '', true)
}

/**
 * Shows one of three halls. The kind is settled before `forecourt` is called because it also
 * decides on the pool: the hall in the old manner gets paving, while the two modern ones stand at
 * water with a chance of 0.7.
 */
export function museum(s: Sketch) {
  const { rnd, light, width: w, height: h } = s
  const foot = h * 0.74
  const kind = rnd.turn([0, 1, 2])
  forecourt(
    s,
    foot,
    () => {
      const wall = distant(s, 0.92, mix(light.wall, '#e9d9bf', 0.35))
      const dark = distant(s, 0.92, light.roof)
      const glass = lit(s) ? mix(light.lamp, wall, 0.15) : mix(light.sky[0], '#ffffff', 0.3)
      // From here the building has units of its own: x = 0 is its middle, y = 0 the ground, and up
      // is negative. The widest roof spans 300 units. A sheet of 400 by 300 gives the scale 1.00;
      // one of 300 by 400 has `unit` 258 and gives 0.86, so the roof still fits.
      s.add(`<g transform="translate(${w / 2} ${n(foot)})scale(${(s.unit / 300).toFixed(2)})">`)
      if (kind === 0)
        // a hall that lifts its roof like a wing
        s.add(
          path(
            'M-118 0V-44H118V0z',
            s.across([
              [0, wall],
              [1, mix(wall, dark, 0.2)],
            ]),
          ),
          path('M-100 0V-36H100V0z', glass),
          stroke(
            'M-84 0V-36M-68 0V-36M-52 0V-36M-36 0V-36M-20 0V-36M20 0V-36M36 0V-36M52 0V-36M68 0V-36M84 0V-36',
            dark,
            1.6,
          ),
          path('M-150-52Q-60-46 0-92Q60-46 150-52Q90-38 0-40T-150-52z', dark),
          stroke('M-150-52Q-60-46 0-92Q60-46 150-52', mix(dark, light.sun, 0.5), 1.4),
          path('M-14 0V-28H14V0z', mix(dark, '#7a4a32', 0.5)),
        )
      else if (kind === 1)
        // stacked white cubes with one round window
        s.add(
          path('M-126 0V-40H-20V0zM-66-40V-84H54V-40zM-10 0V-58H124V0z', wall),
          path('M-20 0V-40H-10V0zM54-84V-58H30V-84zM100 0V-58H124V0z', dark, 'opacity=".14"'),
          circle(-6, -62, 14, glass, `stroke="${dark}" stroke-width="2"`),
          path('M-112 0V-26H-40V0zM12 0V-40H88V0z', glass),
          stroke('M-94 0V-26M-76 0V-26M-58 0V-26M31 0V-40M50 0V-40M69 0V-40', dark, 1.4),
          path('M-130-40H-16v-4H-130zM-70-84H58v-4H-70zM-14-58H128v-4H-14z', dark),
        )
      // a great hall in the old manner
      else
        s.add(
          path('M-120 0V-10H120V0z', mix(wall, dark, 0.2)),
          path('M-96-10V-48H96V-10z', mix('#b4553a', light.near, dim(s) + 0.05)),
          path('M-84-10V-42H84V-10z', lit(s) ? light.lamp : '#6d3a2c', 'opacity=".75"'),
          stroke(
            'M-90-10V-48M-64-10V-48M-38-10V-48M-13-10V-48M13-10V-48M38-10V-48M64-10V-48M90-10V-48',
            mix('#8d3b2a', light.near, dim(s)),
            4,
          ),
          `<g transform="translate(0-46)">${path(eaves(252, 30, 176), dark)}</g>`,
          path('M-70-74V-86H70V-74z', mix('#b4553a', light.near, dim(s) + 0.05)),
          `<g transform="translate(0-84)">${path(eaves(190, 30, 100), dark)}${stroke('M-50-30H50', mix(dark, '#e0a94f', 0.6), 2.6)}</g>`,
          path('M-34 0L-26-10H26L34 0z', wall),
        )
      // Closes the group opened before the choice of kind. A further kind must leave the group
      // open, too.
      s.add('</g>')
    },
    [rnd.pick<Tree>(['broad', 'blossom', 'maple']), 'cypress'],
    kind !== 2 && rnd.chance(0.7),
  )
}

/** An old building or a memorial between cypresses. */
export function relic(s: Sketch) {
  const { rnd, light, width: w, height: h } = s
  const foot = h * 0.76
  const kind = rnd.turn([0, 1, 2])
  forecourt(
    s,
    foot,
    () => {
      const stone = distant(s, 0.95, mix(light.wall, '#cfc6b4', 0.5))
      const brick = mix('#a8634a', light.near, dim(s) + 0.08)
      const dark = distant(s, 0.95, light.roof)
      const glass = lit(s) ? light.lamp : mix(light.near, '#4a4a50', 0.3)
      s.add(`<g transform="translate(${w / 2} ${n(foot)})scale(${(s.unit / 300).toFixed(2)})">`)
      // The kinds are an obelisk with a flame, a brick hall with a gable and a low house under
      // curved eaves. The obelisk's gradient jumps between 0.50 and 0.52, and this hard step reads
      // as the edge between a sunlit and a shaded face.
      if (kind === 0)
        s.add(
          path('M-70 6L-56-6H56L70 6zM-48-6V-16H48V-6zM-30-16V-30H30V-16z', stone),
          path(
            'M-13-30L-9.500-148L0-160 9.500-148 13-30z',
            s.across([
              [0, mix(stone, light.sun, 0.4)],
              [0.5, stone],
              [0.52, mix(stone, dark, 0.25)],
              [1, mix(stone, dark, 0.3)],
            ]),
          ),
          path('M-22-27h44v7h-44z', mix(stone, dark, 0.22)),
          stroke('M-4-124V-52M4-124V-52', mix('#c8963f', stone, 0.25), 2, 'stroke-dasharray="6 5"'),
          ellipse(0, -6, 15, 5, '#f4c35a') + ellipse(0, -7.5, 10, 3, '#f08a6b'),
        )
      else if (kind === 1)
        s.add(
          path(
            'M-104 0V-56H104V0z',
            s.across([
              [0, mix(brick, light.sun, 0.15)],
              [1, mix(brick, light.near, 0.18)],
            ]),
          ),
          path('M-30 0V-78L0-98 30-78V0z', mix(brick, light.sun, 0.1)),
          stroke('M-104-29H104M-108-57H108M-33-77L0-100 33-77', stone, 3.4),
          path(
            'M-10 0V-22a10 10 0 0 1 20 0V0zM-8-44V-58a8 8 0 0 1 16 0V-44zM-92-34V-48h12v14zM-68-34V-48h12v14zM56-34V-48h12v14zM80-34V-48h12v14zM-92-6V-22h12v16zM-68-6V-22h12v16zM56-6V-22h12v16zM80-6V-22h12v16z',
            glass,
          ),
          path('M-110-58L-98-74H-32L-30-58zM110-58L98-74H32L30-58z', dark),
          circle(0, -74, 6, stone),
          path('M-18 4L-14 0H14L18 4z', stone),
        )
      else
        s.add(
          path('M-112 0V-44H112V0z', distant(s, 0.95, light.wall)),
          path('M-112-6H112V0H-112z', mix(stone, dark, 0.2)),
          `<g transform="translate(0-42)">${path(eaves(262, 30, 190), dark)}${stroke('M-95-30H95', mix(dark, light.sun, 0.35), 2)}</g>`,
          path(
            'M-16 0V-30H16V0zM-88-16V-32h16v16zM-56-16V-32h16v16zM40-16V-32h16v16zM72-16V-32h16v16z',
            mix('#7a4a35', glass, lit(s) ? 0.7 : 0.1),
          ),
          stroke('M0 0V-30M-80-16V-32M-48-16V-32M48-16V-32M80-16V-32', dark, 1),
          path('M-26-36h52v9h-52z', mix('#3f3a38', dark, 0.4)) +
            stroke('M-18-31.500h36', '#e5b75a', 2.6, 'stroke-dasharray="6 5"'),
        )
      s.add('</g>')
    },
    ['cypress', rnd.pick<Tree>(['pine', 'maple', 'cypress'])],
  )
}

const GLASS = '#46616e'
/**
 * The centre is fixed at y = -3, so the size also sets how far a wheel reaches down: 8 ends at y =
 * 5, below the body of the coach that ends at -4.
 */
const wheel = (x: number, size: number) =>
  circle(x, -3, size, '#2c3b43') + circle(x, -3, size * 0.42, '#cfdade')

/**
 * Like `train` and `plane`, returns a list of shapes from back to front, drawn around x = 0 on the
 * ground line and facing right, so that `station` can use them interchangeably.
 */
const coach = (paint: string) => [
  path('M-68-4V-40Q-68-48-58-48H56Q66-48 68-38L70-20V-4z', '#ffffff'),
  path('M-68-4V-18Q0-26 70-16V-4z', paint),
  path('M-62-26V-42H40V-26zM46-24V-42H58Q62-42 63-36L65-24z', GLASS),
  stroke('M-42-42V-26M-22-42V-26M-2-42V-26M18-42V-26', '#ffffff', 2),
  wheel(-42, 8) + wheel(42, 8),
  circle(67, -11, 2.4, '#fff0b8'),
]

/**
 * The tail lies far to the left so that it normally leaves the sheet: at 400 by 300 the scale is
 * 1.2 and it starts 360 units left of a middle that is at most at 248. Round caps add 5 units to
 * both ends of a window dash, so 8 and 18 appear as windows of 18 with gaps of 8.
 */
const train = (paint: string) => [
  stroke('M-300 2H300', '#6d7b82', 4),
  path('M-300-2V-42H30Q70-40 104-12Q108-2 94-2z', '#ffffff'),
  path('M-300-10V-17H98Q106-12 105-10z', paint),
  path('M40-37Q60-35 74-26H44z', GLASS),
  stroke('M-296-29H28', GLASS, 10, 'stroke-dasharray="8 18"'),
]

/**
 * The fin and the undercarriage come before the fuselage, which hides where they join it; the near
 * wing and its engine come last and lie over it.
 */
const plane = (paint: string) => [
  path('M-92-74H-78L-50-36H-82z', paint),
  wheel(-8, 5) + wheel(62, 5) + stroke('M-8-8V-16M62-8V-16', GLASS, 2),
  path('M-92-38H58Q84-36 94-22Q90-13 66-13H-40Q-72-18-92-38z', '#ffffff'),
  stroke('M-48-29H56', GLASS, 4, 'stroke-dasharray="1 8"') + path('M68-33Q80-31 85-26H68z', GLASS),
  path('M26-21L-34-2H-50L-12-21z', paint) + ellipse(10, -10, 12, 5.5, '#cfdade'),
]

/** A station with a coach in front of it, or with the train or plane that it is named for. */
export function station(s: Sketch) {
  const { rnd, light, width: w, height: h } = s
  const foot = h * 0.72
  forecourt(
    s,
    foot,
    () => {
      const wall = distant(s, 0.9, light.wall)
      const dark = distant(s, 0.9, light.roof)
      const glass = lit(s) ? light.lamp : mix(light.sky[0], '#ffffff', 0.35)
      s.add(
        `<g transform="translate(${w / 2} ${n(foot)})scale(${(s.unit / 300).toFixed(2)})">`,
        path('M-132 0V-46H132V0z', wall),
        path('M-122 0V-38H122V0z', glass),
        stroke('M-98 0V-38M-74 0V-38M-50 0V-38M50 0V-38M74 0V-38M98 0V-38M-122-20H122', dark, 1.3),
        path('M-38 0V-70H38V0z', wall) + path('M-28 0V-34H28V0z', glass),
        `<g transform="translate(0-68)">${path(eaves(112, 24, 50), dark)}</g><g transform="translate(0-44)">${path('M-146-4Q-90-10-40-6V2H-146zM146-4Q90-10 40-6V2H146z', dark)}</g>`,
        circle(0, -52, 10, '#ffffff', `stroke="${dark}" stroke-width="2"`) +
          stroke('M0-58V-52L5-49', dark, 1.8),
        '</g>',
      )
    },
    [rnd.pick<Tree>(['broad', 'blossom', 'maple']), 'broad'],
  )
  const paint = rnd.pick(['#51cadf', '#ff8a6b', '#4fb286', '#ffc44d'])
  // The keys `coach`, `train` and `plane` are compared with the subject of the sheet, so renaming
  // one of these functions here changes which subject finds it. For another subject the coach is
  // used. The vehicle is added after `forecourt` has finished, which puts it in front of the
  // building and the framing trees.
  s.add(
    `<g transform="translate(${n(w * rnd.between(0.36, 0.62))} ${n(h * 0.93)})scale(${(s.unit / 250).toFixed(2)})">`,
    '<ellipse cy="1" rx="72" ry="5" opacity=".2"/>',
    ...s.choose({ coach, train, plane }, coach)(paint),
    '</g>',
  )
}

/** Pumps under a canopy, or chargers where the subject is "charging". */
export function fuel(s: Sketch) {
  const { rnd, light, width: w, height: h } = s
  // Besides the colour, this switches the sign from a drop to a bolt and the row from two pumps to
  // three chargers.
  const isCharging = s.subject === 'charging'
  const paint = isCharging ? '#4fb286' : rnd.pick(['#f2694a', '#ffb23d', '#3fa9dc'])
  const sign = isCharging ? 'M2-9L-5 1H-1L-2 9L5-2H1z' : 'M0-9Q7 0 6 3A6 6 0 0 1-6 3Q-7 0 0-9z'
  const post = distant(s, 0.8, light.roof)
  // The hose goes first so that the body covers its start. The function is handed straight to
  // `map`, which also passes an index, so a second parameter would receive that index.
  const pump = (x: number) =>
    group(
      x,
      0,
      1,
      stroke('M11-32Q23-32 22-15T15-20', GLASS, 2.2),
      rect(-12, -46, 24, 46, paint, 'rx="4"') + rect(-8, -41, 16, 11, '#ffffff', 'rx="2"'),
      group(0, -17, 0.8, path(sign, '#ffffff')) + rect(-19, -3, 38, 5, '#cfdade', 'rx="2"'),
    )
  // The callback draws nothing because the canopy belongs further forward, at 0.86 of the height
  // instead of at the foot line of 0.7. Added after this call, it also stands in front of the
  // large trees.
  forecourt(s, h * 0.7, () => {}, [rnd.pick<Tree>(['broad', 'blossom', 'maple']), 'broad'])
  s.add(
    group(
      w / 2,
      h * 0.86,
      s.unit / 250,
      ellipse(0, 2, 112, 7, light.near, 'opacity=".16"'),
      rect(-88, -86, 7, 88, post) + rect(81, -86, 7, 88, post),
      rect(-112, -104, 224, 22, '#ffffff', 'rx="5"') + rect(-112, -91, 224, 9, paint, 'rx="3"'),
      circle(0, -102, 16, paint, 'stroke="#fff" stroke-width="3"'),
      group(0, -102, 1, path(sign, '#ffffff')),
      ...(isCharging ? [-52, -2, 48] : [-40, 36]).map(pump),
    ),
  )
}

/**
 * A small house with two doors under curved eaves. The roof is added last because it has to cover
 * the top edge of the wall.
 */
export function toilet(s: Sketch) {
  const { rnd, light, width: w, height: h } = s
  const foot = h * 0.76
  forecourt(
    s,
    foot,
    () => {
      const wall = distant(s, 0.95, light.wall)
      const dark = distant(s, 0.95, light.roof)
      const wood = mix('#b98a5c', light.near, dim(s))
      // Frame, door, coloured plate and the head of the figure are the same for both doors; `body`
      // supplies the part below the head, in coordinates relative to the middle of the door.
      const door = (x: number, color: string, body: string) =>
        `<g transform="translate(${x} 0)">${path('M-15 0V-40H15V0z', wood)}${path('M-12 0V-37H12V0z', mix(wood, '#ffffff', 0.18))}<rect x="-11" y="-33" width="22" height="25" rx="5" fill="${color}"/>${circle(0, -27.5, 2.6, '#ffffff')}${path(body, '#ffffff')}</g>`
      s.add(
        `<g transform="translate(${w / 2} ${n(foot)})scale(${(s.unit / 270).toFixed(2)})">`,
        path(
          'M-84 0V-54H84V0z',
          s.across([
            [0, wall],
            [1, mix(wall, dark, 0.14)],
          ]),
        ),
        stroke('M-78-46H78', wood, 3, 'stroke-dasharray="2 4" stroke-linecap="butt"'),
        door(-42, '#3fa9dc', 'M-4-24H4V-17L2.500-16V-11H-2.500V-16L-4-17z'),
        door(42, '#ff8a8a', 'M-3-24H3L6-15H2.500V-11H-2.500V-15H-6z'),
        path('M-17 0V-36H17V0z', mix(wall, dark, 0.1)) +
          stroke('M-9 0V-24Q-14-34-8-40M0 0V-30Q6-42 2-50M8 0V-20Q15-30 12-38', '#5fa677', 2.4),
        `<g transform="translate(0-52)">${path(eaves(212, 28, 130), dark)}${stroke('M-65-28H65', mix(dark, light.sun, 0.4), 2)}</g>`,
        '</g>',
      )
    },
    [rnd.pick<Tree>(['broad', 'blossom', 'maple']), 'bamboo'],
  )
}

/** A shop front in an old street. */
export function shop(s: Sketch) {
  const { rnd, light, width: w, height: h } = s
  // At dawn the shop counts as bright, so the stronger glow and the light on the pavement are kept
  // for dusk and night.
  const dark = light.time === 'night' || light.time === 'dusk'
  const night = dim(s)
  const wood = mix(rnd.pick(['#a8673f', '#7d5140', '#b98a5c', '#5d6f68']), light.near, night * 0.8)
  const wall = mix(rnd.pick(['#f3e7d3', '#e8efe9', '#f5ded0', '#dfe9ec']), light.near, night * 0.75)
  const glow = dark ? '#ffd691' : '#fff0cf'
  const deep = mix(wood, '#2a2f38', 0.45)
  const awning = rnd.turn(['#e8705a', '#3fa7b8', '#e8a94f', '#5fa677', '#8d7cc0'])
  const foot = h * 0.86
  const [x0, x1] = [w * 0.14, w * 0.86]
  const span = x1 - x0
  s.add(
    rect(
      0,
      0,
      w,
      foot,
      s.fade([
        [0, mix(wall, light.sky[0], 0.2)],
        [1, wall],
      ]),
    ),
    rect(
      0,
      foot,
      w,
      h - foot,
      s.fade([
        [0, mix('#b7b3aa', light.near, night)],
        [1, mix('#8f9696', light.near, night)],
      ]),
    ),
  )
  // Short random dashes suggest masonry without drawing a full pattern. They share one path and
  // lie beneath everything that follows.
  let bricks = ''
  for (let i = 0; i < 26; i++)
    bricks += `M${n(rnd.between(0, w))} ${n(rnd.between(h * 0.16, foot))}h${n(rnd.between(8, 18))}`
  s.add(stroke(bricks, mix(wall, light.near, 0.3), 1.2, 'opacity=".4"'))
  // tiled roof above, sign board below it
  s.add(
    `<g transform="translate(${w / 2} ${n(h * 0.17)})">${path(eaves(w * 1.3, h * 0.17, w * 1.1), mix(light.roof, light.near, 0.2))}</g>`,
  )
  let tiles = ''
  for (let i = 0; i < 24; i++)
    tiles += `M${n(w * (0.06 + i * 0.038))} ${n(h * 0.02)}V${n(h * 0.165)}`
  s.add(stroke(tiles, light.sun, 1.4, 'opacity=".14"'))
  // The frame goes first and the glowing interior is laid into it. The dashed line on the board
  // stands for lettering; it needs butt caps, as round ones would add 0.03 of the height to a dash
  // and close the gaps of 0.022.
  s.add(
    rect(x0 - 6, h * 0.2, span + 12, foot - h * 0.2, deep, 'rx="3"'),
    rect(
      x0,
      h * 0.36,
      span,
      foot - h * 0.36,
      s.fade([
        [0, glow],
        [1, mix(glow, '#e8a45c', 0.55)],
      ]),
    ),
    `<rect x="${n(w * 0.3)}" y="${n(h * 0.215)}" width="${n(w * 0.4)}" height="${n(h * 0.1)}" rx="4" fill="${mix(deep, '#20242b', 0.4)}" stroke="#d9aa52" stroke-width="1.600"/>`,
    stroke(
      `M${n(w * 0.36)} ${n(h * 0.265)}H${n(w * 0.64)}`,
      '#eec46d',
      h * 0.03,
      `stroke-linecap="butt" stroke-dasharray="${n(h * 0.035)} ${n(h * 0.022)}"`,
    ),
  )
  // shelves with wares
  const doorX = rnd.pick([x0 + span * 0.5, x0 + span * 0.18, x0 + span * 0.82])
  const wares = ['#e8705a', '#5aa9a8', '#e8b04f', '#7fae72', '#c78fa8', '#f6efe0', '#6f8fb0']
  for (let r = 0; r < 3; r++) {
    const y = h * (0.51 + r * 0.105)
    s.add(rect(x0, y, span, 3.4, wood))
    const color = [rnd.pick(wares), rnd.pick(wares), rnd.pick(wares)]
    // Wares are collected by colour, so a shelf needs at most three paths however many goods it
    // holds. The index `k` must stay within these three slots.
    const paths = ['', '', '']
    for (let x = x0 + 8; x < x1 - 12; x += rnd.between(12, 19)) {
      const k = rnd.whole(0, 2)
      const [a, b] = [rnd.between(4, 6.5), rnd.between(9, 19)]
      paths[k] += rnd.chance(0.5)
        ? `M${n(x - a)} ${n(y)}v${n(-b)}h${n(a * 2)}v${n(b)}z`
        : `M${n(x - a * 0.6)} ${n(y)}q${n(-a * 0.9)} ${n(-b * 0.6)} ${n(a * 0.2)} ${n(-b)}h${n(a * 0.8)}q${n(a * 1.1)} ${n(b * 0.4)} ${n(a * 0.2)} ${n(b)}z`
    }
    paths.forEach((d, k) => {
      if (d) s.add(path(d, mix(color[k] as string, glow, 0.12)))
    })
  }
  // Comes after the shelves, so the door hides the wares behind it and they need not leave room
  // for it.
  s.add(
    rect(doorX - span * 0.13, h * 0.4, span * 0.26, foot - h * 0.4, mix(glow, '#ffffff', 0.3)),
    `<rect x="${n(doorX - span * 0.13)}" y="${n(h * 0.4)}" width="${n(span * 0.26)}" height="${n(foot - h * 0.4)}" fill="none" stroke="${wood}" stroke-width="5"/>`,
    stroke(
      `M${n(doorX)} ${n(h * 0.4)}V${n(foot)}M${n(doorX - span * 0.13)} ${n(h * 0.58)}H${n(doorX + span * 0.13)}`,
      wood,
      2.4,
    ),
  )
  for (const x of [x0, x0 + span / 3, x0 + (span * 2) / 3, x1])
    s.add(rect(x - 3.5, h * 0.34, 7, foot - h * 0.34, wood))
  // striped awning
  const stripes = 12
  let [one, two] = ['', '']
  for (let i = 0; i < stripes; i++) {
    // The awning overhangs the front by 8 units on both sides, which is where the 16 comes from.
    const a = x0 - 8 + (i * (span + 16)) / stripes
    const b = a + (span + 16) / stripes
    // Spreads the lower edge by 7% of the distance from the middle, so that the awning seems to
    // come forward: at a width of 400, x = 344 moves to about 354. Neighbouring stripes pass the
    // same x through this and therefore meet without a gap.
    const lean = (x: number) => x + (x - w / 2) * 0.07
    // The lower edge sags in a scallop. Its control point lies 0.045 of the height down, and such
    // a curve reaches half of that.
    const d = `M${n(a)} ${n(h * 0.335)}L${n(lean(a))} ${n(h * 0.425)}q${n((b - a) * 0.53)} ${n(h * 0.045)} ${n(lean(b) - lean(a))} 0L${n(b)} ${n(h * 0.335)}z`
    if (i % 2) one += d
    else two += d
  }
  s.add(
    path(two, mix(awning, light.near, night * 0.5)),
    path(one, mix('#fff8ea', light.near, night * 0.4)),
    rect(x0 - 10, h * 0.44, span + 20, 12, light.near, 'opacity=".1"'),
  )
  const paper = lantern(s)
  s.stamp(paper, x0 - w * 0.055, h * 0.25, h / 210)
  s.stamp(paper, x1 + w * 0.055, h * 0.25, h / 210)
  const plant = tree(s, rnd.pick<Tree>(['broad', 'blossom', 'bamboo']), 0.95)
  for (const x of [x0 - w * 0.055, x1 + w * 0.055]) {
    // The plant goes before its pot. It stands 0.03 of the height above `foot` while the pot
    // begins at 0.06, so the pot covers the base of the stem.
    s.stamp(plant, x, foot - h * 0.03, h / 420)
    s.add(
      path(
        `M${n(x - 13)} ${n(foot - h * 0.06)}h26l-4 ${n(h * 0.09)}h-18z`,
        mix('#c9795a', light.near, night),
      ),
    )
  }
  // Light from the shop falls on the pavement, added last to tint what lies there. It fades to
  // zero opacity at the rim, so the ellipse shows no edge.
  if (dark)
    s.add(
      ellipse(
        w / 2,
        foot + 4,
        span * 0.55,
        h * 0.09,
        s.glow([
          [0, '#ffcf8a', 0.55],
          [1, '#ffcf8a', 0],
        ]),
      ),
    )
}
