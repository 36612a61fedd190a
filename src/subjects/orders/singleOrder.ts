import { computed, proxyRefs, reactive, ref, toRefs } from 'vue'
import type { PageQuery } from '@/platform/pageStack'
import { soon, useNow } from '@/platform/timers'
import { useMainStore } from '@/store/main'
import { ask } from '@/utils/ask'
import { isSame } from '@/utils/ids'
import { useChosen } from '@/utils/written'
import type { AddressRecord, ContactRecord } from '../contacts/api'
import type { MemberInfo } from '../member/api'
import { loadMember } from '../member/member'
import { usePayRows } from '../payment/payRows'
import { type AddOn, type ProductDetail, productDetail } from '../products/api'
import type { CanUseDateRecord } from '../products/days.api'
import { isOfType, isSeckill, SOLD_OUT } from '../products/sale'
import { hasSkus, quantityRange } from '../products/skus'
import { type Deal, dueOf, isOutOfStock, totalOf } from './amounts'
import type { OrderForm, OrderLine } from './api'
import { loadClaim } from './claim'
import { useDateNotice } from './dateNotice'
import { useDiscounts } from './discounts'
import { usePlacing } from './placing'
import { receiptInfoOf } from './receiptInfo'
import { daysCallOf, useSchedule } from './schedule'

/** All that the price of one product depends on. */
export interface Offer {
  product: ProductDetail
  days: CanUseDateRecord[]
  /** Absent where it could not be loaded. */
  member?: MemberInfo
  /** Of the formed group that the order pays. */
  groupPrice?: number
}

/**
 * Without the member record one can still buy: `missed` hears why it did not come. A product that is
 * `known` from its own page tells at once which days to ask for, and that page has just looked up the
 * member.
 */
export async function loadOffer(
  query: PageQuery,
  missed: (failure: unknown) => void,
  known?: ProductDetail,
): Promise<Offer | null> {
  const { id, mchId } = query
  if (!id) return null
  const daysFrom = async (call: ReturnType<typeof daysCallOf>) =>
    (call && (await ask(call, { productId: id, saleMerchantId: mchId }))) || []
  const found = Promise.all([ask(productDetail, { id, mchId }), loadClaim(query)])
  const expected = known && daysCallOf(known)
  const days = daysFrom(expected)
  days.catch(() => {})
  const { memberInfo } = useMainStore().userInfo
  const member =
    (known && memberInfo) ?? soon(loadMember()).catch((failure) => void missed(failure))
  const [product, claim] = await found
  if (!product || !claim) return null
  const call = daysCallOf(product)
  return {
    product,
    days: await (call === expected ? days : daysFrom(call)),
    member: await member,
    groupPrice: claim.groupPrice,
  }
}

/** What the visitor fills in. Goods have an address; all else has a booker. */
interface Entries {
  address?: AddressRecord
  booker?: ContactRecord
  /** The visitors or the guests. */
  persons: ContactRecord[]
  fromArea: string
  fromAreaName: string
  remark: string
}

function peopleFields({ address: to, booker, persons, fromArea, fromAreaName }: Entries) {
  const { name = '', phone = '' } = to ?? booker ?? {}
  return {
    purchaserName: name,
    purchaserPhone: phone,
    purchaserCardNo: booker?.cardId ?? '',
    receiptInfo: receiptInfoOf(to),
    orderPersonList: persons.map((one) => ({
      ...one,
      personId: one.contactId,
      cardNo: one.cardId,
    })),
    fromArea,
    fromAreaName,
  }
}

const withAddOn = (main: OrderLine, addOn: AddOn): OrderLine[] => [
  { ...main, markUpSubProduct: 0 },
  {
    saleMerchantId: addOn.saleMerchantId,
    productId: addOn.productId,
    businessTypeId: addOn.businessTypeId,
    quantity: 1,
    remark: main.remark,
    markUpSubProduct: 1,
    markUpParentProductId: addOn.parentProductId,
    markUpParentProductSkuId: main.skuId,
  },
]

/**
 * The order of one product: what the visitor chooses, what that costs, and its submit. `reload` asks
 * for the offer again.
 */
