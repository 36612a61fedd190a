import { tourGuides } from '../../../backend/world/tourGuides'
import type { Visits } from '../../../tests/walk/visits'

export default {
  '/pages/servicePKG/guideDetails/main': { query: { id: tourGuides[0].id } },
} satisfies Visits
