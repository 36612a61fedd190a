import { boat, pavilion } from './buildings'
import { clouds, crest, hills, mist, sky, tree } from './nature'
import { random } from './random'
import {
  circle,
  curve,
  ellipse,
  group,
  lightOf,
  path,
  rect,
  Sketch,
  stroke,
  type Time,
} from './sketch'

export const ACCENT = '#51cadf'

const sheet = (name: string, width: number, height: number, time: Time = 'day') => {
  const rnd = random(name)
  const s = new Sketch(width, height, rnd, lightOf(time, rnd))
  s.fit = 'xMidYMid'
  return s
}

/** The mark of the app: two summits that form an M, the sun between them, water below. */
function mark(s: Sketch, round = true): string {
  const ground = s.fade([
    [0, '#7fe0ea'],
    [1, '#25a5c0'],
  ])
  const front = s.fade([
    [0, '#ffffff'],
    [1, '#d9f5f7'],
  ])
  return [
    round ? circle(50, 50, 50, ground) : rect(0, 0, 100, 100, ground, 'rx="24"'),
    circle(50, 32, 8.5, '#ffe3a0'),
    path('M18 68Q24 44 33 35Q41 38 50 54Q59 38 67 35Q76 44 82 68Q66 74 50 68T18 68z', front),
    path('M50 54Q59 38 67 35Q76 44 82 68Q70 72 59 70Q56 62 50 54z', '#bfe9ef'),
    stroke(
      'M25 77q6.300-4.500 12.500 0t12.500 0 12.500 0 12.500 0',
      '#ffffff',
      3.4,
      'opacity=".9"',
    ),
  ].join('')
}

/** "Mirevo" in round strokes, 226 wide and 60 high. */
const wordmark = (color: string) =>
  stroke(
    'M5 55V9L25 38 45 9V55M63 26V55M81 26V55M81 39Q82 25 97 26M108 41H136A14.500 14.500 0 1 0 131 51.500M147 26L160 55 173 26M195 26a14.500 14.500 0 1 0 .1 0z',
    color,
    8,
    'stroke-linejoin="round"',
  ) + circle(63, 11, 5, '#ffb94f')

export function logo(): string {
  const s = sheet('logo', 100, 100)
  s.add(mark(s))
  return s.toString()
}

export function cloudLogo(): string {
  const s = sheet('logo-cloud', 100, 100)
  s.add(
    circle(
      50,
      50,
      50,
      s.fade([
        [0, '#ffc987'],
        [1, '#f08a4b'],
      ]),
    ),
    path('M30 66C12 66 12 43 30 42C31 22 60 18 66 38C84 34 92 64 70 66z', '#ffffff'),
    stroke('M40 54l7 7 14-15', '#f08a4b', 5, 'stroke-linejoin="round"'),
  )
  return s.toString()
}

/** The head of the login page: mark and name over hills that fade out on all sides. */
export function loginLogo(): string {
  const s = sheet('login', 375, 220)
  const far = s.fade([
    [0, '#bfe9ef', 0.9],
    [1, '#e9f8fa', 0],
  ])
  const near = s.fade([
    [0, '#9adbe6', 0.8],
    [1, '#e9f8fa', 0],
  ])
  s.add(
    circle(
      188,
      88,
      88,
      s.glow([
        [0, '#d8f5f8', 0.9],
        [1, '#d8f5f8', 0],
      ]),
    ),
    path(
      'M0 180C40 146 62 138 92 160S140 180 168 170 222 168 252 158 300 168 330 142 360 142 375 150V220H0z',
      far,
    ),
    path('M0 190C50 160 90 170 130 184S220 190 262 168 340 160 375 184V220H0z', near),
    group(150, 26, 0.75, mark(s, false)),
    group(112, 118, 0.68, wordmark('#1f7f94')),
  )
  return s.toString()
}

export function avatar(): string {
  const s = sheet('avatar', 100, 100)
  s.fit = 'xMidYMid slice'
  s.add(
    rect(
      0,
      0,
      100,
      100,
      s.fade([
        [0, '#d9f3f7'],
        [1, '#a9e0ea'],
      ]),
    ),
    circle(76, 24, 9, '#fff4cf'),
    path('M0 74Q22 48 42 70T100 62V100H0z', '#8fd3e0', 'opacity=".55"'),
    path('M16 100C18 76 34 69 50 69S82 76 84 100z', '#ffffff'),
    path('M41 60h18v11q-9 8-18 0z', '#f4cdb0'),
    ellipse(50, 46, 17, 19, '#fbdcc3'),
    path(
      'M32 46C28 22 44 20 52 22C70 20 72 34 68 47C66 38 60 35 56 34C48 39 38 37 35 38Q33 42 32 46z',
      '#3c5964',
    ),
    circle(43.5, 47, 1.9, '#3c5964'),
    circle(57, 47, 1.9, '#3c5964'),
    stroke('M45.500 55q4.800 4 9.500 0', '#c9836a', 1.8),
    ellipse(38.5, 52.5, 3, 1.8, '#f7b49c', 'opacity=".6"'),
    ellipse(61.5, 52.5, 3, 1.8, '#f7b49c', 'opacity=".6"'),
  )
  return s.toString()
}

