import { beforeAll, beforeEach, expect, test, vi } from 'vitest'
import { createApp, defineComponent, h, nextTick, onScopeDispose, ref } from 'vue'
import { onBackPress, onHide, onLoad, onShow, onUnload, useBackToClose, usePage } from './lifecycle'
import PageStack from './PageStack.vue'
import * as stack from './pageStack'
import {
  $getPage,
  back,
  closeOnBack,
  cover,
  leavePage,
  openPages,
  Page,
  pageCount,
  passToUser,
  pressBackButton,
  remember,
  settled,
  startPages,
} from './pageStack'
import { outsideUrl } from './query'
import type { Route } from './routes'

// The pages of this test are none of the app's.
const [push, replace, relaunch, switchTab] = [
  stack.push,
  stack.replace,
  stack.relaunch,
  stack.switchTab,
].map((go) => (url: string) => go(outsideUrl(url)))

let log: string[] = []
let holds = false
/** A popup of the home page. */
const popup = ref(false)

const Late = defineComponent(() => {
  onShow(() => log.push('late show'))
  return () => h('aside')
})
const hasLateComponent = ref(false)

const page = (name: string) =>
  defineComponent(() => {
    onLoad((query) => log.push(`${name} load ${JSON.stringify(query)}`))
    onShow(() => log.push(`${name} show`))
    onHide(() => log.push(`${name} hide`))
    onUnload(() => log.push(`${name} unload`))
    onBackPress(() => holds)
    if (name === 'home') useBackToClose(popup)
    return () => h('p', [name, name === 'c' && hasLateComponent.value && h(Late)])
  })

const names = ['home', 'my', 'a', 'b', 'c']
const pages = new Map<string, object>(names.map((name) => [`/${name}`, page(name)]))
const unreachable = vi.fn()
let atStart = ''

beforeAll(async () => {
  createApp(PageStack).mount(document.body)
  const follow = async (hash: string) => {
    location.hash = hash
    await new Promise((heard) => addEventListener('hashchange', heard, { once: true }))
  }
  await follow('#/a')
  let arrive = (_: object) => {}
  pages.set('/a', new Promise((resolve) => (arrive = resolve)))
  const started = startPages({
    table: [
      { path: '/home', tab: true },
      { path: '/my', tab: true },
      { path: '/feed', tab: true },
      { path: '/a' },
      { path: '/b' },
      { path: '/c' },
      { path: '/full' },
      { path: '/slow' },
      { path: '/late' },
      { path: '/gone' },
      { path: '/heavy' },
    ],
    component: (path) => Promise.resolve(pages.get(path) as object),
    unreachable,
  })
  await follow('#/b?id=2')
  arrive(page('a'))
  await started
  atStart = place()
})

beforeEach(async () => {
  holds = false
  await relaunch('/home')
  log = []
})

const place = () => `${$getPage()?.route} ${pageCount()} ${history.state.index} ${location.hash}`
/** The phone's own back or forward. */
const phone = async (steps: number, expected: string) => {
  history.go(steps)
  await vi.waitFor(() => expect(place()).toBe(expected))
}

test('a page moves in with its first content, but does not wait long for that', async () => {
  const isBlank = ref(true)
  const Blank = defineComponent(() => {
    const { blanks } = usePage()
    blanks.value++
    onScopeDispose(() => blanks.value--)
    return () => h('i')
  })
  pages.set(
    '/full',
    defineComponent(() => () => (isBlank.value ? h(Blank) : 'content')),
  )
  const seen = () =>
    openPages()
      .filter(({ visible }) => visible.value)
      .map(({ path }) => path)
  vi.useFakeTimers()
  try {
    const first = push('/full')
    await vi.advanceTimersByTimeAsync(50)
    expect(seen()).toEqual(['/home'])
    isBlank.value = false
    await first
    expect(seen()).toEqual(['/full'])

    isBlank.value = true
    const second = push('/full?id=2')
    await vi.advanceTimersByTimeAsync(100)
    await second
    expect($getPage()?.visible.value).toBe(true)
  } finally {
    vi.useRealTimers()
  }
})

