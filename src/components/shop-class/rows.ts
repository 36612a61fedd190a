/** So many stand in the first row before a second one begins. */
const ROW = 6

/** One row or two; of more than twelve the first row takes the larger half. */
export function rowsOf<T>(items: readonly T[]): T[][] {
  const first = Math.max(ROW, Math.ceil(items.length / 2))
  return [items.slice(0, first), items.slice(first)].filter((row) => row.length)
}
