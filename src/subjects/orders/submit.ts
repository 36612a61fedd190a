import { showModal } from '@/platform/dialog'
import { usePage } from '@/platform/lifecycle'
import { remember } from '@/platform/pageStack'
import type { Route } from '@/platform/routes'
import { Told } from '@/platform/told'
import { useAction } from '@/utils/action'
import { $toast } from '@/utils/globalMethods'
import { useReplies } from '@/utils/load'
import type { Making } from '@/utils/making'
import type { Book } from '@/utils/tries'

export interface Checkout<Form> {
  form: () => Form
  /** What the screen says is to be paid, in fen; NaN where that is not known. */
  amount: () => number
  /** Asks again for the price where no cashier is to name it, as for a payment from the balance. */
  renew?: () => unknown
  /** What is missing in the form, as a text for the visitor. */
  check?: () => string | false | undefined
}

interface Way<Form, Placed> extends Pick<Making<[], Placed>, 'permit' | 'goOn'> {
  /** The visitor's orders, but for the cancelled ones. */
  orders: Book<unknown>
  /** The name that the order will have there; a cart becomes several. */
  nameOf(form: Form): string | string[]
  /** Null where the service did not say what has become of it. */
  place(form: Form): Promise<Placed | null>
  /** Has the order paid, and leaves the checkout. */
  pay(placed: Placed): unknown
  /** The page that lists them, and how the checkout is left for it. */
  list: Route
  toList(): unknown
}

/**
 * The submit of a checkout. What the screen says is what is sent: replies that are on their way are
 * waited for, and where they change the order or make it dearer, the visitor looks at it first.
 */
export function useSubmit<Form extends object, Placed>(
  { form, amount, renew, check }: Checkout<Form>,
  { orders, nameOf, permit, goOn, place, pay, list, toList }: Way<Form, Placed>,
) {
  const page = usePage()
  const replies = useReplies()
  // A coupon that is still to come only makes it cheaper.
  const order = () => JSON.stringify({ ...form(), receiveIdList: null })
  /** What stands against the order as it was at the tap. */
  let objection: () => Promise<string | false | undefined>

  async function submit(): Promise<Placed> {
    const placed = await place(form())
    if (placed) return placed
    throw new Error()
  }

  async function leaveBy(way: () => unknown) {
    // Not to be used again, also where it is loaded anew.
    remember(page, { url: list })
    await way()
    // The next page, which would tell of it, could not be fetched.
    const content = '请稍后到订单列表查看'
    if (page.isShown) await showModal({ title: '订单已提交', content, showCancel: false })
  }

  return useAction(submit, {
    async ready() {
      if (page.isOver) {
        // It has ordered, and is still here only because the next page could not be fetched.
        await toList()
        throw new Told()
      }
      const [meant, due] = [order(), amount()]
      objection = async () => {
        await replies()
        const isAsSeen = order() === meant && amount() <= due
        return check?.() || (!isAsSeen && '订单有变化，请核对后再提交')
      }
      return objection()
    },
    // A checkout is soon filled in again: only what is being sent is worth a question.
    asksOnBack: true,
    makes: {
      book: orders,
      says: order,
      nameOf: () => nameOf(form()),
      async permit(tried) {
        await permit?.(tried)
        // It may have waited long, for an earlier one or for an answer.
        renew?.()
        const news = await objection()
        if (!news) return
        page.tell(() => $toast(news))
        throw new Told()
      },
      goOn,
      show: () => leaveBy(toList),
    },
    failed: '暂未查到订单，请稍后再试',
    // After a refusal something is not as the screen says.
    of: { reload: () => page.renew() },
    after: (placed) => leaveBy(() => pay(placed)),
  })
}
