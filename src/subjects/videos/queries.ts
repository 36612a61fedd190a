import { idOf } from '../../../backend/world/entry'
import type { Queries } from '../../../tests/walk/queries'

export default {
  '/pages/indexPKG/videoDetail/main': { query: { id: idOf('video', '白鹤归来') } },
} satisfies Queries
