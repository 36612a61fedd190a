import { expect, test } from 'vitest'
import { createApp, defineComponent, h } from 'vue'
import { emitEvent } from '@/platform/events'
import { pageKey } from '@/platform/lifecycle'
import { Page } from '@/platform/pageStack'
import type { Paged, PageRequest } from './endpoint'
import { usePagedRefs } from './pagedList'

interface Row {
  id: number
}

/** A service of numbered rows whose replies are given by hand. */
function setup(count = 23) {
  const asked: {
    pageNo: number
    answer: (rows?: number[]) => Promise<void>
    fail: () => Promise<void>
  }[] = []
  const page = new Page({ path: '/' })
  const load = ({ pageNo, pageSize }: PageRequest) =>
    new Promise<Paged<Row>>((resolve, reject) => {
      const start = (pageNo - 1) * pageSize
      const ids = Array.from({ length: count }, (_, index) => index + 1)
      const settled = () => new Promise<void>((done) => setTimeout(done))
      asked.push({
        pageNo,
        answer: (rows = ids.slice(start, start + pageSize)) => {
          resolve({ records: rows.map((id) => ({ id })), total: count })
          return settled()
        },
        fail: () => {
          reject(new Error('no network'))
          return settled()
        },
      })
    })
  let rows!: ReturnType<typeof usePagedRefs<Row>>
  const host = defineComponent(() => {
    rows = usePagedRefs<Row>(load)
    return () => h('i')
  })
  const app = createApp(host)
  app.provide(pageKey, page)
  app.mount(document.createElement('div'))
  const ids = () => rows.list.value.map(({ id }) => id)
  return { asked, rows, ids, bottom: () => page.emit('reachBottom') }
}

test('pages arrive in order, one request at a time, and a failed page is asked for again', async () => {
  const { asked, rows, ids, bottom } = setup()
  rows.reload()
  bottom()
  expect(asked).toHaveLength(1)
  await asked[0].answer()
  bottom()
  await asked[1].fail()
  expect(rows.failed.value).toBe(true)
  bottom()
  await asked[2].answer()
  bottom()
  await asked[3].answer()
  bottom()
  expect(asked.map(({ pageNo }) => pageNo)).toEqual([1, 2, 2, 3])
  expect(ids()).toEqual(Array.from({ length: 23 }, (_, index) => index + 1))
  expect(rows.total.value).toBe(23)
})

test('a row that moved to the next page shows once', async () => {
  const { asked, rows, ids, bottom } = setup(12)
  rows.reload()
  await asked[0].answer()
  bottom()
  await asked[1].answer([10, 11])
  expect(ids()).toEqual([1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11])
  expect(rows.total.value).toBe(11)
})

test('the reply of an older query never lands in a newer list', async () => {
  const { asked, rows, ids } = setup()
  rows.reload()
  rows.reload()
  await asked[1].answer([7])
  await asked[0].answer()
  expect(ids()).toEqual([7])
  expect(rows.loading.value).toBe(false)
})

test('a refresh asks for all that is shown and goes on from there', async () => {
  const { asked, rows, ids, bottom } = setup(25)
  rows.reload()
  await asked[0].answer()
  bottom()
  await asked[1].answer()
  rows.refresh()
  expect(ids()).toHaveLength(20)
  await asked[2].answer()
  expect(ids()).toHaveLength(20)
  bottom()
  await asked[3].answer()
  expect(asked.map(({ pageNo }) => pageNo)).toEqual([1, 2, 1, 3])
  expect(ids()).toEqual(Array.from({ length: 25 }, (_, index) => index + 1))
})

test('a failed refresh is repeated, also of a list that has ended and by the network’s return', async () => {
  const { asked, rows, ids } = setup(3)
  rows.reload()
  await asked[0].answer()
  rows.refresh()
  await asked[1].fail()
  rows.loadMore()
  await asked[2].fail()
  emitEvent('isConnected', true)
  await asked[3].answer([1, 2])
  expect([ids(), rows.failed.value]).toEqual([[1, 2], false])
})
