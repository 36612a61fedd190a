/*
 * Takes a visitor through the service pages: complaints, tour guides and the rescue page with its
 * hospitals and police stations. Every test starts logged in as USER and placed in town; those
 * about a missing or changing position alter the browser context themselves. Calls and navigation
 * leave the page for other apps, so watchOtherApps is set up before the page opens and the address
 * handed over is polled afterwards. Where time matters, the clock is moved on instead of waited
 * for.
 */
import { complaintDetail, evaluateComplaint } from '../src/subjects/complaints/api'
import { allowPosition, expect, openLink, screen, test, watchOtherApps } from './journey'
import {
  addPhotos,
  button,
  choosePlace,
  holdUploads,
  IN_TOWN,
  openService,
  pick,
  shown,
} from './takingPart'

const USER = '13900000001'

test.use({ geolocation: IN_TOWN, permissions: ['geolocation'] })

test.beforeEach(async ({ page, sample }) => {
  await allowPosition(page)
  await sample.logIn(USER)
})

test('a complaint is filed, handled and rated once', async ({ page, sample, clock }) => {
  const release = await holdUploads(page)
  await openService(page, '在线投诉')
  await button(page, /上传资料投诉/).click()
  await button(page, /^我要投诉/).click()
  await page.getByLabel('事发地点').click()
  await choosePlace(page, '帆影渔村')
  await page.getByLabel('投诉对象').fill('码头小卖部')
  // Blanks and a line break count as no reason, so 提交 stays disabled although every field has been
  // filled. The phone number, ten digits instead of eleven, is complained of only after the tap on
  // 提交.
  await page.getByLabel('投诉原因').fill(' \n')
  await page.getByLabel('联系人').fill('林小川')
  await page.getByLabel('联系电话').fill('1390000000')
  await expect(button(page, '提交')).toBeDisabled()
  await page.getByLabel('投诉原因').fill('一瓶水卖二十元')
  await button(page, '提交').click()
  await shown(page, '手机号码格式不正确')

  await page.getByLabel('联系电话').fill(USER)
  // One of the two uploads fails at once while the other stays held. 提交 therefore meets three
  // states in turn: still uploading, one failed, and both done after the tap on 图片1 has sent the
  // failed one again.
  await page.route('**/upload', (route) => route.abort(), { times: 1 })
  await addPhotos(page, 2)
  // The toast of that failure would take the place of the next one.
  await shown(page, '点此重试')
  await button(page, '提交').click()
  await shown(page, '图片上传中，请稍候')
  release()
  await expect(page.getByText('上传成功')).toHaveCount(1)
  await button(page, '提交').click()
  await shown(page, '有图片上传失败，请重试或删除')
  await button(page, '图片1').click()
  await expect(page.getByText('上传成功')).toHaveCount(2)
  await button(page, '提交').click()

  const row = button(page, /码头小卖部/)
  await expect(row).toContainText('待处理')
  // Half a minute on the clock is enough for the complaint to be handled, which the opened record
  // then shows.
  await clock.advance(30_000)
  await row.click()
  await shown(page, '已联系经营方核实')
  await expect(button(page, '查看图片')).toHaveCount(2)
  await button(page, '评价').click()
  await page.getByRole('radio', { name: '3星' }).click()
  await button(page, '确认').click()
  await expect(screen(page).locator('section', { hasText: '我的评价' })).toContainText('一般')
  await expect(button(page, '评价')).toHaveCount(0)

  // Takes everything behind `id=`, which works as long as the id is the last parameter of the
  // address.
  const id = page.url().split('id=')[1]
  // Asks the service directly, past the page: a second rating is refused there too, not just
  // hidden with its button, and another user gets null for this complaint.
  await expect(sample.ask(evaluateComplaint, { id, evaluateLevel: 1 }, USER)).rejects.toBeTruthy()
  expect(await sample.ask(complaintDetail, { id }, '13900000002')).toBeNull()
  await page.goBack()
  await expect(row).toContainText('已评价')
})

