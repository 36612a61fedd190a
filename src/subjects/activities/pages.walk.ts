import { idOf } from '../../../backend/world/entry'
import type { Visits } from '../../../tests/walk/visits'

const query = { id: idOf('local', '澜川鲜啤节') }

export default {
  '/pages/indexPKG/festivalActivities/detail': { query },
  '/pages/indexPKG/festivalActivities/signUp': { query },
} satisfies Visits
