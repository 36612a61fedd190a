import { idOf } from '../../../backend/world/entry'
import type { Queries } from '../../../tests/walk/queries'

export default {
  '/pages/coursePKG/detail/main': { query: { id: idOf('course', '三弦十日谈') } },
} satisfies Queries
