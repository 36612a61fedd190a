/*
 * Plays the grabbing of coupons in one voucher group, through countdown, last coupon, missing
 * login, shifted clock, and replies that are lost, unreadable or refused. openSession opens the
 * group by its link and taps a session, after the login where one is needed. Faked replies are
 * routed before the step that triggers their request, and those meant for one request expire after
 * it, so that a retry reaches the backend.
 */
import type { Page } from '@playwright/test'
import { VOUCHER_GROUP } from '../backend/world/draws'
import { distributeCoupon, NOT_STARTED, voucherGroup } from '../src/subjects/grabs/api'
import { expect, openLink, screen, test } from './journey'

/**
 * For a string the whole name must match, so 抢券 does not find 查看券包 or 券已抢完; a pattern ignores
 * exact and may match a part.
 */
const button = (page: Page, name: string | RegExp) =>
  screen(page).getByRole('button', { name, exact: true })

async function openSession(page: Page, name: RegExp) {
  await openLink(page, `pages/couponPKG/coupon/main?id=${VOUCHER_GROUP}`)
  await button(page, name).click()
}

test('after its countdown a session gives a coupon, which leads to where it is spent', async ({
  page,
  sample,
  clock,
}) => {
  await sample.logIn()
  await openSession(page, /景区门票消费券/)
  await expect(button(page, '尚未开始')).toBeDisabled()
  // The pattern accepts less than ten minutes to go, with the seconds free because they change
  // while the test looks.
  await expect(page.getByRole('timer')).toHaveText(/距离开抢只剩 0 天 00 时 0\d 分 \d\d 秒/)
  // In steps that do not look as if the clock were being set.
  while (await page.getByRole('timer').isVisible()) await clock.advance(4000)

  await button(page, '抢券').click()
  await button(page, '查看券包').click()
  await button(page, /满60.00减20.00/).click()
  await expect(page).toHaveURL(/scenicPKG\/detail/)
})

test('of two users after the last coupon, one gets it', async ({ page, sample, otherPhone }) => {
  await sample.logIn()
  const rival = await otherPhone('13900000002')
  // Both phones see an enabled button before either taps, so the later tap comes from a screen
  // that still offers the coupon.
  for (const phone of [page, rival]) {
    await openSession(phone, /仅剩一张/)
    await expect(button(phone, '抢券')).toBeEnabled()
  }
  await button(rival, '抢券').click()
  // Waiting for the rival's success settles who wins; otherwise the two requests could arrive in
  // either order.
  await expect(rival.getByRole('dialog', { name: '抢券成功' })).toBeVisible()
  await button(page, '抢券').click()
  await page.getByRole('dialog', { name: '券已抢完' }).getByRole('button', { name: '关闭' }).click()
  await expect(button(page, '券已抢完')).toBeDisabled()
})

test('a grab without a login asks for one and sends nothing', async ({ page, sample }) => {
  // Takes id and times from the group itself, so the link describes a session that exists. The
  // leading comma skips the first session and picks the second; with fewer than two, the
  // destructuring throws and the test stops here.
  const group = await sample.ask(voucherGroup, { groupId: VOUCHER_GROUP })
  const [, { id, startTime, endTime }] = group.couponActivityEntityList ?? []
  const asked: string[] = []
  page.on('request', (request) => asked.push(request.url()))
  await openLink(
    page,
    `pages/couponPKG/cpRob/main?id=${id}&startTime=${startTime}&endTime=${endTime}`,
  )
  await button(page, '抢券').click()
  // The prompt is awaited first, because the list of requests would also be empty just before the
  // tap has had its effect.
  await expect(page.getByText('请点击确定跳转登录页面')).toBeVisible()
  expect(asked.filter((url) => url.includes('distributeCoupon'))).toEqual([])
})

