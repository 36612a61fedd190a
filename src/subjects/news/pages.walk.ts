import { idOf } from '../../../backend/world/entry'
import type { Visits } from '../../../tests/walk/visits'

export default {
  '/pages/playToolsPKG/dynamicDetail/main': {
    query: { id: idOf('news', '鲜啤节今晚开桶，地铁末班车延后一小时') },
  },
} satisfies Visits
