import type { Page } from '@playwright/test'
import { idOf } from '../backend/world/entry'
import { createComment } from '../src/subjects/comments/api'
import { completeProfile, medalList } from '../src/subjects/member/api'
import {
  allowPosition,
  drop as dropPage,
  expect,
  holdBack,
  logIn,
  openLink,
  screen,
  test,
} from './journey'
import { addPhotos, button, holdUploads } from './takingPart'

const [CREATOR, GOLD] = ['13800000001', '13800000002']
const TEXT = '崖边风很大'
const GUIDE = idOf('strategy', '松风寺后山，有一条没人走的小路')

async function drop(page: Page) {
  // Within half a second after a choice, the app takes a look away for the end of the chooser.
  await page.waitForTimeout(700)
  await dropPage(page)
}

interface Form {
  link: string
  /** Of its text; or the label. */
  placeholder: string
  hasPhotos?: boolean
  /** What leads to the form. */
  open?(page: Page): Promise<void>
  /** The same after a reload. */
  openAgain?(page: Page): Promise<void>
}

const openComments = (page: Page) => button(page, /^评论/).click()
const nameTrip = (page: Page) => button(page, '保存行程').click()

const forms: Record<string, Form> = {
  'a complaint': {
    link: 'servicePKG/complaintTo/main',
    placeholder: '请填写详细描述',
    hasPhotos: true,
  },
  'a feedback': {
    link: 'myPKG/writeFeedback/main',
    placeholder: '请填写意见描述',
    hasPhotos: true,
  },
  'a guide': {
    link: 'myPKG/create/main',
    placeholder: '填写标题会有更多赞哦',
    hasPhotos: true,
    open: (page) => screen(page).getByRole('tab', { name: '图文' }).click(),
  },
  'an address': {
    link: 'myPKG/contacts/addAddr',
    placeholder: '请填写街道、楼牌号等',
  },
  'a request for cooperation': {
    link: 'myPKG/cooperation/main',
    placeholder: '请输入姓名',
  },
  'a comment': {
    link: `indexPKG/strategyDetail/main?id=${GUIDE}`,
    placeholder: '点赞是欣赏，评论是倾心',
    open: openComments,
    openAgain: openComments,
  },
  'an appeal': {
    link: 'myPKG/myCreate/main',
    placeholder: '申诉理由:',
    async open(page) {
      await screen(page).getByRole('tab', { name: '未通过' }).click()
      for (const name of [/金桂山下的民宿/, /查看原因/, /可点此进行申诉/])
        await button(page, name).click()
      await expect(screen(page).getByLabel('申诉理由:')).toBeVisible()
      // Also before its first letter.
      await drop(page)
    },
  },
  'a traveller': {
    link: 'myPKG/contacts/addContacts',
    placeholder: '与证件姓名一致（必填）',
  },
  'a registration': {
    link: 'myPKG/register/main',
    placeholder: '请输入姓名',
  },
  'a sign-up': {
    link: `indexPKG/festivalActivities/signUp?id=${idOf('local', '澜川鲜啤节')}`,
    placeholder: '请输入同行人数',
  },
  'a profile': {
    link: 'myPKG/memberInfo/main',
    placeholder: '请输入兴趣',
  },
  'a nickname': {
    link: 'myPKG/setUserProfile/main',
    placeholder: '请输入昵称',
  },
  'an introduction': {
    link: 'ugcPKG/main/edit-info?type=des',
    placeholder: '请输入简介',
  },
  'the name of a trip': {
    link: 'playToolsPKG/dzyDetail/main?areaCode=370400000000&days=1',
    placeholder: '请输入行程名称',
    async open(page) {
      await allowPosition(page)
      await nameTrip(page)
    },
    openAgain: nameTrip,
  },
}

