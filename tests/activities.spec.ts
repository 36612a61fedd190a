import type { Page } from '@playwright/test'
import { idOf } from '../backend/world/entry'
import { register } from '../src/subjects/activities/api'
import { allowPosition, expect, openLink, screen, test } from './journey'
import { button, openService, pick, shown } from './takingPart'

const PAGES = 'pages/indexPKG/festivalActivities'
const id = idOf('local', '澜川鲜啤节')

async function fillIn(page: Page, phone: string) {
  await page.getByLabel('真实姓名').fill('林小川')
  await page.getByLabel('手机号码').fill(phone)
  await page.getByLabel('身份证号').fill('99010119900307001x')
  await page.getByLabel('同行人数').fill('2')
  await button(page, '立即报名').click()
}

test.beforeEach(async ({ page, sample }) => {
  await allowPosition(page)
  await sample.logIn()
})

test('a visitor finds an activity and takes its last place', async ({ page, otherPhone }) => {
  await openService(page, '活动日历')
  await button(page, /澜川鲜啤节/).click()
  await button(page, '报名').click()

  await fillIn(page, '12900000001')
  await shown(page, '请输入正确的手机号')
  await fillIn(page, '13900000001')
  await expect(page.getByRole('img', { name: '审核中' })).toBeVisible()
  await expect(button(page, '立即报名')).toBeDisabled()
  await expect(page.getByLabel('同行人数')).toBeDisabled()
  await expect(page.getByLabel('同行人数')).toHaveValue('2')

  const other = await otherPhone('13900000002')
  await openLink(other, `${PAGES}/detail?id=${id}`)
  await button(other, '报名').click()
  await shown(other, '报名人数已满')
  await expect(other).toHaveURL(/detail/)

  await page.goBack()
  await button(page, '报名').click()
  await expect(page.getByRole('img', { name: '审核中' })).toBeVisible()
})

test('a sign-up that is refused leaves the form and its button', async ({ page, sample }) => {
  await openLink(page, `${PAGES}/signUp?id=${id}`)
  await expect(button(page, '立即报名')).toBeEnabled()
  const form = { activityId: id, name: '抢先', phone: '13900000002', idNumber: '', registerAdd: '' }
  await sample.ask(register, form, form.phone)

  await fillIn(page, '13900000001')
  await shown(page, '报名人数已满')
  await expect(button(page, '立即报名')).not.toHaveAttribute('aria-busy')
  await expect(page.getByLabel('真实姓名')).toHaveValue('林小川')
})

test('a form gives way to what its user has entered elsewhere', async ({ page, sample }) => {
  const phone = '13900000001'
  await openLink(page, `${PAGES}/detail?id=${id}`)
  await button(page, '报名').click()
  await expect(button(page, '立即报名')).toBeEnabled()
  const form = { activityId: id, name: '林大川', phone, idNumber: '', registerAdd: '' }
  await sample.ask(register, form, phone)

  await fillIn(page, phone)
  await shown(page, '您已报名，请勿重复提交')
  await expect(page.getByLabel('真实姓名')).toHaveValue('林大川')
  await page.goBack()
  await expect(page).toHaveURL(/detail/)
})

test('the calendar narrows by area, word and month', async ({ page }) => {
  await openLink(page, `${PAGES}/main?areaCode=1`)
  await button(page, '澜川市').click()
  await pick(page, '汐屿市')
  const concert = button(page, /灯塔音乐会/)
  await expect(concert).toBeVisible()

  await page.getByPlaceholder('搜索当地活动').fill('赛龙舟')
  await page.keyboard.press('Enter')
  await shown(page, '没有找到相关活动')
  await button(page, '清空').click()
  await expect(concert).toBeVisible()

  const months = screen(page).getByRole('tab')
  await months.last().click()
  await shown(page, '这个月还没有活动')
  await button(page, '选择日期').click()
  await pick(page, String(new Date().getFullYear() - 1))
  await expect(months.nth(10)).toHaveAttribute('aria-selected', 'true')
  await expect(months.nth(10)).toContainText(String(new Date().getFullYear() - 1))
  await expect(months.nth(10)).toBeInViewport()
})
