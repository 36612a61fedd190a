import type { Queries } from '../../../tests/walk/queries'

export default { '/pages/myPKG/order/box-pay': { query: { id: '3510001' } } } satisfies Queries
