import type { OrderRecord } from '../orders/api'
import { AuditStatus, type OrderEvaluation, type RatedProduct } from './api'

const AUDIT_TEXTS = ['审批中', '审核通过', '审核驳回']

export const statusSwitch = (auditStatus = -1) => AUDIT_TEXTS[auditStatus] ?? ''

/** A rating is changed only before it is sent and after a rejection. */
export const isFixed = (rating?: OrderEvaluation | null) =>
  rating?.auditStatus === AuditStatus.pending || rating?.auditStatus === AuditStatus.approved

export const productOfOrder = (order: OrderRecord): RatedProduct => ({
  service: 'scenic',
  productId: order.productId,
  productName: order.productName,
  productType: order.businessTypeId,
  productTypeName: order.businessTypeName,
  moduleTag: order.businessTypeId,
  mchId: order.belongMerchantId,
  merchantName: order.belongMerchantName,
  subMchId: order.belongSubMerchantId,
  subMchName: order.belongSubMerchantName,
})
