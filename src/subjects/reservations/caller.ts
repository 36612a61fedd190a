import { useMainStore } from '@/store/main'
import type { Caller } from './api'

export function caller(): Caller {
  const { openId = '', phone } = useMainStore().userInfo
  return { openId, phone }
}
