import { productDetail, storeDetail } from '../../src/subjects/products/api'
import { answer } from '../service'
import { productOf } from '../state/products'
import { products } from '../world/products'
import { stores } from '../world/stores'

export default [
  answer(productDetail, ({ id }) => productOf(id)),
  answer(storeDetail, ({ id }) => {
    const store = stores.find((one) => one.id === id)
    if (!store) return null
    return {
      ...store,
      companyFace: store.cover,
      merchantStatus: 1,
      productNumber: products.filter(({ saleSubMchId }) => saleSubMchId === id).length,
      address: store.areaName + store.countyName + store.address,
      phone: store.sellsGoods ? [store.phone] : [store.phone, '夜间值班 0500-2000110'],
    }
  }),
]
