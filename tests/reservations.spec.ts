/*
 * Books, views and cancels visits to scenic spots as a visitor would, on one phone or on two at
 * once. A test opens a spot or a plan, `beginBooking` takes it as far as the choice of the booker,
 * and the test itself sends the form, so that things can happen in between. The first phone is
 * logged in as MEMBER before each test; a second one comes from `otherPhone`. `sample.ask` calls
 * the service directly, to prepare data or to check what was recorded.
 */
import type { Page } from '@playwright/test'
import { idOf } from '../backend/world/entry'
import { planIdOf } from '../backend/world/reservationPlans'
import { scenicNamed } from '../backend/world/scenic'
import { contactCalls } from '../src/subjects/contacts/api'
import { appointList, cancleAppoint, sessionList } from '../src/subjects/reservations/api'
import { momentOf } from '../src/utils/time'
import { allowPosition, expect, logIn, lookAway, openLink, screen, test } from './journey'

/** Has three travellers. */
const MEMBER = '13800000002'
/** WeChat does not know them. */
const OTHER = '13800000006'

const button = (page: Page, name: string) => screen(page).getByRole('button', { name, exact: true })
const dialog = (page: Page, name: string) => page.getByRole('dialog', { name })
/**
 * Looks over the whole page and not just the screen, because dialogs are answered with it.
 */
const answer = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).click()
const session = (page: Page, hours: string) =>
  screen(page).getByRole('listitem').filter({ hasText: hours })
const pickDay = (page: Page, name: string) => screen(page).getByRole('tab', { name }).click()

const openSpot = (page: Page, name: string) =>
  openLink(page, `/pages/scenicPKG/detail/main?id=${scenicNamed(name).id}`)
const openPlan = (page: Page, name: string) =>
  openLink(page, `/pages/appointmentPKG/scenicDetails/main?reservationId=${planIdOf(name)}`)

/**
 * Expects a spot or plan to be open with no dialog over it, and the session to have places left
 * tomorrow. The form is left unsent.
 */
async function beginBooking(page: Page, hours: string, booker: string) {
  await pickDay(page, '明天')
  await session(page, hours).getByRole('button', { name: '可预约' }).click()
  await button(page, booker).click()
}

test.beforeEach(async ({ page, sample }) => {
  await allowPosition(page)
  await sample.logIn(MEMBER)
})

test("a visitor books tomorrow's session for two, has its code, and cancels it", async ({
  page,
  sample,
}) => {
  // The first traveller books and the third comes along; the second is passed over, so a mix-up of
  // neighbours would show.
  const [booker, , third] = await sample.ask(contactCalls.list, undefined, MEMBER)
  await openSpot(page, '帆影渔村')
  await expect(page.getByRole('dialog')).toContainText('潮汐表')
  await answer(page, '我知道了')

  await beginBooking(page, '09:00 - 11:00', booker.name)
  await button(page, '是').click()
  // Sent too early on purpose: with 是 chosen, the form must insist on a companion.
  await button(page, '提交预约信息').click()
  await expect(page.getByText('请选择同行人')).toBeVisible()
  await screen(page).getByLabel('同行人').getByRole('button', { name: '新增/编辑' }).click()
  // The booker is in the party already and cannot be picked as a companion as well.
  await expect(page.getByRole('checkbox', { name: booker.name })).toBeDisabled()
  await page.getByRole('checkbox', { name: third.name }).check()
  await button(page, '确定').click()
  await button(page, '提交预约信息').click()
  await dialog(page, '预约成功').getByRole('button', { name: '查看预约' }).click()

  await answer(page, '我知道了')
  await expect(screen(page).getByRole('img', { name: '二维码' })).toBeVisible()
  await expect(screen(page).getByText(/核销码：ostrel-r\w+/)).toBeVisible()
  await expect(screen(page)).toContainText(`同行人姓名：${third.name}`)

  await button(page, '返回').click()
  await session(page, '09:00 - 11:00').getByRole('button', { name: '已预约' }).click()
  await answer(page, '我知道了')
  await button(page, '取消预约').click()
  await answer(page, '确定')
  // Cancelling gives the session back: it can be booked again, where it read 已预约 before.
  await expect(session(page, '09:00 - 11:00').getByRole('button')).toHaveText('可预约')
})

test('a reservation that is left open turns valid when its session begins', async ({
  page,
  sample,
  clock,
}) => {
  const [ahead] = await sample.ask(appointList, { pageNo: 1, pageSize: 1, openId: '' }, MEMBER)
  await openLink(page, `pages/appointmentPKG/particulars/main?id=${ahead.id}`)
  await expect(screen(page).getByText('未到入园时间')).toBeVisible()
  // Moves time on by exactly what is left until the session begins: at 08:00, for a session at
  // 09:00, that is 3,600,000 ms.
  await clock.advance(momentOf(`${ahead.reservationDate} ${ahead.beginTime}`) - Date.now())
  // Nothing reloads the page, so it gets ten more seconds to notice the beginning by itself.
  await clock.advance(10_000)
  await expect(screen(page).getByText('等待进入景区')).toBeVisible()
})

