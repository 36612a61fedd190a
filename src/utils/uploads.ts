import { computed, onScopeDispose, proxyRefs, shallowReactive, shallowRef } from 'vue'
import { showModal } from '@/platform/dialog'
import { usePage } from '@/platform/lifecycle'
import { pickPictures } from './appPermission'
import { reportIfBug } from './failure'
import { $toast, $uploadFileImg, tellOn } from './globalMethods'

export const MEGABYTE = 1024 * 1024

/** The limit of the forms that say why they refuse a picture. */
export const under5MB = {
  maxSize: 5 * MEGABYTE - 1,
  tooLarge: () =>
    showModal({
      title: '温馨提示',
      content: '请上传5MB以内的图片',
      confirmText: '我知道了',
      showCancel: false,
    }),
}

export const uploadMessages = { uploading: '上传中', success: '上传成功', failed: '上传失败' }

export interface Upload {
  readonly key: number
  /** What a tile shows: the picked file, or a picture that was stored before. */
  readonly preview: string
  status: keyof typeof uploadMessages
  /** Why it cannot be sent. */
  reason?: string
  /** The address on the image host, once it has arrived. */
  url?: string
  /** How much of it has been sent. */
  percent?: number
}

interface Options {
  max?: number
  /** Bytes. A larger file is not sent; its tile says why. */
  maxSize?: number
  /** Called once for a pick in which a file was too large, and these get no tile. */
  tooLarge?: () => unknown
  /** Opens the picker; by default album and camera, behind their permissions. */
  choose?: (options: { count: number }) => Promise<File[] | undefined>
}

/**
 * The pictures of a form. Those of one pick are sent one after the other, and each answer goes to
 * its own entry, wherever that stands by then.
 */
export function useUploads({
  max = 6,
  maxSize = 5 * MEGABYTE,
  tooLarge,
  choose = pickPictures,
}: Options = {}) {
  const page = usePage()
  const entries = shallowRef<Upload[]>([])
  const transfers = new Map<Upload, { file: File; controller: AbortController }>()
  let lastKey = 0

  const room = computed(() => Math.max(0, max - entries.value.length))
  const urls = computed(() => entries.value.flatMap(({ url }) => url ?? []))
  const isAny = (state: Upload['status']) => entries.value.some(({ status }) => status === state)
  const busy = computed(() => isAny('uploading'))
  /** For the `check` of the action that submits the form: no picture is left out unseen. */
  const objection = computed(
    () =>
      (busy.value && '图片上传中，请稍候') || (isAny('failed') && '有图片上传失败，请重试或删除'),
  )

  const newEntry = (fields: Omit<Upload, 'key'>) => shallowReactive({ key: ++lastKey, ...fields })

  async function send(entry: Upload) {
    const transfer = transfers.get(entry)
    if (!transfer) return
    const { file, controller } = transfer
    const { signal } = controller
    try {
      const onProgress = (percent: number) => Object.assign(entry, { percent })
      entry.url = await $uploadFileImg(file, 'img', { signal, onProgress })
      entry.status = 'success'
    } catch (failure) {
      reportIfBug(failure)
      entry.status = 'failed'
      tellOn(page, failure, uploadMessages.failed)
    }
  }

  async function add(files: File[]) {
    const fits = ({ size }: File) => size <= maxSize
    if (!files.every(fits)) tooLarge?.()
    const kept = tooLarge ? files.filter(fits) : files
    const surplus = kept.length - room.value
    if (surplus > 0) $toast(`最多可添加${max}张，有${surplus}张未添加`)
    const picked = kept.slice(0, room.value).map((file) => {
      const entry: Upload = newEntry({
        preview: URL.createObjectURL(file),
        ...(fits(file)
          ? { status: 'uploading' }
          : { status: 'failed', reason: `超过${Math.floor(maxSize / MEGABYTE)}MB` }),
      })
      transfers.set(entry, { file, controller: new AbortController() })
      return entry
    })
    entries.value = [...entries.value, ...picked]
    for (const entry of picked) if (!entry.reason) await send(entry)
  }

  const canRetry = ({ status, reason }: Upload) => status === 'failed' && !reason
  function retry(entry: Upload) {
    entry.status = 'uploading'
    return send(entry)
  }

  /** What is picked for a picture that was lost comes instead of it. */
  async function pick(lost?: Upload) {
    const count = lost ? 1 : room.value
    const files = (count && (await choose({ count }))) || []
    if (lost && files.length) remove(lost)
    await add(files)
  }

  function release(entry: Upload) {
    transfers.get(entry)?.controller.abort()
    if (transfers.delete(entry)) URL.revokeObjectURL(entry.preview)
  }

  function remove(entry: Upload) {
    release(entry)
    entries.value = entries.value.filter((other) => other !== entry)
  }

  function moveToFront(entry: Upload) {
    entries.value = [entry, ...entries.value.filter((other) => other !== entry)]
  }

  /** Starts again, empty or with pictures that are stored already. One without an address has been lost. */
  function reset(stored: string[] = []) {
    entries.value.forEach(release)
    entries.value = stored.map((url) =>
      newEntry(
        url
          ? { preview: url, url, status: 'success' }
          : { preview: url, status: 'failed', reason: '请重新添加' },
      ),
    )
  }
  // The addresses stay: what was tapped before may still be on its way.
  onScopeDispose(() => entries.value.forEach(release))

  return proxyRefs({
    max,
    entries,
    room,
    urls,
    busy,
    objection,
    pick,
    canRetry,
    retry,
    remove,
    moveToFront,
    reset,
  })
}

export type Uploads = ReturnType<typeof useUploads>
