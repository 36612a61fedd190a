import { proxyRefs, ref, shallowRef } from 'vue'
import { showModal, showToast, whileLoading } from '@/platform/dialog'
import { usePage } from '@/platform/lifecycle'
import { getPosition } from '@/platform/location'
import { pointOf } from '@/platform/map/point'
import type { Point } from '@/platform/map/types'
import { useOnTop } from '@/platform/onTop'
import { useMainStore } from '@/store/main'
import { addressAt } from '@/subjects/nearby/api'
import { locationOf } from '@/subjects/nearby/choosePlace'
import { useAction } from '@/utils/action'
import { ask } from '@/utils/ask'
import { constants } from '@/utils/constants'
import { recentPosition } from '@/utils/globalMethods'
import { type ClockInRecord, clockInPoints } from './api'

const PROVINCE = import.meta.env.VITE_PROVINCE

export const hint = (content: string) =>
  showModal({ title: '温馨提示', content, confirmText: '我知道了', showCancel: false })

const cityCentre = () => pointOf(useMainStore().city) ?? constants.location

/** Once the phone has given none it is not asked again, and the city's centre stands in. */
async function findPosition(): Promise<Point | undefined> {
  const store = useMainStore()
  if (store.noLocation === false) return cityCentre()
  const recent = recentPosition()
  if (recent) return pointOf(recent)
  const found = await getPosition().catch(() => store.setNoLocation(false))
  if (found) store.setLocation({ ...found, createTime: Date.now() })
  return found ? pointOf(found) : undefined
}

interface View {
  moveTo(point: Point): unknown
  showAll(): unknown
}

/** Where the visitor stands, whether that is inside the province, and who has checked in there. */
export function useWhereabouts(view: View) {
  const store = useMainStore()
  const page = usePage()
  const onTop = useOnTop()
  const position = shallowRef<Point>()
  const centre = shallowRef<Point>(cityCentre())
  /** Inside the province; not known before the map service has answered. */
  const isCurrent = ref<boolean>()
  const points = shallowRef<ClockInRecord[]>([])
  let isFirstLoad = true

  async function loadPoints(location: Point) {
    points.value = (await ask(clockInPoints, { location })) ?? []
    if (isFirstLoad) view.showAll()
    isFirstLoad = false
  }

  async function enter(found: Point, isClick: boolean) {
    const location = locationOf(found)
    const spot = await ask(addressAt, { location }).catch(() => 'failed' as const)
    if (page.isClosed) return
    if (spot === 'failed') {
      centre.value = cityCentre()
      points.value = []
      return page.tell(() => showToast('网络繁忙,请稍后重试'))
    }
    const { province, city } = spot?.addressComponent ?? {}
    centre.value = city?.includes(store.city.name ?? '') ? found : cityCentre()
    isCurrent.value = province === PROVINCE
    if (isCurrent.value) return loadPoints(found)
    points.value = []
    if (!isClick) onTop().then(() => hint(`您的定位不在${PROVINCE}境内，无法使用打卡功能`))
  }

  /** `isClick`: the visitor has asked for it, and is not told again of being outside. */
  const locate = useAction(async (isClick: boolean) => {
    const found = await findPosition()
    if (!found || page.isClosed) {
      centre.value = cityCentre()
      return
    }
    position.value = found
    if (isClick) view.moveTo(found)
    const look = () => enter(found, isClick)
    // The phone may find itself when the visitor is on the next page.
    await (page.isShown ? whileLoading('加载中…', look) : look())
  })

  const refresh = useAction(async () => {
    const location = position.value
    if (!location || !isCurrent.value) return
    isFirstLoad = true
    await whileLoading('加载中…', () => loadPoints(location))
  })

  return proxyRefs({ position, centre, isCurrent, points, locate, refresh })
}
