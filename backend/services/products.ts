/*
 * Answers with products, their routes and the stores that sell them. A store has its products
 * through saleSubMchId, which serves both its product list and its product count.
 */
import {
  productDetail,
  productsOfStore,
  storeDetail,
  touristRoute,
} from '../../src/subjects/products/api'
import { answer, paged } from '../service'
import { productOf } from '../state/products'
import { itinerary } from '../world/itinerary'
import { products } from '../world/products'
import { stores } from '../world/stores'

/**
 * Returns a new array at each call, so a caller may sort it in place without reordering the shared
 * products.
 */
const soldBy = (storeId: string) => products.filter(({ saleSubMchId }) => saleSubMchId === storeId)

export default [
  answer(productDetail, ({ id }) => productOf(id)),
  answer(touristRoute, ({ id }) => (productOf(id).touristRoute ? itinerary : [])),
  answer(productsOfStore, (query) => {
    const bestFirst = soldBy(query.subMchId).sort((a, b) => b.sales - a.sales)
    const { records: list, total } = paged(bestFirst, query)
    return { list, total }
  }),
  answer(storeDetail, ({ id }) => {
    const store = stores.find((one) => one.id === id)
    if (!store) return null
    // The spread comes first so that the fields below replace the store's own. The address gets
    // its area and county in front, and the single phone becomes a list, with a night number added
    // for stores that sell no goods.
    return {
      ...store,
      companyFace: store.cover,
      merchantStatus: 1,
      productNumber: soldBy(id).length,
      address: store.areaName + store.countyName + store.address,
      phone: store.sellsGoods ? [store.phone] : [store.phone, '夜间值班 0500-2000110'],
    }
  }),
]
