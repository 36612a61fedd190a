import type { Visits } from '../../../tests/walk/visits'

export default {
  '/pages/servicePKG/rescueMap/main': {
    query: { tabType: 'security', currentLocation: '{"latitude":36.06,"longitude":120.38}' },
  },
} satisfies Visits
