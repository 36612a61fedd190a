import { idOf } from '../../../backend/world/entry'
import type { Visits } from '../../../tests/walk/visits'

const publisherId = idOf('person', '阿澜爱看海')
const id = idOf('ugcvideo', '等了九天，等到一只跃出海面的鲸')
const CREATOR = '13800000001'

export default {
  '/pages/ugcPKG/shortVideo/main': { query: { id, urlType: 'shortvideo' } },
  '/pages/ugcPKG/my/index': { query: { publisherId, createUser: publisherId, bizType: 'V', id } },
  '/pages/ugcPKG/main/subscribe': { query: { tab: '1' }, user: CREATOR },
  '/pages/myPKG/notice/main': { user: CREATOR },
} satisfies Visits