test('a clock that is set forward leads back to the group', async ({ page, sample, clock }) => {
  await sample.logIn()
  await openSession(page, /特产消费券/)
  await expect(button(page, '尚未开始')).toBeVisible()
  // One jump of 15000 is refused, whereas the first test passes its countdown in steps of 4000.
  await clock.advance(15_000)
  await expect(page.getByText('时间校验不通过')).toBeVisible()
  await page.getByRole('button', { name: '我知道了' }).click()
  await expect(button(page, /特产消费券/)).toBeVisible()
})

test('after a grab whose reply is lost, another try shows what was won', async ({
  page,
  sample,
}) => {
  await sample.logIn()
  // fetch lets the backend carry out the grab before abort hides the reply from the page. With
  // abort alone nothing would have been won, and the second try could not show 券已抢到.
  await page.route(`**${distributeCoupon.path}`, (route) => route.fetch().then(() => route.abort()))
  await openSession(page, /仅剩一张/)
  await button(page, '抢券').click()
  await button(page, '再进一次').click()
  await expect(button(page, '券已抢到')).toBeDisabled()
})

test('a detail that cannot be deciphered is asked for again', async ({ page, sample }) => {
  await sample.logIn()
  const json = { errorCode: '00000', data: 'bm90IGEgY2lwaGVy' }
  // Replaces just the first detail; the request after 再进一次 goes through and must enable the
  // button.
  await page.route('**/couponActivity/queryForDetail', (route) => route.fulfill({ json }), {
    times: 1,
  })
  await openSession(page, /仅剩一张/)
  await button(page, '再进一次').click()
  await expect(button(page, '抢券')).toBeEnabled()
})

test('after an outage a group comes whole, at a tap or when the network is back', async ({
  page,
  sample,
}) => {
  await sample.logIn()
  const GROUP = `pages/couponPKG/coupon/main?id=${VOUCHER_GROUP}`
  // Each route answers one request with an error code and no data, then expires.
  const refuseOnce = (path: RegExp) =>
    page.route(path, (route) => route.fulfill({ json: { errorCode: '00001' } }), { times: 1 })

  await refuseOnce(/queryMasterInfo/)
  await refuseOnce(/queryGroupList/)
  await openLink(page, GROUP)
  // The wait begins before the tap, so a quick reply is not missed. A refused reply has no data
  // and does not satisfy it, which leaves the banners fetched by the retry.
  const banners = page.waitForResponse(async (reply) =>
    reply.url().endsWith('queryMasterInfo') ? Boolean((await reply.json()).data) : false,
  )
  // Two requests were refused, and this one tap has to repeat both of them.
  await button(page, '再进一次').click()
  await banners
  await expect(button(page, /仅剩一张/)).toBeVisible()

  await refuseOnce(/queryGroupList/)
  await page.reload()
  await expect(button(page, '再进一次')).toBeVisible()
  // Stands in for the network's return: the retry button must go away without being tapped.
  await page.evaluate(() => dispatchEvent(new Event('online')))
  await expect(button(page, '再进一次')).toBeHidden()
})

// Each row gives the notice, the faked reply and the button label expected afterwards. With code
// '2' inside data the label turns into 券已抢到, while NOT_STARTED as errorCode leaves 抢券. Neither may
// end in the retry screen.
for (const [notice, json, label] of [
  ['不能重复抢券！', { errorCode: '00000', data: { code: '2' } }, '券已抢到'],
  ['活动还未开始！', { errorCode: NOT_STARTED, message: '活动未开始' }, '抢券'],
] as const)
  test(`a grab is turned down with ${notice}`, async ({ page, sample }) => {
    await sample.logIn()
    await page.route(`**${distributeCoupon.path}`, (route) => route.fulfill({ json }))
    await openSession(page, /仅剩一张/)
    await button(page, '抢券').click()
    await expect(page.getByText(notice)).toBeVisible()
    await page.getByRole('button', { name: '知道了' }).click()
    await expect(button(page, label)).toBeVisible()
    await expect(button(page, '再进一次')).toBeHidden()
  })
