import { idOf } from '../../../backend/world/entry'
import type { Queries } from '../../../tests/walk/queries'

export default {
  '/pages/indexPKG/cultureDetail/main': { query: { id: idOf('culture', '渔民号子'), type: 5 } },
} satisfies Queries
