/** The address of a picture of the image host. */
export const image = (path: string) => `/tarn-manage/img${path}`

/** The address of the web page that shows a place all round. */
export const panorama = (id: string) => `/tarn-manage/h5/panorama/${id}`

/** A picture that leaves room for words, with them. */
export const captioned = (address: string, lines: string[]) =>
  `${address}?${new URLSearchParams(lines.map((line) => ['line', line]))}`
