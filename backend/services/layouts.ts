/*
 * Answers with the layout of an id, looked up as text, and with the two source ids of a route
 * theme, or nothing if there is no such theme.
 */
import { layoutDetail, routeSite } from '../../src/subjects/layouts/api'
import { answer } from '../service'
import { layouts } from '../world/layouts'
import { themeWith } from '../world/routeThemes'

export default [
  answer(layoutDetail, ({ id }) => layouts.get(String(id))),
  answer(routeSite, ({ id }) => {
    const theme = themeWith(id)
    return theme && { indexSourceId: theme.indexSourceId, shopSourceId: theme.shopSourceId }
  }),
]
