import { proxyRefs, ref } from 'vue'
import { useTimeout } from '@/platform/timers'
import { lacksLogin } from '@/utils/failure'
import { useLoad } from '@/utils/load'
import { useRetry } from '@/utils/retry'

/** So long the dialog takes to close. */
const CLOSING = 200

/** A load of a group's page, whose failure is put down to the crowd: a dialog offers another try. */
export function useCrowdedLoad<T>(...[load, options]: Parameters<typeof useLoad<T>>) {
  const show = ref(false)
  const record = useLoad(
    () =>
      load().then(
        (found) => {
          // The network's return asks again without a tap.
          show.value = false
          return found
        },
        (failure) => {
          show.value = !lacksLogin(failure)
          throw failure
        },
      ),
    options,
  )
  const closing = useTimeout()
  const tellPage = useRetry()
  function retry() {
    show.value = false
    closing.start(() => {
      // A failed grab leaves nothing missing, but it may have come about.
      if (!record.isMissed) record.refresh()
      tellPage()
    }, CLOSING)
  }
  return [record, proxyRefs({ show, retry })] as const
}
