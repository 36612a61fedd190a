import { showToast, type ToastOptions } from '@/platform/dialog'

/** A toast as an option: its text, or with how it looks. */
export type Toast = string | [message: string, options: ToastOptions]

export const say = (toast: Toast) =>
  typeof toast === 'string' ? showToast(toast) : showToast(...toast)
