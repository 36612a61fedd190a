import 'vant/es/dialog/style/index'
import 'vant/es/toast/style/index'
import 'vant/es/action-sheet/style/index'
import { ActionSheet, closeToast, showDialog, showLoadingToast, showToast as toast } from 'vant'
import { h, render } from 'vue'
import type { ModalOptions } from './dialog'

let loading = false

export const showModal = (options: ModalOptions) => {
  // The indicator blocks every tap, those on the modal included.
  hideLoading()
  return showDialog({
    title: options.title,
    message: options.content,
    messageAlign: 'center',
    showCancelButton: options.showCancel ?? true,
    confirmButtonText: options.confirmText ?? '确定',
    cancelButtonText: options.cancelText ?? '取消',
    closeOnPopstate: true,
  }).then(
    () => true,
    () => false,
  )
}

export const showToast = (message: string, duration: number) => {
  loading = false
  toast({ message, duration, wordBreak: 'break-word' })
}

export const showLoading = (message: string) => {
  loading = true
  showLoadingToast({ message, duration: 0, forbidClick: true })
}

export const hideToast = () => {
  loading = false
  closeToast(true)
}

export const hideLoading = () => {
  if (loading) hideToast()
}

export const showActionSheet = (items: string[]) =>
  new Promise<number | null>((resolve) => {
    const box = document.createElement('div')
    document.body.append(box)
    let picked: number | null = null
    const draw = (show: boolean) =>
      render(
        h(ActionSheet, {
          show,
          actions: items.map((name) => ({ name })),
          cancelText: '取消',
          onSelect: (_: unknown, index: number) => {
            picked = index
            draw(false)
          },
          'onUpdate:show': () => draw(false),
          onClosed: () => {
            render(null, box)
            box.remove()
            resolve(picked)
          },
        }),
        box,
      )
    draw(true)
  })
