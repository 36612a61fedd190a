import { expect, test } from 'vitest'
import type { OrderRecord } from './api'
import { actionsOf } from './buttons'

const shipped = { businessTypeId: 5, status: 17, returnSet: 1, logisticsNum: 'YD1' }
const pastDeadline = { orderProductAttribute: { returnableEndTime: '2020-01-01 23:59:59' } }

test.each<[Partial<OrderRecord>, string]>([
  [shipped, 'track refund received'],
  [{ ...shipped, ...pastDeadline }, 'track received'],
  [{ ...shipped, oldOrder: true }, ''],
  [{ businessTypeId: 1, status: 4 }, 'cancel pay'],
  [{ businessTypeId: 1, status: 6, orderEvaluationState: 1 }, 'cancelRefund'],
  [{ businessTypeId: 3, status: 19 }, 'use'],
  [{ businessTypeId: 4, status: 15, orderEvaluationState: 1 }, 'rate'],
  [{ businessTypeId: 9, status: 5 }, 'redeem'],
  [{ businessTypeId: 5, status: 5 }, ''],
])('%j offers "%s"', (fields, offered) => {
  const order = { orderProductAttribute: {}, ...fields } as OrderRecord
  expect(actionsOf(order).join(' ')).toBe(offered)
})