for (const [name, { link, placeholder, hasPhotos, open, openAgain }] of Object.entries(forms))
  test(`${name} is there again after the phone has dropped the page`, async ({ page, sample }) => {
    const field = screen(page)
      .getByPlaceholder(placeholder)
      .or(screen(page).getByLabel(placeholder))
    const photos = screen(page).getByText('上传成功')
    await sample.logIn(CREATOR)
    await sample.ask(medalList, { taskType: 'mvhUser' }, CREATOR)
    await openLink(page, `pages/${link}`)
    await open?.(page)
    await field.fill(TEXT)
    if (hasPhotos) await addPhotos(page, 2)
    await expect(photos).toHaveCount(hasPhotos ? 2 : 0)
    await drop(page)
    await openAgain?.(page)
    await expect(field).toHaveValue(TEXT)
    await expect(photos).toHaveCount(hasPhotos ? 2 : 0)
  })

for (const name of ['a complaint', 'a guide'])
  test(`a picture of ${name} that was still on its way then is added again with a tap`, async ({
    page,
    sample,
  }) => {
    const { link, open } = forms[name]
    const lost = screen(page).getByText('请重新添加')
    await sample.logIn(CREATOR)
    await sample.ask(medalList, { taskType: 'mvhUser' }, CREATOR)
    await openLink(page, `pages/${link}`)
    await open?.(page)
    const letThrough = await holdUploads(page)
    await addPhotos(page, 1)
    await expect(screen(page).getByText('上传中')).toBeVisible()
    await drop(page)
    await expect(lost).toBeVisible()
    letThrough()
    await addPhotos(page, 1, '图片1')
    await expect(screen(page).getByText('上传成功')).toHaveCount(1)
    await expect(lost).toBeHidden()
  })

test('a comment that arrives under another page does not stand in its field again', async ({
  page,
  sample,
}) => {
  const { link, placeholder } = forms['a comment']
  const field = screen(page).getByPlaceholder(placeholder)
  await sample.logIn(CREATOR)
  await openLink(page, `pages/${link}`)
  await openComments(page)
  await field.fill(TEXT)
  const letThrough = await holdBack(page, `**${createComment.path}`)
  await button(page, '发布').click()
  const other = forms['a complaint']
  await openLink(page, `pages/${other.link}`)
  await expect(screen(page).getByPlaceholder(other.placeholder)).toBeVisible()
  const arrived = page.waitForResponse(`**${createComment.path}`)
  letThrough()
  await arrived
  await page.goBack()
  await expect(page.getByText('评论成功')).toBeVisible()
  await page.reload()
  await openComments(page)
  await expect(field).toHaveValue('')
})

test('a phone number waits for the code from another app, and is gone after the login', async ({
  page,
  sample,
}) => {
  const field = page.getByPlaceholder('请输入手机号')
  // The page ends this login.
  await sample.logIn(CREATOR)
  await openLink(page, 'pages/indexPKG/login/main')
  await field.fill(GOLD)
  await drop(page)
  await expect(field).toHaveValue(GOLD)
  await logIn(page, GOLD)
  await expect(page.getByRole('button', { name: '为您推荐' })).toBeVisible()
  expect(await page.evaluate(() => JSON.stringify(history.state))).not.toContain(GOLD)
})

test('a complaint waits for its writer, also while somebody else is there and reloads', async ({
  page,
  sample,
}) => {
  const { link, placeholder } = forms['a complaint']
  const field = screen(page).getByPlaceholder(placeholder)
  const [writer, other] = ['13900000001', '13900000002']
  await sample.logIn(writer)
  await openLink(page, `pages/${link}`)
  const window = await page.context().newPage()
  for (const text of [TEXT, '']) {
    await field.fill(text)
    for (const [number, left] of [
      [other, ''],
      [writer, text],
    ]) {
      await openLink(window, 'pages/indexPKG/login/main')
      await logIn(window, number)
      await expect(window).not.toHaveURL(/login/)
      await expect(field).toHaveValue(left)
      await drop(page)
      await expect(field).toHaveValue(left)
    }
  }
})