/** What stands where a picture is missing. */
export function noPicture(): string {
  const s = sheet('noimg', 400, 300)
  s.fit = 'xMidYMid slice'
  s.add(
    rect(
      0,
      0,
      400,
      300,
      s.fade([
        [0, '#eef4f5'],
        [1, '#e3ebed'],
      ]),
    ),
    circle(244, 118, 13, '#ffffff', 'opacity=".9"'),
    path(
      'M112 190C134 150 150 128 168 134S196 176 214 168 236 142 252 148 276 176 290 190z',
      '#cfdcdf',
    ),
    path('M92 190C124 160 142 176 166 180S226 166 252 176 292 186 308 190z', '#dbe5e7'),
    stroke('M150 206h60M222 206h28M172 216h46', '#d3dfe1', 3),
  )
  return s.toString()
}

/** Empty lists: a moored boat below a small island, nobody there. */
export function empty(
  kind: 'list' | 'comment' | 'cart' | 'coupon' | 'map' | 'login' = 'list',
): string {
  const s = sheet('empty', 200, 200)
  s.add(
    circle(
      100,
      96,
      84,
      s.glow([
        [0, '#e3f6f9'],
        [0.75, '#eefafb', 0.9],
        [1, '#ffffff', 0],
      ]),
    ),
    ellipse(100, 160, 74, 9, '#d7eef2'),
    ellipse(100, 160, 50, 5, '#c2e4ea'),
  )
  if (kind === 'list') {
    s.add(
      circle(138, 56, 11, '#ffe6ad'),
      path('M40 70c0-9 12-11 15-4 7-4 14 1 12 6h-27z', '#ffffff'),
      path('M136 84c0-7 9-9 12-3 6-3 11 1 10 5h-22z', '#ffffff'),
      path(
        'M50 154C58 124 72 96 84 94S106 132 116 128 134 112 142 120 152 144 156 154Q104 162 50 154z',
        s.fade([
          [0, '#a8dfe8'],
          [1, '#e0f5f8'],
        ]),
      ),
      path(
        'M44 157C64 136 84 142 104 148S146 148 160 157Q102 166 44 157z',
        s.fade([
          [0, '#79cbd8'],
          [1, '#a9e0e8'],
        ]),
      ),
    )
    s.stamp(pavilion(s, 0.75), 122, 149, 0.62)
    s.stamp(tree(s, 'pine', 0.72), 68, 150, 0.62)
    s.stamp(boat(s, 0.8), 92, 172, 0.62)
    s.add(stroke('M40 176h18M124 178h30M66 184h22', '#b5dde5', 2))
  }
  if (kind === 'comment') {
    s.add(
      path(
        'M58 62H136Q150 62 150 76V112Q150 126 136 126H96L78 144V126H58Q44 126 44 112V76Q44 62 58 62z',
        s.fade([
          [0, '#ffffff'],
          [1, '#d3f0f5'],
        ]),
      ),
      stroke('M66 86H126M66 102H104', '#8fd6e3', 5),
      path('M150 50l4 10 10 4-10 4-4 10-4-10-10-4 10-4z', '#ffd98a'),
    )
  }
  if (kind === 'cart') {
    s.add(
      path(
        'M58 84H142L134 152Q133 158 126 158H74Q67 158 66 152z',
        s.fade([
          [0, '#b9e8ef'],
          [1, '#7fcfdc'],
        ]),
      ),
      stroke('M80 92V72a20 20 0 0 1 40 0V92', '#5bb9c9', 5),
      stroke('M84 116q16 14 32 0', '#ffffff', 5),
      circle(84, 104, 3, '#ffffff'),
      circle(116, 104, 3, '#ffffff'),
    )
  }
  if (kind === 'coupon') {
    s.add(
      `<g transform="rotate(-9 100 112)">`,
      path(
        'M40 82H160V102a9 9 0 0 0 0 18V142H40V120a9 9 0 0 0 0-18z',
        s.fade([
          [0, '#ffe0b8'],
          [1, '#ffc48a'],
        ]),
      ),
      stroke('M76 90V136', '#ffffff', 3, 'stroke-dasharray="3 7"'),
      stroke('M94 102H142M94 118H126', '#ffffff', 5),
      '</g>',
    )
  }
  if (kind === 'map') {
    s.add(
      path(
        'M46 90L82 76 118 90 154 76V140L118 154 82 140 46 154z',
        s.fade([
          [0, '#ffffff'],
          [1, '#cdeef3'],
        ]),
      ),
      path('M82 76L118 90V154L82 140z', '#a5dfe8', 'opacity=".6"'),
      path('M100 128C84 108 82 98 82 92a18 18 0 0 1 36 0C118 98 116 108 100 128z', '#ff8a6b'),
      circle(100, 92, 7, '#ffffff'),
    )
  }
  if (kind === 'login') {
    s.add(
      path(
        'M62 156C64 126 80 118 100 118S136 126 138 156z',
        s.fade([
          [0, '#9adfe9'],
          [1, '#c9eff4'],
        ]),
      ),
      circle(
        100,
        88,
        24,
        s.fade([
          [0, '#ffffff'],
          [1, '#d9f3f7'],
        ]),
      ),
      stroke('M92 92q8 7 16 0', '#79c6d3', 3),
      circle(92, 84, 2.4, '#79c6d3'),
      circle(108, 84, 2.4, '#79c6d3'),
    )
  }
  return s.toString()
}

