import type { Visits } from '../../../tests/walk/visits'
import { complaintPage } from './api'

export default {
  '/pages/servicePKG/complaintDetails/main': {
    async prepare({ sample, user }) {
      const { records } = await sample.ask(complaintPage, { pageNo: 1, pageSize: 1 }, user)
      return { id: records[0].id }
    },
  },
} satisfies Visits
