import type { Visits } from '../../../tests/walk/visits'

export default { '/pages/myPKG/order/box-pay': { query: { id: '3510001' } } } satisfies Visits
