/** A mobile number of the mainland. */
export const isMobile = (value: unknown) => /^1[3-9]\d{9}$/.test(String(value))

/** The number of a resident's identity card. */
export const isIdCard = (value: unknown) => /^\d{17}[\dX]$/i.test(String(value))

/** How many characters a text has, counted as a field counts them: most emoji are one. */
export const lengthOf = (text: string) => [...text].length

/** The `maxlength` of a field whose stored text may be longer, and would be cut by opening it. */
export const roomFor = (stored = '', most: number) => Math.max(most, lengthOf(stored))
