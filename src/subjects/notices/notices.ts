import { addressOf, ask } from '@/utils/ask'
import type { PageRequest } from '@/utils/endpoint'
import { open } from '@/utils/open'
import {
  type NoticeRecord,
  noticeDetail,
  noticeList,
  noticePage,
  spotNoticeDetail,
  spotNoticePage,
} from './api'

/** Whose notices are meant: those named one by one, else a spot's, else an area's. */
export interface NoticeScope {
  ids?: string[]
  scenicId?: string
  areaCode?: string
}

/** Asks for the notices of a scope page by page; the urgent ones of its area head the first. */
export function noticesOf({ ids, scenicId, areaCode }: NoticeScope) {
  const ofArea = (type: 0 | 1, page: PageRequest) =>
    ask(noticePage, { ...page, status: 1, areaCode, type, effect: true, needProvince: false })
  let urgentCount = 0

  return async (page: PageRequest) => {
    if (Array.isArray(ids) && ids.length) {
      const records = (await ask(noticeList, { ids, orderIds: true, status: 1 })) ?? []
      return { records: page.pageNo === 1 ? records : [] }
    }
    const [others, urgent] = await Promise.all([
      scenicId ? ask(spotNoticePage, { ...page, scenicId, status: 1 }) : ofArea(0, page),
      page.pageNo === 1 ? ofArea(1, page).catch(() => null) : null,
    ])
    const heads = urgent?.records ?? []
    if (page.pageNo === 1) urgentCount = heads.length
    return {
      records: [...heads, ...(others?.records ?? [])],
      total: urgentCount + (others?.total ?? 0),
    }
  }
}

export const keyOfNotice = ({ noticeId, id }: NoticeRecord) => noticeId ?? id

export const openNotice = ({ noticeId, id }: NoticeRecord) =>
  open(
    '/pages/article/main',
    noticeId
      ? {
          url: addressOf(spotNoticeDetail, { id: noticeId }),
          method: 'get',
          nameKey: 'title',
          contentKey: 'content',
        }
      : { url: noticeDetail.path, detailId: id, nameKey: 'name', contentKey: 'text' },
  )
