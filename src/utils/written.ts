import { type Ref, watch } from 'vue'
import { onHide, onShow, usePage } from '@/platform/lifecycle'
import { keepWritten } from '@/platform/pageStack'
import { useTimeout } from '@/platform/timers'
import { useMainStore } from '@/store/main'
import type { Uploads } from './uploads'

/** A part of a form: a value, or its pictures. */
export type Part = Ref | Uploads

/**
 * Gives a form back what was written on it before a reload: phones drop the page of a visitor who is in
 * the camera, the album or a call. Answers what forgets it.
 */
export function useWritten(
  parts: Part[],
  { isWritten, isBusy }: Record<'isWritten' | 'isBusy', () => boolean>,
  nameOf = () => '',
) {
  const page = usePage()
  const store = useMainStore()
  /** Whose it is, and where it was written: a link may have taken that place since. */
  const origin = () => [page.owner || store.present, page.url].join()
  const kept = (): unknown[] => JSON.parse(page.written?.[nameOf()] ?? '[]')
  const read = () =>
    parts.map((part) => ('urls' in part ? part.entries.map(({ url }) => url ?? '') : part.value))

  function restore() {
    const [from, ...found] = kept()
    if (from !== origin() || isWritten()) return
    for (const [index, part] of parts.entries())
      if ('urls' in part) part.reset(found[index] as string[])
      else part.value = found[index] ?? undefined
  }
  watch(origin, restore, { immediate: true })

  function put(text?: string) {
    page.written = { ...page.written, [nameOf()]: text }
    keepWritten(page)
  }
  const forget = () => kept()[0] === origin() && put()
  function save() {
    // What is being sent stays as it was, until that has arrived.
    if (isBusy()) return
    if (isWritten()) put(JSON.stringify([origin(), ...read()]))
    else forget()
  }
  const pause = useTimeout()
  // Not at each letter: Safari takes a hundred changes of its places in half a minute. And not only when
  // the page is hidden: the camera and the album do not tell.
  watch(read, () => pause.start(save, 500), { deep: true })
  onHide(save)
  onShow(save)
  return forget
}
