// An amount in yuan, as it is typed on a number pad.

/** Yuan. */
export const LIMIT = 200_000

/** The text after a key: a point needs a digit before it, and takes two after it. */
export const withKey = (text: string, key: string) =>
  /^\d+(\.\d{0,2})?/.exec(`${text}${key}`)?.[0] ?? ''

export function fenOf(text: string) {
  const [yuan, decimals = ''] = text.split('.')
  return Number(yuan + decimals.padEnd(2, '0'))
}
