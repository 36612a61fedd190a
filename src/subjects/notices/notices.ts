import { addressOf, ask } from '@/utils/ask'
import type { PageRequest } from '@/utils/endpoint'
import { open } from '@/utils/open'
import {
  latestSpotNotices,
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

const ofArea = (areaCode: string | undefined, type: 0 | 1, page?: PageRequest) =>
  ask(noticePage, { ...page, status: 1, areaCode, type, effect: true, needProvince: false })

/** Asks for the notices of a scope page by page; the urgent ones of its area head the first. */
export function noticesOf({ ids, scenicId, areaCode }: NoticeScope) {
  let urgentCount = 0

  return async (page: PageRequest) => {
    if (Array.isArray(ids) && ids.length) {
      const records = (await ask(noticeList, { ids, orderIds: true, status: 1 })) ?? []
      return { records: page.pageNo === 1 ? records : [] }
    }
    const [others, urgent] = await Promise.all([
      scenicId ? ask(spotNoticePage, { ...page, scenicId, status: 1 }) : ofArea(areaCode, 0, page),
      page.pageNo === 1 ? ofArea(areaCode, 1, page).catch(() => null) : null,
    ])
    const heads = urgent?.records ?? []
    if (page.pageNo === 1) urgentCount = heads.length
    return {
      records: [...heads, ...(others?.records ?? [])],
      total: urgentCount + (others?.total ?? 0),
    }
  }
}

/** The titles of an area's urgent notice and of a spot's latest one. */
export async function latestNotices(areaCode: string, scenicId: string) {
  const lists = await Promise.allSettled([
    ofArea(areaCode, 1).then((page) => page?.records),
    ask(latestSpotNotices, { scenicId, status: 1, limit: 1 }),
  ])
  return lists
    .flatMap((list) => (list.status === 'fulfilled' && list.value?.slice(0, 1)) || [])
    .map(({ title, name }) => title ?? name ?? '')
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
