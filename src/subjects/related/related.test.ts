import { expect, test, vi } from 'vitest'
import { ask } from '@/utils/ask'
import { byHand, settled, setUp } from '../../../tests/mount'
import { useRelated } from './related'

vi.mock('@/utils/ask')

function setup() {
  const { call, asked } = byHand<unknown>()
  vi.mocked(ask).mockImplementation(call)
  const report = vi.fn()
  const { result: related } = setUp(() => useRelated(() => undefined, report))
  return { related, asked, report, names: () => related.tabs.map(({ name }) => name) }
}

test('two loads at once leave each tab once, and the newer one is told', async () => {
  const { related, asked, report, names } = setup()
  related.load({ links: { productList: ['1'] } })
  related.load({ links: { productList: ['2'] } })
  await asked[1].answer([{ id: '2' }])
  await asked[0].answer([{ id: '1' }])
  expect(names()).toEqual(['商品'])
  expect(report.mock.calls).toEqual([[{ pList: [{ id: '2' }], sList: [] }]])
})

test('products that are no longer sold leave the spots alone; a failed tab stops waiting', async () => {
  const { related, asked, names } = setup()
  related.load({ links: { productList: ['1'], scenicList: ['2'] } })
  await asked[0].answer([])
  await asked[1].answer([{ id: '2' }])
  expect([names(), related.active]).toEqual([['景区'], 'scenic'])

  related.choose('scenic')
  await settled()
  expect(related.rows.state).toBe('waiting')
  await asked[2].fail()
  expect([related.rows.state, names()]).toEqual(['failed', ['景区']])
})
