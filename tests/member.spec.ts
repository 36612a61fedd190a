/*
 * Drives the member pages in a browser: points, profile, avatar, family cards, feedback,
 * cooperation requests, sign-up records and logout. Apart from the cooperation test, each test
 * logs in through sample before openLink, then acts by role and label as a visitor would. Two
 * helpers bend the server's answers: refuseOnce replaces one and hold delays them, and both must
 * be in place before the click that sends the request. Waits for a request or a file chooser are
 * likewise started before the click that causes them. The family card test adds a second phone, so
 * that giver and receiver are checked against each other.
 */
import type { Page } from '@playwright/test'
import encodeQR from 'qr'
import { idOf } from '../backend/world/entry'
import { expect, logIn, lookAway, openLink, screen, test, watchOtherApps } from './journey'

const [CREATOR, GOLD, FROZEN] = ['13800000001', '13800000002', '13800000004']
const MY = 'pages/my/main'
const CENTRE = 'pages/myPKG/memberCenter/main'

const button = (page: Page, name: string | RegExp) => screen(page).getByRole('button', { name })
/**
 * The exact match matters because Playwright otherwise accepts any label that contains the name.
 */
const field = (page: Page, name: string) => screen(page).getByRole('textbox', { name, exact: true })
const text = (page: Page, words: string | RegExp) => screen(page).getByText(words)
/**
 * Searches the whole page for the dialog. Two open dialogs with such a button would make the click
 * fail, so close one before opening the next.
 */
const confirm = (page: Page) =>
  page.getByRole('dialog').getByRole('button', { name: '确定' }).click()

/**
 * The refusal travels in the body of a reply with HTTP status 200, so it exercises the app's own
 * error handling. After one match the route expires and the same request reaches the server, which
 * lets a test press the button again and succeed.
 */
const refuseOnce = (page: Page, path: RegExp) =>
  page.route(
    path,
    (route) => route.fulfill({ json: { errorCode: '00001', message: '系统繁忙' } }),
    {
      times: 1,
    },
  )

/** Keeps requests waiting until what it answers is called. */
async function hold(page: Page, path: RegExp) {
  // The promise's executor runs at once, so release is already the real resolve when it is
  // returned. Once resolved it stays so: held requests continue, and later ones pass without
  // waiting.
  let release = () => {}
  const released = new Promise<void>((resolve) => {
    release = resolve
  })
  await page.route(path, (route) => released.then(() => route.continue()))
  return release
}

/**
 * The name is checked before closing, so when several medals are waiting the calls must follow the
 * order in which they pop up.
 */
async function closeMedal(page: Page, name: string) {
  const popup = page.getByRole('dialog', { name: '获得勋章' })
  await expect(popup).toContainText(name)
  await popup.getByRole('button', { name: '关闭' }).click()
}

/** Takes what the wheel behind a row offers first. */
async function turnWheel(page: Page, row: string) {
  await field(page, row).click()
  const done = page.getByRole('button', { name: '确定', exact: true })
  await done.click()
  // Without this wait the next call could press the button of the wheel that is still closing.
  await expect(done).toBeHidden()
}

/**
 * The default picture is a QR code of the button's name, a small valid GIF that needs no file on
 * disk.
 */
async function pickPicture(
  page: Page,
  name: string,
  buffer = Buffer.from(encodeQR(name, 'gif')),
  mimeType = 'image/gif',
) {
  // Listening starts before the click, since the event could otherwise pass unseen.
  const chooser = page.waitForEvent('filechooser')
  await button(page, name).click()
  await (await chooser).setFiles({ name: 'picture', mimeType, buffer })
}

/** A photo as a phone that lies on its side takes it, with the place in its notes. */
function takenLying(photo: Buffer) {
  // The notes go right behind the two bytes that open a JPEG. The segment's length counts its own
  // two bytes: 50 bytes of notes give 52. Its high byte is fixed at 0, so the notes may not grow
  // beyond 253 bytes. Encoding as latin1 keeps one byte per character.
  const turned = '\0\x01\x01\x12\0\x03\0\0\0\x01\0\x06\0\0\0\0\0\0'
  const notes = Buffer.from(`Exif\0\0MM\0*\0\0\0\b${turned}36.0668N 120.3775E`, 'latin1')
  const head = Buffer.from([0xff, 0xe1, 0, notes.length + 2])
  return Buffer.concat([photo.subarray(0, 2), head, notes, photo.subarray(2)])
}

