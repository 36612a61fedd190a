import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, expect, test, vi } from 'vitest'
import { processEnvInit } from '@/process.env'
import { useMainStore } from '@/store/main'
import { aesEncrypt } from '@/utils/cipher'
import { gradeProgress, loadMember } from './member'

beforeEach(() => {
  localStorage.clear()
  setActivePinia(createPinia())
  processEnvInit()
})

const grades = [
  { id: 1, catchValue: 0 },
  { id: 2, catchValue: 300 },
]

test.each([
  ['on the way to the next grade', grades, '1', 150, [300, 0.5, false]],
  ['at the highest grade', grades, 2, 150, [300, 0.5, true]],
  ['more than the next grade needs', grades, 1, 900, [300, 1, false]],
  ['less than nothing', grades, 1, -5, [300, 0, false]],
  ['without experience', grades, 1, undefined, [300, 0, false]],
  ['a target of 0', grades.slice(0, 1), 1, 0, [0, 1, true]],
  ['an unknown grade', grades, 7, 150, undefined],
])('progress: %s', (_, list, gradeId, expValue, expected) => {
  const found = gradeProgress(list, { gradeId, expValue })
  expect(found && [found.total, found.curr, found.isHighest]).toEqual(expected)
})

test('a member record goes to the user who asked for it, be their login renewed, and to no other', async () => {
  const store = useMainStore()
  const data = aesEncrypt('{"gradeName":"金卡会员"}', import.meta.env.VITE_MEMBER_KEY)
  vi.stubGlobal('fetch', async () => Response.json({ errorCode: '00000', data }))

  store.setUserInfo({ id: '1', token: 'first' })
  const early = loadMember()
  localStorage.token = '"renewed"'
  await early
  expect(store.userInfo.memberInfo).toEqual({ gradeName: '金卡会员' })

  const late = loadMember()
  store.clearLogin()
  await expect(late).rejects.toThrow()
  expect(store.userInfo).toEqual({})
})
