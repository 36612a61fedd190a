import { world } from '../backend/world'
import { scenicNamed } from '../backend/world/scenic'
import { collectionType, favouritePage, setCollect } from '../src/subjects/collections/api'
import { walletPage } from '../src/subjects/coupons/api'
import { sendSuggestion } from '../src/subjects/feedback/api'
import { orderList } from '../src/subjects/orders/api'
import { OrderStatus } from '../src/subjects/orders/orderDicts'
import { applyForRefund } from '../src/subjects/refunds/api'
import { expect, holdBack, logIn, lookAway, openLink, screen, test } from './journey'

const LOGIN = 'pages/indexPKG/login/main'

test('shows the grade and the favourites of a visitor until the logout', async ({
  page,
  sample,
}) => {
  const phone = '13900000011'
  const scenic = scenicNamed('鲸歌崖')
  await sample.ask(
    setCollect,
    { type: collectionType.scenic, sourceId: scenic.id, status: 1 },
    phone,
  )
  await openLink(page, `${LOGIN}?redirect=${encodeURIComponent('/pages/my/main')}`)
  await logIn(page, phone)

  const top = screen(page)
  await expect(top.getByRole('button', { name: /银卡会员.*20\/1000.*查看详情/ })).toBeVisible()
  await expect(top.getByRole('tab', { name: '景点 1' })).toBeVisible()
  await expect(top.getByRole('button', { name: scenic.name })).toBeVisible()
  await top.getByRole('tab', { name: '攻略' }).click()
  await expect(top.getByText('还没有收藏')).toBeVisible()
  await page.route(/getCollectionPage/, () => {}, { times: 1 })
  await top.getByRole('tab', { name: '短视频' }).click()
  await expect(top.getByRole('status', { name: '加载中' })).toBeVisible()
  await top.getByRole('tab', { name: '景点' }).click()
  await expect(top.getByRole('button', { name: scenic.name })).toBeVisible()

  // The next visit asks for everything again; the replies come after the logout.
  let release = () => {}
  const logout = new Promise<void>((resolve) => {
    release = resolve
  })
  await page.route(/get-mbuser|getCollection/, async (route) => {
    await logout
    await route.continue()
  })
  for (const [tab, route] of [
    ['首页', 'index'],
    ['我的', 'my'],
  ]) {
    await top.getByRole('button', { name: tab, exact: true }).click()
    await expect(page).toHaveURL(new RegExp(`#/pages/${route}/main$`))
  }
  await openLink(page, LOGIN)
  await expect(page.getByPlaceholder('请输入手机号')).toBeVisible()
  await page.goBack()
  const replies = ['get-mbuser', 'getCollectionPage'].map((path) =>
    page.waitForResponse((response) => response.url().includes(path)),
  )
  release()
  await Promise.all(replies)

  await expect(top.getByText('登录查看会员信息')).toBeVisible()
  await expect(top.getByText(/银卡会员|139\*\*\*\*0011/)).toHaveCount(0)
  await expect(top.getByText(scenic.name)).toHaveCount(0)
  expect(await page.evaluate(() => localStorage.getItem('userInfo'))).toBeNull()
})

test('figures that did not come are no zeros, and come with another try', async ({ page }) => {
  await openLink(page, `${LOGIN}?redirect=${encodeURIComponent('/pages/my/main')}`)
  const figures = /queryUserBalance|queryUserSubscribeStatistics|getCollection/
  await page.route(figures, (route) => route.abort())
  await logIn(page, '13900000014')

  const top = screen(page)
  const retry = top.getByRole('button', { name: '重新加载' })
  await expect(retry).toBeVisible()
  await expect(top.getByRole('button', { name: /^--\s*(关注|粉丝|余额)$/ })).toHaveCount(3)
  await page.unroute(figures)
  // Without scrolling to it: the end of the page would ask for the list again by itself.
  await retry.dispatchEvent('click')
  await expect(top.getByRole('button', { name: /^[\d.]+\s*(关注|粉丝|余额)$/ })).toHaveCount(3)
})

for (const route of ['my', 'linesPKG/my'])
  test(`a favourite that is given up on its page has left ${route}`, async ({ page, sample }) => {
    const phone = '13900000013'
    const [guide] = world.strategy
    const favourite = { type: collectionType.strategy, sourceId: guide.id, status: 1 } as const
    await sample.ask(setCollect, favourite, phone)
    await openLink(page, `${LOGIN}?redirect=${encodeURIComponent(`/pages/${route}/main`)}`)
    await logIn(page, phone)

    const top = screen(page)
    await top.getByRole('tab', { name: '攻略 1' }).click()
    await top.getByRole('button', { name: guide.name }).click()
    // The page below is there, and has asked again, before the service has taken it.
    const letThrough = await holdBack(page, `**${setCollect.path}`)
    await top.getByRole('button', { name: /^收藏/, pressed: true }).click()
    const listed = page.waitForResponse(`**${favouritePage.path}`)
    await page.goBack()
    await listed
    letThrough()
    await expect(top.getByText('还没有收藏')).toBeVisible()
    await expect(top.getByRole('tab', { name: '攻略', exact: true })).toBeVisible()
  })

test('what was decided or ran out while its page was left open shows on the return', async ({
  sample,
  context,
  clock,
}) => {
  const phone = '13800000002'
  const first = { pageNo: 1, pageSize: 1 }
  const ready = { ...first, statusArray: [OrderStatus.toCheck] }
  const [{ orderId }] = (await sample.ask(orderList, ready, phone)).list
  await sample.ask(applyForRefund, { orderId, reason: '行程有变', imageUrls: [] }, phone)
  await sample.ask(sendSuggestion, { suggestionContent: '路灯坏了', image: [] }, phone)
  const [coupon] = (await sample.ask(walletPage, { ...first, frontStatus: null }, phone)).records
  await sample.logIn(phone)

  const leftOpen = [
    {
      route: `myPKG/order/refund-detail?id=${orderId}`,
      before: '退款申请已提交',
      after: '退款成功',
    },
    { route: 'myPKG/myFeedback/main', before: '路灯坏了', after: '客服小澜' },
    { route: `couponPKG/myCpList/detail?id=${coupon.id}`, before: '待使用', after: '已过期' },
  ]
  const pages = await Promise.all(leftOpen.map(() => context.newPage()))
  for (const [index, { route, before }] of leftOpen.entries()) {
    await openLink(pages[index], `pages/${route}`)
    await expect(screen(pages[index]).getByText(before)).toBeVisible()
  }
  await clock.advance(40 * 24 * 60 * 60_000)
  for (const [index, { after }] of leftOpen.entries()) {
    await lookAway(pages[index])
    await expect(screen(pages[index]).getByText(after)).toBeVisible()
  }
})
