import { ref } from 'vue'
import { showModal } from '@/platform/dialog'
import { onLoad, onShow, usePage } from '@/platform/lifecycle'
import {
  $getPage,
  findPage,
  leavePage,
  openPages,
  pageBelow,
  relaunch,
  remember,
  replace,
  switchTab,
} from '@/platform/pageStack'
import { outsideUrl } from '@/platform/query'
import { soon } from '@/platform/timers'
import { processEnv } from '@/process.env'
import { useMainStore } from '@/store/main'
import { loadCreatorAccount } from '@/subjects/creator/creator'
import type { RecommendNode } from '@/subjects/login/api'
import { appLogin, markRecommended, recommendNodes } from '@/subjects/login/api'
import { loadMember } from '@/subjects/member/member'
import { ask, sendOff } from '@/utils/ask'
import { tellOn } from '@/utils/globalMethods'
import { findNode } from './recommend'

const HOME = '/pages/index/main'

const wait = (time: number) => new Promise((resolve) => setTimeout(resolve, time))

async function tellRestored() {
  await wait(360)
  await showModal({
    title: '温馨提示',
    content: '尊敬的用户您好，检测到您当前手机号之前有在系统进行相关行为数据，现已为您恢复数据！',
    showCancel: false,
    confirmText: '知道了',
  })
}

/** A login, what the member centre has to say after it, and the way back. */
export function useLogin() {
  const store = useMainStore()
  const page = usePage()
  const loginLoading = ref(false)
  /** The recommendation on the screen. */
  const recommended = ref<RecommendNode | null>(null)
  let redirect = ''
  let notice: Promise<void> | undefined
  let stage: 'new' | 'form' | 'loggedIn' | 'leaving' = 'new'

  onLoad((query) => {
    redirect = query.redirect ?? ''
    // This page would end the login that it has just made.
    if (findPage(outsideUrl(redirect))?.path === page.path) redirect = ''
  })
  onShow(() => {
    if (stage === 'new') {
      stage = 'form'
      // A reload, or the phone's forward, leads here again after a login.
      if (!page.kept) store.clearLogin()
      remember(page, { kept: true })
    }
    // Another window may have logged in meanwhile.
    if (stage === 'leaving' || (stage === 'form' && store.token)) leave()
  })

  /** Returns the visitor, unless another page is on top: then once this one shows again. */
  async function leave() {
    await notice
    stage = 'leaving'
    if ($getPage() !== page) return
    if (redirect === '/pages/my/main' && !store.userInfo.token) return relaunch(HOME)
    const goBack = () => leavePage(page)
    if (!redirect) return goBack()
    const url = outsideUrl(redirect)
    // The page that asked would stand twice in the way back.
    if (url === pageBelow(page)?.url) return goBack()
    await replace(url)
      .catch(() => switchTab(url))
      .catch(goBack)
  }

  async function findRecommendation() {
    const memberInfo = await loadMember().finally(() => {
      loadCreatorAccount().catch(() => {})
    })
    const nodes = await ask(recommendNodes, { mbUserId: memberInfo.id })
    const node = findNode(nodes ?? [], memberInfo)
    return node && { ...node, mbUserId: memberInfo.id }
  }

  async function welcome() {
    const node = await soon(findRecommendation()).catch(() => undefined)
    if (!node || $getPage() !== page) return leave()
    const { id: recommendId, mbUserId } = node
    sendOff(markRecommended, { recommendId, mbUserId })
    if (node.popupImage) recommended.value = node
    else leave()
  }

  async function login(phone: string, phoneCode: string) {
    if (loginLoading.value) return
    loginLoading.value = true
    const user = await ask(appLogin, {
      phone,
      phoneCode,
      nick: 'APP用户',
      avatar: `${processEnv.IMG_URL}/public/avatar.png`,
    }).catch((failure) => tellOn(page, failure))
    // Who closes the page gives up the login.
    if (user?.token && openPages().includes(page)) {
      store.setUserInfo(user)
      stage = 'loggedIn'
      if (Number(user.isLogOut) === 1) notice = tellRestored()
      await welcome()
    }
    loginLoading.value = false
  }

  return { loginLoading, recommended, login, leave }
}