test('a photo is picked though the question for the camera stood long', async ({ page }) => {
  await page.addInitScript(() => {
    Object.defineProperty(navigator, 'userAgent', { value: 'Android' })
    // A tap counts for five seconds.
    navigator.mediaDevices.getUserMedia = () =>
      new Promise((allow) => setTimeout(() => allow(new MediaStream()), 6000))
  })
  await openLink(page, 'pages/servicePKG/complaintTo/main')
  await button(page, /^添加图片/).click()
  await button(page, '同意').click()
  // Whatever looks at the page meanwhile would count as a tap.
  await new Promise((done) => setTimeout(done, 7000))
  const chooser = page.waitForEvent('filechooser')
  // The tap on 同意 is more than five seconds old by now, and a browser opens a file chooser only
  // shortly after a tap. This fresh one is what allows it.
  await button(page, '继续').click()
  await chooser
})

test('whoever may not complain online reads why, and can call', async ({ page }) => {
  const handedOver = await watchOtherApps(page)
  // The call itself succeeds with `data: true`, so the page has to take the reason from `message`.
  await page.route('**/isComplaintForbidden', (route) =>
    route.fulfill({ json: { errorCode: '00000', data: true, message: '今天已经投诉过了' } }),
  )
  await openLink(page, 'pages/servicePKG/complaint/main')
  await button(page, /上传资料投诉/).click()
  await button(page, /^我要投诉/).click()
  await shown(page, '今天已经投诉过了')

  await page.goBack()
  await button(page, /^电话投诉/).click()
  await button(page, /^文旅执法大队：/).click()
  await button(page, '允许拨打').click()
  await expect.poll(handedOver).toMatch(/^tel:0500-?6123180/)
})

test('a tour guide is found by district, liked and called', async ({ page }) => {
  const handedOver = await watchOtherApps(page)
  await openService(page, '找导游')
  await shown(page, '全部向导')
  await button(page, '全区').click()
  await pick(page, '澜川市')
  const guides = button(page, /人气值/)
  await expect(guides).toHaveText([/陆听潮/, /许灯/])

  await guides.last().click()
  await shown(page, '90后')
  const heart = button(page, /^人气值/)
  // Worked out from what is shown: 人气值 12 is stripped to 12 and gives 人气值 13. The list behind must
  // show the same sum after the step back.
  const popularity = `人气值 ${Number((await heart.innerText()).replace(/\D/g, '')) + 1}`
  await heart.click()
  await shown(page, '点赞成功')
  await expect(heart).toHaveText(popularity)
  await button(page, '拨打电话').click()
  await button(page, '允许拨打').click()
  await expect.poll(handedOver).toMatch(/^tel:0500/)

  await page.goBack()
  await expect(button(page, /许灯/)).toContainText(popularity)
})

test('a link to the guides of a city holds on a phone that knows no cities yet', async ({
  page,
}) => {
  // Opened directly, so no earlier page has loaded the cities; the button must still turn the code
  // into a name.
  await openLink(page, 'pages/servicePKG/guideMore/main?cityCode=370100000000')
  await expect(button(page, '澜川市')).toBeVisible()
  await expect(button(page, /人气值/)).toHaveText([/陆听潮/, /许灯/])
})

