/** The highest grade first, then the hottest. */
export const BY_RANK = [
  { column: 'scenic_level', asc: false },
  { column: 'hot_rate', asc: false },
]

export const BY_DISTANCE = [{ column: 'distance', asc: true }]
