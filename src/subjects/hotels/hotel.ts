import { watch } from 'vue'
import { showModal } from '@/platform/dialog'
import { onShow, usePage } from '@/platform/lifecycle'
import { leavePage } from '@/platform/pageStack'
import { scannedQuery } from '@/platform/query'
import { ask } from '@/utils/ask'
import { useLoad } from '@/utils/load'
import { phonesOf } from '@/utils/phone'
import { useVisitorPosition } from '@/utils/visitorPosition'
import { navigateTo } from '../nearby/navigate'
import { type HotelRecord, hotelDetail, hotelSource } from './api'
import { useHotelStore } from './stores'

/** The hotel that a page's link names. While the page is in front, the hotel store holds no other. */
export function useLinkedHotel() {
  const page = usePage()
  const { id, dataSource } = scannedQuery(page.options)
  const source = Number.parseInt(dataSource, 10)
  const hotelStore = useHotelStore()

  const visitor = useVisitorPosition(() => hotel.reload())
  const hotel = useLoad(
    async (): Promise<HotelRecord | null> => {
      if (!id) return null
      const record = await ask(hotelDetail, {
        ...(await visitor.read()),
        id,
        dataSource: Number.isNaN(source) ? hotelSource.own : source,
      })
      return record && { ...record, telephone: record.telephone?.replaceAll(';', '/') }
    },
    { refreshOnReturn: true, shown: () => page.isShown && publish() },
  )
  function publish() {
    hotelStore.setDetail(hotel.data)
  }
  onShow(publish)

  watch(
    () => hotel.state,
    async (state) => {
      if (state !== 'failed' || !page.isShown) return
      const leaves = await showModal({
        title: '查询不到酒店详情',
        content: '未能查询到酒店详情',
        confirmText: '返回上一页',
      })
      if (leaves) await leavePage(page)
    },
  )
  return hotel
}

export const phonesOfHotel = ({ telephone }: HotelRecord) => phonesOf(telephone, '/')

export const yearsOf = ({ praciceDate, fitmentDate }: HotelRecord) =>
  Object.entries({ 年开业: praciceDate, 年装修: fitmentDate }).flatMap(([event, date]) =>
    date ? String(date).slice(0, 4) + event : [],
  )

export const showOnMap = (hotel: HotelRecord) => navigateTo({ ...hotel, name: hotel.hotelName })
