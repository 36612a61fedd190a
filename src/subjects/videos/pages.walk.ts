import { idOf } from '../../../backend/world/entry'
import type { Visits } from '../../../tests/walk/visits'

export default {
  '/pages/indexPKG/videoDetail/main': { query: { id: idOf('video', '白鹤归来') } },
} satisfies Visits
