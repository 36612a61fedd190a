import { games } from '../../../backend/world/quizzes'
import type { Queries } from '../../../tests/walk/queries'

const [{ id, gameName: title }] = games

export default {
  '/pages/indexPKG/qa/level': { query: { id, title } },
  '/pages/indexPKG/qa/rank': { query: { id, title } },
} satisfies Queries
