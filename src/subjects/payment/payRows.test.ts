import { expect, test, vi } from 'vitest'
import { ref } from 'vue'
import { useMainStore } from '@/store/main'
import { ask } from '@/utils/ask'
import { settled, setUp } from '../../../tests/mount'
import { usePayRows } from './payRows'

vi.mock('@/utils/ask')

async function rowsFor(options: Parameters<typeof usePayRows>[0]) {
  const records = [4999, 5000].map((cardBalance) => ({ id: `c${cardBalance}`, cardBalance }))
  vi.mocked(ask).mockResolvedValue({ memberBalance: 8000, records })
  const { result: pay } = setUp(() => {
    useMainStore().setUserInfo({ id: 'user', memberInfo: { id: 'member' } })
    return usePayRows(options)
  })
  await settled()
  return pay
}

const [allows, forbids] = [{ useBalancePay: 1 }, { useBalancePay: 0 }]

test.each([
  [[allows], false, [-1, -2, -3, 0, 2]],
  [[allows, forbids], false, [-1, -2, -3]],
  [[allows], true, [-1]],
])('%o, only WeChat %s: rows %o', async (products, onlyWeChat, names) => {
  const pay = await rowsFor({ products: () => products, total: () => 5000, onlyWeChat })
  expect(pay.rows.map(({ name }) => name)).toEqual(names)
})

test('each row has its codes, and a chosen card stays when the total grows and the cards fail', async () => {
  const total = ref(5000)
  const pay = await rowsFor({ products: () => [allows], total: () => total.value })
  expect(pay.fields).toMatchObject({ payMode: undefined, tradeType: '01', payMethod: 4 })
  pay.choose(pay.rows[1])
  expect(pay.fields).toMatchObject({ payMode: '03', tradeType: '04', payMethod: 4 })

  pay.choose(pay.rows[4])
  total.value = 6000
  vi.mocked(ask).mockResolvedValueOnce({ memberBalance: 8000 }).mockRejectedValueOnce({})
  await pay.refresh()
  expect(pay.objection).toContain('余额不足')
  expect(pay.fields).toEqual({
    payMode: '03',
    tradeType: '01',
    payMethod: 20,
    _payMethod: 2,
    relativesCardId: 'c5000',
  })
})
