import { afterAll, beforeEach, expect, test, vi } from 'vitest'
import { serviceTime } from '@/platform/clock'
import { setPresent } from '@/platform/presence'
import { processEnv, processEnvInit } from '@/process.env'
import { lacksLogin } from './failure'
import { $http, setupHttp } from './http'

const onLoginExpired = vi.fn()
let logins: ReturnType<Parameters<typeof setupHttp>[0]['logins']>
const send = vi.fn()

const answer = (body: unknown, status = 200) =>
  send.mockImplementation(async () => new Response(JSON.stringify(body), { status }))

// It runs apart from the others, whose clock it would move: see vitest.config.ts.
afterAll(() => vi.resetModules())

beforeEach(() => {
  vi.clearAllMocks()
  vi.stubGlobal('fetch', send)
  processEnvInit()
  logins = {}
  setupHttp({ logins: () => logins, onLoginExpired })
  answer({ errorCode: '00000', data: 1 })
})

const lastRequest = () => {
  const [address, { headers }] = send.mock.lastCall as [string, { headers: Record<string, string> }]
  return { ...headers, address, Authorization: headers.Authorization }
}

test('each service gets the login that is meant for it, other hosts get none', async () => {
  logins = { token: 'user' }
  const { ADMIN_API, KVT_API, SCENIC_API, BURY } = processEnv
  expect(await $http.post(`${KVT_API}/a`).then(lastRequest)).toMatchObject({
    Authorization: 'user',
  })
  logins.shopToken = 'shop'
  for (const [address, token] of [
    ['property/getValue', 'user'],
    ['/property/getValue', 'user'],
    [`${BURY}/x`, 'user'],
    [`${KVT_API}/x`, 'shop'],
    [`${SCENIC_API}/x`, 'shop'],
    [`${ADMIN_API}/x`, ''],
    [`${SCENIC_API}-other/x`, ''],
    [`${KVT_API}/../../elsewhere`, ''],
    [`https://elsewhere.example/kvt/?to=${KVT_API}`, ''],
    ['https://localhost@elsewhere.example/tarn-manage/kvt/x', ''],
  ]) {
    await $http.post(address)
    expect([address, lastRequest().Authorization]).toEqual([address, token])
  }
  await $http.post('x', {}, { header: { Authorization: 'own' } })
  expect(lastRequest()).toMatchObject({
    address: `${processEnv.BASE_URL}/x`,
    Authorization: 'own',
    source: processEnv.SOURCE,
    scenarios: '3',
  })
})

test.each([
  ['a failure rejects', { errorCode: '20001', message: '已售罄' }, true],
  ['a failure without a message resolves', { errorCode: '20001', message: '' }, false],
])('%s', async (_, reply, rejects) => {
  answer(reply)
  const request = $http.post('/x')
  await (rejects ? expect(request).rejects.toEqual(reply) : expect(request).resolves.toEqual(reply))
})

test('what one user waits for does not go on while another is here, and then counts as lost', async () => {
  setPresent('visitor', '1')
  let answer = (_: Response) => {}
  send.mockReturnValueOnce(new Promise((resolve) => (answer = resolve)))
  const goesOn = vi.fn()
  const refused = $http.post('x').then(goesOn, goesOn)
  setPresent('visitor', '2')
  answer(Response.json({ errorCode: '00001', message: '余额不足' }))
  await $http.post('x')
  expect(goesOn).not.toHaveBeenCalled()

  setPresent('visitor', '1')
  await refused
  expect(goesOn.mock.lastCall?.[0]).toBeInstanceOf(Error)
})

test('what was asked for without a login reaches whoever logs in meanwhile', async () => {
  setPresent('visitor', '1')
  setPresent('visitor')
  const reply = $http.post('x')
  setPresent('visitor', '2')
  expect(await reply).toEqual({ errorCode: '00000', data: 1 })
})

test('an expired login is reported for the service that refused it', async () => {
  answer({ errorCode: '00014', message: '登录失效' })
  await expect($http.post(`${processEnv.ADMIN_API}/x`)).rejects.toBeTruthy()
  expect(onLoginExpired).toHaveBeenLastCalledWith(true)
  answer({ errorCode: '00002', message: '登录失效' }, 401)
  await expect($http.post('/x')).rejects.toSatisfy(lacksLogin)
  expect(onLoginExpired).toHaveBeenLastCalledWith(false)
  await expect($http.post(`${processEnv.ADMIN_API}/x`)).rejects.toSatisfy(lacksLogin)
  expect(onLoginExpired).toHaveBeenLastCalledWith(true)
})

test.each([
  { reads: true, requests: 2 },
  { reads: false, requests: 1 },
])('after an expired login only a reading call is sent again: $reads', async (row) => {
  send.mockClear()
  logins = { token: 'old' }
  onLoginExpired.mockImplementationOnce(() => {
    logins = {}
  })
  send.mockImplementation(async (_, { headers }) =>
    Response.json(
      headers.Authorization
        ? { errorCode: '00002', message: '登录失效' }
        : { errorCode: '00000', data: 'menu' },
    ),
  )
  const reply = await $http.post('/x', {}, { reads: row.reads }).catch(() => null)
  expect(reply?.data).toBe(row.reads ? 'menu' : undefined)
  expect(send).toHaveBeenCalledTimes(row.requests)
  expect(onLoginExpired).toHaveBeenCalledOnce()
})

test('the refusal of an earlier login leaves the present one alone', async () => {
  logins = { token: 'old' }
  answer({ errorCode: '00002', message: '登录失效' })
  const request = $http.post('/x')
  logins = { token: 'new' }
  await expect(request).rejects.toBeTruthy()
  expect(onLoginExpired).not.toHaveBeenCalled()
})

test('a phone whose clock is wrong follows that of the services, but no late reply', async () => {
  const ahead = () => Math.round((serviceTime() - Date.now()) / 60_000)
  const replyAt = (minutes: number, way = 0) => {
    const headers = { Date: new Date(Date.now() + minutes * 60_000).toUTCString() }
    send.mockImplementation(async () => {
      vi.setSystemTime(Date.now() + way)
      return new Response('{"errorCode":"00000"}', { headers })
    })
    return $http.post('x')
  }
  vi.useFakeTimers()
  for (const [minutes, way, expected] of [
    [0, 0, 0],
    [-20, 0, -20],
    [5, 60_000, -20],
    [0, 0, 0],
  ]) {
    await replyAt(minutes, way)
    expect(ahead()).toBeCloseTo(expected)
  }
  vi.useRealTimers()
})