test('a tab page that was built unseen hears of the finger that opens it, and of its first show', async () => {
  const my = outsideUrl('/my') as Route
  await stack.preparePage(my)
  await stack.prepareTab(my)
  await nextTick()
  expect([openPages().length, $getPage()?.path, log]).toEqual([2, '/home', ['my load {}']])
  const built = openPages().find(({ path }) => path === my)
  built?.hooks.approach.add(() => log.push('my approach'))
  stack.approachTab(my)
  await switchTab('/my')
  stack.approachTab(my)
  expect(log).toEqual(['my load {}', 'my approach', 'home hide', 'my show'])
  expect(built?.isLaidOut.value).toBe(false)
})

test('pages load, show, hide and unload in order', async () => {
  await push('/a?x=%E5%B1%B1%26&broken=%E5%B1&y=%2541')
  await replace('b')
  await back()
  expect(log).toEqual([
    'home hide',
    'a load {"x":"山&","y":"%41"}',
    'a show',
    'a unload',
    'b load {}',
    'b show',
    'b unload',
    'home show',
  ])
})

test('the browser’s history follows, several pages closed at once included', async () => {
  for (const url of ['/a', '/b', '/c']) await push(url)
  expect(place()).toBe('c 4 3 #/c')
  await back(2)
  expect(place()).toBe('a 2 1 #/a')
  await push('/b')
  await switchTab('/my')
  expect(place()).toBe('my 1 0 #/my')
  await expect(back()).rejects.toThrow()
})

test('a link to a tab page that is open already is heard by it', async () => {
  await push('/a')
  location.hash = '#/home?city=2'
  await vi.waitFor(() => expect(place()).toBe('home 1 0 #/home?city=2'))
  expect(log.slice(3, 5)).toEqual(['a unload', 'home unload'])
  expect(log.slice(5)).toEqual(['home load {"city":"2"}', 'home show'])
})

/** Writes something on the top page; answers what is asked before that is dropped. */
function write() {
  const ask = vi.fn((_?: () => unknown) => true)
  $getPage()?.drafts.add({ isWritten: () => true, isSending: () => false, isBusy: () => false })
  $getPage()?.hooks.backPress.add(ask)
  return ask
}

/** The same where the login has ended: its form waits for the next one, and hears nothing. */
function putAside() {
  write()
  $getPage()?.hooks.backPress.clear()
}

test('a way over several pages leaves it to each half-written one to ask first', async () => {
  for (const [go, expected] of [
    [stack.goHome, 'home 1 0 #/home'],
    [() => history.go(-3), 'a 2 1 #/a'],
  ] as const) {
    await relaunch('/home')
    await push('/a')
    await push('/b?id=1')
    const first = write()
    await push('/b?id=2')
    const second = write()
    await push('/c')
    putAside()
    go()
    await vi.waitFor(() => expect(second).toHaveBeenCalledOnce())
    expect(place()).toBe('b 4 3 #/b?id=2')
    second.mock.lastCall?.[0]?.()
    await vi.waitFor(() => expect(first).toHaveBeenCalledOnce())
    expect(place()).toBe('b 3 2 #/b?id=1')
    await first.mock.lastCall?.[0]?.()
    expect(place()).toBe(expected)
  }
})

test('a form that is put aside with its login keeps nobody on its page', async () => {
  for (const go of [() => history.go(-2), () => Object.assign(location, { hash: '#/home' })]) {
    await relaunch('/home')
    await push('/a')
    putAside()
    await push('/b')
    log = []
    go()
    await vi.waitFor(() => expect(place()).toBe('home 1 0 #/home'))
    expect(log).not.toContain('a show')
  }
})

