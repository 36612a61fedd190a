/*
 * Plays staff at the gate and, where needed, a visitor on a second phone, against one shared
 * sample world. A ticket's code travels as a screenshot of the visitor's page, which the staff
 * page reads as a chosen picture, or as a typed number. Orders are looked up first to learn their
 * ids and codes, and the visitor's page or the service is asked afterwards whether the write-off
 * really took place. Network routes drop, delay or replace replies to test repeated attempts.
 */
import type { Page } from '@playwright/test'
import dayjs from 'dayjs'
import { orderDetail, orderList } from '../src/subjects/orders/api'
import { OrderStatus } from '../src/subjects/orders/orderDicts'
import { appointList } from '../src/subjects/reservations/api'
import { allowPosition, expect, holdBack, openLink, screen, test } from './journey'
import type { Sample } from './sample'

const GOLD = '13800000002'
const HOME = 'pages/checkedPKG/homePage/main'

/**
 * Playwright ignores `exact` when the name is a regular expression, so such patterns match
 * anywhere in the name unless they are anchored.
 */
const button = (page: Page, name: string | RegExp) =>
  screen(page).getByRole('button', { name, exact: true })
const dialog = (page: Page, name: string) => page.getByRole('dialog', { name })
const records = (page: Page) => button(page, /姓名：/)

/**
 * Asks for a single order in the given status and adds the code of its first ticket, or an empty
 * string if it has no ticket. With no such order, reading ticketCode throws and the test stops
 * here.
 */
async function orderIn(sample: Sample, status: number) {
  const query = { statusArray: [status], pageNo: 1, pageSize: 1 }
  const [order] = (await sample.ask(orderList, query, GOLD)).list
  return { ...order, assistCode: order.ticketCode?.[0].assistCode ?? '' }
}

async function scan(page: Page, buffer: Buffer) {
  await button(page, '扫描二维码').click()
  // The wait starts before the click and is awaited after it; a listener added later could miss
  // the event.
  const chooser = page.waitForEvent('filechooser')
  await page.getByRole('button', { name: '从相册选择' }).click()
  await (await chooser).setFiles({ name: 'code.png', mimeType: 'image/png', buffer })
}

/** The service does what it is asked next, and its reply gets lost. */
const loseReply = (page: Page, pattern: string) =>
  page.route(pattern, (route) => route.fetch().then(() => route.abort()), { times: 1 })

/**
 * Begins on a page that shows the check-in button, so callers must have closed any dialog that
 * covers it.
 */
async function type(page: Page, code: string) {
  await button(page, '检票核销').click()
  await button(page, '验证数字码').click()
  await page.getByPlaceholder('请输入数字码').fill(code)
  await button(page, '确定').click()
}

test("staff log in by password and by code, and the visitor's login stays", async ({
  page,
  sample,
  clock,
}) => {
  // The visitor's token is kept to compare at the end: two staff logins and a logout in between
  // must not replace it in userInfo.
  const { token } = await sample.logIn(GOLD)
  await openLink(page, 'pages/my/main')
  await button(page, '检票核销').click()
  await page.getByPlaceholder('请输入账号').fill('gate')
  await page.getByPlaceholder('请输入密码').fill('654321')
  await button(page, '登录').click()
  await expect(page.getByText('账号或密码错误')).toBeVisible()
  await page.getByPlaceholder('请输入密码').fill('123456')
  await button(page, '登录').click()
  await button(page, '我的').click()
  await expect(screen(page).getByText('澜川文旅旗舰店')).toBeVisible()
  await button(page, '退出登录').click()
  await page.getByRole('button', { name: '确定' }).click()

  await button(page, '手机号登录').click()
  // A missing key reads as undefined on localStorage, so this shows that the logout has removed
  // the staff token.
  expect(await page.evaluate(() => localStorage.checkToken)).toBeUndefined()
  await page.getByPlaceholder('请输入手机号码').fill('13700000002')
  await button(page, '获取验证码').click()
  await expect(button(page, /已发送/)).toBeDisabled()
  await button(page, '返回').click()
  // The code was requested just before and the page was left. Twenty seconds pass while it is
  // closed.
  await clock.advance(20_000)
  await button(page, '检票核销').click()
  await button(page, '手机号登录').click()
  // Accepts 10 to 40 seconds left. A countdown begun anew at 60 would show more than 40 and fail,
  // while the lower values leave room for a slow run.
  await expect(button(page, /已发送\(([123]\d|40)s\)/)).toBeDisabled()
  await page.getByPlaceholder('请输入手机号码').fill('13700000002')
  await page.getByPlaceholder('请输入短信验证码').fill('123456')
  await button(page, '登录').click()
  await button(page, '我的').click()
  await expect(screen(page).getByText('角色: 实习生')).toBeVisible()
  expect(await page.evaluate(() => JSON.parse(localStorage.userInfo).token)).toBe(token)
})

