/*
 * Follows a merchant's application from the empty form through rejection and correction to a
 * second submission, and checks that failed loads and a reload lose nothing. The tests work the
 * form as a visitor does, while sample supplies what a visitor cannot: the captcha's answer, a
 * rejection on demand and the stored records. verifyAndAgree has to run before a submission, and
 * again for the corrected one, because each needs a solved puzzle.
 */
import { readFileSync } from 'node:fs'
import type { Page } from '@playwright/test'
import { applicationDetail, applicationRecords } from '../src/subjects/merchants/api'
import { expect, lookAway, openLink, screen, test } from './journey'
import type { Sample } from './sample'

const PHONE = '13900000001'
/**
 * The path is relative, so the tests must be started from the project's root.
 */
const PHOTO = readFileSync('public/static/icon/good.png')

const button = (page: Page, name: string | RegExp) => screen(page).getByRole('button', { name })
const field = (page: Page, name: string) => screen(page).getByRole('textbox', { name, exact: true })

async function pick(page: Page, title: string, buffer: Buffer = PHOTO) {
  const chooser = page.waitForEvent('filechooser')
  await button(page, title).click()
  await (await chooser).setFiles({ name: 'photo.png', mimeType: 'image/png', buffer })
}

async function answerCaptcha(page: Page, text: string) {
  await page.getByPlaceholder('请输入验证码').fill(text)
  // The space in this label is part of it and sets the button apart from the plain 确定 of the other
  // dialogs.
  await button(page, '确 定').click()
}

async function verifyAndAgree(page: Page, sample: Sample) {
  await button(page, '获取验证码').click()
  await expect(page.getByPlaceholder('请输入验证码')).toBeFocused()
  const picture = page.getByRole('img', { name: '图形验证码' })
  const first = await picture.getAttribute('src')
  await answerCaptcha(page, '00000')
  await expect(page.getByText('图形验证码验证失败！')).toBeVisible()
  await expect(picture).not.toHaveAttribute('src', first ?? '')
  // A wrong answer replaces the puzzle, so the right one is asked for after the picture has
  // changed. The countdown that follows shows that the code was requested.
  await answerCaptcha(page, await sample.door('/pictureCaptcha'))
  await expect(button(page, /^\d+s$/)).toBeDisabled()
  await field(page, '验证码').fill('123456')
  await screen(page).getByRole('checkbox', { name: '已阅读并同意' }).click()
}

