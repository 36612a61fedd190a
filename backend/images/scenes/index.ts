import { random } from '../random'
import { lightOf, Sketch, type Time } from '../sketch'
import { scenic } from './scenic'

export const scenes = {
  scenic,
  village: scenic,
  food: scenic,
  hotel: scenic,
  culture: scenic,
  museum: scenic,
  city: scenic,
  route: scenic,
  activity: scenic,
  news: scenic,
  goods: scenic,
  shop: scenic,
  course: scenic,
  video: scenic,
  live: scenic,
  relic: scenic,
  park: scenic,
  station: scenic,
  toilet: scenic,
  map: scenic,
  advert: scenic,
  popup: scenic,
  person: scenic,
  banner: scenic,
}
export type SceneKind = keyof typeof scenes

export function drawScene(kind: SceneKind, id: string, format: 'wide' | 'tall' | '', time?: Time) {
  const rnd = random(`${kind}/${id}`)
  const [w, h] = format === 'wide' ? [480, 270] : format === 'tall' ? [300, 400] : [400, 300]
  const light = lightOf(
    time ?? rnd.pick(['dawn', 'day', 'day', 'day', 'dusk', 'dusk', 'night']),
    rnd,
  )
  const s = new Sketch(w, h, rnd, light)
  scenes[kind](s)
  return s.toString()
}
