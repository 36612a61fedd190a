import { idOf } from '../../../backend/world/entry'
import type { Queries } from '../../../tests/walk/queries'

const query = { id: idOf('local', '澜川鲜啤节') }

export default {
  '/pages/indexPKG/festivalActivities/detail': { query },
  '/pages/indexPKG/festivalActivities/signUp': { query },
} satisfies Queries
