import { ecb } from '@noble/ciphers/aes.js'

const toBytes = (text: string) => new TextEncoder().encode(text)

/** AES-128, ECB with PKCS7 padding. The key has 16 characters; the result is Base64 text. */
export function aesEncrypt(text: string, key: string): string {
  const bytes = ecb(toBytes(key)).encrypt(toBytes(text))
  return btoa(Array.from(bytes, (byte) => String.fromCharCode(byte)).join(''))
}

/** The inverse of `aesEncrypt`. Throws when the text was not made with this key. */
export function aesDecrypt(cipherText: string, key: string): string {
  if (!cipherText) return ''
  const bytes = Uint8Array.from(atob(cipherText), (char) => char.charCodeAt(0))
  return new TextDecoder().decode(ecb(toBytes(key)).decrypt(bytes))
}