// Playwright runs this handler whenever such a button shows up during an action or a retried
// assertion, so tests need not know when consent is asked. It covers this page, not the one
// otherPhone returns.
test.beforeEach(({ page }) =>
  page.addLocatorHandler(page.getByRole('button', { name: /^允许/ }), (allow) => allow.click()),
)

test('a member signs in once a day, and finds the points in the history', async ({
  page,
  sample,
}) => {
  await sample.logIn(GOLD)
  await openLink(page, MY)
  await button(page, /金卡会员/).click()
  await closeMedal(page, '初见山海')
  await closeMedal(page, '行路千里')
  await expect(text(page, '当前积分')).toContainText('2680')

  // One sign-in is worth 10 points: 2680 becomes 2690, and the history below must show the same
  // +10. The second press may change nothing but the message.
  await button(page, '去签到').click()
  await expect(page.getByText('已完成今日签到！')).toBeVisible()
  await expect(text(page, '当前积分')).toContainText('2690')
  await button(page, '已签到').click()
  await expect(page.getByText('签到已达上限,明天再来吧！')).toBeVisible()

  await button(page, '积分/经验值明细').click()
  const rows = screen(page).getByRole('listitem')
  await expect(rows.filter({ hasText: /每日签到.*\+10/ }).first()).toBeVisible()
  // The fourth row tells the two lists apart: +504 belongs to the points.
  await expect(rows.nth(3)).toContainText('+504')

  // The other tab's reply comes after the visitor has changed back.
  const held = page.waitForRequest(/exp-list/)
  const release = await hold(page, /exp-list/)
  await screen(page).getByRole('tab', { name: '经验值明细' }).click()
  await screen(page).getByRole('tab', { name: '积分明细' }).click()
  await expect(rows.nth(3)).toContainText('+504')
  // Released once the points are back on screen. Waiting for the response first matters, because a
  // count of zero passes immediately and would prove nothing before the late reply is in.
  release()
  await (await held).response()
  await expect(text(page, '+220')).toHaveCount(0)
  // Pressing the tab that is already selected must still fetch the list again.
  await Promise.all([
    page.waitForRequest(/point-list/),
    screen(page).getByRole('tab', { name: '积分明细' }).click(),
  ])
})

test('a record that did not load is a failure, and only a frozen card is called so', async ({
  page,
  sample,
}) => {
  await sample.logIn(FROZEN)
  // Set before the page opens, so that the first load of the record is the one that fails. The
  // retry then gets the real record and with it the frozen notice.
  await refuseOnce(page, /get-mbuser/)
  await openLink(page, CENTRE)
  const retry = button(page, '重新加载')
  await expect(retry).toBeVisible()
  await expect(text(page, '已被冻结')).toHaveCount(0)
  await retry.click()
  await expect(text(page, '已被冻结')).toBeVisible()
})

test('a profile is completed with a real name, rewarded, and filled when it opens again', async ({
  page,
  sample,
}) => {
  await sample.logIn()
  await openLink(page, CENTRE)
  await closeMedal(page, '初见山海')
  await button(page, '去完善').click()
  await field(page, '证件号').fill('990101199003070017')
  await field(page, '姓名').fill('Lu')
  // The birthday is filled in from the document number: its digits 7 to 14, 19900307, become
  // 1990-03-07. The name typed above does not belong to the number, so saving must be refused.
  await expect(field(page, '生日')).toHaveValue('1990-03-07')
  await button(page, '保存').click()
  await expect(page.getByRole('dialog').filter({ hasText: '实名认证' })).toContainText('不匹配')
  await page.getByRole('button', { name: '我知道了' }).click()

  const typed = { 姓名: '陆远', 兴趣: '徒步', 职业: '教师' }
  // turnWheel takes the first entry, so these values have to be the first ones offered. They are
  // compared when the form opens again.
  const chosen = { 性别: '男', 学历: '小学', 年收入: '0-1万', 来源地: '北京市' }
  for (const [name, value] of Object.entries(typed)) await field(page, name).fill(value)
  for (const name of Object.keys(chosen)) await turnWheel(page, name)
  // The form must keep its contents through a refused save, as the second press sends it without
  // retyping.
  await refuseOnce(page, /updateUserInfo/)
  await button(page, '保存').click()
  await expect(page.getByText('系统繁忙')).toBeVisible()
  await button(page, '保存').click()
  await expect(text(page, '当前积分')).toContainText('70')

  await button(page, '个人信息').click()
  for (const [name, value] of Object.entries({ ...typed, ...chosen, 生日: '1990-03-07' }))
    await expect(field(page, name)).toHaveValue(value)
})

