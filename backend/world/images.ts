/** The address of a picture of the image host. */
export const image = (path: string) => `/tarn-manage/img${path}`
