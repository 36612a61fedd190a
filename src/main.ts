import '@/platform/olderPhones'
import { createPinia } from 'pinia'
import { createApp } from 'vue'
// Before whatever is a popup of the kit and refines it.
import 'vant/es/popup/index.css'
import '@/styles/base.css'
import '@/styles/utilities.css'
import 'virtual:uno.css'
import { prepareDialogs, showToast } from '@/platform/dialog'
import { startPages } from '@/platform/pageStack'
import {
  closeStartScreen,
  followInDesk,
  needsPhoneFrame,
  showPhoneFrame,
} from '@/platform/phoneFrame'
import { processEnvInit } from '@/process.env'
import { setupHttp } from '@/utils/http'
import App from './App.vue'
import { followApplication, onLoginExpired } from './application'
import HomeTab from './pages/index/main.vue'
import { pageTable } from './pageTable'

/** Each page is fetched at its first opening, but for the home tab, which most visits start with. */
const components: Record<string, () => Promise<unknown>> = {
  ...import.meta.glob(
    ['./pages/**/*.vue', './packages/**/*.vue', '!**/components/**', '!./pages/index/main.vue'],
    {
      import: 'default',
    },
  ),
  './pages/index/main.vue': async () => HomeTab,
}

function start() {
  followInDesk()
  processEnvInit('production')
  setupHttp({ onLoginExpired })
  createApp(App).use(createPinia()).mount('#app')
  startPages({
    table: pageTable,
    component: (path) => components[`.${path}.vue`]?.() as Promise<object> | undefined,
    missing: () => showToast('该功能即将开放，敬请期待'),
    unreachable: () => showToast('页面打开失败，请检查网络后重试'),
  }).then(closeStartScreen)
  followApplication()
  // Behind the first paint, so that dialogs also work once the network is gone.
  setTimeout(prepareDialogs, 2000)
}

if (needsPhoneFrame()) {
  closeStartScreen()
  showPhoneFrame()
} else start()