test('a way to a tab page leaves it to a half-written page to ask first', async () => {
  await push('/a')
  const ask = write()
  await push('/b')
  location.hash = '#/my'
  await vi.waitFor(() => expect(ask).toHaveBeenCalledOnce())
  expect(place()).toBe('a 2 1 #/a')
  history.go(2)
  await vi.waitFor(() => expect(ask).toHaveBeenCalledTimes(2))
  await settled()
  expect(place()).toBe('a 2 1 #/a')
  await ask.mock.lastCall?.[0]?.()
  expect(place()).toBe('my 1 0 #/my')
})

test('from a page that stands alone the phone’s back leads home', async () => {
  for (const go of [replace, relaunch]) {
    await switchTab('/my')
    await go('/a')
    expect(place()).toBe('a 1 1 #/a')
    await phone(-1, 'home 1 0 #/home')
  }
})

test('a page that takes long comes into its own place, also where the phone went back meanwhile', async () => {
  await push('/a')
  await push('/b')
  let arrive = (_: object) => {}
  pages.set('/heavy', new Promise((resolve) => (arrive = resolve)))
  const replaced = replace('/heavy')
  await vi.waitFor(() => expect(stack.isWaiting.value).toBe(true))
  history.back()
  await vi.waitFor(() => expect(history.state.index).toBe(1))
  arrive(page('heavy'))
  await replaced
  await settled()
  expect(place()).toBe('heavy 3 2 #/heavy')
  await phone(-1, 'a 2 1 #/a')
})

test('a second tap on the arrow leaves no other page', async () => {
  for (const url of ['/a', '/b']) await push(url)
  await Promise.all([leavePage(), leavePage()])
  expect(place()).toBe('a 2 1 #/a')
})

test('the phone’s back closes pages and forward opens them again', async () => {
  await push('/a?id=1')
  await push('/b')
  await phone(-2, 'home 1 0 #/home')
  await phone(1, 'a 2 1 #/a?id=1')
  holds = true
  history.back()
  await vi.waitFor(() => expect(history.state.index).toBe(1))
  pressBackButton()
  await push('/c')
  expect(place()).toBe('c 3 2 #/c')
})

test('a page opened anew finds what it has kept, or what is to take its place', async () => {
  await push('/a')
  remember($getPage() as stack.Page, { kept: 'an amount' })
  await phone(-1, 'home 1 0 #/home')
  await phone(1, 'a 2 1 #/a')
  expect($getPage()?.kept).toBe('an amount')

  remember($getPage() as stack.Page, { url: outsideUrl('/b') })
  await phone(-1, 'home 1 0 #/home')
  await phone(1, 'b 2 1 #/b')
})

test('the phone’s back closes a cover, and forward does not bring it back', async () => {
  await cover(page('scanner'))
  expect(place()).toBe('home 2 1 #/home')
  await phone(-1, 'home 1 0 #/home')
  expect(log).toEqual([
    'home hide',
    'scanner load {}',
    'scanner show',
    'scanner unload',
    'home show',
  ])
  const arrived = vi.fn()
  addEventListener('popstate', arrived)
  history.forward()
  // Forward, and back again by itself.
  await vi.waitFor(() => expect(arrived).toHaveBeenCalledTimes(2))
  removeEventListener('popstate', arrived)
  expect(place()).toBe('home 1 0 #/home')
})

test('the phone’s back closes what lies over a page, the newest first, and then the page', async () => {
  const closed: string[] = []
  closeOnBack(() => closed.push('popup'))
  closeOnBack(() => closed.push('dialog'))
  const release = closeOnBack(() => closed.push('answered'))
  release()
  await settled()
  expect(place()).toBe('home 1 1 #/home')
  for (const expected of [['dialog'], ['dialog', 'popup']]) {
    history.back()
    await vi.waitFor(() => expect(closed).toEqual(expected))
    await settled()
  }
  expect(place()).toBe('home 1 0 #/home')

  const forget = closeOnBack(() => {})
  await push('/a')
  closeOnBack(() => closed.push('over a'))
  history.back()
  await vi.waitFor(() => expect(closed).toContain('over a'))
  await settled()
  expect(place()).toBe('a 2 1 #/a')
  await back()
  forget()
  await settled()
  expect(place()).toBe('home 1 0 #/home')
  expect(log).toEqual(['home hide', 'a load {}', 'a show', 'a unload', 'home show'])
})

