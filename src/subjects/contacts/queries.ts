/*
 * Pairs two contact page paths with sample query ids, typed as `Queries`.
 */
import type { Queries } from '../../../tests/walk/queries'

export default {
  '/pages/myPKG/contacts/addContacts': { query: { contactId: '8100001' } },
  '/pages/myPKG/contacts/addAddr': { query: { id: '8200001' } },
} satisfies Queries
