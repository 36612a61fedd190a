import { boat, bridge, house, pagoda, pavilion } from '../buildings'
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
  tree,
  twig,
  water,
} from '../nature'
import { mix, n, path, type Sketch, stroke } from '../sketch'

/** Peaks that rise out of a sea of mist. */
export function mountains(s: Sketch) {
  const { rnd, width: w, height: h } = s
  const shape: Shape = rnd.pick(['peaks', 'peaks', 'towers'])
  const [sunX] = sky(s, h * 0.62)
  clouds(s, h * 0.6, 2)
  const layers = 5
  for (let i = 0; i < layers; i++) {
    const depth = 0.05 + i * 0.17
    const base = h * (0.56 + i * 0.1)
    const points = crest(s, base, h * (0.36 - i * 0.02), i < 4 ? shape : 'soft')
    hills(s, points, base + h * 0.16, depth, { crags: i > 1 && i < 4, wooded: i === 4 })
    mist(s, base + h * 0.03, h * 0.07, 0.75)
    if (i === 3) {
      const x = sunX > w / 2 ? w * rnd.between(0.16, 0.36) : w * rnd.between(0.64, 0.84)
      const y = heightAt(points, x)
      if (rnd.chance(0.6)) s.stamp(pavilion(s, 0.6), x, y + 2, 0.5)
    }
  }
  const front = crest(s, h * 1.02, h * 0.16, 'soft')
  const pines = [tree(s, 'pine', 0.95)]
  grove(s, pines, front, 0, w, 9, (h / 300) * 0.85)
  hills(s, front, h + 20, 0.95, { wooded: true })
  birds(s, w * rnd.between(0.3, 0.6), h * rnd.between(0.2, 0.34))
}

/** A quiet lake with a boat. */
export function lake(s: Sketch) {
  const { rnd, width: w, height: h } = s
  const shore = h * rnd.between(0.52, 0.6)
  const [sunX, sunY] = sky(s, shore)
  void sunY
  clouds(s, shore, 3)
  const shape: Shape = rnd.pick(['soft', 'peaks', 'towers'])
  water(s, shore, sunX)
  mirrored(s, shore, () => {
    for (let i = 0; i < 3; i++) {
      const points = crest(s, shore, h * (0.34 - i * 0.08), i ? 'soft' : shape)
      hills(s, points, shore, 0.12 + i * 0.2, { wooded: i === 2 })
    }
    if (rnd.chance(0.5)) s.stamp(pagoda(s, 7, 0.5), w * rnd.between(0.2, 0.8), shore, h / 420)
  })
  mist(s, shore, h * 0.04, 0.8)
  s.stamp(
    boat(s),
    w * rnd.between(0.3, 0.7),
    h * rnd.between(0.72, 0.82),
    h / 260,
    '',
    rnd.chance(0.5),
  )
  const side = sunX > w / 2
  const bank = [
    [side ? -20 : w * 0.45, h * 1.02],
    [side ? w * 0.2 : w * 0.75, h * 0.93],
    [side ? w * 0.55 : w + 20, h * (side ? 1.02 : 0.9)],
  ] as const
  hills(s, bank, h + 10, 0.95, { color: mix(s.light.leaf, s.light.near, 0.6) })
  twig(s, side ? 'left' : 'right')
}

export function scenic(s: Sketch) {
  s.rnd.pick([mountains, lake])(s)
}
void [bridge, house, distant, grass, tree, n, path, stroke]
