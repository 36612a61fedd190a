import { computed } from 'vue'
import { useMainStore } from '@/store/main'
import { useMark } from '@/subjects/collections/marks'
import { useMarkMemory } from '@/subjects/collections/memory'
import { ask } from '@/utils/ask'
import { isSame } from '@/utils/ids'
import { cancelSubscribe, followLists, subscribe } from './api'

interface Person {
  userId: string
  /** Whether the visitor follows them, as a record says. */
  subscribed?: boolean
}

const markOf = ({ userId, subscribed }: Person) => ({ sourceId: userId, active: subscribed })

/** Whether the visitor follows a person now. */
export function useFollowed(person: () => Person) {
  const { shown } = useMarkMemory('follow')
  return computed(() => shown(markOf(person())).active)
}

/** The same for who can follow them, or cease to; `channelId` is that person's. */
export function useFollow(person: () => Person & { channelId?: string }) {
  const store = useMainStore()
  return useMark(
    'follow',
    () => ({ ...markOf(person()), channelId: person().channelId }),
    {
      tell({ sourceId, channelId }, { active }) {
        const { id, nick, avatar } = store.userInfo
        return ask(active ? subscribe : cancelSubscribe, {
          appUserId: id,
          otherUserName: nick,
          otherUserAvatar: avatar,
          subscribedUserId: sourceId,
          beConcernedChannelId: channelId,
        })
      },
      async read({ sourceId }) {
        const lists = await ask(followLists, { nickName: '' })
        return { liked: lists?.subscribedUsers?.some(({ userId }) => isSame(userId, sourceId)) }
      },
      done: ({ active }) => (active ? '关注成功' : '取消成功'),
    },
    { needsLogin: true },
  )
}
