/*
 * Gives the queries for visiting the guide pages, with ids looked up by title or label name in the
 * backend's world rather than written out.
 */
import { idOf } from '../../../backend/world/entry'
import { labelsOf } from '../../../backend/world/labels'
import type { Visits } from '../../../tests/walk/visits'

const labelled = (type: string, name: string) => ({
  query: { id: labelsOf(type, [name])[0].id, name },
})

export default {
  '/pages/indexPKG/strategyDetail/main': {
    query: { id: idOf('strategy', '鲸歌崖日出，我替你踩好了点') },
  },
  '/pages/indexPKG/strategyList/main': labelled('strategy', '亲子'),
  '/pages/indexPKG/topic/main': labelled('topic', '把日子过慢一点'),
} satisfies Visits
