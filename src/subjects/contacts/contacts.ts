import { onEvent } from '@/platform/events'
import { useMainStore } from '@/store/main'
import { ask } from '@/utils/ask'
import type { BodyOf } from '@/utils/endpoint'
import { useLoad } from '@/utils/load'
import { useOnce } from '@/utils/once'
import { open } from '@/utils/open'
import { isIdCard, isMobile } from '@/utils/validate'
import {
  type AddressForm,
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

export const INVALID_ID_CARD = '请输入有效的身份证号码'

/** Without a record, the editors make a new one. */
export const editContact = (contact?: ContactRecord) =>
  open('/pages/myPKG/contacts/addContacts', { contactId: contact?.contactId })

export const editAddress = (address?: AddressRecord) =>
  open('/pages/myPKG/contacts/addAddr', { id: address?.id })

export const loadContacts = async () => (await ask(contactCalls.list)) ?? []

export const loadAddresses = async () =>
  (await ask(addressCalls.list, { userId: useMainStore().userInfo.mchUserId })) ?? []

export const useAddContact = () =>
  useOnce((contact: ContactForm) => ask(contactCalls.create, contact), {
    kind: 'contact',
    list: loadContacts,
    idOf: ({ contactId }) => contactId,
    nameOf: ({ name, cardId, phone }: ContactForm) => [name, cardId, phone].join(),
  })

export const useAddAddress = () =>
  useOnce((address: BodyOf<typeof addressCalls.create>) => ask(addressCalls.create, address), {
    kind: 'address',
    list: loadAddresses,
    idOf: ({ id }) => id,
    nameOf: ({ name, phone, areaCode, address }: AddressForm) =>
      [name, phone, areaCode, address].join(),
  })

/** The user's travellers, in step with what their editor changes. */
export function useContacts(shown?: (contacts: ContactRecord[]) => unknown) {
  const book = useLoad(loadContacts, { shown })
  onEvent('createContact', (created) => {
    const others = book.data?.filter(({ contactId }) => contactId !== created.contactId)
    if (others) book.data = [...others, created]
    else book.reload()
  })
  onEvent('updateContact', (edited) => {
    book.data = book.data?.map((one) => (one.contactId === edited.contactId ? edited : one))
  })
  onEvent('delContect', (contactId) => {
    book.data = book.data?.filter((one) => one.contactId !== contactId)
    book.reload()
  })
  return book
}

export function objectionTo({ name, cardId, phone }: ContactForm) {
  if (!name || !cardId || !phone) return '请先完善信息'
  if (!isMobile(phone)) return '手机格式不正确'
  return !isIdCard(cardId) && INVALID_ID_CARD
}
