import { aesDecrypt } from './cipher'

/** Opens enciphered replies, by default those of the member service. */
export const $decrypt = (cipherText: string, key = import.meta.env.VITE_MEMBER_KEY) =>
  aesDecrypt(cipherText, key)
