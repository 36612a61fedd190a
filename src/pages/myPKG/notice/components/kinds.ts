import { messageType } from '@/subjects/messages/api'

export interface Kind {
  name: string
  icon: 'notice' | 'favorite' | 'follow' | 'comment'
  types: number[]
}

export const KINDS: Kind[] = [
  { name: '系统消息', icon: 'notice', types: [messageType.system] },
  { name: '赞和收藏', icon: 'favorite', types: [messageType.like, messageType.collect] },
  { name: '新增关注', icon: 'follow', types: [messageType.follow] },
  { name: '评论回复', icon: 'comment', types: [messageType.comment] },
]
