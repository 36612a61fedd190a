import { beforeEach, expect, test, vi } from 'vitest'
import { processEnv, processEnvInit } from '@/process.env'
import { addressOf, ask, readingAt } from './ask'
import { changing, type Endpoint, reading } from './endpoint'

vi.mock('@/platform/dialog')
processEnvInit()

const send = vi.fn()
vi.stubGlobal('fetch', send)
const reply = (body: unknown) => send.mockImplementation(async () => Response.json(body))
beforeEach(() => {
  send.mockReset()
})

test.each([{ errorCode: '20001', message: '', data: 1 }, null])(
  '%o is no success',
  async (body) => {
    reply(body)
    await expect(ask(changing('KVT_API', '/cancel'))).rejects.toEqual(body)
  },
)

test.each([
  ['data', { errorCode: '00000', data: 0 }, 0],
  [
    'fields',
    { errorCode: '00000', data: [], total: 3 },
    { errorCode: '00000', data: [], total: 3 },
  ],
  ['bare', { route: 1 }, { route: 1 }],
] as const)('gives a reply that is declared as %s', async (kind, body, given) => {
  reply(body)
  expect(await ask(reading<void, unknown>('BASE_URL', '/x', { reply: kind }))).toEqual(given)
})

test.each([
  ['a visitor', { latitude: 36 }, [{ distance: 300 }]],
  ['nobody', { latitude: undefined }, [{}]],
])('a search around a centre brings distances for %s', async (_, visitor, found) => {
  reply({ errorCode: '00000', data: [{ distance: 300 }] })
  const around = reading<{ latitude: number }, object[]>('BASE_URL', '/x')
  expect(await ask(around, { latitude: 35 }, { visitor })).toEqual(found)
  expect(JSON.parse(send.mock.lastCall?.[1].body)).toEqual({ latitude: 35 })
})

test('an id from a link stays one step of the path', async () => {
  const notice = reading<{ id: string; lang?: string }>('SCENIC_API', '/notice/:id', {
    method: 'GET',
  })
  reply({ errorCode: '00000' })
  await ask(notice, { id: 'a?b', lang: 'zh' })
  expect(send.mock.calls[0][0]).toBe(`${processEnv.SCENIC_API}/notice/a%3Fb?lang=zh`)
  for (const id of ['..', '../a', '..\\a']) await expect(ask(notice, { id })).rejects.toThrow()
  expect(send).toHaveBeenCalledOnce()
})

test.each([
  ['/article/queryForDetail', true],
  ['article/queryForDetail?a=1', true],
  [`${processEnv.SCENIC_API}/x/queryForDetail`, true],
  ['/strategy/details', true],
  [`${processEnv.ADMIN_API}/x/queryForDetail`, false],
  ['/article/delete', false],
  ['../elsewhere/queryForDetail', false],
  ['..%2felsewhere/queryForDetail', false],
  ['..%252felsewhere/queryForDetail', false],
  ['..;/elsewhere/queryForDetail', false],
  ['/a/..%5C..%5Celsewhere/queryForDetail', false],
  ['https://elsewhere.example/queryForDetail', false],
  ['https://', false],
])('a link names the call %s: %s', (address, isNamed) => {
  // Phones of before 2023 lack it.
  vi.spyOn(URL, 'canParse').mockImplementation(() => {
    throw new TypeError('URL.canParse is not a function')
  })
  const call = readingAt(address)
  expect(Boolean(call)).toBe(isNamed)
  if (call && address.startsWith('http')) expect(addressOf(call)).toBe(address)
})

test('each call is declared once, and a link names none that changes something', () => {
  const modules = import.meta.glob<object>('../subjects/*/*api.ts', { eager: true })
  // Declarations may stand in tables.
  const found = new Set<Endpoint<never, unknown>>()
  const visit = (value: unknown) => {
    if (!value || typeof value !== 'object') return
    if ('reads' in value) found.add(value as never)
    else Object.values(value).forEach(visit)
  }
  for (const module of Object.values(modules)) Object.values(module).forEach(visit)
  const calls = [...found].map(({ service, path, method }) => `${method} ${service} ${path}`)
  expect(calls.filter((call, index) => calls.indexOf(call) !== index)).toEqual([])
  const isNamed = ({ service, path }: Endpoint<never, unknown>) =>
    readingAt(processEnv[service] + path)
  expect([...found].filter((call) => !call.reads && isNamed(call))).toEqual([])
})
