import { idOf } from '../../../backend/world/entry'
import type { Visits } from '../../../tests/walk/visits'
import { ugcAuditStatus } from '../audit/api'
import { commentBusinessType, createComment, ownComments } from '../comments/api'

const CREATOR = '13800000001'
const guide = idOf('strategy', '松风寺后山，有一条没人走的小路')

export default {
  '/pages/myPKG/create/main': { user: CREATOR, query: { type: 'strategy', id: guide } },
  '/pages/myPKG/myCreate/main': { user: CREATOR, query: { tabIndex: 0 } },
  '/pages/myPKG/commentDetail/main': {
    async prepare({ sample, user }) {
      const about = { businessType: commentBusinessType.strategy, businessId: guide, coverImg: '' }
      const comment = { content: '下周就去', parentId: '', level: 5, areaCodeList: [] }
      await sample.ask(createComment, { ...about, ...comment }, user)
      const pending = { pageNo: 1, appAuditStatus: ugcAuditStatus.pending }
      return { id: (await sample.ask(ownComments, pending, user)).records[0].id }
    },
  },
  '/pages/ugcPKG/main/edit': { user: CREATOR },
  '/pages/ugcPKG/main/edit-info': { query: { type: 'birth' } },
} satisfies Visits
