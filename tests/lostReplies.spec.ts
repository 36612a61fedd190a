/*
 * Checks that something a visitor makes, such as a comment, a card or a complaint, comes about
 * once although the reply to it was lost. A table of forms says how each thing is opened, filled,
 * sent and confirmed. For most tests begin fills a form, cutOff lets the service act and then
 * takes the network away, and submit sends; after restore the form is sent again and the successes
 * are counted. Other tests hold the reply back instead, and leave, hide or reload the page
 * meanwhile. One test compares the table with the calls that the app declares, so a new one cannot
 * be forgotten.
 */
import type { Page } from '@playwright/test'
import encodeQR from 'qr'
import { PREFIX } from '../backend/gateway'
import { idOf } from '../backend/world/entry'
import { showcase } from '../backend/world/products'
import { ugcAuditStatus } from '../src/subjects/audit/api'
import { clockInNow } from '../src/subjects/checkIns/api'
import { createComment } from '../src/subjects/comments/api'
import { createComplaint } from '../src/subjects/complaints/api'
import { addressCalls, contactCalls } from '../src/subjects/contacts/api'
import { contentCalls } from '../src/subjects/content/api'
import { giveCard, givenCards } from '../src/subjects/familyCards/api'
import { sendSuggestion } from '../src/subjects/feedback/api'
import { medalList } from '../src/subjects/member/api'
import { submitApplication } from '../src/subjects/merchants/api'
import { joinGroup, startGroup } from '../src/subjects/products/groups.api'
import { publishGuide, publishVideo } from '../src/subjects/publishing/api'
import { saveTrip } from '../src/subjects/trips/api'
import { allowPosition, expect, holdBack, openLink, screen, setHidden, test } from './journey'
import { declaredCalls } from './roads/network'
import type { Sample } from './sample'
import { choosePlace, IN_TOWN } from './takingPart'

/**
 * The first account is used for the forms that publish, the second for the others; begin chooses
 * between them.
 */
const [CREATOR, GOLD] = ['13800000001', '13800000002']
const [GUIDE, OTHER_GUIDE] = ['松风寺后山，有一条没人走的小路', '古驿道上走一天，寄三张明信片'].map(
  (name) => idOf('strategy', name),
)

/** What one thing is made with. */
interface Form {
  /**
   * Without the leading pages/, which is added when the link is opened.
   */
  link: string
  call: { path: string }
  /** By their labels. */
  fields?: Record<string, string>
  /** What is done besides. */
  fill?(page: Page, sample: Sample): Promise<unknown>
  /** The taps that send it. */
  send: string[]
  /** What the visitor then reads. */
  done: string
  /** What is changed before the next tap. */
  correct?(page: Page): Promise<unknown>
  /** The correction is saved to what has come about; elsewhere the visitor decides. */
  isEditable?: boolean
}

/**
 * Buttons that are in the document but not visible are left out, so a hidden one with the same
 * name does not make the match ambiguous.
 */
const button = (page: Page, name: string | RegExp) =>
  page.getByRole('button', { name, exact: true }).filter({ visible: true })

async function add(page: Page, name: string | RegExp, file?: string) {
  // The chooser is awaited before the tap that opens it, or its event could be missed.
  const chooser = page.waitForEvent('filechooser')
  await button(page, name).click()
  // Makes a small valid image on the spot, for callers that name no file.
  const buffer = Buffer.from(encodeQR('一张照片', 'gif'))
  await (await chooser).setFiles(file ?? { name: 'photo.gif', mimeType: 'image/gif', buffer })
  // A form sent during the upload would lack the file, so the step ends when the upload does.
  await expect(page.getByText('上传中')).toHaveCount(0)
}

async function pickPlace(page: Page, label: string) {
  await page.getByLabel(label).or(page.getByPlaceholder(label)).click()
  // A first place is ticked by itself when the list has come. Choosing earlier could be undone by
  // that.
  await expect(page.getByRole('radio').first()).toBeChecked()
  await choosePlace(page, '帆影渔村')
}

const param = JSON.stringify({ mobile: CREATOR })

