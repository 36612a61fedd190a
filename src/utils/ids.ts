/** Whether two ids are the same: one service gives them as numbers, another as texts. */
export const isSame = (a: unknown, b: unknown) =>
  String(a ?? '') !== '' && String(a) === String(b ?? '')
