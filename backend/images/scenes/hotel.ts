/*
 * Paints a hotel picture in one of three settings: a bedroom, a tea corner or a villa by the
 * water. The two indoor settings share a palette helper and open a window with s.inset, which
 * hands the landscape painter a sketch to fill; the villa lays its landscape straight onto the
 * main sketch. Markup piles up in the order of the s.add calls, so later shapes cover earlier ones
 * and the sequence inside each function matters. Random choices are drawn along the way, so an
 * added or removed draw can change the ones after it.
 */
import { eaves, pavilion } from '../buildings'
import {
  birds,
  clouds,
  crest,
  grove,
  hills,
  mirrored,
  mist,
  sky,
  type Tree,
  tree,
  water,
} from '../nature'
import { circle, ellipse, mix, n, path, rect, type Sketch, stroke } from '../sketch'

/**
 * The share of light.near that the painters mix into their colours, from nothing by day to 0.42 at
 * night. Callers scale it per material: at night the wood of a room takes 0.42 * 0.8 = 0.336 and
 * its cloth 0.42 * 0.5 = 0.21. A new Time needs an entry here, since the lookup has no fallback.
 */
const dim = (s: Sketch) => ({ day: 0, dawn: 0.05, dusk: 0.16, night: 0.42 })[s.light.time]

/** What the guest sees from the window. */
function view(v: Sketch) {
  // Sizes here are those of the sketch passed in, so each layer is placed as a share of the window
  // and not of the whole picture. Layers go from far to near: sky, clouds, water, hills, mist,
  // tree, ground, birds.
  const { rnd, width: w, height: h } = v
  const [sunX] = sky(v, h * 0.62)
  clouds(v, h * 0.5, 1)
  const lake = rnd.chance(0.55)
  const shape = rnd.pick(['peaks', 'towers', 'soft'] as const)
  // The water has to be laid before the hills, because both hill layers end around h * 0.7, where
  // the water begins, and cover its upper edge.
  if (lake) water(v, h * 0.7, sunX)
  hills(v, crest(v, h * 0.7, h * 0.48, shape), h * 0.7, 0.12)
  hills(v, crest(v, h * 0.7, h * 0.26, 'soft'), h * 0.7 + 1, 0.32, { wooded: true })
  mist(v, h * 0.68, h * 0.06, 0.7)
  // The line on which the tree stands. Its ends lie 9 outside the frame, so no end shows. With a
  // lake it runs at 1.04 to 1.02 of the height, below the lower edge, and the foot of the tree is
  // out of sight; without one it sits at 0.86 to 0.84.
  const line = [
    [-9, h * (lake ? 1.04 : 0.86)],
    [w + 9, h * (lake ? 1.02 : 0.84)],
  ] as const
  grove(
    v,
    [tree(v, rnd.pick<Tree>(['broad', 'blossom', 'maple', 'pine']), 0.85)],
    line,
    0,
    w,
    7,
    h / 240,
  )
  // The ground reuses the tree's line as its crest and comes after the grove, so it covers the
  // foot of the trunk. It reaches to h + 9 to leave no gap at the lower edge.
  if (!lake) hills(v, line, h + 9, 0.8, { color: v.light.leaf, ground: true })
  birds(v, w * 0.5, h * 0.2, 4)
}

/** The walls, floor and light of a room. */
function room(s: Sketch) {
  // Nothing is drawn here: the caller gets three tinted colours and the night share for its own
  // mixing. The picks run in the order wall, wood, cloth, and both rooms call this before any
  // other random choice.
  const { rnd, light } = s
  const night = dim(s)
  const wall = mix(
    rnd.pick(['#f4eadc', '#e6eeec', '#f1e1d6', '#e9e6f0', '#dfe9ec']),
    light.near,
    night,
  )
  const wood = mix(rnd.pick(['#c99a6b', '#a87650', '#d8b48a', '#8f6a52']), light.near, night * 0.8)
  const cloth = mix(
    rnd.pick(['#5fa9b8', '#e0896a', '#7f9f82', '#c79a4e', '#8d8fc0']),
    light.near,
    night * 0.5,
  )
  return { wall, wood, cloth, night }
}

/**
 * Returns markup instead of adding it, so the caller decides what the lamp covers. The glow comes
 * first and the shade lies on it; by day there is no glow and the shade is paler. With size 11 the
 * shade is 13.2 wide at the top, 24.2 at the bottom and 14.3 high, from y - 6.6 to y + 7.7.
 */
