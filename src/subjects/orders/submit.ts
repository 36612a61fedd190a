import { usePage } from '@/platform/lifecycle'
import { useAction } from '@/utils/action'
import { $toast } from '@/utils/globalMethods'
import { useAbandon } from '@/utils/leaving'
import { useReplies } from '@/utils/load'

export interface Checkout<Form> {
  form: () => Form
  /** What the screen says is to be paid, in fen. */
  amount: () => number
  /** What is missing in the form, as a text for the visitor. */
  check?: () => string | false | undefined
}

/**
 * The submit of a checkout. What the screen says is what is sent: replies that are on their way are
 * waited for, and where they change the order or make it dearer, the visitor looks at it first.
 */
export function useSubmit<Form extends object>(
  { form, amount, check }: Checkout<Form>,
  place: (form: Form) => Promise<unknown>,
) {
  const page = usePage()
  const replies = useReplies()
  // A coupon that is still to come only makes it cheaper.
  const order = () => JSON.stringify({ ...form(), receiveIdList: null })

  const submit = useAction(async () => {
    const [meant, due] = [order(), amount()]
    await replies()
    const objection = check?.()
    if (objection) return $toast(objection)
    if (order() !== meant || amount() > due) return $toast('订单有变化，请核对后再提交')
    await place(form()).catch((failure) => {
      // Something is not as the screen says.
      page.refresh()
      throw failure
    })
  })
  useAbandon(submit)
  return submit
}
