import 'vant/es/dialog/style/index'
import 'vant/es/toast/style/index'
import 'vant/es/action-sheet/style/index'
import './dialogKit.css'
import {
  ActionSheet,
  closeDialog,
  closeToast,
  showDialog,
  showLoadingToast,
  showToast as toast,
} from 'vant'
import { h, render, watch } from 'vue'
import { inFront } from './application'
import type { ModalOptions, ToastOptions } from './dialog'
import { SILENT_OVERLAY } from './overlay'
import { $getPage, closeOnBack, type Page, seenPage, settled } from './pageStack'
import { Told } from './told'

/** The kit's popups are dialogs without a name; it hands this attribute on to them. */
const named = (name?: string) => ({ 'aria-label': name || '提示' })

/** Somebody waits: the loading indicator says so on their page, and nowhere else. */
let loading: { message: string; page?: Page } | undefined
const drawLoading = () => {
  if (loading?.page === $getPage())
    showLoadingToast({
      ...named(),
      message: loading?.message,
      duration: 0,
      className: 'is-blocking',
    })
  else closeToast()
}
watch($getPage, () => loading && drawLoading())

/** The answer to the modal that is open; undefined where no tap has closed it. */
let answer: Promise<boolean | undefined> | undefined

/** One modal at a time, and only on the page that asks: it waits for that, and rejects once it is closed. */
export async function showModal(options: ModalOptions, page?: Page): Promise<boolean> {
  // The visitor may be on the way to another one.
  if (page) await settled()
  while (answer || page !== (page && seenPage())) {
    if (page?.isClosed) throw new Told('its page is closed')
    if (answer) {
      await answer
      // It may lead to another page.
      if (page) await new Promise((goOn) => setTimeout(goOn)).then(settled)
    } else await new Promise((goOn) => watch(seenPage, goOn, { once: true }))
  }
  answer = ask(options)
  const said = await answer.finally(() => {
    answer = undefined
  })
  if (said !== undefined || !page) return Boolean(said)
  await settled()
  // The phone's back has declined it; but whoever has followed a link is asked once they are back.
  return page === seenPage() ? false : showModal(options, page)
}

const ask = (options: ModalOptions) =>
  new Promise<boolean | undefined>((resolve) => {
    // The indicator blocks every tap, those on the modal included. It comes back to who still waits.
    if (loading) closeToast()
    let isOpen = true
    const settle = (confirmed?: boolean) => {
      isOpen = false
      release()
      if (loading) drawLoading()
      resolve(confirmed)
    }
    const dismiss = (confirmed?: boolean) => {
      if (!isOpen) return
      closeDialog()
      settle(confirmed)
    }
    const release = closeOnBack(dismiss)
    options.until?.then(() => dismiss(false))
    showDialog({
      ...named(options.title),
      title: options.title,
      message: options.content,
      messageAlign: 'center',
      showCancelButton: options.showCancel ?? true,
      confirmButtonText: options.confirmText ?? '确定',
      cancelButtonText: options.cancelText ?? '取消',
      confirmButtonColor: options.color,
      cancelButtonColor: options.color,
      closeOnPopstate: false,
    }).then(
      () => settle(true),
      () => settle(false),
    )
  })

const toastTypes = { success: 'success', error: 'fail' } as const
let toasts = 0

/** The page with which the toast on the screen ends; a cover has the path of the page below it. */
let origin: Page | undefined
const isLeft = (page?: Page) => page && page.path !== seenPage()?.path
watch(seenPage, () => !loading && isLeft(origin) && closeToast())

export function showToast(message: string, options: ToastOptions) {
  const { icon, mask = false, duration = 2000, page } = options
  if (isLeft(page)) return
  origin = page
  loading = undefined
  // Nobody reads it while another app is in front.
  if (document.hidden) return inFront(() => showToast(message, options))
  const type = icon ? toastTypes[icon] : 'text'
  toast({
    ...named(),
    type,
    message,
    // The kit counts a toast's time anew only where something in it is new.
    duration: duration + (++toasts % 2),
    forbidClick: mask,
    wordBreak: 'break-word',
    position: icon ? 'middle' : 'top',
  })
}

export const showLoading = (message: string, page = $getPage()) => {
  loading = { message, page }
  drawLoading()
  return loading
}

export const hideLoading = (shown = loading) => {
  if (!shown || shown !== loading) return
  loading = undefined
  closeToast()
}

export const showActionSheet = (items: string[]) =>
  new Promise<number | null>((resolve) => {
    const box = document.createElement('div')
    document.body.append(box)
    let picked: number | null = null
    const release = closeOnBack(() => draw(false))
    const draw = (show: boolean) =>
      render(
        h(ActionSheet, {
          ...named('请选择'),
          show,
          actions: items.map((name) => ({ name })),
          cancelText: '取消',
          overlayProps: SILENT_OVERLAY,
          closeOnPopstate: false,
          onSelect: (_: unknown, index: number) => {
            picked = index
            draw(false)
          },
          'onUpdate:show': () => draw(false),
          onClosed: () => {
            release()
            render(null, box)
            box.remove()
            resolve(picked)
          },
        }),
        box,
      )
    draw(true)
  })
