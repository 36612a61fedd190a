/*
 * Gives two contact pages the fixed query ids that they open with.
 */
import type { Visits } from '../../../tests/walk/visits'

export default {
  '/pages/myPKG/contacts/addContacts': { query: { contactId: '8100001' } },
  '/pages/myPKG/contacts/addAddr': { query: { id: '8200001' } },
} satisfies Visits
