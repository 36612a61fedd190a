/*
 * Checks what happens to pages, drafts and saved data when a login ends, is renewed or passes to
 * another user. The login lives in localStorage, which all windows of one context share, so a
 * second window or a direct write can change it under an open page. Revoke ends it at the service
 * alone; expire also lets the app find out. Most tests then log in again as the same or another
 * user and look at what is left: a draft belongs to its writer, and nothing of one user may show
 * or be saved under another. Sample.ask checks what the service really holds.
 */
import type { Page } from '@playwright/test'
import { showcase } from '../backend/world/products'
import { scenicNamed } from '../backend/world/scenic'
import { contactCalls } from '../src/subjects/contacts/api'
import { suggestionPage } from '../src/subjects/feedback/api'
import { appLogin } from '../src/subjects/login/api'
import { medalList } from '../src/subjects/member/api'
import { orderList } from '../src/subjects/orders/api'
import { OrderStatus } from '../src/subjects/orders/orderDicts'
import { appointList } from '../src/subjects/reservations/api'
import { allowPosition, expect, holdBack, logIn, lookAway, openLink, screen, test } from './journey'
import type { Sample } from './sample'

const prompt = '请点击确定跳转登录页面'

test('an expired login is told once, and the staff login stays', async ({ page }) => {
  await page.addInitScript(() => {
    // The script runs at each load of a page. Without this guard a later load would write the
    // expired login back; checkToken can serve as the mark because it is the one that has to stay.
    if (localStorage.checkToken) return
    localStorage.userInfo = '{"id":"1","nick":"小禾"}'
    localStorage.token = '"app.13900000000.9.gone"'
    localStorage.shopToken = '"shop.13900000000.9.gone"'
    localStorage.checkToken = '"staff"'
  })
  const refused: string[] = []
  page.on('response', async (response) => {
    // Counts only the answers of the service itself, without its images. A body that is not JSON
    // becomes null and is passed over.
    if (!response.url().includes('/tarn-manage/') || response.url().includes('/img/')) return
    const body = await response.json().catch(() => null)
    if (body?.errorCode === '00002') refused.push(response.url())
  })
  await openLink(page, 'pages/index/main')
  await expect(page.getByRole('dialog').filter({ hasText: prompt })).toHaveCount(1)
  // One question means something only if several requests were refused. Once it is cancelled, no
  // second dialog may be waiting behind it.
  await expect.poll(() => refused.length).toBeGreaterThan(1)
  await page.getByRole('button', { name: '取消' }).click()
  await expect(page.getByRole('dialog')).toHaveCount(0)
  await openLink(page, 'pages/my/main')
  await expect(page.getByText('点击登录')).toBeVisible()
  // The values are JSON texts, so a stored string still has its quotes: `"staff"` and not staff.
  const stored = await page.evaluate(() => ({ ...localStorage }))
  expect(stored.checkToken).toBe('"staff"')
  expect(stored).not.toHaveProperty('token')
  expect(stored).not.toHaveProperty('userInfo')
})

test('who has declined to log in is asked again by each tap that needs it', async ({ page }) => {
  await openLink(page, 'pages/myPKG/writeFeedback/main')
  const question = page.getByRole('dialog').filter({ hasText: prompt })
  await question.getByRole('button', { name: '取消' }).click()
  await screen(page).locator('textarea').fill('先写后登录')
  // Declining at the first tap must not silence the second, which then leads on to the login. The
  // text was typed before and has to be there for the last 提交.
  for (const answer of ['取消', '确定']) {
    await screen(page).getByRole('button', { name: '提交' }).click()
    await question.getByRole('button', { name: answer }).click()
  }
  await logIn(page, '13900000001')
  await screen(page).getByRole('button', { name: '提交' }).click()
  await expect(screen(page).getByText('先写后登录')).toBeVisible()
  await expect(page).toHaveURL(/myFeedback/)
})

/** The services stop accepting the login. */
async function revoke(page: Page) {
  const data = await page.evaluate(() => JSON.parse(localStorage.userInfo))
  await page.request.post('/tarn-manage/sample/endLogins', { data })
}

