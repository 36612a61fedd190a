import { showModal } from '@/platform/dialog'

/** A dialog that asks nothing. */
export const showNotice = (content: string, title = '温馨提示') =>
  showModal({ title, content, showCancel: false, confirmText: '我知道了' })