const lamp = (s: Sketch, x: number, y: number, size: number) => {
  const on = s.light.time !== 'day'
  return [
    on
      ? circle(
          x,
          y,
          size * 5.4,
          s.glow([
            [0, '#ffdf9e', 0.75],
            [0.4, '#ffd184', 0.24],
            [1, '#ffd184', 0],
          ]),
        )
      : '',
    path(
      `M${n(x - size * 0.6)} ${n(y - size * 0.6)}h${n(size * 1.2)}l${n(size * 0.5)} ${n(size * 1.3)}h${n(-size * 2.2)}z`,
      on ? '#fff0c8' : '#fbf3e2',
    ),
  ].join('')
}

/** A bed before a wide window. */
function bedroom(s: Sketch) {
  const { rnd, width: w, height: h } = s
  const { wall, wood, cloth, night } = room(s)
  // The window box. On a 400 by 300 sketch it starts at 68, 30 and measures 264 by 150, so it ends
  // at 180, well above the floor that begins at 222.
  const [x, y, ww, hh] = [w * 0.17, h * 0.1, w * 0.66, h * 0.5]
  s.add(
    rect(
      0,
      0,
      w,
      h * 0.74,
      s.fade([
        [0, mix(wall, '#ffffff', 0.25)],
        [1, wall],
      ]),
    ),
    rect(
      0,
      h * 0.74,
      w,
      h * 0.26,
      s.fade([
        [0, mix(wood, '#ffffff', 0.2)],
        [1, wood],
      ]),
    ),
  )
  // The view goes between the wall and the frame: the wall would hide it if painted later, and the
  // frame's stroke must cover its edges.
  s.inset(x, y, ww, hh, view)
  s.add(
    `<rect x="${n(x)}" y="${n(y)}" width="${n(ww)}" height="${n(hh)}" fill="none" stroke="${mix(wood, '#ffffff', 0.35)}" stroke-width="5"/>`,
    stroke(
      `M${n(x + ww / 3)} ${n(y)}v${n(hh)}M${n(x + (ww * 2) / 3)} ${n(y)}v${n(hh)}`,
      mix(wood, '#ffffff', 0.35),
      2.6,
    ),
    rect(x - 6, y + hh, ww + 12, 6, mix(wood, '#ffffff', 0.5)),
  )
  // curtains
  const drape = mix(mix(cloth, '#ffffff', 0.66), s.light.near, night * 0.4)
  // Both curtains come from one set of numbers. The function at measures a share from the left
  // edge for side 0 and from the right edge for side 1, so 0.07 of 400 gives 28 or 372. The fold
  // lines use relative curves, which at cannot mirror, hence the separate sign in fold.
  for (const side of [0, 1]) {
    const at = (k: number) => (side ? w - k * w : k * w)
    const fold = side ? -1 : 1
    s.add(
      path(
        `M${n(at(0.07))} ${n(h * 0.05)}H${n(at(0.25))}Q${n(at(0.235))} ${n(h * 0.4)} ${n(at(0.2))} ${n(h * 0.76)}H${n(at(0.06))}z`,
        s.across([
          [0, mix(drape, '#ffffff', 0.2)],
          [0.5, drape],
          [1, mix(drape, '#5a6a74', 0.14)],
        ]),
        'opacity=".96"',
      ),
      stroke(
        [0.1, 0.135, 0.17, 0.205]
          .map(
            (k) =>
              `M${n(at(k))} ${n(h * 0.06)}q${fold * 3} ${n(h * 0.35)} ${n(fold * -5)} ${n(h * 0.69)}`,
          )
          .join(''),
        '#5a6a74',
        1.4,
        'opacity=".16"',
      ),
    )
  }
  // The rail is added after the curtains because it runs at h * 0.05, right along their top edge.
  s.add(stroke(`M${n(w * 0.04)} ${n(h * 0.05)}H${n(w * 0.96)}`, wood, 3.4))
  // bed
  const [bx, bw, by] = [w * 0.24, w * 0.52, h * 0.66]
  const white = mix('#ffffff', s.light.near, night * 0.5)
  const shade = mix(white, '#8fa5b3', 0.3)
  s.add(
    ellipse(w / 2, h * 0.965, bw * 0.66, h * 0.05, '#2a2420', 'opacity=".18"'),
    rect(bx - 8, by - h * 0.12, bw + 16, h * 0.2, wood, 'rx="9"'),
    rect(bx - 2, by - h * 0.095, bw + 4, h * 0.12, mix(cloth, '#ffffff', 0.35), 'rx="6"'),
  )
  // Each pillow is 0.4 of the bed's width, so the two fill 0.06 to 0.46 and 0.53 to 0.93 and leave
  // a gap of 0.07 between them.
  for (const k of [0.06, 0.53]) {
    const px = bx + bw * k
    s.add(
      path(
        `M${n(px)} ${n(by + 7)}Q${n(px - 3)} ${n(by - h * 0.075)} ${n(px + 8)} ${n(by - h * 0.07)}H${n(px + bw * 0.4 - 8)}Q${n(px + bw * 0.4 + 3)} ${n(by - h * 0.075)} ${n(px + bw * 0.4)} ${n(by + 7)}z`,
        s.fade([
          [0, white],
          [1, shade],
        ]),
      ),
    )
  }
  // The bedding follows the pillows on purpose: they reach down to by + 7, while the sheet starts
  // at by + 4 and hides their lower edge. The sheet widens from 4 beyond the bed at the top to 24
  // at the foot, which gives the perspective.
  s.add(
    path(`M${n(w / 2 - 26)} ${n(by + 8)}q-2-24 8-24h36q10 0 8 24z`, cloth),
    path(
      `M${n(bx - 4)} ${n(by + 4)}H${n(bx + bw + 4)}L${n(bx + bw + 24)} ${n(h * 0.94)}H${n(bx - 24)}z`,
      s.fade([
        [0, white],
        [1, shade],
      ]),
    ),
    path(
      `M${n(bx - 11)} ${n(by + h * 0.105)}Q${n(w / 2)} ${n(by + h * 0.135)} ${n(bx + bw + 11)} ${n(by + h * 0.105)}L${n(bx + bw + 21)} ${n(by + h * 0.21)}Q${n(w / 2)} ${n(by + h * 0.245)} ${n(bx - 21)} ${n(by + h * 0.21)}z`,
      cloth,
    ),
    stroke(
      `M${n(bx - 14)} ${n(by + h * 0.135)}Q${n(w / 2)} ${n(by + h * 0.165)} ${n(bx + bw + 14)} ${n(by + h * 0.135)}`,
      '#ffffff',
      1.6,
      'opacity=".5" stroke-dasharray="2 5"',
    ),
    path(`M${n(bx - 24)} ${n(h * 0.94)}H${n(bx + bw + 24)}v5H${n(bx - 24)}z`, wood),
  )
  // One table on either side, 0.075 of the width away from the bed. At a height of 300 the post
  // ends at by - 27 and the shade reaches down to by - 25.3, so the lamp has to come after the
  // post to cover its tip.
  for (const px of [bx - w * 0.075, bx + bw + w * 0.075])
    s.add(
      rect(px - 15, by - h * 0.03, 30, h * 0.15, mix(wood, '#ffffff', 0.12), 'rx="3"'),
      stroke(`M${n(px)} ${n(by - h * 0.03)}v${n(-h * 0.06)}`, '#8a7a6a', 2.4),
      lamp(s, px, by - h * 0.11, 11),
    )
  void rnd
}

