/*
 * Joins a stored package with its products. Pictures and description come from the product entries
 * held in the package's lines, while `productList` looks up each product and its stock anew on
 * every call.
 */
import type { PackageLine, ProductGroupRecord } from '../../src/subjects/productGroups/api'
import { Refusal } from '../service'
import { packages } from '../world/packages'
import { productOf } from './products'
import { stockOf } from './stock'

/** A package with the terms that its products have now; refuses an id that names none. */
export function packageOf(id: unknown): ProductGroupRecord & { productList: PackageLine[] } {
  const found = packages.find((one) => one.id === String(id))
  if (!found) throw new Refusal('30001', '套餐不存在或已下架')
  const { lines, ...record } = found
  return {
    ...record,
    status: 1,
    pictureUrl: lines.map(({ product }) => product.banner),
    pictureTextInfo: lines
      .map(
        ({ product: { name, intro, banner } }) =>
          `<h3>${name}</h3><p>${intro}</p><p><img src="${banner}"></p>`,
      )
      .join(''),
    productList: lines.map(({ product: { id: productId }, quantity, currentPrice }) => {
      const product = productOf(productId)
      const skuId = product.defaultCheckedSku?.skuId
      // The product is spread first so that the package's own price and status replace the
      // product's. With 2 asked for, a stock of 3 gives status 1 and a stock of 1 gives 0.
      return {
        ...product,
        productId,
        merchantId: product.mchId,
        productName: product.name,
        productCoverUrl: product.coverUrl,
        skuId,
        skuName: product.defaultCheckedSku?.skuName,
        quantity,
        currentPrice,
        status: Number(stockOf({ productId, skuId }) >= quantity),
      }
    }),
  }
}