test('a member whom WeChat does not know finds the sessions too', async ({
  sample,
  otherPhone,
}) => {
  const phone = await otherPhone()
  await allowPosition(phone)
  // A second phone, because the hook has already logged the first one in the ordinary way.
  await sample.logIn(MEMBER, phone, { openId: '' })
  await openSpot(phone, '帆影渔村')
  await answer(phone, '我知道了')
  await pickDay(phone, '明天')
  await expect(session(phone, '09:00 - 11:00').getByRole('button')).toHaveText('可预约')
})

test('who loses the last place is told so, and has no record', async ({
  page,
  sample,
  otherPhone,
}) => {
  const rival = { name: '顾南枝', cardId: '990101199202020026', phone: OTHER, defaultSelection: 0 }
  // The form offers travellers by name, so the rival must have one before `beginBooking` can tap
  // it.
  await sample.ask(contactCalls.create, rival, OTHER)
  const other = await otherPhone(OTHER)
  const [booker] = await sample.ask(contactCalls.list, undefined, MEMBER)
  // Both phones reach the filled form before either sends it, so both have seen the session as
  // free.
  for (const [phone, { name }] of [
    [page, booker],
    [other, rival],
  ] as const) {
    await openPlan(phone, '渔歌戏台')
    await beginBooking(phone, '13:00 - 15:00', name)
  }

  await button(page, '提交预约信息').click()
  await expect(dialog(page, '预约成功')).toBeVisible()
  // The place went to the first phone a moment ago, so this form is sent on outdated knowledge.
  await button(other, '提交预约信息').click()
  await expect(dialog(other, '预约未成功')).toContainText('该场次已约满')
  await dialog(other, '预约未成功').getByRole('button', { name: '返回' }).click()
  await expect(session(other, '13:00 - 15:00').getByRole('button')).toHaveText('已约满')
  // Asked of the service itself: the failed attempt must not have left a reservation behind.
  expect(await sample.ask(appointList, { pageNo: 1, pageSize: 10, openId: '' }, OTHER)).toEqual([])
})

test('who holds the session already is led to that reservation', async ({
  page,
  sample,
  otherPhone,
}) => {
  const [booker] = await sample.ask(contactCalls.list, undefined, MEMBER)
  // The same member on a second phone. Both forms are ready before the first is sent, so the
  // second cannot know of the reservation until the service answers.
  const other = await otherPhone(MEMBER)
  for (const phone of [page, other]) {
    await openPlan(phone, '渔歌戏台')
    await beginBooking(phone, '13:00 - 15:00', booker.name)
  }
  await button(page, '提交预约信息').click()
  await expect(dialog(page, '预约成功')).toBeVisible()
  await button(other, '提交预约信息').click()
  await expect(dialog(other, '预约未成功')).toContainText('您已预约过该场次')
  await dialog(other, '预约未成功').getByRole('button', { name: '查看预约' }).click()
  await expect(other).toHaveURL(/particulars/)
  await expect(button(other, '取消预约')).toBeVisible()
})

test('a spot that wants a reservation first leads through it to its own tickets', async ({
  page,
  sample,
}) => {
  const [booker] = await sample.ask(contactCalls.list, undefined, MEMBER)
  await openSpot(page, '墨溪古镇')
  await pickDay(page, '明天')
  // Without a reservation 购票 leads to a question first, and this session turns out to be full. The
  // next one tried has room.
  await session(page, '15:00 - 17:00').getByRole('button', { name: '购票' }).click()
  await answer(page, '立即预约')
  await expect(page.getByText('该场次已约满，请选择其他场次')).toBeVisible()
  await session(page, '11:00 - 13:00').getByRole('button', { name: '购票' }).click()
  await answer(page, '立即预约')
  await button(page, booker.name).click()
  await button(page, '提交预约信息').click()
  await button(page, '立即购票').click()

  const tickets = screen(page).getByRole('list', { name: '门票' }).getByRole('listitem')
  // The list starts with five tickets and shows the sixth when it is unfolded.
  await expect(tickets).toHaveCount(5)
  await button(page, '展开更多门票').click()
  await expect(tickets).toHaveCount(6)
  const entry = tickets.filter({ hasText: '墨溪古镇门票' })
  await entry.getByRole('button', { name: '可退票' }).click()
  await expect(dialog(page, '退款规则')).toContainText('游玩日当日可退')
  await dialog(page, '退款规则').getByRole('button', { name: '关闭' }).click()
  await entry.getByRole('button', { name: '购 买' }).click()
  await expect(page).toHaveURL(new RegExp(`shopDetail.*id=${idOf('goods', '墨溪古镇门票')}`))
  // `tickets` is looked up anew on the screen that is shown, so a count of zero means that the
  // spot has made way for the goods page.
  await expect(tickets).toHaveCount(0)
  await button(page, '立即购买').click()
  // The reservation is for tomorrow, and that day must be chosen already.
  await expect(screen(page).getByRole('button', { name: /^明天/, pressed: true })).toBeVisible()

  // Back at the spot, only the session that is held sells tickets.
  await page.goBack()
  await page.goBack()
  // The dialogs of the booking are still open after the way back, and are closed one after the
  // other.
  await dialog(page, '购票').getByRole('button', { name: '关闭' }).click()
  await dialog(page, '预约成功').getByRole('button', { name: '关闭' }).click()
  await button(page, '返回').click()
  // The reservation is for 11:00, so 09:00 of the same day sells nothing.
  await expect(session(page, '09:00 - 11:00').getByRole('button', { name: '购票' })).toBeDisabled()
  await session(page, '11:00 - 13:00').getByRole('button', { name: '购票' }).click()
  // The heading of a ticket, and not just its buy button, leads to the goods page.
  await tickets.filter({ hasText: '古镇学生票' }).getByRole('heading').click()
  await expect(page).toHaveURL(/shopDetail/)
})