/** A tea corner before a round window. */
function tea(s: Sketch) {
  const { rnd, width: w, height: h } = s
  const { wall, wood, cloth, night } = room(s)
  const r = s.unit * 0.36
  const [cx, cy] = [w * 0.5, h * 0.43]
  s.add(
    rect(
      0,
      0,
      w,
      h,
      s.across([
        [0, mix(wall, '#8a7f78', 0.16)],
        [0.5, mix(wall, '#ffffff', 0.25)],
        [1, mix(wall, '#8a7f78', 0.16)],
      ]),
    ),
    rect(
      0,
      h * 0.82,
      w,
      h * 0.18,
      s.fade([
        [0, mix(wood, '#ffffff', 0.16)],
        [1, wood],
      ]),
    ),
  )
  // The round mask is given in the window's own coordinates, so its centre is r, r and not cx, cy.
  // The rings added next run over its rim: the first spans r - 2 to r + 6.
  s.inset(cx - r, cy - r, r * 2, r * 2, view, circle(r, r, r, '#fff'))
  s.add(
    circle(cx, cy, r + 2, 'none', `stroke="${wood}" stroke-width="8"`),
    circle(cx, cy, r + 6, 'none', `stroke="${mix(wood, '#ffffff', 0.4)}" stroke-width="1.200"`),
  )
  // The branch is drawn upwards from 0,0, its cut end, so that stamping it needs just the point
  // where it enters the vase. Its 26 petals or leaves scatter between x -16 and 36 and between y
  // -34 and -112.
  const bough = s.define(
    stroke(
      'M0 0Q-4-40 14-66T20-110M10-58Q30-66 38-84M4-36Q-16-48-20-68',
      mix('#5a463c', s.light.near, night),
      2.6,
    ) +
      path(
        Array.from({ length: 26 }, () => {
          const [k, side] = [rnd(), rnd.pick([-1, 1])]
          return `M${n(10 + side * rnd.between(0, 26))} ${n(-34 - k * 78)}q4-6 8 0q-4 6-8 0`
        }).join(''),
        mix(rnd.pick(['#f2a5b3', '#e58a52', '#7db06c']), s.light.near, night * 0.6),
      ),
  )
  // The vase takes one side, and the hanging lamp further down takes the other by testing vase <
  // cx. The branch is stamped first, with its end at 0.66 of the height, so the vase, whose mouth
  // is at 0.63, hides it.
  const vase = rnd.pick([0.12, 0.88]) * w
  s.stamp(bough, vase, h * 0.66, h / 300)
  s.add(
    path(
      `M${n(vase - 5)} ${n(h * 0.63)}h10q-2 9 7 ${n(h * 0.07)}q8 ${n(h * 0.08)}-4 ${n(h * 0.13)}h-16q-12 ${n(-h * 0.05)}-4 ${n(-h * 0.13)}q9-13 7 ${n(-h * 0.07)}z`,
      s.across([
        [0, mix(cloth, '#ffffff', 0.4)],
        [1, mix(cloth, '#2a3a44', 0.2)],
      ]),
    ),
    ellipse(cx, h * 0.955, w * 0.27, h * 0.03, '#2a2420', 'opacity=".2"'),
    path(
      `M${n(cx - w * 0.22)} ${n(h * 0.8)}h${n(w * 0.44)}v7h${n(-w * 0.44)}zM${n(cx - w * 0.18)} ${n(h * 0.8)}h7v${n(h * 0.14)}h-7zM${n(cx + w * 0.165)} ${n(h * 0.8)}h7v${n(h * 0.14)}h-7z`,
      mix(wood, '#3a2a24', 0.3),
    ),
  )
  for (const side of [-1, 1])
    s.add(
      ellipse(cx + side * w * 0.31, h * 0.93, w * 0.085, h * 0.035, mix(cloth, '#2a3a44', 0.18)),
      ellipse(cx + side * w * 0.31, h * 0.915, w * 0.085, h * 0.035, cloth),
    )
  const clay = mix('#a8553a', s.light.near, night * 0.6)
  // The tea things are drawn around 0,0 on the table top and scaled by h / 300. The group is
  // opened and closed by separate strings in this call; the cord and lamp after the closing tag
  // are back in sketch coordinates.
  s.add(
    `<g transform="translate(${n(cx)} ${n(h * 0.8)})scale(${(h / 300).toFixed(2)})">`,
    path('M-18-3Q-24-24 0-26T18-3Q0 3-18-3zM16-18L31-25 33-21 19-8z', clay),
    stroke('M-17-19Q-33-20-30-8-26-2-18-5', clay, 3.4),
    path('M-9-25q9-8 18 0z', mix(clay, '#ffffff', 0.2)) + circle(0, -30, 2.4, clay),
    path(
      'M42-11h15q-1 11-7.500 11T42-11zM-56-11h15q-1 11-7.500 11T-56-11z',
      mix('#ffffff', s.light.near, night * 0.5),
    ),
    stroke('M49-17q-4-6 0-11t0-10M-49-17q-4-6 0-11t0-10', '#ffffff', 1.4, 'opacity=".55"'),
    '</g>',
    stroke(`M${n(w * (vase < cx ? 0.88 : 0.12))} 0V${n(h * 0.18)}`, '#6a5a50', 1.2),
    lamp(s, w * (vase < cx ? 0.88 : 0.12), h * 0.2, 15),
  )
}

