import { random } from '../images/random'

export interface Label {
  id: string
  name: string
  type: string
}

const known = new Map<string, Label>()

/** Labels by name. A label exists once something carries it, so that none leads to an empty list. */
export const labelsOf = (type: string, names: string[]): Label[] =>
  names.map((name) => {
    const key = `${type}/${name}`
    const id = `50${String(Math.floor(random(key)() * 1e7)).padStart(7, '0')}`
    const label = known.get(key) ?? { id, name, type }
    known.set(key, label)
    return label
  })

export const allLabels = () => [...known.values()]

/** The forms in which the services write labels. */
export const resourceLabels = (labels: Label[]) =>
  labels.map(({ id, name }) => ({ dataId: id, labelName: name }))
export const placeLabels = (labels: Label[]) =>
  labels.map(({ id, name }) => ({ labelId: id, labelName: name }))