test('a new nickname and avatar show on 我的, also after a reload', async ({ page, sample }) => {
  const nick = '社区里最多可以有二十四个字的名字'
  await sample.logIn(undefined, undefined, { nick })
  await openLink(page, MY)
  await button(page, new RegExp(nick)).click()
  await expect(field(page, '昵称')).toHaveValue(nick)
  // Blanks alone count as no nickname.
  await field(page, '昵称').fill('  ')
  await button(page, '保存').click()
  await expect(page.getByText('请输入昵称')).toBeVisible()

  // The new name is typed before leaving the page and choosing a picture. Neither may reset it,
  // since the saved entry is looked up by this name.
  await field(page, '昵称').fill('远山')
  await lookAway(page)
  await pickPicture(page, '更换头像')
  const chosen = button(page, '更换头像').locator('img')
  // Waits until the default picture is replaced; reading the address earlier would compare the
  // wrong one after saving.
  await expect(chosen).not.toHaveAttribute('src', /avatar\.png/)
  const address = String(await chosen.getAttribute('src'))
  await button(page, '保存').click()
  await expect(button(page, /远山/).locator('img')).toHaveAttribute('src', address)
  await page.reload()
  await expect(button(page, /远山/).locator('img')).toHaveAttribute('src', address)
})

test('a family card of 19.99 is given, pays an order and is unbound', async ({
  page,
  sample,
  otherPhone,
}) => {
  const CARDS = 'pages/myPKG/familyCard/main'
  await sample.logIn(CREATOR)
  await openLink(page, CARDS)
  await screen(page).getByRole('tab', { name: '我送出的' }).click()
  await button(page, '赠卡给亲友').click()
  const search = screen(page).getByRole('searchbox')
  // Hides the fourth to seventh digits: 13800000004 becomes 138****0004.
  const masked = (phone: string) => phone.replace(/^(...)..../, '$1****')
  await search.fill(FROZEN)
  await expect(button(page, masked(FROZEN))).toBeVisible()
  // The search fails while an earlier hit is on screen. That hit must go, or the card could be
  // given to someone the last search did not find.
  await refuseOnce(page, /queryMbUserByPhone/)
  await search.fill('138')
  await expect(text(page, '没有该用户')).toBeVisible()
  await expect(button(page, masked(FROZEN))).toHaveCount(0)
  await search.fill(GOLD)
  await button(page, masked(GOLD)).click()

  const amount = page.getByPlaceholder('1~300')
  await amount.fill('1.234')
  await button(page, '立即赠送').click()
  await expect(page.getByText('金额最多保留两位小数')).toBeVisible()
  // 19.99 times 100 falls just below 1999 in floating point, so an amount cut off instead of
  // rounded would lose a cent and show here.
  await amount.fill('19.99')
  await button(page, '立即赠送').click()
  await confirm(page)
  await expect(page).toHaveURL(/familyCardG\/main/)
  await page.goBack()
  await expect(button(page, '¥19.99')).toBeVisible()

  const receiver = await otherPhone(GOLD)
  await openLink(receiver, `pages/myPKG/order/order-pay?id=${idOf('goods', '天鹅羽毛书签')}`)
  await screen(receiver)
    .getByRole('radio', { name: /亲属卡支付（¥19.99）/ })
    .check()
  await button(receiver, '提交订单').click()
  await expect(receiver).toHaveURL(/pay-success/)
  await openLink(receiver, CARDS)
  // The order took 18 from the card: 19.99 - 18 = 1.99. The receiver sees the payment but gets no
  // button to unbind.
  await button(receiver, '¥1.99').click()
  await expect(screen(receiver).getByRole('listitem')).toContainText('¥18')
  await expect(button(receiver, '解绑亲属卡')).toHaveCount(0)

  // This page has not been refreshed since the gift, so its button still carries the old amount;
  // the opened card must show what is left.
  await button(page, '¥19.99').click()
  await expect(text(page, '剩余额度')).toContainText('¥1.99')
  await button(page, '解绑亲属卡').click()
  await confirm(page)
  // An array makes toHaveText check the number of matches too: exactly one card remains, on either
  // phone.
  await expect(button(page, /额度/)).toHaveText([/¥200/])
  await receiver.goBack()
  await expect(button(receiver, /额度/)).toHaveText([/¥200/])
})

