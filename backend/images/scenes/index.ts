/*
 * Turns a scene kind and an id into finished SVG text. The table of painters also defines the
 * SceneKind type, so a new entry is at once a valid kind, and the optional tables for hours and
 * sizes fall back to defaults. drawScene builds the generator, size and light, runs the painter on
 * a new Sketch and may mirror the result.
 */
import { random } from '../random'
import { lightOf, Sketch, type Time } from '../sketch'
import { park, route, village } from './country'
import { activity, advert, banner, live, popup } from './festive'
import { food } from './food'
import { hotel } from './hotel'
import { map } from './map'
import { course, culture, goods } from './objects'
import { person } from './person'
import { scenic } from './scenic'
import { city, fuel, museum, news, relic, shop, station, toilet } from './town'

export const scenes = {
  scenic,
  village,
  food,
  hotel,
  culture,
  museum,
  city,
  route,
  activity,
  news,
  goods,
  shop,
  course,
  video: scenic,
  live,
  relic,
  park,
  station,
  toilet,
  fuel,
  map,
  advert,
  popup,
  person,
  banner,
}
export type SceneKind = keyof typeof scenes

/**
 * Repeated entries give an hour more places in its list: usual holds day four times out of nine
 * and night once.
 */
const HOURS: Partial<Record<SceneKind, readonly Time[]>> & { usual: readonly Time[] } = {
  usual: ['day', 'day', 'day', 'day', 'dawn', 'dawn', 'dusk', 'dusk', 'night'],
  activity: ['night', 'night', 'dusk', 'day'],
  park: ['day', 'day', 'dawn'],
  station: ['day', 'day', 'dawn', 'dusk'],
  toilet: ['day', 'day', 'dawn'],
  fuel: ['day', 'day', 'dawn', 'dusk'],
  banner: ['day', 'dawn'],
  advert: ['day', 'dawn', 'dusk'],
  map: ['day'],
  person: ['day'],
}

/** Kinds with a shape of their own; the others are 4:3. */
const SIZES: Partial<Record<SceneKind, readonly [number, number]>> = {
  advert: [360, 760],
  popup: [300, 400],
  person: [200, 200],
  banner: [480, 320],
}

/** Half of them are turned round, so that two views of one place differ at a glance. */
const LANDSCAPES: readonly SceneKind[] = ['scenic', 'village', 'route', 'video', 'park', 'activity']
/**
 * Wraps the whole drawing in a group that sends x to width - x, so 100 becomes 300 at a width of
 * 400.
 */
const turned = (drawing: string, width: number) =>
  drawing
    .replace(/^<svg[^>]*>/, `$&<g transform="translate(${width} 0)scale(-1 1)">`)
    .replace(/<\/svg>$/, '</g>$&')

export function drawScene(
  kind: SceneKind,
  id: string,
  format?: 'wide' | 'tall',
  time?: Time,
  subject?: string,
) {
  const rnd = random(`${kind}/${id}`)
  // A size tied to the kind wins over the requested format.
  const [w, h] =
    SIZES[kind] ?? (format === 'wide' ? [480, 270] : format === 'tall' ? [300, 400] : [400, 300])
  const light = lightOf(time ?? rnd.turn(HOURS[kind] ?? HOURS.usual), rnd)
  const s = new Sketch(w, h, rnd, light, [], subject)
  scenes[kind](s)
  const drawn = s.toString()
  return LANDSCAPES.includes(kind) && rnd() < 0.5 ? turned(drawn, w) : drawn
}
