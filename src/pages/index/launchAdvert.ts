import { onScopeDispose, ref, shallowRef } from 'vue'
import { onEvent } from '@/platform/events'
import { usePage } from '@/platform/lifecycle'
import { storage } from '@/platform/storage'
import { getProperty } from '@/subjects/properties/properties'
import { type Property, readProperty } from '@/subjects/properties/readers'

const KEY = 'appOpenPage'
type LaunchAdvert = Partial<Property<'appOpenPage'>>
/** What comes later would cover a page in use, in ms. */
const PATIENCE = 3000

/** The advert belongs to the start of the app, not to each opening of its home tab. */
let isStarted = false

/**
 * The picture that opens the app. A start shows at once what the operators had set at the last one,
 * and only the very first waits for the service: nobody sees an empty layer, nor an advert that
 * comes when the page is already in use.
 */
export function useLaunchAdvert() {
  const page = usePage()
  const advert = shallowRef<LaunchAdvert>({})
  /** The layer is up while any are left. */
  const seconds = ref(0)
  let timer: ReturnType<typeof setInterval> | undefined
  /** The service was out of reach. */
  let isMissed = false

  function close() {
    clearInterval(timer)
    seconds.value = 0
  }
  function open(next: LaunchAdvert) {
    close()
    advert.value = next
    seconds.value = next.countdown ?? 0
    timer = setInterval(() => {
      if (--seconds.value <= 0) close()
    }, 1000)
  }

  async function start(known?: LaunchAdvert) {
    if (known?.isOpenBack) open(known)
    const begun = performance.now()
    const isInUse = () =>
      !page.visible.value || page.scrollTop.value > 0 || performance.now() - begun > PATIENCE
    try {
      const next: LaunchAdvert = (await getProperty(KEY)) ?? {}
      isMissed = false
      storage.set(KEY, next)
      if (!next.isOpenBack) close()
      else if (!known && !isInUse()) open(next)
    } catch {
      isMissed = true
      close()
    }
  }

  if (!isStarted) start(readProperty[KEY](storage.get(KEY)))
  isStarted = true
  onEvent('isConnected', () => isMissed && start())
  onScopeDispose(close)

  return { advert, seconds, close }
}
