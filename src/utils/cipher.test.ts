import { createCipheriv } from 'node:crypto'
import { expect, test } from 'vitest'
import { aesDecrypt, aesEncrypt } from './cipher'
import { $decrypt } from './decrypt'

const key = 'sixteen-letters!'

test.each(['{"id":7}', '会员👑等级', 'exactly 16 bytes', '长'.repeat(100_000)])(
  'speaks AES-128-ECB, case %#',
  (text) => {
    const cipher = createCipheriv('aes-128-ecb', key, null)
    const expected = cipher.update(text, 'utf8', 'base64') + cipher.final('base64')
    expect(aesEncrypt(text, key)).toBe(expected)
    expect(aesDecrypt(expected, key)).toBe(text)
  },
)

test('opens member records with the key of the settings', () => {
  expect($decrypt(aesEncrypt('{}', import.meta.env.VITE_MEMBER_KEY))).toBe('{}')
  expect($decrypt('')).toBe('')
  expect(() => $decrypt(aesEncrypt('{}', key))).toThrow()
})
