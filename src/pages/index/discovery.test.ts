import { expect, test, vi } from 'vitest'
import { nextTick } from 'vue'
import { useMainStore } from '@/store/main'
import type { City } from '@/subjects/cities/api'
import { $http } from '@/utils/http'
import { mount } from '../../../tests/mount'
import { useDiscovery } from './discovery'

const entry = (id: string) => ({ id, srcId: id, src_type: 'scenic', name: id })
const feeds: Record<string, string[][]> = {
  A: [['a1', 'a2'], ['a2', 'a3'], ['a4'], ['a1', 'a4'], ['a5']],
  B: [['b1']],
}

function openFeed() {
  let feed!: ReturnType<typeof useDiscovery>
  const { page } = mount(
    {
      setup() {
        feed = useDiscovery()
        return () => null
      },
    },
    {},
  )
  const shown = () => feed.list.map(({ id }) => id).join(' ')
  const chooseCity = (areaCode: string) => useMainStore().setCity({ areaCode } as City)
  return { feed, page, shown, chooseCity }
}

test('on a weak signal the pinned entries come with the feed', async () => {
  vi.useFakeTimers()
  vi.spyOn($http, 'post').mockImplementation(async (path) => {
    await new Promise((goOn) => setTimeout(goOn, 6000))
    if (path.endsWith('Recommend')) throw new Error('no recommendations today')
    const records = [entry(path.endsWith('WithTop') ? 'top' : 'a1')]
    return { errorCode: '00000', data: { records } } as never
  })
  const { shown, chooseCity } = openFeed()
  chooseCity('A')
  await vi.advanceTimersByTimeAsync(6000)
  vi.useRealTimers()
  expect(shown()).toBe('top a1')
})

test('the feed starts with the pinned entries, shows each entry once and belongs to one city', async () => {
  const failing = new Set(['A/2'])
  const asked: string[] = []
  vi.spyOn($http, 'post').mockImplementation(async (path, body) => {
    const { areaCode, pageNo } = body as { areaCode: string; pageNo: number }
    const reply = (data: unknown) => ({ errorCode: '00000', data }) as never
    if (path.endsWith('Recommend')) throw new Error('no recommendations today')
    if (path.endsWith('WithTop')) return reply({ records: [entry(`${areaCode}-top`), entry('a2')] })
    asked.push(`${areaCode}/${pageNo}`)
    if (failing.delete(`${areaCode}/${pageNo}`)) throw new Error('no network')
    return reply({ records: (feeds[areaCode]?.[pageNo - 1] ?? []).map(entry) })
  })

  const { feed, page, shown, chooseCity } = openFeed()
  const scrollOn = async () => {
    page.emit('reachBottom')
    await vi.waitFor(() => expect(feed.loading).toBe(false))
  }

  chooseCity('A')
  await vi.waitFor(() => expect(shown()).toBe('A-top a2 a1'))
  await scrollOn()
  expect(feed.failed).toBe(true)
  for (const more of ['a3', 'a4', '', '']) {
    await scrollOn()
    expect(shown().endsWith(more)).toBe(true)
  }
  expect(shown()).toBe('A-top a2 a1 a3 a4')
  expect(asked).toEqual(['A/1', 'A/2', 'A/2', 'A/3', 'A/4'])

  for (const areaCode of ['B', 'A', 'B']) {
    chooseCity(areaCode)
    await nextTick()
    expect(shown()).toBe('')
  }
  await vi.waitFor(() => expect(shown()).toBe('B-top a2 b1'))
})
