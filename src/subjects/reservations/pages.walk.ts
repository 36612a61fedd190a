import { planIdOf } from '../../../backend/world/reservationPlans'
import type { Visits } from '../../../tests/walk/visits'
import { appointList, planDetail, sessionList } from './api'

const reservationId = planIdOf('帆影渔村')

export default {
  '/pages/appointmentPKG/scenicDetails/main': { query: { reservationId } },
  '/pages/appointmentPKG/reserve/main': {
    async prepare({ sample }) {
      const plan = await sample.ask(planDetail, { id: reservationId })
      const { scenicId, scenicName, dateVoList = [] } = plan
      const day = { reservationId, reservationDate: dateVoList[1].reservationDate }
      const [session] = await sample.ask(sessionList, { ...day, openId: '' })
      return { scenicId, scenicName, ...day, ...session }
    },
  },
  '/pages/appointmentPKG/particulars/main': {
    async prepare({ sample, user }) {
      const [{ id }] = await sample.ask(appointList, { pageNo: 1, pageSize: 1, openId: '' }, user)
      return { id }
    },
  },
} satisfies Visits
