import { random } from '../random'
import { lightOf, Sketch, type Time } from '../sketch'
import { park, route, village } from './country'
import { food } from './food'
import { hotel } from './hotel'
import { course, culture, goods } from './objects'
import { scenic } from './scenic'
import { city, museum, news, relic, shop, station, toilet } from './town'

export const scenes = {
  scenic,
  village,
  food,
  hotel,
  culture,
  museum,
  city,
  route,
  activity: scenic,
  news,
  goods,
  shop,
  course,
  video: scenic,
  live: scenic,
  relic,
  park,
  station,
  toilet,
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