test('a tap that finds the login expired, and its page, ask for a new one once', async ({
  page,
  sample,
}) => {
  await sample.logIn('13800000002')
  const barred: string[] = []
  page.on('response', async (response) => {
    const body = await response.json().catch(() => null)
    if (body?.errorCode === '00010') barred.push(response.url())
  })
  await openLink(page, 'pages/my/main')
  const wallet = screen(page).getByRole('button', { name: '我的券包' })
  await expect(wallet).toBeVisible()
  // A request still under way could find the login ended before the tap does, and the question
  // would come from there.
  await page.waitForLoadState('networkidle')
  await revoke(page)
  await wallet.click()
  await expect(page.getByText('登录后查看你的优惠券')).toBeVisible()
  await page.getByRole('dialog').getByRole('button', { name: '取消' }).click()
  await expect(page.getByRole('dialog')).toHaveCount(0)
  await screen(page).getByRole('button', { name: '去登录' }).click()
  await expect(page.getByText(prompt)).toBeVisible()
  expect(barred).toEqual([])
})

/** The same, which the app learns when it comes to the front. */
async function expire(page: Page) {
  await revoke(page)
  await lookAway(page)
  await expect(page.getByText(prompt)).toBeVisible()
}

test('a reservation leaves the screen with the login, and comes back with it', async ({
  page,
  sample,
}) => {
  const owner = '13800000002'
  await sample.logIn(owner)
  await allowPosition(page)
  // The first entry is taken apart directly, so this user needs at least one reservation.
  const [{ id }] = await sample.ask(appointList, { pageNo: 1, pageSize: 1, openId: '' }, owner)
  await openLink(page, `pages/appointmentPKG/particulars/main?id=${id}`)
  const record = screen(page).getByText('预约状态')
  await expect(record).toBeVisible()

  await expire(page)
  await page.getByRole('dialog').getByRole('button', { name: '取消' }).click()
  await expect(record).toHaveCount(0)

  await screen(page).getByRole('button', { name: '去登录' }).click()
  await page.getByRole('button', { name: '确定' }).click()
  await logIn(page, owner)
  // After this login the dialog 推荐 lies over the page, and the step back closes it. Taken before
  // the dialog is there, that step would leave the page itself.
  await page.getByRole('dialog', { name: '推荐' }).waitFor()
  await page.goBack()
  await expect(record).toBeVisible()
})

test('a half-filled form waits for its own user only', async ({ page, sample }) => {
  await sample.logIn('13900000001')
  await openLink(page, 'pages/myPKG/writeFeedback/main')
  const words = screen(page).locator('textarea')
  await words.fill('写到一半')
  // The first user comes back after a stranger has seen an empty field. The draft is thus kept by
  // user, and the stranger's visit does not wipe it.
  for (const [number, left] of [
    ['13900000001', '写到一半'],
    ['13900000002', ''],
    ['13900000001', '写到一半'],
  ]) {
    await expire(page)
    await page.getByRole('button', { name: '确定' }).click()
    await logIn(page, number)
    await expect(words).toHaveValue(left)
  }
})

test('a half-filled checkout is put aside with the login, for its own user only', async ({
  page,
  sample,
}) => {
  await sample.logIn('13900000001')
  await openLink(page, `pages/myPKG/order/order-pay?id=${showcase.plain}`)
  const words = screen(page).getByPlaceholder('请在此给商家留言')
  await words.fill('周末再送')
  for (const [number, left] of [
    ['13900000001', '周末再送'],
    ['13900000002', ''],
  ]) {
    await expire(page)
    // Unlike the feedback form, the checkout disappears as soon as the login ends; the message has
    // to come back from where it was put aside.
    await expect(words).toHaveCount(0)
    await page.getByRole('dialog').getByRole('button', { name: '取消' }).click()
    await screen(page).getByRole('button', { name: '去登录' }).click()
    await page.getByRole('button', { name: '确定' }).click()
    await logIn(page, number)
    await expect(words).toHaveValue(left)
  }
})