test('the sessions of a slow day never stand under the next', async ({ page }) => {
  await openPlan(page, '渔歌戏台')
  await expect(session(page, '15:00 - 17:00')).toBeVisible()
  // The promise runs its function at once, so `release` is the real one before the route can need
  // it.
  let release = () => {}
  const held = new Promise<void>((resolve) => {
    release = resolve
  })
  // Holds back one request, the one for tomorrow. Today's sessions are already there, and later
  // requests pass freely.
  await page.route(`**${sessionList.path}`, (route) => held.then(() => route.continue()), {
    times: 1,
  })
  await pickDay(page, '明天')
  // Today's sessions must go while tomorrow's are still awaited, or they would stand under the
  // wrong day.
  await expect(session(page, '15:00 - 17:00')).toBeHidden()
  await screen(page).getByRole('tab').last().click()
  await expect(session(page, '15:00 - 17:00')).toContainText('可预约')

  // Listens before the reply is let go, since it could otherwise finish unnoticed.
  const late = page.waitForEvent('requestfinished', (sent) => sent.url().endsWith(sessionList.path))
  release()
  await late
  // Tomorrow's reply has now come after that of the last day, and must not replace it.
  await expect(session(page, '15:00 - 17:00')).toContainText('可预约')
})

test('the list of spots is searched by name in all cities', async ({ page }) => {
  await openLink(page, '/pages/appointmentPKG/appointment/main')
  await answer(page, '取消')
  await screen(page).getByRole('tab', { name: '云岫市' }).click()
  await expect(button(page, '鲸歌崖')).toBeHidden()
  // The tab of the city stays as it was chosen, and the search must not be narrowed by it.
  await page.getByPlaceholder('搜索景区名称').fill('候鸟博物馆')
  await button(page, '候鸟博物馆').click()
  await expect(screen(page).getByRole('heading', { name: '景区预约' })).toBeVisible()
})

test('a cancellation whose reply is lost is not said to have failed', async ({ page }) => {
  // The service does cancel, since the request is fetched first; the app sees a broken connection.
  await page.route(`**${cancleAppoint.path}`, (route) => route.fetch().then(() => route.abort()))
  await openLink(page, 'pages/appointmentPKG/list/main')
  await screen(page).getByText('未到入园时间').click()
  await button(page, '取消预约').click()
  await answer(page, '确定')
  await expect(screen(page).getByText('已取消预约')).toHaveCount(2)
  // Checked once the new state is on the screen, as a message that has not come yet would count as
  // hidden too.
  await expect(page.getByText('提交失败')).toBeHidden()
})

test('a newcomer is led through the login to the first traveller', async ({ otherPhone }) => {
  const page = await otherPhone()
  await openPlan(page, '渔歌戏台')
  // Before the login this button stands where the booker's name would be, so it is passed as the
  // booker.
  await beginBooking(page, '09:00 - 11:00', '登录后选择预订人')
  await answer(page, '确定')
  await logIn(page, OTHER)
  // With no traveller to choose from, the button leads straight to the form for a new one.
  await button(page, '新增/编辑').click()
  await expect(page).toHaveURL(/addContacts/)
})

test('a spot asks for a login with each day that is chosen, and not on the return', async ({
  otherPhone,
}) => {
  const page = await otherPhone()
  await allowPosition(page)
  await openSpot(page, '帆影渔村')
  const question = dialog(page, '请先登录')
  await expect(question).toBeVisible()
  await question.getByText('取消').click()
  await expect(question).toBeHidden()
  // The wait begins before the app is left, so that the reply on the return cannot be missed.
  const asked = page.waitForResponse(/queryScenicReservationDetail/)
  await lookAway(page)
  // Only after this reply is the next day chosen; otherwise a question raised by the return could
  // pass for the one that the day raises.
  await asked
  await pickDay(page, '明天')
  await question.getByText('取消').click()
  await expect(question).toBeHidden()
})
