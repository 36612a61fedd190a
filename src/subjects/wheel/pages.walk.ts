import { wheels } from '../../../backend/world/draws'
import type { Visits } from '../../../tests/walk/visits'

export default { '/pages/luckyWheel/detail': { query: { id: wheels[0].id } } } satisfies Visits
