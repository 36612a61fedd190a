import { computed, proxyRefs, ref, shallowRef } from 'vue'
import { usePage } from '@/platform/lifecycle'
import type { PageQuery } from '@/platform/page'
import type { AddressRecord, ContactRecord } from '@/subjects/contacts/api'
import type { OrderForm } from '@/subjects/orders/api'
import { blankForm } from '@/subjects/orders/blankForm'
import { byShop } from '@/subjects/orders/byShop'
import { usePlacing } from '@/subjects/orders/placing'
import { receiptInfoOf } from '@/subjects/orders/receiptInfo'
import { usePayRows } from '@/subjects/payment/payRows'
import { isOfType } from '@/subjects/products/sale'
import { ask } from '@/utils/ask'
import { $toast } from '@/utils/globalMethods'
import { type Load, useLoad } from '@/utils/load'
import { today } from '@/utils/today'
import { useChosen } from '@/utils/written'
import { type ProductGroupRecord, packageDetail } from './api'

/** The order of the package that a checkout's query names. */
export function usePackageOrder({ id = '', shareOpenId, shareUserId }: PageQuery) {
  const page = usePage()
  const pay = usePayRows()
  const address = shallowRef<AddressRecord>()
  const booker = shallowRef<ContactRecord>()
  const remark = ref('')
  useChosen('remark', [remark])

  const detail: Load<ProductGroupRecord> = useLoad(
    () =>
      ask(packageDetail, { id }).catch((failure) => {
        // Not on the return from a cashier, where it would read as the outcome of the order.
        if (!detail.data && !page.isLeft) $toast('下单失败，请稍候重试')
        throw failure
      }),
    { refreshOnReturn: true, quiet: true },
  )
  const lines = computed(() => detail.data?.productList ?? [])
  const pList = computed(() => byShop(lines.value, ({ subMchId }) => subMchId))
  const hasAddr = computed(() => lines.value.some((line) => isOfType(line, 'goods')))
  const hasVoucher = computed(() => lines.value.some((line) => isOfType(line, 'voucher')))
  /** Tickets alone are for a booker, too, but the name of an address will do. */
  const hasContact = computed(() => hasVoucher.value || !hasAddr.value)
  const purchaser = computed(() => booker.value ?? (hasVoucher.value ? undefined : address.value))

  function check() {
    if (hasContact.value && !purchaser.value?.name) return '请填写预订人信息'
    return hasAddr.value && !address.value?.name && '请填写收货人信息'
  }

  function form(): OrderForm {
    const { name, phone } = address.value ?? {}
    return {
      ...blankForm(today.value),
      ...pay.fields,
      combineProd: true,
      productId: id,
      saleMerchantId: '-1',
      shareOpenId,
      shareId: shareUserId,
      purchaserName: purchaser.value?.name ?? '',
      purchaserPhone: purchaser.value?.phone ?? '',
      purchaserCardNo: booker.value?.cardId ?? '',
      receiptInfo: { ...receiptInfoOf(address.value), name, phone },
      remark: remark.value,
    }
  }

  const submit = usePlacing({ form, amount: () => detail.data?.currentPrice ?? NaN, check })
  return proxyRefs({
    detail,
    pList,
    hasAddr,
    hasContact,
    address,
    booker,
    remark,
    today,
    pay,
    submit,
  })
}
