import { createServer } from 'node:http'
import type { AddressInfo } from 'node:net'
import { idOf } from '../backend/world/entry'
import { showcase } from '../backend/world/products'
import { pageUrl } from '../src/platform/query'
import { test } from './iphone'

test('the five tabs open', async ({ phone }) => {
  await phone.open()
  for (const [tab, text] of [
    ['发现', '停车场'],
    ['详情', '玩什么'],
    ['商城', '全部分类'],
    ['我的', '点击登录'],
    ['首页', '文旅头条'],
  ]) {
    await phone.tap(tab)
    await phone.see(text)
  }
})

test('a visitor logs in on the way to a purchase, and pays', async ({ phone }) => {
  await phone.open(pageUrl('/pages/shopPKG/shopDetail/main', { id: showcase.plain }))
  await phone.tap('立即购买')
  await phone.tap('确定')
  await phone.type('请输入手机号', '13800000002')
  await phone.type('请输入验证码', '123456')
  await phone.tap('同意')
  await phone.tap('登录')
  // A gift for gold members.
  await phone.tap('关闭')
  await phone.tap('立即购买')
  await phone.tap('提交订单')
  await phone.tap('确认跳转')
  await phone.inWebPage('收银台', () => phone.tap('确认支付'))
  await phone.tap('我已支付')
  await phone.see('待发货')
})

/** Another site, with a page for each address. */
function openSite(pageAt: (url: string) => string) {
  const site = createServer(({ url = '' }, response) =>
    response.setHeader('Content-Type', 'text/html').end(pageAt(url)),
  )
    .listen()
    .unref()
  return `http://localhost:${(site.address() as AddressInfo).port}/`
}

test('one step leads back, and one home, however many links of web pages were followed', async ({
  phone,
}) => {
  const followLinks = async (onclick = '') => {
    const url = openSite((url) => `<a href="${url}next/" onclick="${onclick}">${url}</a>`)
    await phone.open(pageUrl('/pages/indexPKG/webView/main', { url }))
    await phone.inWebPage('localhost', async () => {
      for (const path of ['/', '/next/', '/next/next/']) await phone.tap(path)
      await phone.see('/next/next/next/')
    })
  }
  await phone.open()
  await followLinks()
  await phone.tap('返回')
  await phone.see('文旅头条')

  await phone.tap('住宿')
  await phone.see('崖边酒店')
  await followLinks("history.pushState(0, '')")
  await phone.tap('返回')
  await phone.see('崖边酒店')
  await phone.back()
  await phone.see('文旅头条')

  await followLinks()
  await phone.open('/pages/myPKG/order/main')
  await phone.tap('取消')
  await phone.tap('回到首页')
  await phone.see('文旅头条')
})

test('the phone goes back past a web page that has itself gone back', async ({ phone }) => {
  const url = openSite((url) =>
    url === '/' ? '<a href="/next/">in</a>' : '<a href="javascript:history.back()">out</a>',
  )
  await phone.open()
  await phone.tap('住宿')
  await phone.see('崖边酒店')
  await phone.open(pageUrl('/pages/indexPKG/webView/main', { url }))
  await phone.inWebPage('localhost', async () => {
    for (const link of ['in', 'out']) await phone.tap(link)
    await phone.see('in')
  })
  await phone.back()
  await phone.see('崖边酒店')
  await phone.back()
  await phone.see('文旅头条')
})

test('the guide map leads to the map app, and is there on the way back', async ({ phone }) => {
  const scenicId = idOf('scenic', '七星岛灯塔群')
  await phone.open(pageUrl('/pages/h5PKG/h5Map/main', { scenicId }))
  await phone.inWebPage('导游导览', async () => {
    await phone.tap('月牙湾')
    await phone.tap('到这里去')
  })
  // There is none in the tests, and the browser says so on a page of its own.
  await phone.until(() => location.protocol === 'about:')
  await phone.back()
  await phone.inWebPage('导游导览', () => phone.see('月牙湾'))
})

test('the phone goes back from the page of another site’s link to the home tab, also after a reload', async ({
  phone,
  baseURL,
}) => {
  const link = `${baseURL}/#/pages/hotelPKG/home/main`
  const site = openSite(() => `<a href="${link}">hotels</a>`)
  await phone.run((site) => location.assign(site), site)
  await phone.tap('hotels')
  await phone.see('猜你喜欢')
  await phone.reload()
  await phone.tap('搜索')
  await phone.see('综合排序')
  await phone.back()
  await phone.see('猜你喜欢')
  await phone.back()
  await phone.see('文旅头条')
})

test('a short video plays by itself, and aloud after a tap, as does the next one', async ({
  phone,
}) => {
  const plays = (isMuted: boolean) =>
    phone.until((isMuted) => {
      const video = document.querySelector<HTMLVideoElement>('article:not([inert]) video')
      return Boolean(video?.currentTime) && !video?.paused && video?.muted === isMuted
    }, isMuted)
  await phone.open('/pages/ugcPKG/shortVideo/main')
  await plays(true)
  await phone.tap('打开声音')
  await plays(false)
  // The next one sounds also when that tap is long ago.
  await phone.until(() => !navigator.userActivation.isActive)
  const next = await phone.run(() => {
    const slide = document.querySelector('article:not([inert]) + article')
    slide?.scrollIntoView()
    return slide?.ariaLabel
  })
  await phone.until(
    (name) => document.querySelector('article:not([inert])')?.ariaLabel === name,
    next,
  )
  await plays(false)
})

test('the phone goes back from the fifth page to the first, also after a reload', async ({
  phone,
}) => {
  await phone.open()
  const texts = ['文旅头条']
  for (const [tap, text] of [
    ['住宿', '崖边酒店'],
    ['订酒店', '猜你喜欢'],
    ['搜索', '综合排序'],
    ['鲸歌崖海景酒店', '免费WiFi'],
  ]) {
    await phone.tap(tap)
    await phone.see(text)
    texts.unshift(text)
  }
  await phone.reload()
  await phone.see(texts[0])
  for (const text of texts.slice(1)) {
    await phone.back()
    await phone.see(text)
  }
})
