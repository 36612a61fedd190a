import { showModal } from '@/platform/dialog'
import { onHide, onShow, usePage } from '@/platform/lifecycle'
import { leavePage } from '@/platform/pageStack'
import { useInterval } from '@/platform/timers'
import { momentOf } from '@/utils/time'

/** Milliseconds by which the clock may move within a second, and differ from the server's. */
const LONGEST_JUMP = 10_000
const LARGEST_OFFSET = 60_000

/** Leads away from a countdown on a clock that is wrong or is being set. Answers what compares it. */
export function useClockCheck() {
  const page = usePage()
  const checks = useInterval()
  let isTelling = false

  async function fail() {
    checks.stop()
    if (isTelling || !page.isShown) return
    isTelling = true
    await showModal({
      title: '时间校验不通过',
      content: '您手机上的时间和实际时间不一致，请校准时间后重试',
      showCancel: false,
      confirmText: '我知道了',
    })
    await leavePage(page)
  }

  onShow(() => {
    let last = Date.now()
    checks.start(() => {
      if (Math.abs(Date.now() - last) > LONGEST_JUMP) fail()
      last = Date.now()
    }, 1000)
  })
  onHide(checks.stop)

  return (serverTime: string) =>
    Math.abs(momentOf(serverTime) - Date.now()) > LARGEST_OFFSET && fail()
}
