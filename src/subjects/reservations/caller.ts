import { storage } from '@/platform/storage'
import { useMainStore } from '@/store/main'
import type { Caller } from './api'

export const caller = (): Caller => ({
  openId: storage.get<string>('openid') ?? '',
  phone: useMainStore().userInfo.phone,
})
