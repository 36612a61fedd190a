import { layoutDetail, routeSite } from '../../src/subjects/layouts/api'
import { answer } from '../service'
import { layouts, routeSites } from '../world/layouts'

export default [
  answer(layoutDetail, ({ id }) => layouts.get(String(id))),
  answer(routeSite, ({ id }) => routeSites.get(String(id))),
]
