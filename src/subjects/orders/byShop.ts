/** The rows of each shop, the shops in the order in which they first appear. */
export const byShop = <Row>(rows: Row[], shopIdOf: (row: Row) => string | undefined): Row[][] =>
  [...new Set(rows.map(shopIdOf))].map((id) => rows.filter((row) => shopIdOf(row) === id))
