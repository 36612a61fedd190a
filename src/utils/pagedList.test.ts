import { expect, test, vi } from 'vitest'
import { ref, shallowRef } from 'vue'
import { showToast } from '@/platform/dialog'
import { emitEvent } from '@/platform/events'
import { byHand, settled, setUp } from '../../tests/mount'
import { usePagedList } from './pagedList'

vi.mock('@/platform/dialog')

const AS_ASKED = null

/** A list over a service of numbered rows; a reply names its rows, or has those that were asked for. */
function setup(total = 23) {
  const { call, asked } = byHand<number[] | typeof AS_ASKED>()
  const pages: number[] = []
  const all = Array.from({ length: total }, (_, index) => index + 1)
  const { result: rows, page } = setUp(() =>
    usePagedList(
      async ({ pageNo, pageSize }) => {
        pages.push(pageNo)
        const ids = (await call()) ?? all.slice((pageNo - 1) * pageSize, pageNo * pageSize)
        return { records: ids.map((id) => ({ id })), total }
      },
      { lazy: true },
    ),
  )
  const ids = () => rows.list.map(({ id }) => id)
  return { asked, pages, rows, ids, page, bottom: () => page.emit('reachBottom') }
}

test('pages arrive in order, one request at a time, and a failed page is asked for again', async () => {
  const { asked, pages, rows, ids, bottom } = setup()
  rows.reload()
  bottom()
  expect(asked).toHaveLength(1)
  await asked[0].answer(AS_ASKED)
  bottom()
  await asked[1].fail()
  expect(rows.failed).toBe(true)
  bottom()
  await asked[2].answer(AS_ASKED)
  bottom()
  await asked[3].answer(AS_ASKED)
  bottom()
  expect(pages).toEqual([1, 2, 2, 3])
  expect(ids()).toEqual(Array.from({ length: 23 }, (_, index) => index + 1))
  expect(rows.total).toBe(23)
})

test('a row that moved to the next page shows once', async () => {
  const { asked, rows, ids, bottom } = setup(12)
  rows.reload()
  await asked[0].answer(AS_ASKED)
  bottom()
  await asked[1].answer([10, 11])
  expect(ids()).toEqual([1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11])
  expect(rows.total).toBe(11)
})

test('the reply of an older query never lands in a newer list', async () => {
  const { asked, rows, ids } = setup()
  rows.restart()
  rows.restart()
  await asked[1].answer([7])
  await asked[0].answer(AS_ASKED)
  expect(ids()).toEqual([7])
  expect(rows.loading).toBe(false)
})

test('no row outlives its query, however the request for the next one ends', async () => {
  const { call, asked } = byHand<number[]>()
  const word = ref('海')
  const words: string[] = []
  const { result: rows, page } = setUp(() =>
    usePagedList(
      async (_, query) => {
        words.push(query)
        return { records: (await call()).map((id) => ({ id })) }
      },
      { query: () => word.value },
    ),
  )
  await asked[0].answer([1])
  word.value = '山'
  await settled()
  expect([rows.list, rows.loaded]).toEqual([[], false])
  await asked[1].fail()
  expect([rows.list, rows.failed]).toEqual([[], true])
  page.emit('reachBottom')
  expect(asked).toHaveLength(2)
  rows.loadMore()
  await asked[2].answer([2])
  expect([rows.list, words]).toEqual([[{ id: 2 }], ['海', '山', '山']])
})

test('a refresh asks for all that is shown and goes on from there', async () => {
  const { asked, pages, rows, ids, bottom } = setup(25)
  rows.reload()
  await asked[0].answer(AS_ASKED)
  bottom()
  await asked[1].answer(AS_ASKED)
  rows.reload()
  await asked[2].answer(AS_ASKED)
  expect(ids()).toHaveLength(20)
  await asked[3].answer(AS_ASKED)
  expect(ids()).toHaveLength(20)
  bottom()
  await asked[4].answer(AS_ASKED)
  expect(pages).toEqual([1, 2, 1, 2, 3])
  expect(ids()).toEqual(Array.from({ length: 25 }, (_, index) => index + 1))
})

