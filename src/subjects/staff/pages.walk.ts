import type { Visit, Visits } from '../../../tests/walk/visits'
import { OrderStatus } from '../orders/orderDicts'
import { withOrderIn } from '../orders/pages.walk'

const asStaff = ({ query, prepare }: Visit = {}): Visit => ({
  query,
  async prepare(tools) {
    await tools.sample.logInStaff()
    return prepare?.(tools)
  },
})

export default {
  '/pages/checkedPKG/homePage/main': asStaff(),
  // The sample keeps a write-off under the id of its order.
  '/pages/checkedPKG/checkDetail/main': asStaff({
    ...withOrderIn(OrderStatus.checked, 'id'),
    query: { tabIndex: 0 },
  }),
} satisfies Visits