/** A calm landscape for the head of a page; it fades into the page below. */
export function header(
  name: string,
  width: number,
  height: number,
  time: Time,
  page = '#f6f6f9',
): string {
  const s = sheet(name, width, height, time)
  s.fit = 'xMidYMin slice'
  sky(s, height * 0.7, width * 0.78, height * 0.3)
  clouds(s, height * 0.6, 2)
  for (let i = 0; i < 4; i++) {
    const base = height * (0.66 + i * 0.09)
    hills(
      s,
      crest(s, base, height * (0.34 - i * 0.05), i < 2 ? 'peaks' : 'soft'),
      height,
      0.06 + i * 0.13,
      {
        wooded: i === 3,
      },
    )
    mist(s, base, height * 0.07, 0.6)
  }
  s.add(
    rect(
      0,
      height * 0.6,
      width,
      height * 0.4 + 1,
      s.fade([
        [0, page, 0],
        [0.85, page, 0.9],
        [1, page],
      ]),
    ),
  )
  return s.toString()
}

/** The head of the my-centre: so quiet that text stands on it anywhere. */
export function morning(): string {
  const page = '#f6f6f9'
  const s = sheet('morning', 375, 300, 'day')
  s.fit = 'xMidYMin slice'
  s.add(
    rect(
      0,
      0,
      375,
      300,
      s.fade([
        [0, '#9fe0ec'],
        [0.5, '#d5f1f6'],
        [1, page],
      ]),
    ),
    circle(
      300,
      40,
      190,
      s.glow([
        [0, '#ffffff', 0.75],
        [1, '#ffffff', 0],
      ]),
    ),
  )
  for (const [base, tall, color] of [
    [190, 74, '#b4e2ea'],
    [214, 50, '#a3dae4'],
  ] as const)
    s.add(
      path(
        `${curve(crest(s, base, tall, 'soft'))}V300H0z`,
        s.fade([
          [0, color, 0.75],
          [0.8, page, 0],
        ]),
      ),
    )
  return s.toString()
}

/** The ground of the tab bar, raised in the middle for the round button. */
export function tabBar(): string {
  return (
    '<svg xmlns="http://www.w3.org/2000/svg" width="1125" height="330" viewBox="0 0 375 110" preserveAspectRatio="xMidYMin slice">' +
    '<defs><linearGradient id="a" x2="0" y2="1"><stop stop-color="#0a3142" stop-opacity="0"/><stop offset="1" stop-color="#0a3142" stop-opacity=".09"/></linearGradient></defs>' +
    '<path d="M0 3H142C158 3 160-5 187.500-5S217 3 233 3H375V9H0z" fill="url(#a)"/>' +
    '<path d="M-400 8H140C158 8 162 1 187.500 1S217 8 235 8H775V110H-400z" fill="#fff"/></svg>'
  )
}

export function popover(): string {
  return (
    '<svg xmlns="http://www.w3.org/2000/svg" width="660" height="270" viewBox="0 0 220 90">' +
    '<path d="M18 2H202Q218 2 218 18V60Q218 76 202 76H122L110 88 98 76H18Q2 76 2 60V18Q2 2 18 2z" fill="#fff" stroke="#e3eef1"/></svg>'
  )
}

/** The head of the update dialog: a paper plane on its way over the hills. */
export function update(): string {
  const s = sheet('update', 300, 150)
  s.add(
    path(
      'M0 40Q0 22 18 22H282Q300 22 300 40V150H0z',
      s.fade([
        [0, '#7fdcea'],
        [1, '#3fb6cf'],
      ]),
    ),
    circle(
      232,
      62,
      48,
      s.glow([
        [0, '#fff6d8', 0.8],
        [1, '#fff6d8', 0],
      ]),
    ),
    circle(232, 62, 13, '#fff3cd'),
    path(
      'M0 116C40 78 66 76 96 100S150 120 184 96 250 92 300 118V150H0z',
      '#a6e7ef',
      'opacity=".7"',
    ),
    path('M0 134C50 108 100 122 150 130S250 116 300 132V150H0z', '#ffffff', 'opacity=".55"'),
    stroke('M34 108C70 120 104 108 128 76', '#ffffff', 2, 'stroke-dasharray="1 7" opacity=".9"'),
    path('M120 62L192 6 168 84 150 68z', '#ffffff'),
    path('M150 68L192 6 138 56z', '#d3f1f6'),
    path('M150 68L148 88 158 75z', '#9adbe6'),
    path('M40 52c0-8 11-10 14-3 7-3 13 2 11 7H40z', '#ffffff', 'opacity=".75"'),
  )
  return s.toString()
}
