import { computed, ref } from 'vue'
import { nextPaint } from '@/platform/frames'
import { usePage } from '@/platform/lifecycle'
import { scannedQuery } from '@/platform/query'
import { useMainStore } from '@/store/main'
import { loadMember } from '@/subjects/member/member'
import { storeDetail } from '@/subjects/products/api'
import { productDetailAt } from '@/subjects/products/links'
import { skuOf } from '@/subjects/products/skus'
import { evaluationsOf } from '@/subjects/ratings/evaluations'
import { ask } from '@/utils/ask'
import { useLoad } from '@/utils/load'
import { usePagedList } from '@/utils/pagedList'
import { useChosen } from '@/utils/written'
import { PREVIEW, useOffer } from './useOffer'

/** The product of a page with all that belongs to it. Each open page has its own. */
export function useShopDetail() {
  const store = useMainStore()
  const { uri, ...param } = scannedQuery(usePage().options)
  const isPersonal = computed(() => Boolean(store.token) && param.source !== PREVIEW)

  /** The link only proposes one. */
  const skuId = ref<string | undefined>(param.skuId)
  const quantity = ref(1)
  useChosen('sku', [skuId, quantity])

  const detail = useOffer(
    () => ask(productDetailAt(uri), { id: param.id, mchId: param.mchId }),
    async (product) => {
      // What the visitor chose outlives a login on the way to the checkout.
      quantity.value = Math.max(quantity.value, product.purchaseQuantiyAtLeast || 1)
      await nextPaint()
      seller.reload()
      comments.reload()
    },
  )

  const seller = useLoad(
    async () => {
      const id = detail.data?.subMchId
      return id ? ask(storeDetail, { id }) : null
    },
    { lazy: true },
  )

  const member = useLoad(async () => (isPersonal.value ? loadMember() : null), {
    refreshOnReturn: true,
    quiet: true,
  })

  const comments = usePagedList(
    async (page) => (isPersonal.value ? evaluationsOf(param.id, page) : null),
    { lazy: true },
  )

  const selectSku = computed({
    get: () => detail.data && skuOf(detail.data, skuId.value),
    set: (sku) => {
      skuId.value = sku && String(sku.skuId)
    },
  })

  return { param, isPersonal, detail, seller, member, comments, selectSku, quantity }
}
