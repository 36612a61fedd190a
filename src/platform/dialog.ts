/** The kit's dialogs and toasts, loaded behind the first paint. */
const load = () => import('./dialogKit')

/** Fetches the dialogs ahead of their first use, so that they also work without a network. */
export const prepareDialogs = () => {
  load().catch(() => {})
}

export interface ModalOptions {
  title?: string
  content?: string
  showCancel?: boolean
  confirmText?: string
  cancelText?: string
}

/** The system modal; answers whether it was confirmed. */
export const showModal = async (options: ModalOptions): Promise<boolean> =>
  (await load()).showModal(options)

/** A short text without an icon; it takes the place of any other toast. */
export const showToast = async (message: string, duration = 2000) =>
  (await load()).showToast(message, duration)

/** The loading indicator, which blocks taps until it is hidden. */
export const showLoading = async (message = '加载中') => (await load()).showLoading(message)

/** Hides the toast or the loading indicator on the screen. */
export const hideToast = async () => (await load()).hideToast()

/** Hides the loading indicator; a toast that has taken its place stays. */
export const hideLoading = async () => (await load()).hideLoading()

export const showActionSheet = async (items: string[]): Promise<number | null> =>
  (await load()).showActionSheet(items)