test('a card goes to the member who is shown, whatever id the link names', async ({
  page,
  sample,
}) => {
  await sample.logIn(GOLD)
  // The link contradicts itself: the id belongs to FROZEN, the mobile to CREATOR. The request must
  // carry the id that goes with the mobile, and 3 yuan must be sent as 300.
  const param = JSON.stringify({ id: `8${FROZEN}`, nick: '妈妈', mobile: CREATOR })
  await openLink(page, `pages/myPKG/familyCardGD/main?${new URLSearchParams({ param })}`)
  await page.getByPlaceholder('1~500').fill('3')
  await expect(text(page, '妈妈')).toHaveCount(0)
  const gift = page.waitForRequest(/giveRelativesCard/)
  await button(page, '立即赠送').click()
  await confirm(page)
  expect((await gift).postDataJSON()).toMatchObject({
    receiveUserId: Number(`8${CREATOR}`),
    money: 300,
  })
})

test('an uploaded photo is upright and tells no place, and a moving picture stays as it is', async ({
  page,
  sample,
}) => {
  await sample.logIn()
  await openLink(page, MY)
  await button(page, /APP用户/).click()
  const avatar = button(page, '更换头像').locator('img')
  async function upload(buffer: ReturnType<typeof takenLying>, type: string) {
    const former = String(await avatar.getAttribute('src'))
    await pickPicture(page, '更换头像', buffer, type)
    // The new address has to replace the former one before it is read, or the previous upload
    // would be fetched.
    await expect(avatar).not.toHaveAttribute('src', former)
    const address = String(await avatar.getAttribute('src'))
    return { address, stored: await (await page.request.get(address)).body() }
  }

  const moving = Buffer.from(encodeQR('moving', 'gif'))
  expect((await upload(moving, 'image/gif')).stored).toEqual(moving)

  const photo = takenLying(await page.screenshot({ type: 'jpeg' }))
  // The type given does not say JPEG, so the photo has to be recognised by other means.
  const { address, stored } = await upload(photo, 'application/octet-stream')
  expect(stored.toString('latin1')).not.toMatch(/Exif|36\.0668/)
  const size = await page.evaluate(async (address) => {
    const { width, height } = await createImageBitmap(await (await fetch(address)).blob())
    return [width, height]
  }, address)
  // The notes are gone by now, so the turn has to be in the pixels themselves: 812 wide and 375
  // high.
  expect(size).toEqual([812, 375])
})

test('feedback waits for its picture, survives a refusal and is answered', async ({
  page,
  sample,
  clock,
}) => {
  await sample.logIn()
  await openLink(page, MY)
  await button(page, '意见反馈').click()
  await button(page, '我要反馈').click()
  await field(page, '意见描述').fill('希望增加夜游线路')

  // Keeps the upload pending long enough to press submit in the middle of it.
  const release = await hold(page, /upload-api/)
  await pickPicture(page, '添加图片')
  await expect(text(page, '上传中')).toBeVisible()
  await button(page, '提交').click()
  await expect(page.getByText('图片上传中，请稍候')).toBeVisible()
  release()
  await expect(text(page, '上传成功')).toBeAttached()

  await refuseOnce(page, /suggestion\/create/)
  await button(page, '提交').click()
  await expect(page.getByText('系统繁忙')).toBeVisible()
  await button(page, '提交').click()
  // The refused attempt must neither lose the picture nor store the feedback twice.
  await expect(button(page, '查看图片')).toHaveCount(1)
  await expect(text(page, '客服小澜')).toHaveCount(0)

  // The answer appears after the clock has moved 30 seconds; the check before it shows that none
  // was there yet.
  await clock.advance(30_000)
  await page.goBack()
  await button(page, '我的反馈').click()
  await expect(text(page, '感谢您的反馈')).toBeVisible()
})

