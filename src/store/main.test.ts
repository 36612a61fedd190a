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
  store.setUserInfo({ id: '1', nick: '小禾', token: 't' })
  store.updateUserInfo({ memberInfo: { id: '2', idcard: '110101199001011234' } })
  expect(store.userInfo.memberInfo?.idcard).toBe('110101199001011234')
  expect(written.mock.calls.flat().join()).not.toContain('110101')

  setActivePinia(createPinia())
  const restarted = useMainStore()
  expect(restarted.token).toBe('t')
  expect(restarted.userInfo).toEqual({ id: '1', nick: '小禾', token: 't', memberInfo: { id: '2' } })
  restarted.clearLogin()
  expect([restarted.token, restarted.userInfo, storage.get('userInfo')]).toEqual([
    '',
    {},
    undefined,
  ])
})

test('leavings of an older version count as absent', () => {
  storage.set('userInfo', 't')
  storage.set('cityList', { 0: '澜川市' })
  storage.set('linesList', [null])
  storage.set('city', ['澜川市'])
  const { token, cityList, linesList, city } = useMainStore()
  expect([token, cityList, linesList, city]).toEqual(['', [], [], {}])
  expect(storage.get('userInfo')).toBeUndefined()
})

const anotherWindow = (user: object) => {
  localStorage.setItem('userInfo', JSON.stringify(user))
  dispatchEvent(new StorageEvent('storage', { key: 'userInfo' }))
}

test('a login of another window counts here at once', () => {
  const store = useMainStore()
  store.setUserInfo({ id: '1', token: 'first' })
  anotherWindow({ id: '2', token: 'second' })
  expect(store.userInfo).toEqual({ id: '2', token: 'second' })
  anotherWindow({})
  expect(store.token).toBe('')
})

test('what another window has changed outlives a late reply of this one', async () => {
  const store = useMainStore()
  store.setUserInfo({ id: '1', token: 't', nick: '小禾' })
  anotherWindow({ id: '1', token: 't', nick: '小满' })
  store.updateUserInfo({ memberInfo: { id: '2' } })
  expect(store.userInfo).toEqual({ id: '1', token: 't', nick: '小满', memberInfo: { id: '2' } })
})

test('a record that storage has no room for ends with the login, also in another window', async () => {
  const store = useMainStore()
  store.setUserInfo({ id: '1', token: 't' })
  const full = vi.spyOn(Storage.prototype, 'setItem').mockImplementation(() => {
    throw new DOMException('', 'QuotaExceededError')
  })
  store.updateUserInfo({ nick: '小禾' })
  expect(store.userInfo).toEqual({ id: '1', token: 't', nick: '小禾' })
  full.mockRestore()
  anotherWindow({})
  await vi.waitFor(() => expect(store.token).toBe(''))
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
