import { wheels } from '../../../backend/world/draws'
import type { Queries } from '../../../tests/walk/queries'

export default { '/pages/luckyWheel/detail': { query: { id: wheels[0].id } } } satisfies Queries
