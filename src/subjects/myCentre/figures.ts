/** Stands for a figure that has not come. */
export const UNKNOWN = '--'

/** A figure of a person, such as the fans; the service leaves some out. */
export function figureText(figure?: number | null) {
  const count = figure ?? 0
  return count >= 10_000 ? `${Math.floor(count / 100) / 100}万` : String(count)
}
