/** A sensible query for the pages that cannot do without one. */
export const queries: Record<string, string> = {
  '/pages/article/main': '?tag=tarn-qnd-yhxy',
  '/pages/indexPKG/videoPlay/main': '?videoUrl=%2Ftarn-manage%2Fimg%2Fmedia%2Fvillage.mp4',
}
