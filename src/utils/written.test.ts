import { expect, test, vi } from 'vitest'
import { ref } from 'vue'
import { usePage } from '@/platform/lifecycle'
import type { Page } from '@/platform/pageStack'
import { stack } from '@/platform/userPages'
import { useMainStore } from '@/store/main'
import type { UserInfo } from '@/subjects/member/api'
import { byHand, settled, setUp } from '../../tests/mount'
import { useAction } from './action'

vi.mock('@/platform/dialog', () => ({ showModal: async () => true, showToast: vi.fn() }))

/** A form of a user, on a page that had kept something before a reload. */
function openForm(id: string, written?: Page['written']) {
  const { call, asked } = byHand<void>()
  const { result, page } = setUp(() => {
    useMainStore().setUserInfo({ id } as UserInfo)
    usePage().written = written
    const text = ref('')
    // Whoever is told of the success may leave the app before the form does.
    const after = () => new Promise(() => {})
    const send = useAction(call, { draft: () => text.value, keeps: [text], after })
    return { text, send }
  })
  page.emit('show')
  const leave = () => page.emit('hide')
  return { ...result, page, asked, leave }
}

function write() {
  const form = openForm('1')
  form.text.value = '崖边风很大'
  form.leave()
  return form
}

test('what was written is given back to its user alone, and counts as written', () => {
  const { written } = write().page
  const { text, page } = openForm('1', written)
  expect([text.value, page.isWritten]).toEqual(['崖边风很大', true])
  const other = openForm('2', written)
  expect(other.text.value).toBe('')
  // Its user may still come back.
  other.leave()
  expect(openForm('1', other.page.written).text.value).toBe('崖边风很大')
})

test('what was written before a login is given to whoever logs in, and to nobody after them', () => {
  const { text, leave, page } = openForm('')
  text.value = '崖边风很大'
  leave()
  expect(openForm('1', page.written).text.value).toBe('崖边风很大')
  useMainStore().setUserInfo({ id: '1', token: 't' } as UserInfo)
  useMainStore().clearLogin()
  expect(openForm('2', page.written).text.value).toBe('')
})

test('an empty form leaves what another user has written in its place', () => {
  const { page } = openForm('2')
  stack.push(page)
  history.replaceState({ index: 0, written: 'theirs' }, '')
  page.emit('show')
  expect(history.state.written).toBe('theirs')
  stack.length = 0
})

test('the last letters before the tap are kept, too', async () => {
  const { text, send, page } = openForm('1')
  text.value = '崖边风很大'
  send()
  await settled()
  expect(openForm('1', page.written).text.value).toBe('崖边风很大')
})

test('it is kept while it is sent, and gone once that has arrived', async () => {
  const { send, asked, leave, page } = write()
  const isKept = () => Boolean(openForm('1', page.written).text.value)
  send()
  await settled()
  leave()
  expect(isKept()).toBe(true)
  await asked[0].fail()
  leave()
  expect(isKept()).toBe(true)
  send()
  await settled()
  await asked[1].answer()
  leave()
  expect(isKept()).toBe(false)
})

test('what is given up is gone before the page is', async () => {
  const { send, page } = write()
  await send.abandon(() => expect(openForm('1', page.written).text.value).toBe(''))
  expect.assertions(1)
})
