/*
 * Builds a weather icon on a 100 by 100 sketch, choosing the shapes by the hundreds of the code
 * and then by lists of single codes. The small drawing functions all add to the same sketch, so
 * what is called first lies behind: sun or moon, then cloud, then rain or snow. The night codes
 * only change `orb`, which then draws a moon.
 */
import { random } from './random'
import { circle, lightOf, path, Sketch, stroke } from './sketch'

/** The icon of a weather code of three digits, or null where there is no such code. */
export function weather(code: number): string | null {
  // Only the range is checked: a code without a branch of its own, such as 650, gets the white
  // cloud.
  if (!(code >= 100 && code <= 999)) return null
  const rnd = random('weather')
  const s = new Sketch(100, 100, rnd, lightOf('day', rnd))
  const night = [150, 151, 152, 153, 350, 351, 456, 457].includes(code)
  const family = Math.floor(code / 100)

  const cloud = (x: number, y: number, scale: number, from: string, to: string) =>
    s.add(
      `<g transform="translate(${x} ${y})scale(${scale})">`,
      path(
        'M-24 18C-40 18-42-4-25-6C-24-26 4-32 12-14C30-20 42 16 20 18z',
        s.fade([
          [0, from],
          [1, to],
        ]),
      ),
      stroke('M-19-7C-17-18-8-22 0-20', '#ffffff', 2.4, 'opacity=".8"'),
      '</g>',
    )
  const orb = (x: number, y: number, r: number) => {
    if (night) {
      // The long outer arc and the shorter inner one end where they began, as their offsets cancel
      // out. The ends are 1.65 radii apart, just within the 1.72 that the inner circle can span.
      s.add(
        path(
          `M${x + r * 0.2} ${y - r}a${r} ${r} 0 1 0 ${r * 0.95} ${r * 1.35}a${r * 0.86} ${r * 0.86} 0 0 1 ${-r * 0.95} ${-r * 1.35}z`,
          s.fade([
            [0, '#ffe9a6'],
            [1, '#f5c451'],
          ]),
        ),
      )
      return
    }
    // Eight rays, 45 degrees apart, start clear of the disc: for a radius of 20 they run from 26
    // to 31.2.
    const rays = Array.from({ length: 8 }, (_, i) => {
      const [dx, dy] = [Math.cos((i * Math.PI) / 4), Math.sin((i * Math.PI) / 4)]
      const at = (k: number) => `${(x + dx * r * k).toFixed(1)} ${(y + dy * r * k).toFixed(1)}`
      return `M${at(1.3)}L${at(1.56)}`
    }).join('')
    s.add(
      stroke(rays, '#ffc44d', r * 0.17),
      circle(
        x,
        y,
        r,
        s.fade([
          [0, '#ffdc73'],
          [1, '#ffab2e'],
        ]),
      ),
    )
  }
  const white = () => cloud(50, 54, 1.1, '#ffffff', '#b9dcec')
  const grey = (y = 46) => cloud(50, y, 1.1, '#e3edf3', '#93aec0')
  const drops = (count: number, color = '#3fa9dc', long = 9) => {
    // The row is centred on 50: three drops start at x 37, 50 and 63, with the middle one 5 lower.
    const d = Array.from(
      { length: count },
      (_, i) => `M${50 + (i - (count - 1) / 2) * 13} ${72 + (i % 2) * 5}l-3.500 ${long}`,
    ).join('')
    s.add(stroke(d, color, 4))
  }
  const flake = (x: number, y: number, r: number) => {
    // Each arm runs through the centre, so three of them make six points. They are drawn for a
    // radius of 10 and scaled.
    const arms = [0, 60, 120]
      .map((turn) => `<path d="M0-10V10M-3-8L0-5 3-8M-3 8L0 5 3 8" transform="rotate(${turn})"/>`)
      .join('')
    s.add(
      `<g transform="translate(${x} ${y})scale(${r / 10})" fill="none" stroke="#62bde4" stroke-width="2.200">${arms}</g>`,
    )
  }
  const flakes = (count: number, y = 80) => {
    for (let i = 0; i < count; i++) flake(50 + (i - (count - 1) / 2) * 17, y + (i % 2) * 7, 7.5)
  }

  if (code === 100 || code === 150) orb(50, 50, night ? 26 : 22)
  else if (code === 104) {
    cloud(62, 38, 0.8, '#dbe6ed', '#a5bac8')
    cloud(44, 56, 1.05, '#f0f5f8', '#a3b9c8')
  } else if (family === 1) {
    // Codes ending in 2 get a larger sun and a smaller cloud; in the others of this family the
    // cloud dominates.
    orb(code % 10 === 2 ? 46 : 64, code % 10 === 2 ? 42 : 36, code % 10 === 2 ? 20 : 16)
    cloud(code % 10 === 2 ? 64 : 46, 62, code % 10 === 2 ? 0.7 : 1, '#ffffff', '#b9dcec')
  } else if (family === 2) {
    const gust = 'M16 40H62a10 10 0 1 0-10-10M16 54H76a11 11 0 1 1-11 11M16 68H46a8 8 0 1 1-8 8'
    s.add(
      stroke(
        gust,
        s.across([
          [0, '#a7dbe8'],
          [1, '#3fb2cd'],
        ]),
        5.5,
      ),
    )
  } else if (family === 3) {
    if ([300, 301, 350, 351].includes(code)) orb(68, 30, 14)
    grey()
    if ([302, 303, 304].includes(code)) {
      drops(2)
      s.add(
        path(
          'M54 62L44 79h8l-4 15 15-20h-9l5-12z',
          s.fade([
            [0, '#ffdb6b'],
            [1, '#ffab2e'],
          ]),
        ),
      )
    } else {
      const heavy = [307, 308, 310, 311, 312, 316, 317, 318].includes(code)
      // Passing undefined lets the default colour of `drops` apply.
      drops(
        heavy ? 5 : [306, 315].includes(code) ? 4 : 3,
        heavy ? '#2389c4' : undefined,
        heavy ? 14 : 9,
      )
    }
  } else if (family === 4) {
    if ([407, 457].includes(code)) orb(68, 30, 14)
    grey(44)
    if ([404, 405, 406, 456].includes(code)) {
      drops(2)
      // The single flake falls at x 50, between the two drops at 43.5 and 56.5.
      flakes(1, 86)
    } else flakes([402, 403, 410].includes(code) ? 4 : 3)
  } else if (family === 5) {
    const dust = code >= 503 && code <= 508
    white()
    s.add(
      stroke(
        'M20 78H72M32 87H84',
        dust ? '#d8b078' : [502, 511, 512, 513].includes(code) ? '#b9a98f' : '#9dbccb',
        4.6,
      ),
    )
  } else if (code === 900) orb(50, 50, 24)
  else if (code === 901) flake(50, 50, 32)
  else white()
  return s.toString()
}