test('a half-written rating outlives its login', async ({ page, sample }) => {
  const writer = '13800000002'
  const query = { statusArray: [OrderStatus.received], pageNo: 1, pageSize: 1 }
  // Only orders in the state `received` are asked for, and the first is taken apart directly, so
  // the writer needs at least one.
  const [{ orderId }] = (await sample.ask(orderList, query, writer)).list
  await sample.logIn(writer)
  await openLink(page, `pages/myPKG/order/order-rate?orderId=${orderId}`)
  const words = screen(page).getByLabel('评价内容')
  await words.fill('写到一半')

  await expire(page)
  await page.getByRole('button', { name: '确定' }).click()
  await logIn(page, writer)
  await page.getByRole('dialog', { name: '推荐' }).waitFor()
  await page.goBack()
  await expect(words).toHaveValue('写到一半')
})

test('an edited traveller outlives the login that ends at its 保存', async ({ page, sample }) => {
  const owner = '13800000002'
  const [{ contactId }] = await sample.ask(contactCalls.list, undefined, owner)
  await sample.logIn(owner)
  await openLink(page, `pages/myPKG/contacts/addContacts?contactId=${contactId}`)
  await screen(page).getByRole('button', { name: '我知道了' }).click()
  const name = screen(page).getByLabel('姓名')
  await name.fill('改到一半')
  // No earlier request may find it ended.
  const call = `**${contactCalls.update.path}`
  // The login ends while the update is already on its way, and the request then goes on to be
  // refused. With `times: 1` the second 保存 passes untouched.
  await page.route(call, (route) => revoke(page).then(() => route.continue()), { times: 1 })
  const save = screen(page).getByRole('button', { name: '保存' })
  await save.click()

  await page.getByRole('button', { name: '确定' }).click()
  await logIn(page, owner)
  await page.getByRole('dialog', { name: '推荐' }).waitFor()
  await page.goBack()
  await expect(name).toHaveValue('改到一半')
  await save.click()
  await expect(page.getByText('保存成功')).toBeVisible()
  // The toast tells only what the page believes, so the stored name is read from the service.
  expect(await sample.ask(contactCalls.detail, { contactId }, owner)).toMatchObject({
    name: '改到一半',
  })
})

test('what a page was given by its opener goes with its user', async ({ page, sample }) => {
  await sample.logIn('13800000001')
  await openLink(page, 'pages/myPKG/myCreate/main')
  await screen(page).getByRole('tab', { name: '未通过' }).click()
  await screen(page).getByRole('button', { name: '金桂山下的民宿' }).click()
  await screen(page).getByRole('button', { name: '查看原因' }).click()
  const work = screen(page).getByText('您的作品《')
  await expect(work).toBeVisible()
  // The page stays open at the same address for both users. The stranger must not see the work
  // that the opener handed over, and its owner must find it again.
  for (const [number, count] of [
    ['13900000002', 0],
    ['13800000001', 1],
  ] as const) {
    await expire(page)
    await page.getByRole('button', { name: '确定' }).click()
    await logIn(page, number)
    await expect(page).toHaveURL(/show-reason/)
    await expect(work).toHaveCount(count)
  }
})

/**
 * Fills the form but does not save it. The notice has to be closed with 我知道了 before the fields can
 * be reached.
 */
async function writeTraveller(page: Page, phone: string) {
  await openLink(page, 'pages/myPKG/contacts/addContacts')
  await screen(page).getByRole('button', { name: '我知道了' }).click()
  await screen(page).getByLabel('姓名').fill('陆远')
  await screen(page).getByLabel('身份证').fill('990101199003070017')
  await screen(page).getByLabel('手机号').fill(phone)
}

test('a form is left to its user where another window logs somebody else in', async ({
  page,
  sample,
}) => {
  const [owner, other] = ['13900000001', '13900000002']
  await sample.logIn(owner)
  await writeTraveller(page, owner)
  const name = screen(page).getByLabel('姓名')

  // A window of the same context shares its localStorage, so a login made there reaches the first
  // page.
  const window = await page.context().newPage()
  for (const [number, left] of [
    [other, ''],
    [owner, '陆远'],
  ]) {
    await openLink(window, 'pages/indexPKG/login/main')
    await logIn(window, number)
    // The login has gone through only when its page is left; before that the form would still
    // rightly show the former user's text.
    await expect(window).not.toHaveURL(/login/)
    await expect(name).toHaveValue(left)
  }
  await screen(page).getByRole('button', { name: '保存' }).click()
  await expect(page.getByText('保存成功')).toBeVisible()
  const booked = [owner, other].map((number) => sample.ask(contactCalls.list, undefined, number))
  // One traveller for the owner and none for the other: the save went to the user logged in at the
  // tap, whoever came between.
  expect((await Promise.all(booked)).map(({ length }) => length)).toEqual([1, 0])
})

