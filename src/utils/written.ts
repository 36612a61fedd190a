import { type Ref, watch } from 'vue'
import { onHide, onShow, usePage } from '@/platform/lifecycle'
import { keepWritten } from '@/platform/pageStack'
import { useTimeout } from '@/platform/timers'
import { useMainStore } from '@/store/main'
import type { Uploads } from './uploads'

/** A part of a form: a value, or its pictures. */
export type Part = Ref | Uploads

export const readParts = (parts: Part[]): unknown[] =>
  parts.map((part) => ('urls' in part ? part.entries.map(({ url }) => url ?? '') : part.value))

/**
 * Gives a form back what was written on it before a reload: phones drop the page of a visitor who is in
 * the camera, the album or a call. Answers what saves it at once, and what forgets it.
 */
export function useWritten(
  parts: Part[],
  { isWritten, isBusy }: Record<'isWritten' | 'isBusy', () => boolean>,
  nameOf = () => '',
) {
  const page = usePage()
  const store = useMainStore()
  const owner = () => page.owner || store.present || ''
  const kept = (): unknown[] => JSON.parse(page.written?.[nameOf()] ?? '[]')
  const read = () => readParts(parts)
  /** What was written without a login is whoever's logs in. */
  const isOwn = (writer: unknown) => writer === '' || writer === owner()

  function restore() {
    const [writer, ...found] = kept()
    if (!isOwn(writer) || isWritten()) return
    for (const [index, part] of parts.entries())
      if ('urls' in part) part.reset(found[index] as string[])
      else part.value = found[index] ?? undefined
  }
  watch(owner, restore, { immediate: true })

  function put(text?: string) {
    page.written = { ...page.written, [nameOf()]: text }
  }
  const drop = () => isOwn(kept()[0]) && put()
  function forget() {
    drop()
    keepWritten(page)
  }
  function save() {
    if (isWritten()) put(JSON.stringify([owner(), ...read()]))
    // What is being sent stays as it was, until that has arrived.
    else if (!isBusy()) drop()
    // With what could not get into its place while another page lay there.
    keepWritten(page)
  }
  const pause = useTimeout()
  // Not at each letter: Safari takes a hundred changes of its places in half a minute. And not only when
  // the page is hidden: the camera and the album do not tell.
  watch(read, () => pause.start(save, 500), { deep: true })
  onHide(save)
  onShow(save)
  return { save, forget }
}
