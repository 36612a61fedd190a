import { contentCalls, productList } from '../../src/subjects/content/api'
import { productSale } from '../../src/subjects/products/api'
import { answer } from '../service'
import { world } from '../world'
import { catalogue } from '../world/catalogue'
import { type Product, products } from '../world/products'
import { listOf, type Order, orders, retold } from './lists'

const price: Order<Product> = (a, b) => a.currentPrice - b.currentPrice
const sales: Order<Product> = (a, b) => a.sales - b.sales

const goods = listOf(products, {
  keep: (product, { subMchId, scenicId, businessTypeId }) =>
    (!subMchId || product.subMchId === subMchId) &&
    (!scenicId || product.srcId === scenicId) &&
    (!businessTypeId || product.businessTypeId === Number(businessTypeId)),
  sorts: {
    1: orders.best,
    2: sales,
    3: (a, b) => sales(b, a),
    4: price,
    5: (a, b) => price(b, a),
  },
})
const shops = listOf(world.store)

const showcaseOf = (subMchId: string) =>
  products.filter((one) => one.subMchId === subMchId).slice(0, 3)

/** Products and shops as the main app service lists them. */
export default [
  answer(contentCalls.goods.page, (query, call) =>
    retold(goods.page(query, call), (one) => ({
      ...one,
      productId: one.id,
      returnSet: catalogue.get(one.id)?.returnSet,
    })),
  ),
  answer(productList, goods.all),
  answer(productSale, ({ id }) => {
    const found = products.find((one) => one.id === id)
    if (!found) return null
    const { businessTypeId, mchId, saleSubMchId } = found
    return { productId: id, businessTypeId, saleMerchantId: mchId, saleSubMchId }
  }),
  answer(contentCalls.store.page, (query, call) =>
    retold(shops.page(query, call), (shop) => ({ ...shop, productInfos: showcaseOf(shop.id) })),
  ),
]
