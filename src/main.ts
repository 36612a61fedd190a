import '@/platform/olderPhones'
import { createPinia } from 'pinia'
import { Locale } from 'vant'
import { createApp } from 'vue'
// Before whatever is a popup of the kit and refines it.
import 'vant/es/popup/index.css'
import '@/styles/base.css'
import '@/styles/utilities.css'
import 'virtual:uno.css'
import { awaitAhead, fetchAhead } from '@/platform/ahead'
import { loadDialogs, showToast } from '@/platform/dialog'
import { isIncomplete } from '@/platform/firstFiles'
import { nextPaint } from '@/platform/frames'
import { fetchCodeAhead } from '@/platform/imports'
import { watchPictures } from '@/platform/missedPictures'
import { preparePage, settled, startPages } from '@/platform/pageStack'
import { watchPasting } from '@/platform/pasting'
import {
  closeStartScreen,
  followInDesk,
  needsPhoneFrame,
  showPhoneFrame,
} from '@/platform/phoneFrame'
import { pageOrBlank } from '@/platform/release'
import { processEnvInit } from '@/process.env'
import { setupHttp } from '@/utils/http'
import App from './App.vue'
import { followApplication, logins, lookAround, onLoginExpired } from './application'
import HomeTab from './pages/index/main.vue'
import { pageTable } from './pageTable'

/** Where the code of each page lies. That list is long, so it comes behind the first paint. */
const loadPages = async () => (await import('virtual:pages')).default

/**
 * Each page is fetched at its first opening, with all that asks or tells the visitor something; but
 * for the home tab, which most visits start with.
 */
async function fetchPage(path: string, fetch = <T>(load: () => T) => load()) {
  if (path === pageTable[0].path) return HomeTab
  const pages = await fetch(loadPages)
  const [page] = await Promise.all([fetch(pages[path]), loadDialogs()])
  return page.default
}

function start() {
  // The kit's own word differs from the app's, on every wheel and calendar.
  Locale.add({ 'zh-CN': { confirm: '确定' } })
  followInDesk()
  watchPictures()
  watchPasting()
  processEnvInit('production')
  setupHttp({ logins, onLoginExpired })
  createApp(App).use(createPinia()).mount('#app')
  startPages({
    table: pageTable,
    component: (path, isAhead) =>
      isAhead ? fetchPage(path, fetchAhead) : pageOrBlank(fetchPage(path)),
    unreachable: () => showToast('页面打开失败，请检查网络后重试'),
  }).then(closeStartScreen)
  followApplication()
  settled().then(nextPaint).then(prepare)
}

/** Behind the first paint, what the next taps will need; the dialogs also once the network is gone. */
function prepare() {
  setTimeout(() => fetchAhead(loadPages).catch(() => {}), 300)
  setTimeout(() => {
    loadDialogs()
    fetchCodeAhead(preparePage)
      .finally(lookAround)
      .catch(() => {})
  }, 1500)
}

if (needsPhoneFrame()) {
  closeStartScreen()
  showPhoneFrame()
} else if (!isIncomplete()) awaitAhead(50).then(start)
