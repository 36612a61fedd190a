import { games } from '../../../backend/world/quizzes'
import type { Visits } from '../../../tests/walk/visits'

const [{ id, gameName: title }] = games

export default {
  '/pages/indexPKG/qa/level': { query: { id, title } },
  '/pages/indexPKG/qa/rank': { query: { id, title } },
} satisfies Visits
