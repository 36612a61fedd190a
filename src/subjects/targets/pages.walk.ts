import type { Visits } from '../../../tests/walk/visits'

export default {
  '/pages/indexPKG/videoPlay/main': { query: { videoUrl: '/tarn-manage/img/media/village.mp4' } },
  '/pages/indexPKG/webView/main': { query: { url: 'https://abroad.example:9/', userInfo: '1' } },
  '/pages/indexPKG/openPage/main': { query: { data: { countdown: 60 } }, leadsOn: true },
  '/pages/indexPKG/transfer/main': { query: { appId: 'wx0000000000000001' } },
  '/pages/h5PKG/h5UrlLink/main': { query: { path: 'pages/index/main' }, leadsOn: true },
  '/packages/destination/pages/revolution/list/index': { leadsOn: true },
} satisfies Visits
