/** A mobile number of the mainland. */
export const isMobile = (value: unknown) => /^1[3-9]\d{9}$/.test(String(value))