test('a refresh of dealt rows changes none but in its place, and goes on after them', async () => {
  const deals = [['a', 'b'], ['c'], ['x', 'b', 'a'], ['c'], ['d']]
  const load = vi.fn(async () => ({
    records: deals[load.mock.calls.length - 1].map((id) => ({ id, deal: load.mock.calls.length })),
    total: 99,
  }))
  const { result: rows, page } = setUp(() => usePagedList(load, { dealt: true }))
  const shown = () => rows.list.map(({ id, deal }) => id + deal).join(' ')
  await settled()
  page.emit('reachBottom')
  await settled()
  expect(shown()).toBe('a1 b1 c2')
  await rows.reload()
  expect(shown()).toBe('a3 b3 c4')
  page.emit('reachBottom')
  await settled()
  expect(load).toHaveBeenLastCalledWith({ pageNo: 3, pageSize: 10 }, undefined)
  expect(shown()).toBe('a3 b3 c4 d5')
})

test('a failed refresh is repeated, also of a list that has ended and by the network’s return', async () => {
  const { asked, rows, ids } = setup(3)
  rows.reload()
  await asked[0].answer(AS_ASKED)
  rows.reload()
  await asked[1].fail()
  rows.loadMore()
  await asked[2].fail()
  emitEvent('isConnected', true)
  await asked[3].answer([1, 2])
  expect([ids(), rows.failed]).toEqual([[1, 2], false])
})

test('a list in a popup grows as that is scrolled, whatever its page does', async () => {
  const box = document.createElement('div')
  Object.defineProperties(box, { scrollHeight: { value: 2000 }, clientHeight: { value: 400 } })
  const scroller = shallowRef<HTMLElement | null>(null)
  const load = vi.fn(async ({ pageNo }) => ({ records: [{ id: pageNo }], total: 2 }))
  const { result: rows, page } = setUp(() => usePagedList(load, { pageSize: 1, scroller }))
  scroller.value = box
  await settled()
  page.emit('reachBottom')
  expect(load).toHaveBeenCalledOnce()
  box.scrollTop = 1500
  box.dispatchEvent(new Event('scroll'))
  await settled()
  expect(rows.list).toEqual([{ id: 1 }, { id: 2 }])
})

test('a service that sizes its pages itself is asked until all rows have come', async () => {
  const { result: rows, page } = setUp(() =>
    usePagedList(async ({ pageNo }) => ({ records: [{ id: pageNo }], total: 2 })),
  )
  for (let turn = 0; turn < 3; turn++) {
    await settled()
    page.emit('reachBottom')
  }
  await settled()
  expect(rows.list).toEqual([{ id: 1 }, { id: 2 }])
})

test('a refresh skips no page of a service that sizes them itself', async () => {
  const { result: rows, page } = setUp(() =>
    usePagedList(async ({ pageNo }) => ({ records: [{ id: pageNo }], total: 9 })),
  )
  await settled()
  page.emit('reachBottom')
  await settled()
  await rows.reload()
  expect(rows.list).toEqual([{ id: 1 }, { id: 2 }])
  await rows.loadMore()
  expect(rows.list).toEqual([{ id: 1 }, { id: 2 }, { id: 3 }])
})

test('a user’s own rows go with the login, once their page shows, and return with it', async () => {
  const { asked, rows, ids, page } = setup(2)
  rows.reload()
  await asked[0].answer(AS_ASKED)
  emitEvent('loginChanged', true)
  expect(asked).toHaveLength(1)
  page.emit('show')
  await asked[1].fail({ errorCode: '00010' })
  expect([ids(), rows.needsLogin]).toEqual([[], true])
  emitEvent('loginChanged', false)
  await asked[2].answer(AS_ASKED)
  expect(ids()).toEqual([1, 2])
})

test('why more rows are refused is said, but not where they are renewed', async () => {
  const { asked, rows } = setup(2)
  const refuse = (message: string) => asked[asked.length - 1].fail({ errorCode: '20001', message })
  rows.reload()
  await refuse('维护中')
  rows.reload()
  await asked[1].answer(AS_ASKED)
  await rows.loadMore()
  rows.reload()
  await refuse('renewed')
  expect(vi.mocked(showToast).mock.calls).toEqual([['维护中']])
})