const forms: Record<string, Form> = {
  'a traveller': {
    link: 'myPKG/contacts/addContacts',
    call: contactCalls.create,
    fields: { 姓名: '陆闻舟', 身份证: '99010119880916003X', 手机号: '13900000000' },
    fill: (page) => button(page, '我知道了').click(),
    send: ['保存'],
    done: '保存成功',
    // The correction is a valid value that differs from the first, so the form sent next is not
    // the one whose reply was lost.
    correct: (page) => page.getByLabel('手机号').fill('13900000001'),
    isEditable: true,
  },
  'an address': {
    link: 'myPKG/contacts/addAddr',
    call: addressCalls.create,
    fields: { 收货人: '陆闻舟', 手机号: '13900000000', 详细地址: '观澜路1号' },
    async fill(page) {
      await page.getByPlaceholder('请选择').click()
      await button(page, '确定').click()
    },
    send: ['保存'],
    done: '保存成功',
  },
  'a family card': {
    link: `myPKG/familyCardGD/main?${new URLSearchParams({ param })}`,
    call: giveCard,
    fill: (page) => page.getByPlaceholder('1~500').fill('200'),
    send: ['立即赠送', '确定'],
    done: '赠送成功',
    correct: (page) => page.getByPlaceholder('1~500').fill('100'),
  },
  'a feedback': {
    link: 'myPKG/writeFeedback/main',
    call: sendSuggestion,
    fields: { 意见描述: '希望增加夜游线路' },
    send: ['提交'],
    done: '反馈成功',
  },
  'a complaint': {
    link: 'servicePKG/complaintTo/main',
    call: createComplaint,
    fields: { 投诉对象: '小卖部', 投诉原因: '水太贵', 联系人: '陆闻舟', 联系电话: GOLD },
    fill: (page) => pickPlace(page, '事发地点'),
    send: ['提交'],
    done: '投诉成功',
    correct: (page) => page.getByLabel('联系电话').fill('13900000001'),
  },
  'a trip': {
    link: 'playToolsPKG/dzyDetail/main?areaCode=370400000000&days=1',
    call: saveTrip,
    async fill(page) {
      await button(page, '保存行程').click()
      await page.getByPlaceholder('请输入行程名称').fill('去看水墨')
    },
    send: ['确定'],
    done: '保存成功',
  },
  'a check-in': {
    link: 'playToolsPKG/jddk/main',
    call: clockInNow,
    async fill(page) {
      await button(page, '立即打卡').click()
      await page.getByPlaceholder('这一刻的想法').fill('崖边风很大')
      await pickPlace(page, '请选择所在位置')
    },
    send: ['打卡'],
    done: '打卡成功',
  },
  'a comment': {
    link: `indexPKG/strategyDetail/main?id=${GUIDE}`,
    call: createComment,
    async fill(page) {
      await button(page, /^评论/).click()
      await page.getByPlaceholder('点赞是欣赏，评论是倾心').fill('下周就去')
    },
    send: ['发布'],
    done: '您的评论会在审核通过后展示',
    correct: (page) => page.getByPlaceholder('点赞是欣赏，评论是倾心').fill('下周一早就去'),
  },
  'a guide': {
    link: 'myPKG/create/main?type=strategy',
    call: publishGuide.create,
    async fill(page) {
      await add(page, /^添加图片/)
      await page.getByPlaceholder('填写标题会有更多赞哦').fill('崖上的一天')
      await page.getByRole('textbox', { name: '添加正文' }).fill('值得早起')
    },
    send: ['发布创作'],
    done: '请耐心等待运营人员审核',
  },
  'a video': {
    link: 'myPKG/create/main',
    call: publishVideo.create,
    async fill(page) {
      await add(page, /^添加封面/)
      await add(page, /^添加视频/, 'backend/images/media/festival.mp4')
      await page.getByPlaceholder('填写标题会有更多赞哦').fill('灯会的晚上')
      await page.getByPlaceholder('添加正文').fill('一整条街都亮了')
    },
    send: ['发布创作'],
    done: '请耐心等待运营人员审核',
  },
  'a place in a new group': {
    link: `shopPKG/shopDetail/main?id=${showcase.groupBuy}`,
    call: startGroup,
    send: ['发起拼团'],
    done: '发起拼团成功',
  },
  'a place in a group': {
    link: `shopPKG/shopDetail/main?id=${showcase.groupBuy}`,
    call: joinGroup,
    send: ['参与拼团'],
    done: '拼团成功，可以下单',
  },
  'an application of a business': {
    link: 'shopPKG/shopSettled/main?id=7402&auditStatus=2',
    call: submitApplication,
    async fill(page, sample) {
      await button(page, '获取验证码').click()
      // The test cannot read the characters in the picture, so it asks the sample service for
      // them.
      await page.getByPlaceholder('请输入验证码').fill(await sample.door('/pictureCaptcha'))
      await button(page, '确 定').click()
      await page.getByRole('textbox', { name: '验证码', exact: true }).fill('123456')
      await screen(page).getByRole('checkbox', { name: '已阅读并同意' }).click()
    },
    send: ['提交申请'],
    done: '提交成功',
  },
}

