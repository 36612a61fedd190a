import { useChannelTo } from '@/platform/channel'
import { usePage } from '@/platform/lifecycle'
import { pageUrl } from '@/platform/query'
import { Told } from '@/platform/told'
import { useMainStore } from '@/store/main'
import { addToCart } from '@/subjects/carts/api'
import { checkoutOfOne } from '@/subjects/orders/channels'
import type { ProductDetail } from '@/subjects/products/api'
import { groupEntryFor, placeBook, refusedGroup, tellGroupResult } from '@/subjects/products/groups'
import { startGroup } from '@/subjects/products/groups.api'
import { shareQueryOf } from '@/subjects/products/links'
import { useAction } from '@/utils/action'
import { ask } from '@/utils/ask'
import { errorCodeOf } from '@/utils/failure'
import { $goLogin, $jumpMp } from '@/utils/globalMethods'

interface Choice {
  product: ProductDetail
  skuId?: string
  quantity: number
}

/** The three ways to a product; each asks for a login first. `param` is the query of the page. */
export function usePurchase(
  choice: () => Choice,
  param: Record<string, string>,
  { answered, launched }: Record<'answered' | 'launched', () => unknown>,
) {
  const page = usePage()
  const store = useMainStore()

  const useLoggedInAction = (
    work: (chosen: Choice) => Promise<unknown>,
    options: Parameters<typeof useAction<[], unknown>>[1] = {},
  ) =>
    useAction(() => work(choice()), {
      async ready() {
        if (store.token) return
        $goLogin().catch(() => {})
        throw new Told('no login')
      },
      ...options,
    })

  /** Without a reply it may be in the cart all the same. */
  const unlessRefused = (failure: unknown) => {
    throw errorCodeOf(failure) === undefined ? new Error('no reply') : failure
  }
  const addCart = useLoggedInAction(
    ({ product, skuId = '', quantity }) =>
      ask(addToCart, { quantity, productId: product.id, skuId })
        .catch(unlessRefused)
        .finally(answered),
    { done: '添加成功', failed: '网络不给力，请到购物车确认是否已添加' },
  )

  const openCheckout = useChannelTo(checkoutOfOne)
  const buyNow = useLoggedInAction(({ product, skuId, quantity }) => {
    const { mchId = product.saleMerchantId, shareUserId = '', boxOrderId } = param
    if (!store.userInfo.openId) {
      const query = { ...shareQueryOf(param, shareUserId), boxOrderId }
      return $jumpMp(pageUrl('/pages/shopPKG/shopDetail/main', query))
    }
    return openCheckout(product, {
      id: product.id,
      mchId,
      shareUserId,
      shareOpenId: (shareUserId && param.shareOpenId) || '',
      skuId,
      quantity,
      boxOrderId: boxOrderId ?? '',
      useDate: param.useDate,
    })
  })

  const launchGroup = useLoggedInAction(
    ({ product }) =>
      ask(startGroup, groupEntryFor(product)).catch(refusedGroup(page, '发起拼团失败，请重试')),
    {
      makes: {
        book: placeBook,
        nameOf: () => placeBook.nameOf({ productId: choice().product.id }),
      },
      after() {
        launched()
        tellGroupResult(
          '发起拼团成功',
          '发起拼团成功，我们会在成团时通过短信消息通知您，成团后再付款',
        )
      },
    },
  )

  return { addCart, buyNow, launchGroup }
}
