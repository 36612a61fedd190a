import { expect, test, vi } from 'vitest'
import { ref } from 'vue'
import { showToast } from '@/platform/dialog'
import { emitEvent } from '@/platform/events'
import { byHand, settled, setUp } from '../../tests/mount'
import { useLoad } from './load'

vi.mock('@/platform/dialog')

test('only the reply of the present query shows, and nothing of the one before', async () => {
  const { call, asked } = byHand<string>()
  const day = ref(1)
  const { result: load } = setUp(() => useLoad(call, { query: () => day.value }))
  await settled()
  await asked[0].answer('first')
  day.value = 2
  await settled()
  expect([load.state, load.data]).toEqual(['waiting', undefined])
  day.value = 3
  await settled()
  await asked[2].answer('third')
  await asked[1].answer('second')
  expect([load.state, load.data]).toEqual(['shown', 'third'])
})

test('failed is not gone, and the network’s return asks again', async () => {
  const { call, asked } = byHand<string | null>()
  const { result: load } = setUp(() => useLoad(call))
  await settled()
  await asked[0].fail()
  expect(load.state).toBe('failed')
  emitEvent('isConnected', true)
  await asked[1].answer(null)
  expect(load.state).toBe('gone')
})

test('a return asks in place, and a reply after the page has closed tells nobody', async () => {
  const { call, asked } = byHand<string>()
  const shown = vi.fn()
  const { result, page, unmount } = setUp(() => useLoad(call, { refreshOnReturn: true, shown }))
  await settled()
  page.emit('show')
  await asked[0].answer('first')
  page.emit('hide')
  page.emit('show')
  expect([asked.length, result.data]).toEqual([2, 'first'])
  unmount()
  await asked[1].answer('late')
  expect(shown.mock.calls).toEqual([['first']])
})

test('what belongs to a beginning follows the first reply only, once the page is seen', async () => {
  const { call, asked } = byHand<string>()
  const id = ref(1)
  const begun = vi.fn()
  const { result, page } = setUp(() => useLoad(call, { query: () => id.value, begun }))
  page.emit('show')
  page.emit('hide')
  await settled()
  await asked[0].fail()
  result.reload()
  await asked[1].answer('first')
  expect(begun).not.toHaveBeenCalled()
  page.emit('show')
  result.reload()
  await asked[2].answer('again')
  id.value = 2
  await settled()
  await asked[3].answer('other')
  expect(begun.mock.calls).toEqual([['first'], ['other']])
})

test('why it is refused is said once to whoever waits for it, and to nobody who has it or has left', async () => {
  const { call, asked } = byHand<string>()
  const { result, page } = setUp(() => useLoad(call))
  const refuse = (message: string) => asked[asked.length - 1].fail({ errorCode: '20001', message })
  page.emit('show')
  await settled()
  await refuse('维护中')
  result.reload()
  await refuse('known')
  result.refresh()
  await refuse('仍在维护')
  result.reload()
  await asked[3].answer('first')
  // What is there is not missed.
  emitEvent('retried', page)
  result.reload()
  await refuse('renewed')
  page.renew({ byHand: true })
  await refuse('请稍后再刷新')
  page.emit('hide')
  result.restart()
  await refuse('left')
  page.emit('show')
  result.reload()
  await refuse('已下架')
  expect(vi.mocked(showToast).mock.calls.flat()).toEqual([
    '维护中',
    '仍在维护',
    '请稍后再刷新',
    '已下架',
  ])
})