/** These change or end what is there. */
const ofWhatIsThere = /\/(cancel|cancle|confirm|del|detele|pay|update)\w*$/

/** Why no second thing comes of the others when their reply is lost, by their paths. */
const others = {
  'the roads of money lose it': [
    '/app-order/placeOrder',
    '/order/order/placeOrder',
    '/reservation/appoint',
    '/self-app-order/placeOrder',
  ],
  'an order that nobody pays costs nothing': [
    '/api/recharge/order/placeOrder',
    '/offlineOrder/placeOrder',
  ],
  'the visitor reads that it may have arrived': [
    '/cooperation/create',
    '/serviceproduct/weixin/shopping-card/addToShoppingCard',
  ],
  'the service keeps one of each': [
    '/activityRegister/create',
    '/app-order/refundApply',
    '/business/app/mvh-user/apply',
    '/business/user-subscribe/subscribe',
    '/collection/collect',
    '/complaint/evaluate',
    '/game-data/gameOverEvent',
    '/game-data/userAnswer',
    '/kmqHotelFavorite/userFavoriteHotel',
    '/member/award/perfect-info?taskType=info',
    '/order-evaluate/createOrSaveOrderEvaluate',
    '/order/refund/orderRefundApply',
    '/realName/writeRealNameInfo',
    '/self-app-order/refundApply',
    '/user-appeal/create',
    '/vip/app/vip-member-info/register',
  ],
  'the service counts what is given and used': [
    '/distribute-card-coupon/distribute',
    '/luckyDraw/doExecDraw',
    '/member/openapi/do-task',
    '/order/check/smallProgramWriteOff',
    '/reservation/reservation-consumer/consumer',
    '/serviceproduct/couponActivity/getCouponByCode',
    '/serviceproduct/couponActivity/getCouponByIdWhenLogin',
    '/user-coupon/distributeCoupon',
    '/userClockIn/clockIn',
    '/vip/app/integral/loginIntegral',
  ],
}

// Both sides are compared as sorted lists, so a call that is missing, that is no longer declared
// or that is listed twice fails alike.
test('each call that makes something is tried here, or has its reason above', async () => {
  const calls = (await declaredCalls()).filter(({ changes }) => changes)
  // Looks at the beginning of the last part of the path: one ending in /cancelOrder would be
  // dropped, while /app-order/placeOrder stays and needs a form or a reason.
  const makers = calls.map(({ path }) => path).filter((path) => !ofWhatIsThere.test(path))
  const tried = Object.values(forms).map(({ call }) => call.path)
  expect(makers.sort()).toEqual([...tried, ...Object.values(others).flat()].sort())
})

/** The service acts, and then nothing gets through until the network is back. */
async function cutOff(page: Page, { path }: Form['call']) {
  let made = 0
  let isDown = false
  // While the network is down, what goes to the service fails; otherwise the request is passed on
  // to the routes added earlier.
  await page.route(`**${PREFIX}**`, (route) => (isDown ? route.abort() : route.fallback()))
  // Added last and therefore asked first: a call to this path does not pass the route above. Even
  // one sent while the network is down reaches the service and is counted.
  await page.route(`**${path}`, async (route) => {
    const response = await route.fetch()
    // Counts the calls that the service accepted, not those that were sent; a refused one made
    // nothing.
    if ((await response.json()).errorCode === '00000') made++
    // After the first success made is 1: the reply is dropped and the network goes down. A second
    // success makes it 2, and that reply is delivered. A refusal before the first success is
    // delivered too.
    isDown = made === 1
    await (isDown ? route.abort() : route.fulfill({ response }))
  })
  return {
    // A function, so that the caller gets the count of the moment and not the 0 from the start.
    made: () => made,
    restore() {
      isDown = false
    },
  }
}

async function begin(page: Page, sample: Sample, { link, fields = {}, fill }: Form) {
  await sample.logIn(link.includes('create/') ? CREATOR : GOLD)
  // The creator has seen the medal already.
  await sample.ask(medalList, { taskType: 'mvhUser' }, CREATOR)
  await allowPosition(page)
  await openLink(page, `pages/${link}`)
  for (const [label, text] of Object.entries(fields))
    await screen(page).getByRole('textbox', { name: label, exact: true }).fill(text)
  // Comes after the labelled fields, and may be absent for a form that has nothing more to fill.
  await fill?.(page, sample)
}

async function submit(page: Page, { send }: Form) {
  // Taps in the given order; the family card, for example, needs 立即赠送 and then 确定 in the question
  // that follows.
  for (const tap of send) await button(page, tap).first().click()
}

