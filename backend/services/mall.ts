/*
 * Lists products, travel routes, shops and point-shop goods, and tells each in the fields that its
 * caller reads. Goods and lines take their rows from productsNow at each call, pass them through
 * the shared filter and sort of listOf, and are then retold. Showcases, point shelves and the sale
 * lookup read the fixed product table instead. An order given by columns goes before a sort code.
 */
import { type ContentRequest, contentCalls, productList } from '../../src/subjects/content/api'
import {
  hotProducts,
  pointShopLabels,
  pointShopProducts,
  scenicShopProducts,
  searchStores,
} from '../../src/subjects/mall/api'
import { productSale } from '../../src/subjects/products/api'
import { routeProducts } from '../../src/subjects/routes/api'
import { answer, paged } from '../service'
import { productsNow } from '../state/products'
import { entryOf, world } from '../world'
import { catalogue } from '../world/catalogue'
import { type Product, products } from '../world/products'
import { promos } from '../world/promos'
import { listOf, type Order, orders, retold } from './lists'

/**
 * Both rise; a falling order swaps the two arguments, as the sort codes 3 and 5 do.
 */
const price: Order<Product> = (a, b) => a.currentPrice - b.currentPrice
const sales: Order<Product> = (a, b) => a.sales - b.sales

/** Each rises; a group buy or a flash sale counts with the price that its card shows. */
const columns: Record<string, Order<Product>> = {
  purchased_number: sales,
  // shownPrice is declared further down. That works because the comparison runs only when a list
  // is sorted, after the module has loaded.
  current_price: (a, b) => shownPrice(a) - shownPrice(b),
  recommend: (a, b) => a.heat - b.heat,
  id: (a, b) => a.id.localeCompare(b.id),
}
/**
 * A group-buy price goes before a flash-sale price, and both before the current one. With no group
 * buy, a flash sale at 80 and a current price of 100, it gives 80.
 */
const shownPrice = (one: Product) =>
  one.collageActivityPrice ?? one.seckillPrice ?? one.currentPrice

/**
 * The first column decides, and a later one is asked only on a tie, since 0 is falsy. An unknown
 * column counts as a tie. Falling by purchased_number, sales of 5 and 9 compare as -4 times -1,
 * which is 4, so the 9 comes first. Without columns it returns undefined, and select goes on to
 * the sort code.
 */
const orderOf = ({ orderByItems }: ContentRequest): Order<Product> | undefined =>
  orderByItems?.length
    ? (a, b) =>
        orderByItems.reduce(
          (told, { column, asc }) => told || (columns[column]?.(a, b) ?? 0) * (asc ? 1 : -1),
          0,
        )
    : undefined

/**
 * Only the coupon of the promo link is known here, so any other coupon id finds no product.
 */
const takesCoupon = ({ id }: Product, couponActivityId: string) =>
  couponActivityId === promos.byLink.cardCouponId && promos.byLink.productIds.includes(id)

const goods = listOf(productsNow, {
  asked: orderOf,
  // A wish that is missing or empty lets all products through. Only an onlyNeedSelfProduct of
  // exactly 0 compares the shop with the selling one; if it is left out, the product's own
  // subMchId counts.
  keep: (
    product,
    { subMchId, onlyNeedSelfProduct, frontCategoryId, scenicId, businessTypeId, couponActivityId },
  ) =>
    (!couponActivityId || takesCoupon(product, couponActivityId)) &&
    (!subMchId ||
      (onlyNeedSelfProduct === 0 ? product.saleSubMchId : product.subMchId) === subMchId) &&
    (!frontCategoryId || product.labels.some(({ id }) => id === frontCategoryId)) &&
    (!scenicId || product.srcId === scenicId) &&
    (!businessTypeId || product.businessTypeId === Number(businessTypeId)),
  sorts: {
    1: orders.best,
    2: sales,
    // hotProducts asks for this code to get the best sold first.
    3: (a, b) => sales(b, a),
    4: price,
    5: (a, b) => price(b, a),
  },
})
/**
 * The function filters at each call, so that the rows come from the current products. There are no
 * sort codes here: without columns the usual order by heat stands.
 */
const lines = listOf(() => productsNow().filter(({ category }) => /自驾游|跟团游/.test(category)), {
  asked: orderOf,
})
const shops = listOf(world.store)

/** What is looked for stands first. */
const showcaseOf = (subMchId: string, name = '') =>
  products
    .filter((one) => one.subMchId === subMchId)
    .sort((a, b) => Number(b.name.includes(name)) - Number(a.name.includes(name)))
    .slice(0, 3)

/**
 * The ids are given before empty shelves are dropped, so each name keeps its id whichever shelves
 * have goods: 门票, the second, is 5202 even if the first is empty.
 */
const pointShelves = ['特产好物', '门票', '美食券', '住宿']
  .map((name, index) => ({
    id: String(5201 + index),
    name,
    rows: products.filter((one) => one.pointCost && one.category === name),
  }))
  .filter(({ rows }) => rows.length)

/** Products and shops as the main app service lists them. */
export default [
  answer(contentCalls.goods.page, (query, call) =>
    retold(goods.page(query, call), (one) => ({
      ...one,
      productId: one.id,
      returnSet: catalogue.get(one.id)?.returnSet,
      saleMerchantId: catalogue.get(one.id)?.saleMerchantId,
      saleSubMchName: entryOf(one.saleSubMchId)?.name,
      purchasedNumber: one.sales,
    })),
  ),
  answer(scenicShopProducts, goods.page),
  answer(routeProducts, (query, call) =>
    retold(lines.page(query, call), (one) => ({
      ...one,
      coverUrl: one.cover,
      popularityNum: one.sales,
      exitDistr: 1,
      calculationRewards: 0,
    })),
  ),
  answer(hotProducts, (_, call) =>
    goods.page({ sortType: 3 }, call).records.map((one) => ({ ...one, score: one.sales })),
  ),
  // A store is found by its name, and by what it sells.
  answer(searchStores, ({ name, ...page }) => {
    // The shop stands in one array with its products, so that one test on the name covers both.
    const found = world.store.filter((shop) =>
      [shop, ...products.filter((one) => one.subMchId === shop.id)].some((one) =>
        one.name.includes(name),
      ),
    )
    // Paging comes before retelling, so showcases are made only for the shops on this page.
    return retold(paged(found, page), ({ subMchId, name: subMchName, logo }) => ({
      subMchId,
      subMchName,
      logo,
      productInfos: showcaseOf(subMchId, name).map((one) => ({
        name: one.name,
        indexImg: one.cover,
      })),
    }))
  }),
  answer(pointShopLabels, () => pointShelves.map(({ id, name }) => ({ id, name }))),
  answer(pointShopProducts, ({ labelId, pageNo }) => {
    // An unknown label gives an empty page, not an error.
    const rows = pointShelves.find(({ id }) => id === labelId)?.rows ?? []
    // A page holds six products, whatever size the caller asks for.
    const { records: list, total } = paged(rows, { pageNo, pageSize: 6 })
    return { list, total }
  }),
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
