import { expect, test } from 'vitest'
import { effectScope } from 'vue'
import { storage } from '@/platform/storage'
import { useCodeCounter } from './codeCounter'

test.each([
  [Date.now() + 30_000, '30秒后重发'],
  [Date.now() - 1, '获取验证码'],
  [Date.now() + 3_600_000, '获取验证码'],
  ['soon', '获取验证码'],
])('a wait until %s goes on after a restart as "%s"', (until, tips) => {
  storage.set('wait', until)
  const scope = effectScope()
  expect(scope.run(() => useCodeCounter({ key: 'wait' }))?.tips.value).toBe(tips)
  scope.stop()
})
