import type { Page } from '@playwright/test'
import { wheels } from '../backend/world/draws'
import { doExecDraw } from '../src/subjects/wheel/api'
import { expect, holdBack, logIn, openLink, screen, test } from './journey'
import { payByWeChat } from './paying'

const PLAYER = '13800000002'
const [{ id }] = wheels
const WHEEL = `pages/luckyWheel/detail?id=${id}`

const button = (page: Page, name: string) => screen(page).getByRole('button', { name, exact: true })
const result = (page: Page) => page.getByRole('dialog', { name: '抽奖结果' })

/** The name of the slot that stands highest. */
const underPointer = (page: Page) =>
  page
    .getByRole('list', { name: '转盘' })
    .locator('span')
    .evaluateAll((names) => {
      const middle = (name: Element) =>
        name.getBoundingClientRect().top + name.getBoundingClientRect().height / 2
      return names.sort((a, b) => middle(a) - middle(b))[0].textContent
    })

test('the wheel stops on what the server drew, and a box that is won is ordered', async ({
  page,
  sample,
}) => {
  await sample.logIn(PLAYER)
  await sample.ask(doExecDraw, { id }, PLAYER)
  await openLink(page, 'pages/luckyWheel/main')
  await button(page, '进入活动').first().click()
  await expect(screen(page).getByText('您还有4次抽奖机会')).toBeVisible()

  const letThrough = await holdBack(page, '**/luckyDraw/queryActivityDetail')
  await button(page, '抽奖').click()
  await expect(result(page)).toContainText('没中奖', { timeout: 15_000 })
  expect(await underPointer(page)).toBe('谢谢参与')
  await button(page, '再来一次').click()
  await button(page, '开心收下').click({ timeout: 15_000 })
  expect(await underPointer(page)).toBe('山海盲盒')
  letThrough()
  await expect(screen(page).getByText('您还有2次抽奖机会')).toBeVisible()

  await button(page, '查看详情').first().click()
  await button(page, '立即前往').click()
  await expect(page).toHaveURL(/order\/box-pay\?id=\d+&recordId=\d+/)
  await button(page, '提交订单').click()
  await payByWeChat(page, '¥1.00')
  await expect(screen(page).getByRole('article').first()).toContainText(/山海盲盒.*去兑换/s)
  await page.goBack()
  await button(page, '查看详情').first().click()
  await expect(page.getByText('这只盲盒已经下过单')).toBeVisible()
})

test('a spin ends while its page is covered, and tells its result on the return', async ({
  page,
  sample,
  clock,
}) => {
  await sample.logIn(PLAYER)
  await openLink(page, WHEEL)
  await button(page, '抽奖').click()
  await expect(page.getByRole('list', { name: '转盘' })).toHaveCSS(
    'transition-duration',
    /4s|e-05s/,
  )
  await openLink(page, 'pages/couponPKG/myCpList/main')
  await expect(page.getByRole('tab', { name: '已过期' })).toBeVisible()
  await clock.advance(5000)
  await page.goBack()
  await expect(result(page)).toContainText('景区门票')
  expect(await underPointer(page)).toBe('景区门票')
})

test('a draw whose reply is lost shows in the chances and the prizes', async ({ page, sample }) => {
  await sample.logIn(PLAYER)
  await page.route(`**${doExecDraw.path}`, (route) => route.fetch().then(() => route.abort()))
  await openLink(page, WHEEL)
  await button(page, '抽奖').click()
  await expect(screen(page).getByText('您还有4次抽奖机会')).toBeVisible()
  await expect(button(page, '查看详情')).toBeVisible()
})

test('a wheel without prizes draws nothing', async ({ page, sample }) => {
  await sample.logIn(PLAYER)
  const json = { errorCode: '00000', data: { id, prizeDataItems: [] } }
  await page.route('**/luckyDraw/queryActivityDetail', (route) => route.fulfill({ json }))
  await openLink(page, WHEEL)
  await button(page, '抽奖').click()
  await expect(page.getByText('活动暂无奖品')).toBeVisible()
})

test('who backs out of the login is not sent there again', async ({ page }) => {
  await openLink(page, WHEEL)
  await expect(page.getByPlaceholder('请输入手机号')).toBeVisible()
  await page.goBack()
  await button(page, '去登录').click()
  await expect(page.getByPlaceholder('请输入手机号')).toBeVisible()
})

test('after a login the wheel is there once, and back leads away from it', async ({ page }) => {
  await openLink(page, 'pages/servicePKG/guideMore/main')
  await expect(screen(page).getByText('全区').first()).toBeVisible()
  await openLink(page, WHEEL)
  await logIn(page, '13900000003')
  await expect(screen(page).getByText('您还有5次抽奖机会')).toBeVisible()
  await page.goBack()
  await expect(page).toHaveURL(/guideMore/)
})