test('a merchant applies, is rejected, reads why and sends the same application again', async ({
  page,
  sample,
  clock,
}) => {
  // Triples the time limit, as this test walks through two submissions.
  test.slow()
  await sample.logIn(PHONE)
  await openLink(page, 'pages/shop/main')
  await button(page, '商户入驻').click()
  // The credit code here has 16 characters and is refused further down; the corrected one has 18.
  // The lower-case x at the end of the identity number has to be accepted.
  for (const [name, text] of Object.entries({
    商户名称: '半山茶铺',
    企业名称: '半山茶业有限公司',
    法人姓名: '林半山',
    法人身份证号: '99010119900307001x',
    统一社会信用代码: '91990101MA000000',
    详细地址: '拾云路 9 号',
    联系人姓名: '林半山',
    联系人电话: PHONE,
  }))
    await field(page, name).fill(text)

  await field(page, '企业行业分类').click()
  await page.getByRole('checkbox', { name: '图书报刊' }).click()
  await button(page, '关闭').click()
  await field(page, '企业地址').click()
  await button(page, '确定').click()
  await expect(field(page, '企业地址')).toHaveValue('澜川市 望海区')

  // Four megabytes against a limit of three. The file is turned away, so it adds nothing to the
  // five successes counted below.
  await pick(page, '商户合同', Buffer.alloc(4 * 1024 * 1024, 'GIF'))
  await expect(page.getByText('文件大小不能超过3M')).toBeVisible()
  for (const title of ['身份证正面', '身份证反面', '店铺门头', '营业执照', '出版物经营许可证'])
    await pick(page, title)
  await expect(page.getByText('上传成功')).toHaveCount(5)
  await field(page, '联系人电话').fill('139')
  await button(page, '获取验证码').click()
  await expect(page.getByText('请正确填写联系人电话')).toBeVisible()
  await field(page, '联系人电话').fill(PHONE)
  await verifyAndAgree(page, sample)

  await button(page, '提交申请').click()
  // Being on the page is not enough: the form must scroll to the field at fault.
  await expect(page.getByText('请输入正确的信用代码')).toBeInViewport()
  await field(page, '统一社会信用代码').fill('91990101MA00000001')
  // Arranged before submitting, so that it applies to this application.
  await sample.rejectNext()
  await button(page, '提交申请').dblclick()
  await expect(button(page, /半山茶业有限公司.*审核中/)).toBeVisible()
  const [{ companyId }] = await sample.ask(applicationRecords, undefined, PHONE)
  // Kept from before the correction, to tell afterwards which pictures changed.
  const rejected = await sample.ask(applicationDetail, { companyId }, PHONE)

  await clock.advance(31_000)
  await page.reload()
  await button(page, /未通过原因：营业执照照片不清晰.*再次申请/).click()
  await expect(field(page, '企业地址')).toHaveValue('澜川市 望海区')
  await expect(screen(page).getByText('未通过原因：营业执照照片不清晰')).toBeVisible()
  // Counting starts at 0, so this is the fourth picture, the business licence that was rejected.
  await button(page, '删除图片1').nth(3).click()
  // Leaving with changes asks first, and cancelling must keep the form as it was, with the licence
  // removed.
  await page.goBack()
  await page.getByRole('dialog').getByRole('button', { name: '取消' }).click()
  await pick(page, '营业执照')
  await expect(page.getByText('上传成功')).toHaveCount(5)
  await verifyAndAgree(page, sample)
  await button(page, '提交申请').click()
  // A single entry shows that the corrected application took the place of the rejected one.
  await expect(screen(page).getByRole('listitem')).toHaveText([/半山茶业有限公司.*审核中/s])

  const mended = await sample.ask(applicationDetail, { companyId }, PHONE)
  expect(mended.credentials).not.toBe(rejected.credentials)
  expect(mended.industryQualificationPics).toEqual(rejected.industryQualificationPics)

  // Back through the form: the earlier list no longer offers to send it again.
  await button(page, '返回').click()
  await expect(field(page, '商户名称')).toBeVisible()
  await button(page, '返回').click()
  await button(page, /审核中/).click()
  await expect(field(page, '商户名称')).not.toBeEditable()
  await expect(button(page, '提交申请')).toBeHidden()
  await button(page, '《入驻须知》').click()
  await expect(page.getByText('一、谁可以入驻')).toBeVisible()
})

test('an earlier application whose lists fail offers another try, never a blank form', async ({
  page,
  sample,
}) => {
  await sample.logIn('13800000002')
  // Unlike a one-time refusal this lasts until unroute is called with the same pattern, so
  // repeated requests fail as well.
  await page.route('**/settlein/industry', (route) =>
    route.fulfill({ json: { errorCode: '00001', message: '系统繁忙' } }),
  )
  await openLink(page, 'pages/shopPKG/shopSettled/main?id=7402&auditStatus=2')
  await expect(button(page, '重新加载')).toBeVisible()
  await expect(field(page, '商户名称')).toBeHidden()
  await page.unroute('**/settlein/industry')
  await button(page, '重新加载').click()
  await expect(field(page, '商户名称')).toHaveValue('知行书屋')
})

test('an application that the phone has dropped is sent with the puzzle that was solved for it', async ({
  page,
  sample,
}) => {
  await sample.logIn('13800000002')
  await openLink(page, 'pages/shopPKG/shopSettled/main?id=7402&auditStatus=2')
  await verifyAndAgree(page, sample)
  await lookAway(page)
  await page.reload()
  // The message code and the tick are entered again after the reload, but the puzzle is not. Its
  // solution must have been kept, and the request has to carry both the key and the five
  // characters.
  await field(page, '验证码').fill('123456')
  await screen(page).getByRole('checkbox', { name: '已阅读并同意' }).click()
  const request = page.waitForRequest('**/settlein/apply')
  await button(page, '提交申请').click()
  const solved = { verifyKey: expect.any(String), verifyCode: expect.stringMatching(/^\w{5}$/) }
  expect((await request).postDataJSON()).toMatchObject(solved)
})
