import { idOf } from '../../../backend/world/entry'
import type { Visits } from '../../../tests/walk/visits'

export default {
  '/pages/coursePKG/detail/main': { query: { id: idOf('course', '三弦十日谈') } },
} satisfies Visits
