import type { ContentQuery } from '../../../src/subjects/layouts/widgets'
import { PROVINCE_CODE, type SampleCity } from '../cities'
import type { Entry } from '../entry'
import { world } from '../index'
import { labelsOf } from '../labels'
import { all, poster, type Tile, to, type Widget } from './widgets'

export const of = <T extends Entry>(rows: readonly T[], { areaCode }: SampleCity) =>
  rows.filter((row) => row.areaCode === areaCode)

/** One thing that the city is proud of, which every city has. */
export const best = <T extends Entry>(rows: readonly T[], city: SampleCity) =>
  of(rows, city)[0] as T

export const tags = (entry: Entry) => entry.labels.map(({ name }) => name).join(' · ')
/** The first words of a description. */
export const opening = (text: string) => text.split(/[，。；：]/)[0] ?? ''
export const tile = (entry: Entry): Tile => ({
  picture: entry.cover,
  jump: to(entry),
  title: entry.name,
  info: tags(entry),
})

export const spotNamed = (name: string) => world.scenic.find((one) => one.name === name) as Entry

/** The picture that a page begins with. */
export const headOf = (image: string, name: string, line: string): Widget => ({
  component: 'McHotspotImg',
  hotspot: { img: poster(image, 375, 170, { title: name, info: line }) },
})

/** What the mall sells under a label. */
export const shelf = (name: string, lineType: ContentQuery['lineType']) =>
  all('goods', PROVINCE_CODE, {
    labels: labelsOf('goods', [name]).map(({ id }) => id),
    lineType,
  })

/** How the long list at the end of a mall page is laid out, in turn. */
export const LAST = ['waterfall', 'twoList', 'oneList'] as const
