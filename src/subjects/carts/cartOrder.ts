import { computed, proxyRefs, ref, shallowRef } from 'vue'
import { here } from '@/platform/onTop'
import type { PageQuery } from '@/platform/page'
import type { AddressRecord } from '@/subjects/contacts/api'
import { merchantType } from '@/subjects/coupons/activities.api'
import { couponsForShops } from '@/subjects/coupons/api'
import { useCouponChoice } from '@/subjects/coupons/choice'
import type { OrderForm } from '@/subjects/orders/api'
import { blankForm } from '@/subjects/orders/blankForm'
import { usePlacing } from '@/subjects/orders/placing'
import { receiptInfoOf } from '@/subjects/orders/receiptInfo'
import { usePayRows } from '@/subjects/payment/payRows'
import { $toast } from '@/utils/globalMethods'
import { useLoad } from '@/utils/load'
import { today } from '@/utils/today'
import { useChosen } from '@/utils/written'
import { areInCart, entriesIn, loadShops, totalOf, withQuantities } from './lines'

/** The order of the cart lines that a checkout's query names. */
export function useCartOrder(query: PageQuery) {
  const productList = entriesIn(query.productList)
  const address = shallowRef<AddressRecord>()
  /** By shop, and apart from the groups, which each return to the page replaces. */
  const remarks = ref<Record<string, string>>({})
  useChosen('remarks', [remarks])

  const shops = useLoad(
    async () => {
      if (!productList.length) return null
      const found = await loadShops(productList)
      return found.length ? withQuantities(found, productList) : null
    },
    { refreshOnReturn: true, quiet: true },
  )
  const lines = computed(() =>
    (shops.data ?? []).flatMap((shop) => shop.productList.map((line) => ({ ...line, shop }))),
  )
  const total = computed(() => totalOf(lines.value))
  const pay = usePayRows({ products: () => lines.value, total: () => total.value })

  const subMchItems = () =>
    lines.value.map(({ shop, productId, currentPrice, quantity }) => ({
      price: totalOf(shop.productList),
      subMchId: shop.subMchId,
      productId,
      currentPrice,
      merchantType: merchantType.store,
      quantity,
    }))
  const coupons = useCouponChoice(
    couponsForShops,
    () => (lines.value.length ? { subMchItems: subMchItems() } : undefined),
    { pay },
  )
  const discountTotal = computed(() => Math.max(total.value - coupons.amount, 0))

  function form(): OrderForm {
    const { name = '', phone = '' } = address.value ?? {}
    return {
      ...blankForm(today.value),
      ...pay.fields,
      shareOpenId: query.shareOpenId,
      shareId: query.shareUserId,
      purchaserName: name,
      purchaserPhone: phone,
      receiptInfo: receiptInfoOf(address.value),
      receiveIdList: coupons.receiveIdList,
      cartList: lines.value.map(
        ({ merchantId, productId, businessTypeId, skuId, quantity, shop }) => ({
          saleMerchantId: merchantId,
          productId,
          businessTypeId,
          skuId,
          quantity,
          remark: remarks.value[shop.subMchId] ?? '',
        }),
      ),
    }
  }
  const submit = usePlacing({
    form,
    amount: () => discountTotal.value,
    renew: () => pay.isOnline || shops.reload(),
    async mayBegin(tried) {
      // An earlier try has taken its own out.
      const others = productList.filter(({ productId }) => !tried.includes(String(productId)))
      const isThere = !others.length || (await here(areInCart(others)))
      if (!isThere) $toast('商品已不在购物车，请返回核对')
      return isThere
    },
    check: () => (address.value?.name ? pay.objection : '请填写预订人信息'),
    from: 'cartPay',
  })

  return proxyRefs({ shops, address, remarks, total, discountTotal, pay, coupons, submit })
}
