/*
 * Accepts the three kinds of visit reports and keeps nothing of them.
 */
import { countPageView, logBrowsing, logVisit } from '../../src/subjects/visits/api'
import { answer } from '../service'

const unrecorded = () => {}

export default [
  answer(logVisit, unrecorded),
  answer(logBrowsing, unrecorded),
  answer(countPageView, unrecorded),
]
