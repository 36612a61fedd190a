/** Phones fill in and paste a number with its country code and blanks, which count for no length. */
const national = (text: string) =>
  text
    .replace(/\D/g, '')
    .replace(/^(00)?86/, '')
    .slice(0, 11)

/** What makes a `<van-field>` take a mobile number. It needs no `maxlength`, which would cut first. */
export const phoneInput = { type: 'digit', formatter: national } as const