test("the picture of a visitor's ticket is written off once, and stamped", async ({
  page,
  sample,
  otherPhone,
}) => {
  const { orderId, productName } = await orderIn(sample, OrderStatus.toCheck)
  const visitor = await otherPhone(GOLD)
  await openLink(visitor, `pages/myPKG/order/detail?orderId=${orderId}`)
  // The code is photographed from the screen, so the bytes given to the file chooser are just what
  // a visitor would show.
  const picture = await visitor.getByRole('img', { name: '核销二维码' }).screenshot()

  await sample.logInStaff()
  await openLink(page, HOME)
  await button(page, '检票核销').click()
  // The service writes the ticket off, but the page sees a failed request. The success expected
  // after a single scan must therefore come from a further request that recognises the ticket as
  // just taken.
  await loseReply(page, '**/smallProgramWriteOff')
  await scan(page, picture)
  await expect(dialog(page, '核销成功')).toContainText(productName)
  await expect(dialog(page, '核销成功')).toHaveText(/沈知行.*预订时间.*数量\s*2/)
  await visitor.reload()
  await expect(visitor.getByRole('img', { name: '已核销' })).toBeVisible()

  await button(page, '继续核销').click()
  // The same picture again, now as a new attempt: this time the earlier write-off is reported,
  // with the person and the time.
  await scan(page, picture)
  await expect(dialog(page, '核销失败')).toHaveText(
    /核销人：东门检票员核销时间：\d{4}-\d\d-\d\d \d\d:\d\d\s*商品已被核销/,
  )
  await page.goBack()
  await expect(records(page).first()).toContainText(productName)
})

test('a reservation is taken during its session only, once, and then reads 已入园', async ({
  page,
  sample,
  otherPhone,
}) => {
  const [ahead] = await sample.ask(appointList, { pageNo: 1, pageSize: 1, openId: '' }, GOLD)
  const visitor = await otherPhone(GOLD)
  await allowPosition(visitor)
  await openLink(visitor, `pages/appointmentPKG/particulars/main?id=${ahead.id}`)
  const picture = await visitor.getByRole('img', { name: '二维码' }).screenshot()

  await sample.logInStaff()
  await openLink(page, HOME)
  await button(page, '检票核销').click()
  await scan(page, picture)
  const day = ahead.reservationDate
  // The session lies in the future at this point, so the refusal has to name its hours.
  await expect(dialog(page, '核销失败')).toContainText(`预约入园时段：${day} 09:00~${day} 11:00`)
  await button(page, '我知道了').click()

  // diff() without an argument gives the milliseconds from now to that moment. At 08:00 on the day
  // before, 09:30 is 25.5 hours ahead, or 91,800,000 ms. The new time lies inside the session from
  // 09:00 to 11:00.
  await sample.door('/clock', { milliseconds: dayjs(`${day} 09:30`).diff() })
  const admit = async () => {
    await button(page, '检票核销').click()
    await scan(page, picture)
  }
  // Playwright tries the route added last first. The first request thus reaches the service and
  // loses its reply, and the next one is aborted before it gets there. Each handler works once, so
  // one scan uses up both and ends in the network message; the second scan goes through.
  const loseAndRepeat = async () => {
    const call = '**/reservation-consumer/consumer'
    await page.route(call, (route) => route.abort(), { times: 1 })
    await loseReply(page, call)
    await admit()
    await expect(page.getByText('网络不给力')).toBeVisible()
    await admit()
  }
  // The service has already taken the reservation during the first, unanswered scan, and yet the
  // repeated scan must read as a success.
  await loseAndRepeat()
  await expect(dialog(page, '核销成功')).toHaveText(/候鸟博物馆.*990101199003070017.*预约人数\s*1/)
  await button(page, '关闭').click()
  // After a success was shown, the same sequence counts as a new attempt and has to be refused.
  await loseAndRepeat()
  await expect(dialog(page, '核销失败')).toContainText('预约已被核销')
  await visitor.reload()
  await expect(visitor.getByText('预约状态：已入园')).toBeVisible()
})

