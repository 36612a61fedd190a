/*
 * Answers a request for a box with what the box state gives for its id.
 */
import { boxDetail } from '../../src/subjects/boxes/api'
import { answer } from '../service'
import { boxOf } from '../state/boxes'

export default [answer(boxDetail, ({ id }) => boxOf(id))]
