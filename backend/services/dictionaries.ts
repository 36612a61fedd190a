/*
 * Looks up a dictionary code and numbers its names by position, as strings. Inserting a name
 * renumbers those after it; an unknown code gives undefined.
 */
import { dictionary } from '../../src/subjects/dictionaries/api'
import { answer } from '../service'

/** The names under each code; their values count from 1. */
const dictionaries: Record<string, string[]> = {
  guide_age: ['70后', '80后', '90后', '00后'],
  manage_type: ['景区', '酒店民宿', '餐饮', '旅行社', '文创特产', '其他'],
  route_strategy_days: ['1天', '2天', '3天', '4天'],
}

export default [
  answer(dictionary, ({ dictCode }) =>
    dictionaries[dictCode]?.map((dataName, index) => ({ dataName, dataValue: String(index + 1) })),
  ),
]
