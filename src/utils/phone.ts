import { showActionSheet, showModal } from '@/platform/dialog'
import { storage } from '@/platform/storage'
import { $callPhone } from './globalMethods'

const PERMISSION = 'callPhone_permission'

/** The numbers in a text; each service parts them in its own way. */
export const phonesOf = (text: string | null | undefined, separator: string) =>
  (text ?? '')
    .split(separator)
    .map((number) => number.trim())
    .filter(Boolean)

const NUMBER = /(?:\+86-?)?(400\d{6,10}|0\d{2,3}-?\d{7,8}(?:-?\d{1,4})?|1[3-9]\d{9})/g

/** The numbers among the words of an entry, without the country code. */
export const extractPhoneNumbers = (entry: string) =>
  [...entry.matchAll(NUMBER)].map(([, number]) => number)

/** The number of an entry that has words too. */
export const numberIn = (entry: string) => extractPhoneNumbers(entry)[0] ?? entry

async function choose(numbers: readonly string[], read: (entry: string) => string) {
  if (numbers.length < 2) return numbers[0]
  const index = await showActionSheet([...numbers])
  return index === null ? undefined : read(numbers[index])
}

const consents = async () =>
  storage.get(PERMISSION) === 'authorized' ||
  showModal({
    title: '申请拨打电话',
    content: '使用电话功能直接拨打电话',
    confirmText: '允许拨打',
  })

/**
 * Calls a number, or the one that the visitor picks of several; `read` takes it from a picked
 * entry that has words too. The first call asks for consent.
 */
export async function callPhone(
  numbers: string | readonly string[] | null | undefined,
  read = (entry: string) => entry,
) {
  const number = await choose(typeof numbers === 'string' ? [numbers] : (numbers ?? []), read)
  if (!number || !(await consents())) return
  $callPhone(number)
  storage.set(PERMISSION, 'authorized')
}