test('a link that takes the place of a guide during a reload finds nothing of it', async ({
  page,
  sample,
}) => {
  const tab = (name: string) => screen(page).getByRole('tab', { name })
  await sample.logIn(CREATOR)
  await sample.ask(medalList, { taskType: 'mvhUser' }, CREATOR)
  await openLink(page, 'pages/myPKG/create/main')
  await tab('图文').click()
  await screen(page).getByPlaceholder('填写标题会有更多赞哦').fill(TEXT)
  await expect.poll(() => page.evaluate(() => history.state.written)).toBeTruthy()
  const letThrough = await holdBack(page, '**/assets/main-*.js')
  await page.reload()
  await expect(page.getByRole('progressbar')).toBeVisible()
  await page.evaluate(() => {
    location.hash = '/pages/myPKG/create/main?type=video'
  })
  letThrough()
  await expect(tab('视频')).toHaveAttribute('aria-selected', 'true')
})

test('of an application comes back what is no identity card', async ({ page, sample }) => {
  const field = (name: string) => screen(page).getByRole('textbox', { name, exact: true })
  const photos = screen(page).getByText('上传成功')
  await sample.logIn()
  await openLink(page, 'pages/shopPKG/shopSettled/main')
  await field('商户名称').fill('半山茶铺')
  await field('法人身份证号').fill('99010119900307001x')
  for (const title of ['请上传法人身份证正面照片', '请上传营业执照']) {
    const chooser = page.waitForEvent('filechooser')
    await button(page, title).click()
    await (await chooser).setFiles('public/static/icon/good.png')
  }
  await expect(photos).toHaveCount(2)
  await drop(page)
  await expect(field('商户名称')).toHaveValue('半山茶铺')
  await expect(field('法人身份证号')).toHaveValue('')
  await expect(photos).toHaveCount(1)
  expect(await page.evaluate(() => JSON.stringify(history.state))).not.toContain('990101')
})

/** Forms that start from a stored record. */
const stored: Record<string, { link: string; text: string; number: string }> = {
  'a traveller': {
    link: 'myPKG/contacts/addContacts?contactId=8100001',
    text: '姓名',
    number: '身份证',
  },
  'a profile': { link: 'myPKG/memberInfo/main', text: '兴趣', number: '证件号' },
  'an application': {
    link: 'shopPKG/shopSettled/main?id=7402&auditStatus=2',
    text: '商户名称',
    number: '法人身份证号',
  },
}

for (const [name, { link, text, number }] of Object.entries(stored))
  test(`the identity number of ${name} comes back as it is stored, and empty once it was changed`, async ({
    page,
    sample,
  }) => {
    const field = (name: string) => screen(page).getByRole('textbox', { name, exact: true })
    await sample.ask(completeProfile, { name: '林晓', idcard: '99010119900307001X' }, GOLD)
    await sample.logIn(GOLD)
    await openLink(page, `pages/${link}`)
    await expect(field(number)).toHaveValue(/\d{17}/)
    const before = await field(number).inputValue()
    await field(text).fill(TEXT)
    await drop(page)
    await expect(field(text)).toHaveValue(TEXT)
    await expect(field(number)).toHaveValue(before)

    await field(number).fill('990101199003070025')
    await drop(page)
    await expect(field(text)).toHaveValue(TEXT)
    await expect(field(number)).toHaveValue('')
    const kept = await page.evaluate(() =>
      JSON.stringify([history.state, localStorage, sessionStorage]),
    )
    expect(kept).not.toMatch(/\d{17}/)
  })

test('a replaced photo of an identity card is asked for again, and not the rejected one sent', async ({
  page,
  sample,
}) => {
  await sample.logIn(GOLD)
  await openLink(page, 'pages/shopPKG/shopSettled/main?id=7402&auditStatus=2')
  await button(page, '删除图片1').first().click()
  await addPhotos(page, 1, '请上传法人身份证正面照片')
  await expect(screen(page).getByText('上传成功')).toHaveCount(4)
  await drop(page)
  await expect(screen(page).getByText('请重新添加')).toBeVisible()
  await expect(screen(page).getByText('上传成功')).toHaveCount(3)
})