test('the phone’s back closes a question also on the page that has come under it', async () => {
  const closed = vi.fn()
  closeOnBack(closed)
  await push('/a')
  history.back()
  await vi.waitFor(() => expect(closed).toHaveBeenCalledOnce())
  await settled()
  expect(place()).toBe('a 2 1 #/a')
})

test('a popup of a page that others cover leaves them the phone’s back', async () => {
  const open = async () => {
    popup.value = true
    await nextTick()
    await settled()
  }
  await switchTab('/my')
  await open()
  expect(place()).toBe('my 1 0 #/my')
  await switchTab('/home')
  await settled()
  expect(place()).toBe('home 1 1 #/home')
  await phone(-1, 'home 1 0 #/home')
  expect(popup.value).toBe(false)
})

test('each user has pages of their own, and nothing of what another was given or asked', async () => {
  await stack.push(outsideUrl('/a'), 'given')
  const first = $getPage()
  const question = vi.fn()
  const release = closeOnBack(question)
  passToUser(undefined, '1')
  expect($getPage()).toBe(first)
  log = []

  passToUser('2')
  await nextTick()
  expect([$getPage()?.connection, first?.visible.value, question.mock.calls.length]).toEqual([
    undefined,
    false,
    1,
  ])
  expect(log).toEqual(['a hide', 'a load {}', 'home load {}', 'a show'])
  release()

  passToUser('1', '2')
  expect([$getPage(), first?.visible.value]).toEqual([first, true])
  await back()
  expect(place()).toBe('home 1 0 #/home')
})

test('what a user has begun to write waits for them, though the next one leaves the page', async () => {
  await push('/a')
  const first = $getPage()
  first?.drafts.add({ isWritten: () => true, isSending: () => false, isBusy: () => false })
  passToUser('2', '1')
  await back()
  await push('/a')
  expect($getPage()).not.toBe(first)
  await back()
  passToUser('1', '2')
  await push('/a?id=2')
  expect($getPage()).not.toBe(first)
  await push('/a')
  expect($getPage()).toBe(first)
  passToUser(undefined, '1')
})

test('a page that takes long is given up when the visitor goes elsewhere', async () => {
  await push('/a')
  let arrive = (_: object) => {}
  pages.set('/slow', new Promise((resolve) => (arrive = resolve)))
  const first = push('/slow')
  await vi.waitFor(() => expect(location.hash).toBe('#/slow'))
  history.back()
  await expect(first).rejects.toThrow()
  await settled()
  expect(place()).toBe('a 2 1 #/a')

  const second = push('/slow')
  await vi.waitFor(() => expect(location.hash).toBe('#/slow'))
  await Promise.all([expect(second).rejects.toThrow(), switchTab('/my')])
  arrive(page('slow'))
  await settled()
  expect(place()).toBe('my 1 0 #/my')
})

/** The ways to a page, or to a tab page, that never comes. */
const endless = ['#/late', '#/feed'].map((link) => async () => {
  location.hash = link
})
endless.push(() => push('/late').catch(() => {}))

async function waitInVain(go: () => Promise<void>) {
  for (const path of ['/late', '/feed']) pages.set(path, new Promise(() => {}))
  await relaunch('/home')
  await push('/a')
  go()
  await vi.waitFor(() => expect(history.state).toEqual({ index: 2 }))
}

test('the phone’s back gives up a page that takes long, however the visitor came to it', async () => {
  for (const go of endless) {
    await waitInVain(go)
    await phone(-1, 'a 2 1 #/a')
    const tab = switchTab('/feed')
    await vi.waitFor(() => expect(stack.isWaiting.value).toBe(true))
    await Promise.all([expect(tab).rejects.toThrow(), switchTab('/my')])
    expect(place()).toBe('my 1 0 #/my')
  }
})

