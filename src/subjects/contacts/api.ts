import { changing, noting, reading } from '../../utils/endpoint'

/** A traveller: somebody whom the user books for. An order carries the whole record to the seller. */
export interface ContactRecord {
  contactId: string
  name: string
  /** The number of the identity card. */
  cardId: string
  phone: string
  /** 1: the default one. */
  defaultSelection: number
}

/** Where goods are sent. */
export interface AddressRecord {
  id: string
  name: string
  phone: string
  /** The deepest region that was chosen, and the names down to it. */
  areaCode: string
  areaName: string
  address: string
  /** 1: the default one. */
  defaultSelection: number
}

export type ContactForm = Omit<ContactRecord, 'contactId'> & { contactId?: string }
export type AddressForm = Omit<AddressRecord, 'id'> & { id: string | null }

type ContactKey = { contactId?: string }
type AddressKey = { id: string | null }
type SentAddress = AddressForm & { source: string; mbUserId?: string; mbPhone?: string }
/** `userId` is the user's `mchUserId`. */
type Owner = { userId?: string }

export const contactCalls = {
  list: reading<void, ContactRecord[]>('KVT_API', '/merchant/contact/queryList'),
  detail: reading<ContactKey, ContactRecord>('KVT_API', '/merchant/contact/queryContact'),
  create: changing<ContactForm, ContactRecord>('KVT_API', '/merchant/contact/createContact'),
  update: changing<ContactForm, boolean>('KVT_API', '/merchant/contact/updateContact'),
  delete: changing<ContactKey>('KVT_API', '/merchant/contact/deleteContact'),
}

export const addressCalls = {
  list: reading<Owner, AddressRecord[]>('KVT_API', '/merchant/user-address/queryForList'),
  page: reading<Owner, { list: AddressRecord[] }>('KVT_API', '/merchant/user-address/queryForPage'),
  detail: reading<AddressKey, AddressRecord>('KVT_API', '/merchant/user-address/queryForDetail'),
  create: changing<SentAddress, AddressRecord>('KVT_API', '/merchant/user-address/create'),
  update: changing<SentAddress, AddressRecord>('KVT_API', '/merchant/user-address/update'),
  delete: changing<AddressKey>('KVT_API', '/merchant/user-address/delete'),
}

/** Reads the front of an identity card from the form's `file`. "00005": it is not readable. */
export const readIdCard = noting<FormData, { name?: string; idCard?: string }>(
  'KVT_API',
  '/merchant/ocr/idCardOcr',
  { reply: 'fields' },
)