/** A house with a pool in the evening light. */
function villa(s: Sketch) {
  const { rnd, light, width: w, height: h } = s
  // The waterline. Hills end here, the water starts here, and the mirrored part uses it as its
  // axis, so these must keep sharing one value.
  const foot = h * 0.68
  const [sunX] = sky(s, h * 0.6)
  clouds(s, h * 0.5, 2)
  hills(s, crest(s, h * 0.62, h * 0.38, rnd.pick(['peaks', 'towers'])), foot, 0.1)
  hills(s, crest(s, h * 0.64, h * 0.2, 'soft'), foot, 0.28, { wooded: true })
  mist(s, foot - 16, h * 0.06, 0.7)
  water(s, foot, sunX)
  const night = dim(s)
  const lit = light.time === 'day' ? '#fff3d2' : light.lamp
  mirrored(
    s,
    foot,
    () => {
      const trees = [
        tree(s, rnd.pick<Tree>(['pine', 'blossom', 'maple']), 0.8),
        tree(s, 'bamboo', 0.8),
      ]
      grove(
        s,
        trees,
        [
          [-9, foot - 3],
          [w + 9, foot - 3],
        ],
        0,
        w,
        12,
        h / 330,
      )
      const floors = rnd.whole(1, 3)
      const wood = mix('#a87650', light.near, night)
      const wall = mix(light.wall, light.near, night * 0.4)
      // Opens the house's own coordinates, with 0,0 at the middle of its foot on the waterline.
      // The tag stays open across the loop and is closed after it; the pavilion is stamped only
      // then, because its place is given in sketch coordinates.
      s.add(
        `<g transform="translate(${n(w * rnd.between(0.42, 0.58))} ${n(foot)})scale(${(s.unit / 300).toFixed(2)})">`,
      )
      // Floor i has a half width of 104 - 22 * i and stands 40 * i up, so the second is 82 to
      // either side at y = -40. The last floor passes other sizes to eaves, which sets the top
      // roof apart.
      for (let i = 0; i < floors; i++) {
        const a = 104 - i * 22
        const y = -i * 40
        let posts = ''
        // Posts run from -a + 8 to a - 8 in eight steps. On the ground floor that is -96 to 96 by
        // 24, nine posts; the bound a - 7 leaves room for the last one.
        for (let x = -a + 8; x <= a - 7; x += (a * 2 - 16) / 8) posts += `M${n(x)} ${y}v-34`
        s.add(
          rect(-a, y - 36, a * 2, 36, wall),
          rect(
            -a + 8,
            y - 31,
            a * 2 - 16,
            29,
            s.fade([
              [0, lit],
              [1, mix(lit, '#f0b07a', 0.4)],
            ]),
          ),
          stroke(posts, wood, 2.4),
          stroke(`M${-a} ${y - 11}H${a}`, wood, 1.3),
          `<g transform="translate(0 ${y - 34})">${path(eaves(a * 2.5, i === floors - 1 ? 26 : 12, a * (i === floors - 1 ? 1.1 : 1.7)), mix(light.roof, light.near, 0.12))}</g>`,
        )
      }
      s.add('</g>')
      s.stamp(pavilion(s, 0.85), w * rnd.pick([0.12, 0.88]), foot, h / 340)
    },
    0.42,
  )
  // The deck is added after the mirrored part so that it covers the near water and whatever is
  // reflected there.
  const deck = mix('#d8b78f', light.near, night * 1.1)
  s.add(
    path(
      `M0 ${n(h * 0.9)}Q${n(w / 2)} ${n(h * 0.84)} ${w} ${n(h * 0.91)}V${h}H0z`,
      s.fade([
        [0, mix(deck, '#ffffff', 0.3)],
        [1, deck],
      ]),
    ),
    stroke(
      `M0 ${n(h * 0.945)}Q${n(w / 2)} ${n(h * 0.9)} ${w} ${n(h * 0.95)}`,
      '#5a4436',
      1,
      'opacity=".25"',
    ),
  )
  for (const k of [0.3, 0.44])
    s.add(
      `<g transform="translate(${n(w * k)} ${n(h * 0.95)})scale(${(s.unit / 300).toFixed(2)})">`,
      path('M-26 0L-20-8H12L26-22 30-20 16 0z', mix('#ffffff', light.near, night * 0.5)),
      stroke('M-20 0v7M12 0v7', '#8a7a6a', 2.4),
      '</g>',
    )
  s.add(
    `<g transform="translate(${n(w * 0.37)} ${n(h * 0.95)})scale(${(s.unit / 300).toFixed(2)})">${stroke('M0 6V-50', '#8a7a6a', 2)}${path('M-38-42Q-30-64 0-66T38-42Q19-48 0-42-19-48-38-42z', mix('#ff9a78', light.near, night * 0.5))}${path('M-13-44Q-12-62 0-66 12-62 13-44 0-48-13-44z', '#fff6e6')}</g>`,
  )
}

/**
 * Suite and resort are further keys for the bedroom and villa drawings, not drawings of their own.
 */
export function hotel(s: Sketch) {
  s.choose({ bedroom, suite: bedroom, tea, villa, resort: villa })(s)
}
