import { pageChannel } from '@/platform/channel'
import { onEvent } from '@/platform/events'
import { useMainStore } from '@/store/main'
import { ask } from '@/utils/ask'
import { isSame } from '@/utils/ids'
import { useLoad } from '@/utils/load'
import { open } from '@/utils/open'
import type { Book } from '@/utils/tries'
import { isIdCard, isMobile } from '@/utils/validate'
import {
  type AddressRecord,
  addressCalls,
  type ContactForm,
  type ContactRecord,
  contactCalls,
} from './api'

declare module '@/platform/events' {
  interface GlobalEvents {
    createContact: [ContactRecord]
    updateContact: [ContactRecord]
    delContect: [contactId: string]
    selectAddr: [AddressRecord]
  }
}

/** The list of addresses, as a checkout opens it. */
export const addressPicker = pageChannel<void, { selectAddr: [AddressRecord] }>(
  '/pages/myPKG/contacts/main',
)

export const INVALID_ID_CARD = '请输入有效的身份证号码'

/** Without a record, the editors make a new one. */
export const editContact = (contact?: ContactRecord) =>
  open('/pages/myPKG/contacts/addContacts', { contactId: contact?.contactId })

export const editAddress = (address?: AddressRecord) =>
  open('/pages/myPKG/contacts/addAddr', { id: address?.id })

export const loadContacts = async () => (await ask(contactCalls.list)) ?? []

export const loadAddresses = async () =>
  (await ask(addressCalls.list, { userId: useMainStore().userInfo.mchUserId })) ?? []

const nameOf = ({ name, phone }: { name: string; phone: string }) => `${name} ${phone}`

export const contactBook = {
  noun: '常用联系人',
  list: loadContacts,
  idOf: ({ contactId }) => contactId,
  nameOf,
} satisfies Book<ContactRecord>

export const addressBook = {
  noun: '收货地址',
  list: loadAddresses,
  idOf: ({ id }) => id,
  nameOf,
} satisfies Book<AddressRecord>

/** The user's travellers, in step with what their editor changes. */
export function useContacts(shown?: (contacts: ContactRecord[]) => unknown) {
  const book = useLoad(loadContacts, { personal: true, shown, book: contactBook })
  onEvent('createContact', (created) => {
    const others = book.data?.filter(({ contactId }) => !isSame(contactId, created.contactId))
    if (others) book.data = [...others, created]
    else book.reload()
  })
  onEvent('updateContact', (edited) => {
    book.data = book.data?.map((one) =>
      isSame(one.contactId, edited.contactId) ? { ...edited, contactId: one.contactId } : one,
    )
  })
  onEvent('delContect', (contactId) => {
    book.data = book.data?.filter((one) => !isSame(one.contactId, contactId))
    book.reload()
  })
  return book
}

export function objectionTo({ name, cardId, phone }: ContactForm) {
  if (!name || !cardId || !phone) return '请先完善信息'
  if (!isMobile(phone)) return '手机格式不正确'
  return !isIdCard(cardId) && INVALID_ID_CARD
}
