import { idOf } from '../../../backend/world/entry'
import type { Visits } from '../../../tests/walk/visits'

export default {
  '/pages/indexPKG/cultureDetail/main': { query: { id: idOf('culture', '渔民号子'), type: 5 } },
} satisfies Visits
