import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, expect, test, vi } from 'vitest'
import { storage } from '@/platform/storage'
import { processEnvInit } from '@/process.env'
import { $http, setupHttp } from '@/utils/http'
import { logins } from '../application'
import { useMainStore } from './main'

const answers: ((city: string) => void)[] = []
vi.mock('@/utils/ask', () => ({
  ask: () =>
    new Promise((resolve) => answers.push((city) => resolve({ addressComponent: { city } }))),
}))

beforeEach(() => {
  localStorage.clear()
  setActivePinia(createPinia())
})

test('a login is there again after a restart, without the identity number', () => {
  const store = useMainStore()
  const written = vi.spyOn(Storage.prototype, 'setItem')
  store.setUserInfo({ id: '1', nick: '小禾', token: 't', openId: 'o' })
  store.updateUserInfo({ memberInfo: { id: '2', idcard: '110101199001011234' } })
  expect(store.userInfo.memberInfo?.idcard).toBe('110101199001011234')
  expect(written.mock.calls.flat().join()).not.toContain('110101')

  setActivePinia(createPinia())
  const restarted = useMainStore()
  expect(restarted.token).toBe('t')
  const user = { id: '1', nick: '小禾', token: 't', openId: 'o' }
  expect(restarted.userInfo).toEqual({ ...user, memberInfo: { id: '2' } })
  restarted.clearLogin()
  expect([restarted.token, restarted.userInfo, storage.get('userInfo')]).toEqual([
    '',
    {},
    undefined,
  ])
  expect(storage.get('openid')).toBe('o')
  restarted.setUserInfo({ id: '2', token: 'u' })
  expect(storage.get('openid')).toBeUndefined()
})

test('leavings of an older version count as absent', () => {
  storage.set('userInfo', 't')
  storage.set('token', { t: 1 })
  storage.set('cityList', { 0: '澜川市' })
  storage.set('linesList', [null])
  storage.set('city', ['澜川市'])
  const { token, cityList, linesList, city } = useMainStore()
  expect([token, cityList, linesList, city]).toEqual(['', [], [], {}])
  expect(storage.get('token')).toBeUndefined()
})

/** A native page, whose writing tells nobody. */
const nativePage = (login: object) => {
  for (const key of ['token', 'shopToken', 'openid', 'userInfo', 'checkToken'])
    localStorage.removeItem(key)
  for (const [key, value] of Object.entries(login)) localStorage.setItem(key, JSON.stringify(value))
}

const anotherWindow = (user: { id?: string; token?: string; nick?: string }) => {
  nativePage(user.token ? { userInfo: user, token: user.token } : {})
  dispatchEvent(new StorageEvent('storage', { key: 'token' }))
}

test('a login whose tokens stand by themselves is whole after a start', () => {
  const record = { id: '1', nick: '小禾' }
  nativePage({ userInfo: record, token: 't', shopToken: 's', openid: 'o', checkToken: 'c' })
  const { userInfo, token, shopToken, checkToken } = useMainStore()
  expect({ userInfo, token, shopToken, checkToken }).toEqual({
    userInfo: { ...record, token: 't', merchantToken: 's', openId: 'o' },
    token: 't',
    shopToken: 's',
    checkToken: 'c',
  })
  expect(storage.get('checkToken')).toBe('c')
})

test('a login that a native page changes counts from the next request on, and never for what the former user sends', async () => {
  processEnvInit()
  const store = useMainStore()
  const sent: string[] = []
  vi.stubGlobal('fetch', async (_: string, { headers }: { headers: Record<string, string> }) => {
    sent.push(headers.Authorization)
    return Response.json({ errorCode: '00000' })
  })
  setupHttp({ logins, onLoginExpired() {} })
  store.setUserInfo({ id: '1', token: 'first', merchantToken: 'shop', openId: 'o' })
  expect(['token', 'shopToken', 'openid'].map((key) => storage.get(key))).toEqual([
    'first',
    'shop',
    'o',
  ])
  nativePage({ userInfo: { id: '1', token: 'first' }, token: 'renewed' })
  await $http.post('/x')
  nativePage({ userInfo: { id: '2' }, token: 'second' })
  const former = $http.post('/order')
  await vi.waitFor(() => expect(store.userInfo.id).toBe('2'))
  await $http.post('/x')
  nativePage({})
  await $http.post('/x')
  expect(store.userInfo).toEqual({})
  expect(sent).toEqual(['renewed', 'second', ''])
  store.setUserInfo({ id: '1', token: 'again' })
  await expect(former).rejects.toThrow()
  expect(sent).toHaveLength(3)
})

test('a login of another window counts here once all of it is written', async () => {
  const store = useMainStore()
  store.setUserInfo({ id: '1', token: 'first' })
  anotherWindow({ id: '2', token: 'first' })
  expect(store.userInfo.id).toBe('1')
  anotherWindow({ id: '2', token: 'second' })
  await vi.waitFor(() => expect(store.userInfo).toEqual({ id: '2', token: 'second' }))
  anotherWindow({})
  await vi.waitFor(() => expect(store.token).toBe(''))
})

test('what another window has changed outlives a late reply of this one', async () => {
  const store = useMainStore()
  store.setUserInfo({ id: '1', token: 't', nick: '小禾' })
  anotherWindow({ id: '1', token: 't', nick: '小满' })
  store.updateUserInfo({ memberInfo: { id: '2' } })
  expect(store.userInfo).toEqual({ id: '1', token: 't', nick: '小满', memberInfo: { id: '2' } })
})

test('a login that storage has no room for ends with this window, whole, or with another', async () => {
  const store = useMainStore()
  store.setUserInfo({ id: '1', token: 't' })
  const { setItem } = Storage.prototype
  const full = vi.spyOn(Storage.prototype, 'setItem').mockImplementation(function (
    this: Storage,
    key,
    value,
  ) {
    if (key === 'userInfo') throw new DOMException('', 'QuotaExceededError')
    setItem.call(this, key, value)
  })
  store.updateUserInfo({ nick: '小禾' })
  store.followLogins()
  expect(store.userInfo).toEqual({ id: '1', token: 't', nick: '小禾' })
  store.setUserInfo({ id: '2', token: 'u' })
  store.followLogins()
  expect(store.token).toBe('u')
  expect(localStorage.getItem('token')).toBeNull()
  full.mockRestore()
  anotherWindow({ id: '3', token: 'v' })
  await vi.waitFor(() => expect(store.userInfo).toEqual({ id: '3', token: 'v' }))
})

test('of two positions the newer one stays, whichever reply comes last', async () => {
  const store = useMainStore()
  const older = store.setLocation({ latitude: 1, longitude: 1 })
  const newer = store.setLocation({ latitude: 2, longitude: 2 })
  answers[1]('澜川市')
  answers[0]('汐屿市')
  await Promise.all([older, newer])
  expect(store.cLocation).toEqual({ latitude: 2, longitude: 2, lastLoginIp: '澜川市' })
})
