import { expect, test, vi } from 'vitest'
import { processEnvInit } from '@/process.env'
import { mount } from '../../../../tests/mount'
import Notices from './main.vue'

test('urgent notices stand first and do not shorten the paging of the others', async () => {
  processEnvInit()
  const rows = (type: number, count: number) =>
    Array.from({ length: count }, (_, index) => ({ id: `${type}-${index}`, name: '公告' }))
  vi.stubGlobal('fetch', async (_: string, { body }: RequestInit) => {
    const { type, pageNo, pageSize } = JSON.parse(String(body))
    const found = rows(type, type === 1 ? 3 : 102)
    const records = found.slice((pageNo - 1) * pageSize, pageNo * pageSize)
    return Response.json({ errorCode: '00000', data: { records, total: found.length } })
  })
  const { element, page } = mount(Notices, {})
  const count = () => element.querySelectorAll('li').length
  await vi.waitFor(() => expect(count()).toBe(103))
  page.emit('reachBottom')
  await vi.waitFor(() => expect(count()).toBe(105))
  expect(element.textContent).toContain('已经到底啦')
})