for (const [route, shown] of [
  ['pages/myPKG/create/main', '新锐创作者'],
  ['pages/indexPKG/webView/main?forceLogin=1&url=%2F%2Fnowhere.example', 'nowhere.example'],
])
  test(`${route.split('?')[0]} stays where another window makes the login that it asks for`, async ({
    page,
  }) => {
    await openLink(page, route)
    await expect(page.getByText(prompt)).toBeVisible()
    const window = await page.context().newPage()
    await openLink(window, 'pages/indexPKG/login/main')
    await logIn(window, '13800000001')
    await expect(page.getByText(shown)).toBeVisible()
  })

/** A native page writes what it knows of a login, and tells nobody. */
async function logInNatively(page: Page, sample: Sample, number: string) {
  const login = { phone: number, phoneCode: '123456' }
  const { token, merchantToken: shopToken, ...userInfo } = await sample.ask(appLogin, login)
  await page.evaluate(
    (values) => {
      for (const [key, value] of Object.entries(values)) localStorage[key] = JSON.stringify(value)
    },
    { userInfo, token, shopToken },
  )
}

/**
 * Takes the same parameters as logInNatively, so that either can stand in the table below. It ends
 * only when the first page has emptied its form, that is, once it knows of the new user.
 */
async function logInElsewhere(page: Page, _: Sample, number: string) {
  const window = await page.context().newPage()
  await openLink(window, 'pages/indexPKG/login/main')
  await logIn(window, number)
  await expect(screen(page).getByLabel('姓名')).toHaveValue('')
}

// The path picks the step at which the save is caught: the list request before it is sent, or the
// create request itself.
for (const [moment, path, logInAs] of [
  ['looked up', contactCalls.list.path, logInElsewhere],
  ['sent', contactCalls.create.path, logInElsewhere],
  ['sent, on a native page', contactCalls.create.path, logInNatively],
] as const)
  test(`what one user saves stays theirs where another logs in while it is ${moment}`, async ({
    page,
    sample,
  }) => {
    const [owner, other] = ['13900000001', '13900000002']
    await sample.logIn(owner)
    await writeTraveller(page, owner)
    // Set up before 保存, so the owner's request is stopped on its way while the other user logs in,
    // and goes on only afterwards.
    const letThrough = await holdBack(page, `**${path}`)
    await screen(page).getByRole('button', { name: '保存' }).click()

    await logInAs(page, sample, other)
    letThrough()
    await expect(screen(page).getByLabel('姓名')).toHaveValue('')
    // Gives the late answer time to do harm before the checks: no success may be told, the form
    // must stay open, and the new user must have no traveller.
    await page.waitForLoadState('networkidle')
    await expect(page.getByText('保存成功')).toHaveCount(0)
    await expect(page).toHaveURL(/addContacts/)
    expect(await sample.ask(contactCalls.list, undefined, other)).toEqual([])
  })

test('what a native page writes or clears of a login counts at once, for nothing of the former user', async ({
  page,
  sample,
}) => {
  const [owner, other] = ['13900000001', '13900000002']
  await sample.logIn(owner)
  await openLink(page, 'pages/myPKG/writeFeedback/main')
  const words = screen(page).locator('textarea')
  const submit = screen(page).getByRole('button', { name: '提交' })
  await words.fill('写到一半')

  await logInNatively(page, sample, other)
  // Another request may show the new user's own page before, where there is nothing to send.
  await submit.click({ timeout: 2000 }).catch(() => {})
  await expect(words).toHaveValue('')
  // Either form of the new user's number will do, masked or in full, as different pages may be
  // showing.
  await expect(
    screen(page).getByText('139****0002').or(screen(page).getByText(other)),
  ).toBeVisible()
  const lists = [owner, other].map((user) =>
    sample.ask(suggestionPage, { pageNo: 1, pageSize: 10 }, user),
  )
  // Neither user has a suggestion: the former user's text was not sent under the old login nor
  // under the new one.
  expect((await Promise.all(lists)).map(({ total }) => total)).toEqual([0, 0])

  await words.fill('还没有写完')
  // Removed from within the page, which again raises no event there. The next tap has to notice by
  // itself that nobody is logged in.
  await page.evaluate(() => {
    for (const key of ['userInfo', 'token', 'shopToken']) localStorage.removeItem(key)
  })
  await submit.click()
  await expect(page.getByText(prompt)).toBeVisible()
})