test('a link takes the place of a page that takes long, also one to the page that is open', async () => {
  for (const go of endless)
    for (const [link, expected] of [
      ['#/b', 'b 3 2 #/b'],
      ['#/a', 'a 3 2 #/a'],
    ]) {
      await waitInVain(go)
      location.hash = link
      await vi.waitFor(() => expect(place()).toBe(expected))
      await phone(-1, 'a 2 1 #/a')
    }
})

test('what a page keeps goes into its own place, not into that of a link that was just followed', async () => {
  await waitInVain(endless[0])
  remember($getPage() as stack.Page, { kept: 'an amount' })
  location.hash = '#/b'
  await vi.waitFor(() => expect(place()).toBe('b 3 2 #/b'))
})

test('a page that cannot be fetched opens once it can', async () => {
  pages.set('/gone', Promise.reject(new Error('offline')))
  await expect(push('/gone')).rejects.toThrow()
  expect(unreachable).toHaveBeenCalledOnce()
  expect(place()).toBe('home 1 0 #/home')
  pages.set('/gone', page('gone'))
  await push('/gone')
  expect(place()).toBe('gone 2 1 #/gone')
})

test('an address typed while the app is open opens its page', async () => {
  location.hash = '#/a?id=2'
  await vi.waitFor(() => expect(place()).toBe('a 2 1 #/a?id=2'))
  location.hash = '#/nowhere'
  await vi.waitFor(() => expect(history.state).toEqual({ index: 1 }))
  location.hash = '#/my'
  await vi.waitFor(() => expect(place()).toBe('my 1 0 #/my'))
})

test('an address followed under a question opens its page, and the question is gone', async () => {
  const closed = vi.fn()
  for (const [hash, expected] of [
    ['#/a', 'a 2 1 #/a'],
    ['#/b', 'b 3 2 #/b'],
    ['#/my', 'my 1 0 #/my'],
  ]) {
    closeOnBack(closed)
    await settled()
    location.hash = hash
    await vi.waitFor(() => expect(place()).toBe(expected))
  }
  expect(closed).toHaveBeenCalledTimes(3)
})

test('a link followed while the app starts takes the place of the first', () => {
  expect(atStart).toBe('b 1 1 #/b?id=2')
})

test('a tab page lives until a relaunch', async () => {
  await switchTab('/my')
  await switchTab('/home')
  await switchTab('/my')
  expect(log.filter((line) => line.startsWith('my'))).toEqual([
    'my load {}',
    'my show',
    'my hide',
    'my show',
  ])
  await relaunch('/a')
  expect(log.slice(-4)).toEqual(['home unload', 'my unload', 'a load {}', 'a show'])
  expect(openPages()).toHaveLength(1)
})

test('what cannot be opened rejects and leaves the stack as it was', async () => {
  for (const [open, url] of [
    [push, '/home'],
    [replace, '/my'],
    [push, '/nowhere'],
    [switchTab, '/a'],
  ] as const)
    await expect(open(url), url).rejects.toThrow()
  expect(place()).toBe('home 1 0 #/home')
})

test('two taps on one link open one page', async () => {
  await Promise.all([push('/a'), push('/a')])
  expect(pageCount()).toBe(2)
})

test('a component that appears on a shown page hears of it, on a covered page only later', async () => {
  const appear = async () => {
    for (const isThere of [false, true]) {
      hasLateComponent.value = isThere
      await nextTick()
    }
  }
  const heard = () => log.filter((line) => line === 'late show').length
  await push('/c')
  await appear()
  expect(heard()).toBe(1)
  await push('/a')
  await appear()
  expect(heard()).toBe(1)
  await back()
  expect(heard()).toBe(2)
})

test('whoever comes back does not wait for what need not be said any more', async () => {
  const page = new Page({ path: '/a' })
  const say = vi.fn()
  for (const event of ['show', 'hide'] as const) page.emit(event)
  for (const one of [() => false, say]) page.tell(one)
  page.emit('show')
  await vi.waitFor(() => expect(say).toHaveBeenCalled())
})
