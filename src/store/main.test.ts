import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, expect, test, vi } from 'vitest'
import { storage } from '@/platform/storage'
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
  store.setToken('t')
  storage.set('openid', 'o')
  store.setUserInfo({ id: '1', nick: '小禾' })
  store.updateUserInfo({ memberInfo: { id: '2', idcard: '110101199001011234' } })
  expect(store.userInfo.memberInfo?.idcard).toBe('110101199001011234')
  expect(written.mock.calls.flat().join()).not.toContain('110101')

  setActivePinia(createPinia())
  const restarted = useMainStore()
  expect(restarted.token).toBe('t')
  expect(restarted.userInfo).toEqual({ id: '1', nick: '小禾', memberInfo: { id: '2' } })
  restarted.clearLogin()
  expect([restarted.token, restarted.userInfo]).toEqual(['', {}])
  expect(['token', 'userInfo', 'openid'].map((key) => storage.get(key))).toEqual([
    undefined,
    undefined,
    undefined,
  ])
})

test('leavings of an older version count as absent', () => {
  storage.set('token', { type: 'string', data: 't' })
  storage.set('cityList', { 0: '澜川市' })
  storage.set('linesList', [null])
  storage.set('city', ['澜川市'])
  const { token, cityList, linesList, city } = useMainStore()
  expect([token, cityList, linesList, city]).toEqual(['', [], [], {}])
  expect(storage.get('token')).toBeUndefined()
})

test('a logout in another window ends the login here', () => {
  const store = useMainStore()
  store.setToken('t')
  localStorage.removeItem('token')
  dispatchEvent(new StorageEvent('storage', { key: 'token' }))
  expect(store.token).toBe('')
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
