/*
 * Gives both heritage detail pages ids looked up by name in the backend's world.
 */
import { idOf } from '../../../backend/world/entry'
import type { Visits } from '../../../tests/walk/visits'

export default {
  '/pages/culturePKG/project/detail': { query: { id: idOf('heritage', '墨溪制砚技艺') } },
  '/pages/culturePKG/celebrity/detail': { query: { id: idOf('inheritor', '石守墨') } },
} satisfies Visits
