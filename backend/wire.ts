/** A reply as services write it: where nothing is there, it says null, also after the last row of a list. */
export const write = (reply: unknown) =>
  JSON.stringify(reply, (name, value) =>
    Array.isArray(value) && /^(records|list)$/.test(name) ? [...value, null] : (value ?? null),
  )
