import { idOf } from '../../../backend/world/entry'
import { scenicNamed } from '../../../backend/world/scenic'
import type { Visits } from '../../../tests/walk/visits'

const named = (name: string) => ({ query: { id: idOf('media', name) } })

export default {
  '/pages/scenicPKG/live/main': { query: { scenicId: scenicNamed('鲸歌崖').id } },
  '/pages/scenicPKG/liveNull/main': named('崖上日出音乐会'),
  '/pages/scenicPKG/liveDetail/main': named('去年的追鲸季'),
  '/pages/scenicPKG/cloudLive/main': named('白鹤湿地夜间直播'),
} satisfies Visits
