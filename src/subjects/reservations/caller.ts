import { storage } from '@/platform/storage'
import { useMainStore } from '@/store/main'
import type { Caller } from './api'

export function caller(): Caller {
  const { token, userInfo } = useMainStore()
  // The open id stays in storage after a logout, and then names nobody who is here.
  return { openId: (token && storage.get<string>('openid')) || '', phone: userInfo.phone }
}
