/*
 * Builds a portrait on a 200 by 200 ground out of fixed outlines, with random picks for colours,
 * hair, eyes and extras. The subject text steers those picks: it settles whether the hair is grey,
 * how the back hair falls and whether a hat is possible. All shapes go onto the same sketch from
 * back to front, so the order of the add calls decides what covers what. The outlines share one
 * head position, centred on x = 100, which is why parts can be swapped freely.
 */
import { circle, ellipse, mix, n, path, rect, type Sketch, stroke } from '../sketch'

const SKINS = ['#fcdcc4', '#f6cba8', '#eab78f', '#d79c74', '#fbe2d0']
const GREY = '#c9cdd2'
/**
 * GREY has to stay last, because person() cuts off the last entry when a subject is given and is
 * not old.
 */
const HAIRS = ['#2f3440', '#4a3a36', '#6a4a3a', '#3a4a5a', '#8a5f48', GREY]
const CLOTHES = [
  '#51cadf',
  '#ff9a78',
  '#ffc95c',
  '#7fb98a',
  '#8d8fd0',
  '#f08fa5',
  '#4f7f96',
  '#f6efe2',
]
const GROUNDS = [
  ['#d9f3f7', '#a9e0ea'],
  ['#ffe9d6', '#ffcfae'],
  ['#fdf3cf', '#f7dd98'],
  ['#e3f0dc', '#bcdcae'],
  ['#ece6f8', '#cdbfe8'],
  ['#fde3e6', '#f7bfc8'],
  ['#dfe9f2', '#b3cbe0'],
] as const

/**
 * The order matters, since hairLength returns an index into this list. Entries 1 to 3 serve the
 * women, and the last one can only come up without a subject.
 */
const BACK_HAIR = [
  '',
  'M54 92Q44 40 100 36Q156 40 146 92Q160 130 148 160H52Q40 130 54 92z',
  'M56 90Q46 38 100 36Q154 38 144 90Q150 112 142 122H58Q50 112 56 90z',
  'M122 40a22 22 0 1 1 26 26z',
  'M46 108Q30 132 44 162Q62 150 60 112zM154 108Q170 132 156 162Q138 150 140 112z',
]
const FRINGES = [
  'M58 92C50 40 88 34 108 40C146 36 150 66 142 94C140 76 130 68 122 66C100 78 78 74 66 74Q60 82 58 92z',
  'M57 98C46 36 96 32 104 38C150 34 154 70 143 98C142 82 134 70 112 58C92 74 66 76 57 98z',
  'M57 96C50 42 82 34 100 36C122 34 150 42 143 96Q140 76 136 72H64Q60 76 57 96z',
  'M60 84Q56 52 78 42Q92 28 112 38Q140 36 141 84Q136 66 124 62Q112 70 100 62Q86 72 74 64Q62 70 60 84z',
]

/**
 * Tests for 'woman' rather than 'man', because 'woman' also ends in 'man'. So 'oldwoman' gets 1 to
 * 3, while 'man' and 'oldman' get 0.
 */
function hairLength({ rnd, subject }: Sketch) {
  if (!subject) return rnd.whole(0, BACK_HAIR.length - 1)
  return subject.endsWith('woman') ? rnd.whole(1, 3) : 0
}

