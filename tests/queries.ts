/** A sensible query for the pages that cannot do without one. */
export const queries: Record<string, string> = {}
