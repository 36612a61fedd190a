import { onEvent } from '@/platform/events'
import { ask } from '@/utils/ask'
import { useLoad } from '@/utils/load'
import { open } from '@/utils/open'
import { isIdCard, isMobile } from '@/utils/validate'
import { type AddressRecord, type ContactForm, type ContactRecord, contactCalls } from './api'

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

/** The user's travellers, in step with what their editor changes. */
export function useContacts(shown?: (contacts: ContactRecord[]) => unknown) {
  const book = useLoad(loadContacts, { shown })
  onEvent('createContact', (created) => {
    if (book.data) book.data = [...book.data, created]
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