test('a logout also ends a login that a native page has just renewed', async ({ page, sample }) => {
  await sample.logIn()
  await openLink(page, 'pages/myPKG/settings/main')
  const logout = screen(page).getByRole('button', { name: '退出登录' })
  await expect(logout).toBeVisible()
  await page.waitForLoadState('networkidle')
  // Changes the token behind the app's back once its requests have ended. The logout has to remove
  // whatever is stored by then, not just the token that the app knew.
  await page.evaluate(() => {
    localStorage.token = '"renewed"'
  })
  await logout.click()
  await page.getByRole('button', { name: '确定' }).click()
  await expect(page).toHaveURL(/pages\/index\/main/)
  expect(await page.evaluate(() => localStorage.token)).toBeUndefined()
})

test('a bill is not shown to whom another window logs in', async ({ page, sample }) => {
  await sample.logIn('13800000002')
  await openLink(page, `pages/myPKG/order/order-pay?id=${showcase.plain}`)
  await screen(page).getByRole('radio', { name: '支付宝支付' }).check()
  await screen(page).getByRole('button', { name: '提交订单' }).click()
  // The bill stands in a frame of its own, so the check looks inside it to be sure that it was
  // shown at all before the user changes.
  await expect(screen(page).frameLocator('iframe').getByText('淡干虾皮')).toBeVisible()

  const window = await page.context().newPage()
  await openLink(window, 'pages/indexPKG/login/main')
  await logIn(window, '13900000002')
  await expect(screen(page).getByText('您还没有该类订单哦')).toBeVisible()
})

test('a half-written guide outlives its login', async ({ page, sample }) => {
  const creator = '13800000001'
  await sample.logIn(creator)
  await sample.ask(medalList, { taskType: 'mvhUser' }, creator)
  await openLink(page, 'pages/myPKG/create/main?type=strategy')
  const title = screen(page).getByPlaceholder('填写标题会有更多赞哦')
  await title.fill('写到一半')
  await expire(page)
  // Declining leaves the guide usable: topics can still be chosen. The question returns after the
  // step back, and declining once more must not cost the title.
  await page.getByRole('button', { name: '取消' }).click()
  await screen(page).getByRole('button', { name: '选择话题' }).click()
  await expect(screen(page).getByText('为日出早起')).toBeVisible()
  await page.goBack()
  await page.getByRole('button', { name: '取消' }).click()
  await expect(title).toHaveValue('写到一半')

  // No revoke is needed here, as the login is already gone; coming back to the front is enough to
  // raise the question.
  await lookAway(page)
  await page.getByRole('button', { name: '确定' }).click()
  await logIn(page, creator)
  await expect(title).toHaveValue('写到一半')
})

test("a login from a spot's own 我的 leaves that page once in the way back", async ({ page }) => {
  await openLink(page, `pages/scenicPKG/detail/main?id=${scenicNamed('鲸歌崖').id}`)
  await screen(page).getByRole('button', { name: '我的', exact: true }).click()
  await screen(page).getByText('点击登录').click()
  await logIn(page, '13900000021')
  await expect(page).toHaveURL(/scenicPKG\/my/)
  await expect(screen(page).getByText('点击登录')).toBeHidden()
  // A single 返回 has to leave 我的. Had the login added the page to the history a second time, this
  // step would land on it again.
  await screen(page).getByRole('button', { name: '返回' }).click()
  await expect(page).not.toHaveURL(/scenicPKG\/my/)
})