// The forms with a place need a position, which is set in town for all tests here.
test.use({ geolocation: IN_TOWN, permissions: ['geolocation'] })

for (const [name, form] of Object.entries(forms))
  test(`${name} is made once, though the reply was lost`, async ({ page, sample }) => {
    await begin(page, sample, form)
    const network = await cutOff(page, form.call)
    await submit(page, form)
    await expect(page.getByText('网络不给力')).toBeVisible()
    network.restore()
    // The same form with nothing changed: the visitor has to read the success although no second
    // thing is made.
    await submit(page, form)
    await expect(page.getByText(form.done).first()).toBeVisible()
    // Still 1 after two attempts, so the second ended in what the first had already made.
    expect(network.made()).toBe(1)
  })

// Takes the forms that say how they are corrected; for the others there is nothing to change.
for (const [name, form] of Object.entries(forms).filter(([, { correct }]) => correct))
  test(`${name}, corrected since a lost reply, stays one thing`, async ({ page, sample }) => {
    await begin(page, sample, form)
    const network = await cutOff(page, form.call)
    await submit(page, form)
    await expect(page.getByText('网络不给力')).toBeVisible()
    await form.correct?.(page)
    network.restore()
    await submit(page, form)
    const question = page.getByRole('dialog').filter({ hasText: '已查到' })
    // Where a correction cannot be saved to the thing that exists, the visitor is told of it
    // first. Up to there the count is 1, and sending again is their own decision, which makes it
    // 2. For an editable one the correction goes into the first, and it stays 1.
    if (!form.isEditable) {
      await question.getByRole('button', { name: '我知道了' }).click()
      expect(network.made()).toBe(1)
      await submit(page, form)
    }
    await expect(page.getByText(form.done).first()).toBeVisible()
    expect(network.made()).toBe(form.isEditable ? 1 : 2)
  })

test('the same words elsewhere are another thing', async ({ page, sample }) => {
  const form = forms['a comment']
  await begin(page, sample, form)
  const network = await cutOff(page, form.call)
  await submit(page, form)
  await expect(page.getByText('网络不给力')).toBeVisible()
  network.restore()
  // Leaves the app's document altogether. Going straight to the next link would change the hash
  // and keep what the page has in memory.
  await page.goto('about:blank')
  await openLink(page, `pages/indexPKG/strategyDetail/main?id=${OTHER_GUIDE}`)
  // The comment made on the first guide is reported here, on the other one. After that the same
  // words are sent again and count as a second comment.
  await page.getByRole('dialog', { name: '已查到评论' }).getByRole('button').click()
  await form.fill?.(page, sample)
  await submit(page, form)
  await expect(page.getByText(form.done)).toBeVisible()
  expect(network.made()).toBe(2)
})

test('an application that was rejected since a lost reply is sent again', async ({
  page,
  sample,
}) => {
  const form = forms['an application of a business']
  await begin(page, sample, form)
  // Arranged before the form is sent, so it applies to the application whose reply gets lost.
  await sample.rejectNext()
  const network = await cutOff(page, form.call)
  await submit(page, form)
  await expect(page.getByText('网络不给力')).toBeVisible()
  // Moves the clock on by a minute, in which the rejection comes about. An application that was
  // still waiting would not have to be made again.
  await sample.door('/clock', { milliseconds: 60_000 })
  network.restore()
  await submit(page, form)
  await expect(page.getByText(form.done)).toBeVisible()
  // Two, unlike in the general test: a rejected application no longer stands for the one that the
  // visitor wants.
  expect(network.made()).toBe(2)
})

test('what was written since a lost reply is published in the same guide', async ({
  page,
  sample,
}) => {
  const form = forms['a guide']
  await begin(page, sample, form)
  const network = await cutOff(page, form.call)
  await submit(page, form)
  await expect(page.getByText('网络不给力')).toBeVisible()
  // Changed while the network is still down, so the guide that was made holds the old text until
  // the next attempt.
  await page.getByRole('textbox', { name: '添加正文' }).fill('值得早起，带件外套')
  network.restore()
  await submit(page, form)
  await expect(page.getByText(form.done)).toBeVisible()

  const pending = { pageNo: 1, createUser: '', appAuditStatus: ugcAuditStatus.pending }
  const { records } = await sample.ask(contentCalls.strategy.page, pending, CREATOR)
  // Found by its title, which did not change. The comparison is with an array of one, so a second
  // guide of that title fails it as much as the old text would.
  const own = records.filter((one) => one.name === '崖上的一天')
  expect(own).toMatchObject([{ detailProfile: '<p>值得早起，带件外套</p>' }])
})

