/*
 * Answers the calls for a user's contacts and postal addresses, and also the area tree and the
 * reading of an identity card photo. One generic book() builds both stores: a map from the login's
 * phone number to an array of records, filled beforehand for one number. Create and update both
 * end in put(), which stores a rebuilt array, while delete cuts the record out of the stored one.
 * Update and delete look the record up through own(), so an unknown id is refused before anything
 * changes.
 */
import { areaTree } from '../../src/subjects/cities/api'
import {
  type AddressRecord,
  addressCalls,
  type ContactRecord,
  contactCalls,
  readIdCard,
} from '../../src/subjects/contacts/api'
import { answer, type Call, Refusal } from '../service'
import { newId, state } from '../state/sample'
import { country } from '../world/areas'
import { PROVINCE_NAME } from '../world/cities'

/** Each user's records of one kind. At most one is the default, and it comes first. */
function book<T extends { defaultSelection: number }>(key: keyof T, ofGoldMember: T[]) {
  // The records are cloned so that edits in a book never reach the array passed to book().
  const books = state(() => new Map([['13800000002', structuredClone(ofGoldMember)]]))
  const list = (call: Call) => books().get(call.login().phone) ?? []
  const find = (id: unknown, call: Call) => list(call).find((one) => one[key] === id)

  function put(record: T, call: Call) {
    // Replaces the record with the same id, and takes the default away from the others if the new
    // one claims it. With A as default, saving B with defaultSelection 1 leaves A at 0 and sorts B
    // to the front.
    const records = list(call).map((one) => {
      if (one[key] === record[key]) return record
      return record.defaultSelection ? { ...one, defaultSelection: 0 } : one
    })
    // The record is in the array by identity only if it replaced an old one; otherwise it is new.
    if (!records.includes(record)) records.push(record)
    records.sort((a, b) => b.defaultSelection - a.defaultSelection)
    books().set(call.login().phone, records)
    return record
  }

  function own(id: unknown, call: Call) {
    const record = find(id, call)
    if (!record) throw new Refusal('00001', '该信息不存在或已删除')
    return record
  }

  return {
    list,
    find,
    // The new id is written after the form is spread, so an id in the form cannot win.
    create: (form: object, call: Call) => put({ ...(form as T), [key]: newId() }, call),
    update: (id: unknown, form: object, call: Call) => put({ ...own(id, call), ...form }, call),
    // own() throws before splice runs. Without that, indexOf would give -1 for a missing record
    // and splice would remove the last one.
    delete: (id: unknown, call: Call) =>
      void list(call).splice(list(call).indexOf(own(id, call)), 1),
  }
}

const contacts = book<ContactRecord>(
  'contactId',
  [
    ['沈知行', '990101199003070017', '13800000002'],
    ['顾清和', '990101199207080024', '13800000012'],
    ['沈小满', '990101201805210046', '13800000002'],
  ].map(([name, cardId, phone], index) => ({
    contactId: String(8_100_001 + index),
    name,
    cardId,
    phone,
    defaultSelection: Number(index === 0),
  })),
)

const addresses = book<AddressRecord>('id', [
  {
    id: '8200001',
    name: '沈知行',
    phone: '13800000002',
    areaCode: '370102000000',
    areaName: `${PROVINCE_NAME}澜川市百灯区`,
    address: '百灯巷18号2栋301',
    defaultSelection: 1,
  },
])

export default [
  answer(contactCalls.list, (_, call) => contacts.list(call)),
  answer(contactCalls.detail, ({ contactId }, call) => contacts.find(contactId, call)),
  answer(contactCalls.create, contacts.create),
  answer(contactCalls.update, (form, call) => Boolean(contacts.update(form.contactId, form, call))),
  answer(contactCalls.delete, ({ contactId }, call) => contacts.delete(contactId, call)),

  answer(addressCalls.list, (_, call) => addresses.list(call)),
  answer(addressCalls.page, (_, call) => ({ list: addresses.list(call) })),
  answer(addressCalls.detail, ({ id }, call) => addresses.find(id, call)),
  answer(addressCalls.create, addresses.create),
  answer(addressCalls.update, (form, call) => addresses.update(form.id, form, call)),
  answer(addressCalls.delete, ({ id }, call) => addresses.delete(id, call)),

  answer(areaTree, () => country),
  // Every photo shows the same card, unless it is too small to read.
  answer(readIdCard, (form, call) => {
    // The result is dropped; the login is asked for before the photo is looked at.
    call.login()
    const photo = form.get('file')
    if (!(photo instanceof Blob) || photo.size < 1024) throw new Refusal('00005', '证件照不清晰')
    return { name: '陆闻舟', idCard: '99010119880916003X' }
  }),
]
