import type { Visits } from '../../../tests/walk/visits'
import { bookGroups } from './api'

export default {
  '/pages/indexPKG/e-book/detail': {
    async prepare({ sample }) {
      const shelf = await sample.ask(bookGroups, { pageNo: 1, pageSize: 1, status: 1 })
      const book = shelf?.records[0].resources?.[0]
      return { path: book?.url, name: book?.name }
    },
  },
} satisfies Visits
