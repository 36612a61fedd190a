import { ask } from '@/utils/ask'
import type { Fact } from '@/utils/facts'
import { formatDate, price } from '@/utils/filters'
import { $isEmpty } from '@/utils/globalMethods'
import { sortKeys } from '@/utils/sortKeys'
import { businessType } from '../products/sale'
import {
  type CheckRecordDetail,
  type ConsumedReservation,
  consumedReservation,
  consumedReservations,
  type DateTarget,
  orderCheckDetail,
  orderChecks,
  type RecordsQuery,
} from './api'
import { noticeWriteOffs } from './attempts'
import { Kind } from './kinds'

export const toMinute = (time?: string) => formatDate(time, 'yyyy-MM-dd hh:mm')

export const spanText = ({ type, month, startTime, endTime }: DateTarget) =>
  type === 1 ? month : `${startTime} 至 ${endTime}`

export const spanFields = ({ type, month, startTime, endTime }: DateTarget) =>
  type === 1 ? { month } : { startTime: startTime.slice(0, 10), endTime: endTime.slice(0, 10) }

/** A reservation's day and its window. */
export const admissionTime = (of: Partial<ConsumedReservation>, to: string) =>
  of.reservationDate && `${of.reservationDate} ${of.beginTime ?? ''}${to}${of.endTime ?? ''}`

/** A write-off of any kind, as the list shows it. */
export interface RecordRow {
  id: string
  kind: Kind
  title?: string
  name?: string
  phone?: string
  quantity?: number
  time: string
}

export async function loadRecords(kind: Kind, searchKey: string, query: RecordsQuery) {
  if (kind === Kind.reservation) {
    const page = await ask(consumedReservations, { ...query, name: searchKey })
    noticeWriteOffs(true, page?.records?.[0]?.consumerDateTime)
    const records = page?.records?.map(
      (row): RecordRow => ({
        id: row.id,
        kind,
        title: row.scenicName,
        name: row.name,
        phone: row.phone,
        quantity: row.reservationNum,
        time: toMinute(row.consumerDateTime),
      }),
    )
    return { records, total: page?.total }
  }
  const page = await ask(orderChecks, {
    ...query,
    searchKey,
    businessTypeId: kind === Kind.ticket ? businessType.ticket : businessType.voucher,
    orderBy: sortKeys.checks,
    __orderType: 'autotrophy',
  })
  noticeWriteOffs(false, page?.records?.[0]?.checkTime)
  const records = page?.records?.map(
    (row): RecordRow => ({
      id: row.checkId,
      kind,
      title: row.productName,
      name: row.purchaserName,
      phone: row.purchaserPhone,
      quantity: row.quantity,
      time: toMinute(row.checkTime),
    }),
  )
  return { records, total: page?.total }
}

/** When a member last let a reservation in. */
export async function lastAdmissionBy(checkUserId = '') {
  const query = { pageNo: 1, name: '', checkUserId }
  const newest = await ask(consumedReservations, query)
  return newest?.records?.[0]?.consumerDateTime ?? ''
}

interface DetailCard {
  title: string
  icon: string
  blocks: Fact[][]
}

function orderCards(order: CheckRecordDetail, kind: Kind): DetailCard[] {
  const isTicket = kind === Kind.ticket
  const buyer = { name: order.purchaserName, phone: order.purchaserPhone }
  const people = order.orderPersonList?.length ? order.orderPersonList : [buyer]
  const ofOrder: Fact[] = [
    ['订单编码', order.orderId],
    ['预订游玩日', isTicket && order.useStartTime],
    ['数量', order.quantity],
    ['实付款', `¥${price(order.paidPrice)}`, 'total'],
    ['核销时间', order.orderCheckRecord?.checkTime],
    ['核销人', order.writeOffUserName],
    ['销售主商户', order.saleMerchantName],
    ['销售子商户', order.saleSubMerchantName],
  ]
  const ofProduct: Fact[] = [
    ['产品编码', order.productCode],
    ['主商户', order.belongMerchantName],
    ['子商户', order.belongSubMerchantName],
    ['产品售价', `¥${price(order.saleUnitPrice)}`],
    ['是否实名', isTicket && (order.purchaserRealName === 1 ? '是' : '否')],
  ]
  const ofPeople = people.map(({ name, phone }): Fact[] => [
    ['联系人', name],
    ['电话', phone],
  ])
  return [
    { title: '订单信息', icon: 'd-ddxx', blocks: [ofOrder] },
    { title: '产品信息', icon: 'd-cpxx', blocks: [ofProduct] },
    { title: '游客信息', icon: 'd-ykxx', blocks: ofPeople },
  ]
}

function reservationCards(reservation: ConsumedReservation): DetailCard[] {
  const facts: Fact[] = [
    ['姓名', reservation.name],
    ['证件类型', reservation.certificateType],
    ['证件号', reservation.certificateCode],
    ['电话', reservation.phone],
    ['预约入园时段', admissionTime(reservation, '~')],
    ['老人/小孩数量', reservation.carryNum],
    ['核销人', reservation.consumerUserName],
    ['核销时间', reservation.consumerDateTime],
  ]
  return [{ title: '预约单信息', icon: 'd-yyxx', blocks: [facts] }]
}

/** One write-off in full; nothing where the service has none. */
export async function loadDetail(kind: Kind, id: string) {
  if (kind === Kind.reservation) {
    const reservation = await ask(consumedReservation, { id })
    return reservation && !$isEmpty(reservation) ? reservationCards(reservation) : undefined
  }
  const order = await ask(orderCheckDetail, { checkId: id })
  return order && !$isEmpty(order) ? orderCards(order, kind) : undefined
}