test('a visitor in need is led to the nearest help, and calls 120', async ({ page }) => {
  const handedOver = await watchOtherApps(page)
  await openService(page, '一键救援')
  await expect(button(page, /^当前位置/)).toContainText('澜川市')
  await expect(button(page, /^派出所:/)).toContainText('观澜路派出所')
  await button(page, /呼叫120/).click()
  await button(page, '允许拨打').click()
  await expect.poll(handedOver).toBe('tel:120')

  await button(page, /^医院:/).click()
  await button(page, '导航').click()
  await expect.poll(handedOver).toMatch(/^geo:.*观澜路医院/)

  await page.getByRole('tab', { name: '派出所' }).click()
  // Changing the tab drops the chosen hospital, so there is nothing to navigate to until a station
  // is tapped.
  await expect(button(page, '导航')).toHaveCount(0)
  await button(page, '观澜路派出所').click()
  await expect(page.getByRole('heading', { name: '观澜路派出所' })).toBeVisible()
  await button(page, '列表').click()
  await button(page, /^百灯巷派出所\s*距离/).click()
  await expect(button(page, '百灯巷派出所')).toBeInViewport()
  await button(page, '导航').click()
  await expect.poll(handedOver).toMatch(/^geo:.*百灯巷派出所/)
})

test('both rescue pages offer another try when a search fails', async ({ page }) => {
  const json = { errorCode: '00001', message: '服务繁忙' }
  // The answer arrives but carries an error code, unlike a broken connection. Each call of
  // failOnce spoils one search, hence the second call before the next page.
  const failOnce = () =>
    page.route('**/searchPoiToAround', (route) => route.fulfill({ json }), { times: 1 })
  await failOnce()
  await openLink(page, 'pages/servicePKG/rescue/main')
  await button(page, '加载失败，点此重试').click()
  await shown(page, '离我最近')

  await failOnce()
  await button(page, /^当前位置/).click()
  await button(page, '重新加载').click()
  await button(page, '观澜路医院').click()
  await expect(button(page, '导航')).toBeVisible()
  await page.getByRole('tab', { name: '医院' }).click()
  await expect(button(page, '导航')).toHaveCount(0)
})

test('the rescue page looks for the visitor until it has them, ever more exactly', async ({
  page,
  context,
  clock,
}) => {
  // Null makes the browser report that the position is unavailable, which is not the same as a
  // refused permission.
  await context.setGeolocation(null)
  await openLink(page, 'pages/servicePKG/rescue/main')
  await shown(page, /正在持续定位/)
  await clock.advance(60_000)
  await context.setGeolocation({ latitude: 36.2, longitude: 120.5, accuracy: 900 })
  const here = button(page, /^当前位置/)
  await expect(here).toContainText('误差约900米')
  const address = here.locator('span')
  const vague = await address.innerText()
  await button(page, /医院.*到这去/).click()
  await expect(button(page, '导航')).toBeVisible()
  const hospital = screen(page).getByRole('heading')
  const nearGuess = await hospital.innerText()
  // The visitor is now placed elsewhere and far more exactly, so the hospital found near the first
  // guess has to give way to another, even on the page already open.
  await context.setGeolocation({ ...IN_TOWN, accuracy: 12 })
  await expect(hospital).not.toHaveText(nearGuess)
  await context.setGeolocation(null)
  // 300,000 ms are five minutes, hence 5分钟前. The last known position stays on the screen with its
  // age, and a new one makes it current again. Further down, 3 × 3,600,000 ms gives 3小时前 in the
  // same way.
  await clock.advance(300_000)
  await shown(page, /^5分钟前的位置/)
  await context.setGeolocation({ ...IN_TOWN, accuracy: 12 })
  await shown(page, /^当前位置/)
  await page.goBack()
  await expect(here).toContainText('误差约12米')
  await expect(address).not.toHaveText(vague)
  await context.setGeolocation(null)
  await clock.advance(3 * 3_600_000)
  await expect(button(page, /^3小时前的位置/)).toBeVisible()
})

test('without a position no help is called near, and the calls work', async ({ page, context }) => {
  const handedOver = await watchOtherApps(page)
  // Takes back the permission that this file grants to every test.
  await context.clearPermissions()
  await openLink(page, 'pages/servicePKG/rescue/main')
  await shown(page, '暂时无法获取当前位置')
  await button(page, /呼叫110/).click()
  await button(page, '允许拨打').click()
  await expect.poll(handedOver).toBe('tel:110')
  await expect(page.getByText('离我最近')).toHaveCount(0)
})
