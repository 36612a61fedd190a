import { type Ref, watch } from 'vue'
import { onDepart, onHide, onShow, usePage } from '@/platform/lifecycle'
import { keepWritten } from '@/platform/pageStack'
import { storage } from '@/platform/storage'
import { useTimeout } from '@/platform/timers'
import { ENDED_LOGINS, useMainStore } from '@/store/main'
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
  /** Who writes without a login is whoever logs in next, until that login ends. */
  const guest = () => `guest ${storage.get<number>(ENDED_LOGINS) ?? 0}`
  /** Whose it is, and where it was written: a link may have taken that place since. */
  const originOf = (writer: string) => [writer, page.url].join()
  /** A login page is nobody's yet, also where it has ended a login. */
  const user = () => !page.definition.common && (page.owner || store.present)
  const origin = () => originOf(user() || guest())
  const kept = (): unknown[] => JSON.parse(page.written?.[nameOf()] ?? '[]')
  const read = () => readParts(parts)
  const isOwn = (from: unknown) =>
    from !== undefined && (from === origin() || from === originOf(guest()))

  function restore() {
    const [from, ...found] = kept()
    if (!isOwn(from) || isWritten()) return
    for (const [index, part] of parts.entries())
      if ('urls' in part) part.reset(found[index] as string[])
      else part.value = found[index] ?? undefined
  }
  watch(origin, restore, { immediate: true })

  function put(text?: string) {
    page.written = { ...page.written, [nameOf()]: text }
  }
  const drop = () => isOwn(kept()[0]) && put()
  /** Also what another page has kept from there. An empty form leaves alone what another user wrote. */
  const bringToPlace = () => page.written && keepWritten(page)
  function forget() {
    drop()
    bringToPlace()
  }
  function save() {
    if (isWritten()) put(JSON.stringify([origin(), ...read()]))
    // What is being sent stays as it was, until that has arrived.
    else if (!isBusy()) drop()
    bringToPlace()
  }
  const pause = useTimeout()
  // Not at each letter: Safari takes a hundred changes of its places in half a minute. And not only when
  // the page is hidden: the camera and the album do not tell.
  watch(read, () => pause.start(save, 500), { deep: true })
  onDepart(save)
  onHide(save)
  onShow(save)
  return { save, forget }
}

/**
 * The same for what is chosen on a page, such as a day: nobody is asked before that is left behind.
 * Answers what forgets it, once it has been ordered.
 */
export function useChosen(name: string, parts: Ref[]) {
  const read = () => JSON.stringify(readParts(parts))
  let first = read()
  const isWritten = () => read() !== first
  const { forget } = useWritten(parts, { isWritten, isBusy: () => false }, () => name)
  return () => {
    first = read()
    forget()
  }
}