/** A friendly face for an avatar. Its subject may be a man, a woman, an oldman or an oldwoman. */
export function person(s: Sketch) {
  const { rnd, subject } = s
  const isOld = subject.startsWith('old')
  const [top, low] = rnd.turn(GROUNDS)
  const skin = rnd.pick(SKINS)
  const hair = isOld ? GREY : rnd.turn(subject ? HAIRS.slice(0, -1) : HAIRS)
  const cloth = rnd.turn(CLOTHES)
  // Mixed from the skin, so that neck, nose and wrinkles suit whichever tone was picked.
  const shade = mix(skin, '#c9684a', 0.28)
  const ink = '#39424e'
  const long = hairLength(s)
  s.add(
    rect(
      0,
      0,
      200,
      200,
      s.fade([
        [0, top],
        [1, low],
      ]),
    ),
    circle(rnd.pick([44, 156]), 44, 17, '#ffffff', 'opacity=".55"'),
    path(
      `M0 ${n(rnd.between(120, 140))}Q50 ${n(rnd.between(84, 110))} 100 128T200 118V200H0z`,
      mix(low, '#5a8f9a', 0.16),
      'opacity=".6"',
    ),
  )
  // Has to come before the clothes and the face, which would otherwise vanish behind the hair.
  if (BACK_HAIR[long]) s.add(path(BACK_HAIR[long] as string, mix(hair, '#14181f', 0.18)))
  s.add(
    path(
      'M26 200C28 164 56 150 84 146H116C144 150 172 164 174 200z',
      s.fade([
        [0, mix(cloth, '#ffffff', 0.18)],
        [1, cloth],
      ]),
    ),
    path('M82 122H118V148Q100 168 82 148z', shade),
    rnd.chance(0.5)
      ? path('M76 147L100 172 124 147 132 152 104 190H96L68 152z', mix(cloth, '#ffffff', 0.55))
      : stroke('M80 148Q100 172 120 148', mix(cloth, '#ffffff', 0.55), 6),
    ellipse(57, 98, 7, 10, skin) + ellipse(143, 98, 7, 10, skin),
    path('M58 88C58 56 78 48 100 48S142 56 142 88C142 122 122 140 100 140S58 122 58 88z', skin),
    ellipse(74, 110, 9, 5.5, '#f58f7f', 'opacity=".35"') +
      ellipse(126, 110, 9, 5.5, '#f58f7f', 'opacity=".35"'),
    path(rnd.pick(FRINGES), hair),
    stroke('M78 52Q92 44 106 48', mix(hair, '#ffffff', 0.4), 3, 'opacity=".5"'),
    stroke('M74 83q7-5 14-1M112 82q7-4 14 1', mix(hair, ink, 0.4), 2.6),
  )
  // Uses the same shade as the nose, for lines beside the eyes and the mouth.
  if (isOld) s.add(stroke('M70 97l-5 2M130 97l5 2M85 112q-4 6-2 12M115 112q4 6 2 12', shade, 1.8))
  // All three kinds of eyes are centred on x = 81 and x = 119; the arcs, for instance, run from 75
  // to 87 and from 113 to 125.
  const eyes = rnd.whole(0, 2)
  if (eyes === 0)
    s.add(
      circle(81, 96, 3.8, ink),
      circle(119, 96, 3.8, ink),
      circle(82.3, 94.6, 1.3, '#fff'),
      circle(120.3, 94.6, 1.3, '#fff'),
    )
  else if (eyes === 1) s.add(stroke('M75 97q6-7 12 0M113 97q6-7 12 0', ink, 3))
  else s.add(ellipse(81, 96, 3.4, 4.8, ink), ellipse(119, 96, 3.4, 4.8, ink))
  // The lenses fit any of the eyes because they share those centres. With a radius of 13 they end
  // at 94 and 106, exactly where the bridge starts and stops.
  if (rnd.chance(0.25))
    s.add(
      `<g fill="#fff" fill-opacity=".2" stroke="${ink}" stroke-width="2.400"><circle cx="81" cy="97" r="13"/><circle cx="119" cy="97" r="13"/><path d="M94 96q6-4 12 0"/></g>`,
    )
  s.add(
    stroke('M99 102q-3 7 2 8', shade, 2.6),
    rnd.chance(0.4)
      ? path('M89 119Q100 122 111 119Q109 131 100 131T89 119z', '#ffffff') +
          stroke('M89 119Q100 122 111 119Q109 131 100 131T89 119z', '#c9604f', 2)
      : stroke('M90 120q10 9 20 0', '#c9604f', 3),
  )
  // Added last to lie over hair and fringe. A named subject never gets a hat.
  if (!subject && rnd.chance(0.3)) {
    const hat = rnd.pick(['#f3dcae', '#ff9a78', '#51b5c9', '#ffffff'])
    s.add(
      path('M62 62Q62 22 100 22T138 62z', mix(hat, '#ffffff', 0.15)),
      path('M36 66Q100 44 164 66Q100 78 36 66z', hat),
      stroke('M62 59Q100 48 138 59', mix(hat, '#8a4a3a', 0.5), 5),
    )
  }
}
