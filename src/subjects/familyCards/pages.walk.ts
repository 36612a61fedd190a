import type { Visits } from '../../../tests/walk/visits'

export default {
  '/pages/myPKG/familyCardD/main': { query: { id: '8800001' } },
  '/pages/myPKG/familyCardGD/main': { query: { param: '{"mobile":"13800000001"}' } },
} satisfies Visits
