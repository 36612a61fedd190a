import type { SaleRecord } from '../../src/subjects/targets/api'
import { type Call, service } from '../service'
import { world } from '../world'
import { type Product, products } from '../world/products'
import { listOf, type Order, orders, type Query } from './lists'

const price: Order<Product> = (a, b) => a.currentPrice - b.currentPrice
const sales: Order<Product> = (a, b) => a.sales - b.sales

const goods = listOf(products, {
  sorts: {
    1: orders.best,
    2: sales,
    3: (a, b) => sales(b, a),
    4: price,
    5: (a, b) => price(b, a),
  },
})
const shops = listOf(world.store)

/** Products and shops as the main app service lists them. */
const mall = service({
  '/product/queryForPage': goods.page,
  '/product/queryForList': goods.all,
  '/product/queryProductById': ({ id }: { id: string }): SaleRecord | null => {
    const found = products.find((one) => one.id === id)
    if (!found) return null
    const { businessTypeId, mchId, saleSubMchId } = found
    return { productId: id, businessTypeId, saleMerchantId: mchId, saleSubMchId }
  },
  '/sub-mch/queryForPage': (query: Query, call: Call) => {
    const { records, total } = shops.page(query, call)
    const productsOf = (id: string) => products.filter((one) => one.subMchId === id).slice(0, 3)
    return {
      records: records.map((shop) => ({ ...shop, productInfos: productsOf(shop.id) })),
      total,
    }
  },
})

export default [...mall('velmo-app')]
