import { showModal } from './dialog'

/**
 * A phone opens a chooser, its share sheet or another app only soon after a tap. Where something else
 * had to come first and took too long, the visitor is asked for another tap; false if they decline.
 */
export const hasTap = async () =>
  navigator.userActivation?.isActive !== false ||
  showModal({ title: '提示', content: '已准备好，请点击继续', confirmText: '继续' })
