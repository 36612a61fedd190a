import { tourGuides } from '../../../backend/world/tourGuides'
import type { Queries } from '../../../tests/walk/queries'

export default {
  '/pages/servicePKG/guideDetails/main': { query: { id: tourGuides[0].id } },
} satisfies Queries
