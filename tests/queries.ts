/** A sensible query for the pages that cannot do without one. */
export const queries: Record<string, string> = {
  '/pages/article/main': '?tag=tarn-qnd-yhxy',
  '/pages/linesPKG/detail/main': '?id=3610001',
  '/pages/linesPKG/shop/main': '?id=3610001',
  '/pages/diyPKG/diy0/main': '?pageId=5401',
  '/pages/diyPKG/diy1/main': '?pageId=5503',
  '/pages/indexPKG/globalSearch/search': '?searchKey=%E4%BA%B2%E5%AD%90',
  '/pages/searchPKG/around/main': '?dataType=business',
  '/pages/searchPKG/browse/main': '?dataType=strategy',
  '/pages/searchPKG/playback/main': '?dataType=video',
  '/pages/searchPKG/scenic/main': '?dataType=01',
  '/pages/indexPKG/videoPlay/main': '?videoUrl=%2Ftarn-manage%2Fimg%2Fmedia%2Fvillage.mp4',
}