for (const way of ['feedback', 'myFeedback'])
  test(`a barred user does not get from ${way} to the form`, async ({ page, sample }) => {
    await sample.logIn(FROZEN)
    await openLink(page, `pages/myPKG/${way}/main`)
    const verdict = page.waitForResponse(/isSuggestionForbidden/)
    await button(page, '我要反馈').click()
    // Compares with the message the server actually sent, so its wording can change freely.
    await expect(page.getByText((await (await verdict).json()).message)).toBeVisible()
    await expect(page).toHaveURL(new RegExp(`/${way}/main`))
  })

test('a cooperation request is checked, and sent once', async ({ page }) => {
  const sent: unknown[] = []
  page.on(
    'request',
    (one) => one.url().includes('/cooperation/create') && sent.push(one.postDataJSON()),
  )
  await openLink(page, 'pages/myPKG/cooperation/main')
  await field(page, '姓名').fill('陆远')
  await button(page, '提交').click()
  await expect(page.getByText('所属地区不能为空')).toBeVisible()
  await turnWheel(page, '所属地区')
  await turnWheel(page, '经营类目')
  await button(page, '提交').dblclick()
  await expect(page.getByText('提交成功')).toBeVisible()
  await expect(page).toHaveURL(/pages\/index\/main/, { timeout: 15_000 })
  // Checked after the page has moved on by itself, when a second request from the double click
  // would have been recorded. Arrays must agree in length, so one entry means one request.
  expect(sent).toMatchObject([{ username: '陆远', type: '景区', otherType: '', address: '' }])
})

test('a sign-up record opens its form', async ({ page, sample }) => {
  await sample.logIn(GOLD)
  await openLink(page, MY)
  await button(page, '活动报名').click()
  await button(page, /云海摄影周.*未通过/).click()
  await expect(page).toHaveURL(/signUp\?id=\d+&isView=1/)
})

test('after a logout the next user meets nothing of the first; the staff stay', async ({
  page,
  sample,
}) => {
  const handedOver = await watchOtherApps(page)
  await sample.logIn(GOLD)
  await openLink(page, MY)
  await expect(button(page, /金卡会员/)).toBeVisible()
  // Stands for a staff login kept in the same storage. It must outlive the member's logout, as
  // must isRecommend_app.
  await page.evaluate(() => localStorage.setItem('checkToken', '"staff"'))
  await button(page, '设置').click()
  await screen(page).getByRole('switch').click()

  await button(page, '账号注销').click()
  await expect(text(page, '将138****0002所绑定的账号注销')).toBeVisible()
  await button(page, '联系客服注销').click()
  await expect(page.getByRole('dialog').filter({ hasText: '确认呼叫' })).toContainText(
    '4000 0000 0000',
  )
  await confirm(page)
  // The number is handed over without the spaces shown in the dialog. Polling allows for the delay
  // after the click.
  await expect.poll(handedOver).toBe('tel:400000000000')
  await page.goBack()

  await button(page, '退出登录').click()
  await confirm(page)
  await expect(page).toHaveURL(/pages\/index\/main/)
  await expect(page.getByText('金卡会员')).toHaveCount(0)
  await screen(page).getByRole('button', { name: '我的', exact: true }).click()
  await screen(page).getByRole('button', { name: '登录', exact: true }).click()
  await logIn(page, '13900000021')
  await expect(button(page, /银卡会员/)).toBeVisible()

  const stored = await page.evaluate(() => ({ ...localStorage }))
  // Searches all stored entries at once, so the first member's phone number is found under
  // whatever key it was left.
  expect(JSON.stringify(stored)).not.toContain(GOLD)
  expect(stored).toMatchObject({ checkToken: '"staff"', isRecommend_app: 'false' })
})
