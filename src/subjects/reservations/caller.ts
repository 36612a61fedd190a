import { storage } from '@/platform/storage'
import { useMainStore } from '@/store/main'
import type { Caller } from './api'

export function caller(): Caller {
  return { openId: storage.get<string>('openid') ?? '', phone: useMainStore().userInfo.phone }
}