test("a staff login that has ended leads to the staff's own", async ({ page, sample }) => {
  await sample.logInStaff()
  await openLink(page, HOME)
  await expect(records(page).first()).toBeVisible()
  const json = { errorCode: '00002', message: '登录已失效，请重新登录' }
  // The permission request alone gets the reply for an ended login; other requests still reach the
  // service.
  await page.route('**/getRoleAppPerm', (route) => route.fulfill({ json }))
  await button(page, '我的').click()
  // The prompt is declined first, so that the page's own login button is what leads on, to the
  // staff's account field.
  await dialog(page, '登录提示').getByRole('button', { name: '取消' }).click()
  await button(page, '去登录').click()
  await expect(page.getByPlaceholder('请输入账号')).toBeVisible()
})

test('staff without the right are refused, and nothing is used up', async ({ page, sample }) => {
  const { orderId, assistCode } = await orderIn(sample, OrderStatus.toCheck)
  await sample.logInStaff('trainee')
  await openLink(page, HOME)
  await type(page, assistCode)
  await expect(dialog(page, '核销失败')).toContainText('权限不足，不能核销该商品!')
  await button(page, '查看我的权限').click()
  await expect(screen(page).getByRole('tab', { name: '可检票' })).toBeVisible()
  await expect(screen(page).getByText('暂无数据')).toBeVisible()
  // The order is read with the visitor's number, independently of the staff page, to prove that
  // the refusal left its status unchanged.
  expect((await sample.ask(orderDetail, { orderId }, GOLD)).status).toBe(OrderStatus.toCheck)
})

test('a typed voucher tops the records, which search, days and month narrow', async ({
  page,
  sample,
}) => {
  const { orderId, assistCode } = await orderIn(sample, OrderStatus.toUse)
  await sample.logInStaff()
  await openLink(page, HOME)
  await type(page, '1')
  await expect(page.getByRole('dialog', { name: '数字验证码不正确，无法验证' })).toBeVisible()
  await button(page, '我知道了').click()
  // Keeps the write-off under way, so that the step back falls between request and reply. The page
  // must warn instead of leaving, and still show the result after the release.
  const letThrough = await holdBack(page, '**/smallProgramWriteOff')
  await type(page, assistCode)
  await page.goBack()
  await expect(page.getByText('正在提交，离开后仍可能成功')).toBeVisible()
  letThrough()
  await dialog(page, '核销成功').getByRole('button', { name: '关闭' }).click()

  const vouchers = screen(page).getByRole('tab', { name: '券类商品' })
  await vouchers.click()
  await expect(records(page).first()).toContainText('沈知行')
  const asked = () => page.waitForRequest(/orderCheckList/)
  // The tab is already selected, so this click has to load the list again. The wait comes first in
  // the array and is thus listening before the click.
  await Promise.all([asked(), vouchers.click()])
  await button(page, /^核销时间/).click()
  // The month is confirmed unchanged, and even that must send a new request.
  await Promise.all([
    asked(),
    dialog(page, '选择月份').getByRole('button', { name: '确定' }).click(),
  ])
  await records(page).first().click()
  await expect(screen(page)).toHaveText(new RegExp(`${orderId}.*核销人\\s*东门检票员`))
  await expect(screen(page).getByText('是否实名')).toHaveCount(0)
  await button(page, '返回').click()

  const search = page.getByPlaceholder('请输入关键字查找')
  await search.fill('无此人')
  await expect(screen(page).getByText('暂无数据')).toBeVisible()
  await search.fill('沈知行')
  await button(page, /^核销时间/).click()
  await button(page, '取消').click()
  await page.getByRole('radio', { name: '按日期范围' }).click()
  await dialog(page, '选择日期范围').getByRole('button', { name: '确定' }).click()
  await expect(button(page, /^核销时间.* 至 /)).toBeVisible()
  await expect(records(page)).toHaveCount(1)

  await button(page, /^核销时间/).click()
  await button(page, '关闭').click()
  await page.getByRole('radio', { name: '按月份' }).click()
  // Picks last year and leaves the month alone, so the expected label is the present month one
  // year back. No record lies there.
  await button(page, String(dayjs().year() - 1)).click()
  await dialog(page, '选择月份').getByRole('button', { name: '确定' }).click()
  await expect(
    button(page, `核销时间 ${dayjs().subtract(1, 'year').format('YYYY-MM')}`),
  ).toBeVisible()
  await expect(screen(page).getByText('暂无数据')).toBeVisible()
})
