import { watch } from 'vue'
import { fetchAhead } from '@/platform/ahead'
import { followVisibility } from '@/platform/application'
import { loadDialogs } from '@/platform/dialog'
import { emitEvent } from '@/platform/events'
import { idle } from '@/platform/frames'
import { followNetwork } from '@/platform/network'
import { passToUser, prepareTab } from '@/platform/pageStack'
import { permissionState } from '@/platform/permissions'
import { shareByDefault } from '@/platform/share'
import { storage } from '@/platform/storage'
import { getSystemInfo } from '@/platform/system'
import { expectTold } from '@/platform/told'
import { processEnv } from '@/process.env'
import { useMainStore } from '@/store/main'
import { channelDetail } from '@/subjects/cities/api'
import { defaultShareCard } from '@/subjects/properties/share'
import { ask } from '@/utils/ask'
import { $checkGoLogin, $getLocation, $goLogin, $userVisit } from '@/utils/globalMethods'
import { followDay } from '@/utils/today'
import { loadCreatorAccount } from './subjects/creator/creator'

/** The logins for a request; a native page may have changed them since the last one. */
export function logins() {
  const store = useMainStore()
  store.followLogins()
  return store
}

/** Ends the login that a service no longer accepts and asks for a new one. */
export function onLoginExpired(staff: boolean) {
  const store = useMainStore()
  if (staff) store.setCheckUserInfo(null)
  else store.clearLogin()
  // Another window has logged somebody in meanwhile.
  if (!staff && store.token) return
  const prompt = staff ? $checkGoLogin : $goLogin
  // On any page: what has ended is not asked for again.
  loadDialogs()
    .then(() => prompt())
    .catch(() => {})
}

/** A half-filled form waits for its user to log in again; another user finds nothing of it. */
function followLogin() {
  const store = useMainStore()
  const user = () => store.present
  watch(user, passToUser, { flush: 'sync' })
  // What leaves the screen with the login has gone by then, and asks for nothing more.
  watch(user, (_, former) => emitEvent('loginChanged', Boolean(former)), { flush: 'post' })
}

async function loadChannel() {
  const data = await ask(channelDetail, { id: processEnv.SOURCE })
  useMainStore().setChannelCode(data?.areaCode ?? '')
}

/** What nobody waits for leaves the first moments to the page that opens. */
const LATER = 600

function launch() {
  useMainStore().setWindowInfo(getSystemInfo())
  storage.set('remoteVersionIsRead', '')
  shareByDefault(defaultShareCard)
  setTimeout(() => loadChannel().catch(() => {}), LATER)
}

/** What is nearby comes at once for a visitor who has long allowed the position. */
export async function lookAround() {
  if ((await permissionState('location')) !== 'granted') return
  await $getLocation(false)
  await idle()
  await prepareTab('/pages/find/main')
}

/** The work of a show, which a hide that soon follows takes back. */
let pending: ReturnType<typeof setTimeout> | undefined

function show() {
  followDay()
  const store = useMainStore()
  store.followLogins()
  clearTimeout(pending)
  pending = setTimeout(() => {
    storage.set('version', store.windowInfo?.appVersion)
    storage.set('appVersionCode', store.windowInfo?.appVersionCode)
    fetchAhead(() => import('@/subjects/version/version'))
      .then(({ detectVersion }) => detectVersion(true, true))
      .catch(() => {})
    $userVisit({ type: 1, operationType: 'open' })
  }, LATER)
  if (store.token) loadCreatorAccount().catch(() => {})
}

function hide() {
  clearTimeout(pending)
  // At once: no timer outlives the page.
  $userVisit({ type: 1, operationType: 'close' })
}

/** The life of the app: launched once, then shown and hidden in turn. */
export function followApplication() {
  expectTold()
  launch()
  show()
  followVisibility({ show, hide })
  followNetwork()
  followLogin()
}