test('a guide whose page is left before it is sent is sent whole, and is listed below', async ({
  page,
  sample,
}) => {
  const form = forms['a guide']
  await sample.logIn(CREATOR)
  await sample.ask(medalList, { taskType: 'mvhUser' }, CREATOR)
  // Starts from the creator's own list, so that leaving the form leads back to the place where the
  // guide has to appear.
  await openLink(page, 'pages/myPKG/myCreate/main')
  await button(page, '新增攻略').click()
  await form.fill?.(page, sample)
  // Holds the call that lists guides and not the one that publishes. The tap on send is thus still
  // waiting for it when the page is left.
  const letThrough = await holdBack(page, `**${contentCalls.strategy.page.path}`)
  await submit(page, form)
  await page.goBack()
  await page.getByRole('dialog').getByRole('button', { name: '确定' }).click()
  await expect(page).toHaveURL(/myCreate/)
  letThrough()
  await expect(screen(page).getByRole('button', { name: '崖上的一天' })).toBeVisible()
})

test('a card that is given again before the reply to a form that was left is one card', async ({
  page,
  sample,
}) => {
  const form = forms['a family card']
  await begin(page, sample, form)
  // The card is on its way when the form is left, and its reply comes only after the second form
  // was sent.
  const letThrough = await holdBack(page, `**${form.call.path}`)
  await submit(page, form)
  await page.goBack()
  await page.getByRole('dialog').getByRole('button', { name: '确定' }).click()
  await expect(page).toHaveURL(/index\/main/)
  await openLink(page, `pages/${form.link}`)
  // Filled with the same values as before, so it asks for the very card that is already under way.
  await form.fill?.(page, sample)
  await submit(page, form)
  letThrough()
  await expect(page.getByRole('dialog', { name: '已查到亲属卡' })).toBeVisible()
  // The limit is kept in hundredths: the 200 that was typed becomes 20,000. A second card would
  // make the array longer and fail the comparison.
  expect(
    await sample.ask(givenCards, { pageNo: 1, pageSize: 10, sourceId: '' }, GOLD),
  ).toMatchObject({ records: [{ cardGiveLimit: 20_000 }] })
})

test('a complaint that succeeds behind another app is told of once, though the phone drops its page', async ({
  page,
  sample,
}) => {
  const form = forms['a complaint']
  const news = page.getByRole('dialog', { name: '已查到投诉' })
  await begin(page, sample, form)
  const letThrough = await holdBack(page, `**${form.call.path}`)
  await submit(page, form)
  // Nobody sees the page when the answer comes, so a success shown there does not count as read.
  await setHidden(page, true)
  letThrough()
  // Waits until the success is in the storage. A reload before that would drop the page while the
  // outcome was still unknown.
  await expect.poll(() => page.evaluate(() => localStorage.getItem('tries'))).toContain('isMade')
  await page.reload()
  await news.getByRole('button', { name: '我知道了' }).click()
  // The news was confirmed before this second reload, and so it must not come again.
  await page.reload()
  await page.waitForLoadState('networkidle')
  await expect(news).toBeHidden()
})

for (const name of ['a family card', 'a guide'])
  test(`whoever has read of ${name} is not told again after a restart`, async ({
    page,
    sample,
  }) => {
    const form = forms[name]
    await begin(page, sample, form)
    await submit(page, form)
    // The message has been on a visible page, which counts as having read it. That is the
    // difference from the complaint above, which succeeded out of sight.
    await expect(page.getByText(form.done)).toBeVisible()
    await page.reload()
    await page.waitForLoadState('networkidle')
    // The name is matched in part, so this covers the question about a card as well as the one
    // about a guide.
    await expect(page.getByRole('dialog', { name: '已查到' })).toBeHidden()
  })

test('nothing can be written that would go with what is being sent', async ({ page, sample }) => {
  const form = forms['a comment']
  await begin(page, sample, form)
  const letThrough = await holdBack(page, `**${form.call.path}`)
  await submit(page, form)
  const field = page.getByPlaceholder('点赞是欣赏，评论是倾心')
  await expect(field).not.toBeFocused()
  // A trial click makes all the checks of a real one without clicking. That it fails within 300 ms
  // means that the field cannot be reached while the comment is being sent.
  await expect(field.click({ trial: true, timeout: 300 })).rejects.toThrow()
  // An answer begins in the same field.
  await button(page, /那块石头/).click()
  // The placeholder changes to that of an answer, but the field must not take the focus: words
  // typed now would go with the comment under way.
  await expect(page.getByPlaceholder(/^回复@/)).not.toBeFocused()
  letThrough()
  await expect(page.getByText(form.done)).toBeVisible()
})
