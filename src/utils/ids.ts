/** Whether two ids name one thing. One service sends them as numbers, another as texts. */
export const isSame = (a: unknown, b: unknown) => {
  const id = String(a ?? '')
  return id !== '' && id === String(b ?? '')
}
