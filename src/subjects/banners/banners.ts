import { ask } from '@/utils/ask'
import { useLoad } from '@/utils/load'
import { $routeDrop } from '@/utils/routeDrop'
import { type BannerQuery, type BannerRecord, bannerPage } from './api'

/** The banners of one place of a page. */
export const useBanners = (query: () => BannerQuery) =>
  useLoad(async () => (await ask(bannerPage, query()))?.records ?? [], { query })

export const openBanner = ({ type, sourceId }: BannerRecord) => $routeDrop(type, { id: sourceId })
