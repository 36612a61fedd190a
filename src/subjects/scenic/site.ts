// What the pages of a spot's mini-site make of its records.

import { pageUrl } from '@/platform/query'
import type { ReservationType, ScenicAppInfo } from './api'
import { gradeOf } from './scenic'

/** The grade on the card tab. */
export function cardLevel(code?: string) {
  const level = Number(code)
  if (level > 1) return `${level}A`
  return level === 1 ? 'A级' : '其他'
}

/** The grade on the detail page, if the spot has one. */
export const detailLevel = (code?: string) => gradeOf(code) && `${gradeOf(code)}景区`

/** The entry of the card tab that leads to the reservation block, if there is one. */
export function bookingLabel(type: ReservationType | undefined, hasTicket: boolean) {
  const labels: Record<string, string> = { 1: '预约', 3: '预约购票', 4: hasTicket ? '购票' : '' }
  return labels[String(type)] ?? ''
}

type GuideFields = 'spotCreated' | 'routeCreated' | 'smartGuideType' | 'mapType' | 'h5Url'

/** The page of a spot's guide, if it has one. */
export function guideUrl(scenicId: string, info: Pick<ScenicAppInfo, GuideFields>) {
  const { spotCreated, routeCreated, smartGuideType, mapType, h5Url } = info
  const type = Number(smartGuideType)
  if (type === 2 && h5Url) return pageUrl('/pages/indexPKG/webView/main', { url: h5Url })
  const hasMap = spotCreated || routeCreated || (type === 1 && Number(mapType) !== 0) || type === 3
  return hasMap ? pageUrl('/pages/h5PKG/h5Map/main', { scenicId, smartGuideType }) : undefined
}

export const fullAddress = ({ blongPlace, address }: ScenicAppInfo) =>
  (blongPlace ?? '') + (address ?? '')
