/** Whether an HTML text can mean an element by a name, be it one that is never shown. */
export const isElement = (name: string) =>
  /^(math|svg|text)$|:/i.test(name) || !(document.createElement(name) instanceof HTMLUnknownElement)
