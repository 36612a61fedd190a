import { computed, proxyRefs, reactive, ref } from 'vue'
import { showModal } from '@/platform/dialog'
import { usePage } from '@/platform/lifecycle'
import { here } from '@/platform/onTop'
import { pageUrl } from '@/platform/query'
import { useMainStore } from '@/store/main'
import { useAction } from '@/utils/action'
import { ask } from '@/utils/ask'
import { errorCodeOf, lacksLogin, reportIfBug } from '@/utils/failure'
import { $jumpMp, tellOn } from '@/utils/globalMethods'
import { useLoad } from '@/utils/load'
import { open } from '@/utils/open'
import {
  type CartGroup,
  type CartLine,
  deleteCartLines,
  deleteCartProduct,
  lineStatus,
  updateCartLine,
} from './api'
import { loadShops, totalOf } from './lines'

/** The visitor's cart with its ticks, which every load takes away. */
export function useCart() {
  const page = usePage()
  const ticked = reactive(new Set<string>())
  const isEdit = ref(false)
  const showNoLogin = ref(false)
  /** Changes of quantity go one after the other, so that the last one stands. */
  let updates: Promise<unknown> = Promise.resolve()

  async function load(): Promise<CartGroup[]> {
    const earlier = updates
    await earlier
    try {
      const groups = await loadShops()
      showNoLogin.value = false
      // A quantity that was changed meanwhile is not in it.
      return updates === earlier ? reactive(groups) : load()
    } catch (failure) {
      if (lacksLogin(failure) || errorCodeOf(failure) === '00005') showNoLogin.value = true
      throw failure
    }
  }
  function begin() {
    ticked.clear()
    return load()
  }
  const content = useLoad(begin, { personal: true, refreshOnReturn: true, quiet: true })

  const groups = computed(() => content.data?.filter((group) => group.productList.length) ?? [])
  const lines = computed(() => groups.value.flatMap((group) => group.productList))
  /** What cannot be bought can still be deleted. */
  const counted = (some: CartLine[]) =>
    some.filter(({ status }) => isEdit.value || status === lineStatus.valid)
  const selectList = computed(() => counted(lines.value).filter(({ id }) => ticked.has(id)))
  const totalPrice = computed(() => totalOf(selectList.value))

  const canTick = (some: CartLine[]) => counted(some).length > 0
  const isTicked = (some: CartLine[]) =>
    canTick(some) && counted(some).every(({ id }) => ticked.has(id))

  function toggle(some: CartLine[]) {
    const change = isTicked(some) ? 'delete' : 'add'
    for (const { id } of some) ticked[change](id)
  }

  function toggleEdit() {
    if (isEdit.value) ticked.clear()
    isEdit.value = !isEdit.value
  }

  function setQuantity(line: CartLine, quantity: number) {
    if (quantity === line.quantity) return
    line.quantity = quantity
    const { id, productId, skuId } = line
    const send = () => ask(updateCartLine, { productId, quantity, id, skuId })
    const update = updates.then(send)
    updates = update.catch((failure) => tellOn(page, failure))
    // What is refused goes back to what the cart holds, with the ticks as they are.
    update
      .catch(async (failure) => {
        if (errorCodeOf(failure) !== undefined) content.data = await load()
      })
      .catch(reportIfBug)
  }

  function drop(some: CartLine[]) {
    for (const group of groups.value)
      group.productList = group.productList.filter((line) => !some.includes(line))
  }
  /** Whether the cart, asked again, holds none of them any more. Its ticks stay for another try. */
  async function areGone(some: CartLine[]) {
    const ids = some.map(({ id }) => id)
    const kept = [...ticked]
    await content.reload()
    for (const id of kept) ticked.add(id)
    return !lines.value.some(({ id }) => ids.includes(id))
  }

  const remove = useAction(
    async (line: CartLine) => {
      const { id, productId } = line
      const hasTwin = lines.value.some((other) => other.productId === productId && other.id !== id)
      await (hasTwin ? ask(deleteCartLines, [line]) : ask(deleteCartProduct, { productId }))
      drop([line])
    },
    {
      confirm: { title: '确认删除', content: '您确定要删除当前商品吗?' },
      isDone: (line) => areGone([line]),
    },
  )

  const removeSelected = useAction(
    async (some: CartLine[]) => {
      const question = `您确定要删除选中的${some.length}种商品吗?`
      if (!(await showModal({ title: '确认删除', content: question }))) return
      await ask(deleteCartLines, some)
      drop(some)
      await content.reload()
    },
    { check: (some) => !some.length && '请选择要删除的商品', isDone: areGone },
  )

  const entries = () =>
    selectList.value.map(({ productId, skuId, quantity }) => ({ productId, skuId, quantity }))
  /** The service may list the same in another order. */
  const chosen = () =>
    entries()
      .map((entry) => JSON.stringify(entry))
      .sort()
      .join()
  async function openCheckout() {
    const url = pageUrl('/pages/myPKG/order/cart-pay', { productList: JSON.stringify(entries()) })
    await (useMainStore().userInfo.openId ? open(url) : $jumpMp(url))
  }
  const checkOut = useAction(openCheckout, {
    check: () =>
      (!selectList.value.length && '请选择需要结算的商品') ||
      (Number.isNaN(totalPrice.value) && '所选商品暂无价格'),
    async ready() {
      const meant = chosen()
      // It may have been ordered on another phone, or deleted without a reply.
      const present = await here(load().catch(reportIfBug))
      if (!present) return '暂时无法核对购物车，请稍后再试'
      content.data = present
      return chosen() !== meant && '购物车已更新，请核对后再结算'
    },
  })

  return proxyRefs({
    content,
    groups,
    lines,
    showNoLogin,
    isEdit,
    selectList,
    totalPrice,
    canTick,
    isTicked,
    toggle,
    toggleEdit,
    setQuantity,
    remove,
    removeSelected,
    checkOut,
  })
}

export type Cart = ReturnType<typeof useCart>
