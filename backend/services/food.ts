/*
 * Answers the calls for dishes and for restaurants, which are two lists with the same numbered
 * sorts. Restaurants can also be ordered by a named column and filtered by area or store type. A
 * dish's detail is joined with the restaurants that serve it.
 */
import { type ContentRequest, contentCalls } from '../../src/subjects/content/api'
import { answer } from '../service'
import { commentCount } from '../state/comments'
import { dishes, restaurants, servedAt } from '../world/food'
import { isAround, listOf, type Order, orders } from './lists'

const sorts = { 1: orders.best, 2: orders.near }
const foods = listOf(dishes, { sorts })

type Restaurant = (typeof restaurants)[number]

/** Each rises. */
const keys: Record<string, Order<Restaurant>> = {
  distance: orders.near,
  per_capita_price: (a, b) => a.perCapitaPrice - b.perCapitaPrice,
  rating: (a, b) => a.heat - b.heat,
}

/**
 * Reads the first name in descs, then the first in ascs. A falling order swaps the operands of the
 * rising one, so descs ['rating'] puts the greatest heat first. Unknown columns give undefined.
 */
function orderOf({ ascs, descs }: ContentRequest): Order<Restaurant> | undefined {
  const falling = keys[descs?.[0] ?? '']
  return falling ? (a, b) => falling(b, a) : keys[ascs?.[0] ?? '']
}

const places = listOf(restaurants, {
  sorts,
  asked: orderOf,
  keep: (one, query) =>
    isAround(one, query) && (!query.storeType || one.storeType === query.storeType),
})

export default [
  answer(contentCalls.delicious.page, foods.page),
  answer(contentCalls.delicious.areas, foods.areas),
  answer(contentCalls.delicious.detail, (query, call) => {
    const dish = foods.detail(query, call)
    if (!dish) return null
    const houses = servedAt(dish)
    // The text describes the first restaurant, so servedAt() must give at least one for any dish.
    const [{ name, intro, businessTime }] = houses
    return {
      ...dish,
      richText: `<p>${dish.intro}</p><p>${dish.areaName}人会带你去${name}：${intro}营业时间是${businessTime}，饭点前到不用等位。</p>`,
      storeIds: houses.map(({ id }) => id),
      commentNum: commentCount(dish.id),
    }
  }),
  answer(contentCalls.business.page, places.page),
  answer(contentCalls.business.areas, places.areas),
]
