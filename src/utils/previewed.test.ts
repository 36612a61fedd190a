import { afterEach, expect, test, vi } from 'vitest'
import { processEnv, processEnvInit } from '@/process.env'
import { setUp } from '../../tests/mount'
import { usePreviewed } from './previewed'

processEnvInit()
afterEach(() => {
  vi.unstubAllGlobals()
  vi.unstubAllEnvs()
})

const [parent, sibling] = [{}, {}]

test.each([
  [processEnv.HOST, parent, '定稿'],
  ['https://editor.example', parent, '定稿'],
  ['https://editor.example.evil.example', parent, undefined],
  ['null', parent, undefined],
  [processEnv.HOST, sibling, undefined],
])('only the parent on a trusted host is heard: %s', (origin, source, name) => {
  vi.stubGlobal('parent', parent)
  vi.stubEnv('VITE_TRUSTED_HOSTS', 'editor.example')
  const { result: record, unmount } = setUp(usePreviewed<{ name: string }>)
  dispatchEvent(Object.assign(new Event('message'), { origin, source, data: '{"name":"定稿"}' }))
  expect(record.value.name).toBe(name)
  unmount()
})
