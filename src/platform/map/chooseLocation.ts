import { h } from 'vue'
import { stillWanted } from '../onTop'
import { cover } from '../pageStack'
import type { Point } from './types'

export interface ChosenPlace extends Point {
  name: string
  address: string
}

/** Where the chooser learns of places. */
export interface PlaceSource {
  /** Where the map begins, and where the visitor is, if the phone tells. */
  locate(): Promise<{ start: Point; visitor?: Point }>
  /** The places at and around a point, the nearest first; with a text, those that it names. */
  around(point: Point, text: string): Promise<ChosenPlace[]>
}

/** Lets the visitor choose a place on a map; undefined when the chooser is closed without one. */
export async function chooseLocation(source: PlaceSource): Promise<ChosenPlace | undefined> {
  const { default: PlaceChooser } = await stillWanted(import('./PlaceChooser.vue'))
  return new Promise((resolve, reject) => {
    cover(() => h(PlaceChooser, { source, onClosed: resolve })).catch(reject)
  })
}