export function useSingleOrder(offer: () => Offer, query: PageQuery, reload: () => unknown) {
  const skuId = query.skuId || null
  const boxOrderId = query.boxOrderId || null
  const collageOrderId = query.collageOrderId || null
  const isPrize = Boolean(boxOrderId)
  const product = computed(() => offer().product)
  const isGoods = computed(() => isOfType(product.value, 'goods'))
  const sku = computed(() =>
    isGoods.value && hasSkus(product.value)
      ? product.value.skuList?.find((one) => isSame(one.skuId, skuId))
      : undefined,
  )
  // A flash sale that ends, or a time slot that passes, does so on the screen too.
  const now = useNow()
  const isOnSale = computed(() => isSeckill(product.value, now.value))
  const schedule = useSchedule(
    () => product.value,
    () => offer().days,
    now,
    query.useDate,
  )

  const limits = computed(() => {
    // All else has its stock by the day.
    const stock = sku.value ?? (isGoods.value ? product.value : {})
    return quantityRange(product.value, stock, isPrize)
  })
  const wanted = ref(Math.trunc(Number(query.quantity)) || 1)
  const quantity = computed({
    get: () => Math.min(Math.max(wanted.value, limits.value.min), limits.value.max),
    set(count) {
      wanted.value = count
    },
  })

  const deal = computed((): Deal => {
    const { currentPrice, pointCost } = sku.value ?? product.value
    const coverUrl = sku.value?.specImage || product.value.coverUrl
    const unitPrice = offer().groupPrice || (schedule.priceOn(schedule.day) ?? currentPrice)
    return {
      product: { ...product.value, currentPrice: unitPrice, pointCost, coverUrl },
      quantity: quantity.value,
      nights: schedule.nights,
      isSeckill: isOnSale.value,
      isGroup: Boolean(collageOrderId),
      isPrize,
    }
  })

  const addOns = computed(
    () => (product.value.openSeckill === 4 && product.value.productAddPurchaseList) || [],
  )
  const addOnId = ref<string>()
  const addOn = computed(() => addOns.value.find(({ productId }) => productId === addOnId.value))

  const pay = usePayRows({
    products: () => [product.value],
    total: () => totalOf(deal.value) + (addOn.value?.price ?? 0),
    onlyWeChat: isPrize,
  })
  const discounts = useDiscounts({
    deal: () => deal.value,
    member: () => offer().member ?? {},
    pay,
  })
  const due = computed(() =>
    dueOf(deal.value, {
      deduction: discounts.amount,
      member: pay.isOnline && !discounts.coupons.active ? offer().member : undefined,
      addOnPrice: addOn.value?.price,
    }),
  )

  const entries = reactive<Entries>({ persons: [], fromArea: '', fromAreaName: '', remark: '' })
  const { fromArea, fromAreaName, remark } = toRefs(entries)
  useChosen('order', [wanted, fromArea, fromAreaName, remark])

  function form(): OrderForm {
    const line = {
      saleMerchantId: query.mchId,
      productId: query.id,
      businessTypeId: product.value.businessTypeId,
      quantity: quantity.value,
      skuId,
      remark: entries.remark,
    }
    return {
      ...line,
      ...peopleFields(entries),
      ...schedule.fields,
      ...discounts.fields,
      ...pay.fields,
      payMode: pay.fields.payMode ?? '02',
      shareId: query.shareUserId,
      shareOpenId: query.shareOpenId,
      boxOrderId,
      collageOrderId,
      cartList: addOn.value && withAddOn(line, addOn.value),
    }
  }

  /** Why nothing can be ordered, whatever the visitor fills in. */
  const closed = computed(() => {
    if (schedule.isFull) return '暂无可订日期'
    const isSoldOut = isOutOfStock(product.value, sku.value) || schedule.slots.data?.length === 0
    return isSoldOut ? SOLD_OUT : undefined
  })

  function check() {
    if (closed.value) return closed.value
    if (schedule.needsSlot && !schedule.slot) return '请先选择场次时间'
    if (!entries.booker && !entries.address)
      return isGoods.value ? '请添加收货地址' : '请填写预订人信息'
    if (schedule.isPricedByDay && schedule.priceOn(schedule.day) === undefined)
      return '所选日期不可订'
    return pay.objection
  }
  const submit = usePlacing({
    form,
    amount: () => due.value.amount,
    renew: () => pay.isOnline || reload(),
    check,
  })
  useDateNotice(
    () => schedule.unpicked,
    () => submit.busy,
    query.useDate ? [] : undefined,
  )

  return proxyRefs({
    deal,
    sku,
    schedule,
    quantity,
    limits,
    addOns,
    addOnId,
    entries,
    pay,
    discounts,
    due,
    closed,
    submit,
  })
}

export type SingleOrder = ReturnType<typeof useSingleOrder>
