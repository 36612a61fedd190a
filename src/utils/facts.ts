/** A row of a record: the amount that matters is its `total`, and a number may be `copied`. */
export type Fact = readonly [
  label: string,
  value: string | number | false | null | undefined,
  kind?: 'total' | 'copied',
]

/** A row without a value is left out. */
export const presentFacts = (facts: readonly Fact[]) =>
  facts.filter(([, value]) => value || value === 0)
