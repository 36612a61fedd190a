import { emitEvent } from '@/platform/events'
import { useMainStore } from '@/store/main'
import { ask } from '@/utils/ask'
import { cancelSubscribe, subscribe } from './api'

declare module '@/platform/events' {
  interface GlobalEvents {
    followChanged: [userId: string, subscribed: boolean]
  }
}

/** Follows or unfollows a person of some channel, and tells every page that shows that person. */
export async function setFollow(userId: string, channelId: string | undefined, isOn: boolean) {
  const { id, nick, avatar } = useMainStore().userInfo
  await ask(isOn ? subscribe : cancelSubscribe, {
    appUserId: id,
    otherUserName: nick,
    otherUserAvatar: avatar,
    subscribedUserId: userId,
    beConcernedChannelId: channelId,
  })
  emitEvent('followChanged', userId, isOn)
}
