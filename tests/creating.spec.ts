import type { Locator, Page } from '@playwright/test'
import { PREFIX } from '../backend/gateway'
import { scene } from '../backend/images'
import { OPERATOR_DELAY } from '../backend/state/sample'
import { cities } from '../backend/world/cities'
import { idOf } from '../backend/world/entry'
import { createComment } from '../src/subjects/comments/api'
import { contentCalls } from '../src/subjects/content/api'
import { applyForAccount, type CreatorApplication } from '../src/subjects/creator/api'
import { uploadFile } from '../src/subjects/files/api'
import { guideDetail } from '../src/subjects/guides/api'
import { medalList } from '../src/subjects/member/api'
import { allowPosition, expect, holdBack, lookAway, openLink, screen, test } from './journey'
import type { Sample } from './sample'

const CREATOR = '13800000001'
const OWN_TITLE = '松风寺后山，有一条没人走的小路'
const OWN_GUIDE = idOf('strategy', OWN_TITLE)

const button = (page: Page, name: string | RegExp) =>
  page.getByRole('button', { name }).filter({ visible: true })
const tab = (page: Page, name: string) => screen(page).getByRole('tab', { name, exact: true })
const title = (page: Page) => screen(page).getByPlaceholder('填写标题会有更多赞哦')
const body = (page: Page) => page.getByRole('textbox', { name: '添加正文' })

async function pick(page: Page, name: string, files: Parameters<Page['setInputFiles']>[1]) {
  const chooser = page.waitForEvent('filechooser')
  await button(page, name).click()
  await (await chooser).setFiles(files)
}

type Picture = Awaited<ReturnType<typeof photo>>

/** A picture as from the album. */
async function photo(page: Page, seed: string) {
  const response = await page.request.get(`${PREFIX}img${scene('scenic', seed)}`)
  return { name: `${seed}.webp`, mimeType: 'image/webp', buffer: await response.body() }
}

/** Pastes a picture as a phone's clipboard holds it. */
async function paste(field: Locator, { name, mimeType: type, buffer }: Picture) {
  await field.evaluate(
    (element, { name, type, bytes }) => {
      const clipboardData = new DataTransfer()
      clipboardData.items.add(new File([new Uint8Array(bytes)], name, { type }))
      element.dispatchEvent(new ClipboardEvent('paste', { clipboardData, cancelable: true }))
    },
    { name, type, bytes: [...buffer] },
  )
}

/** Pastes formatted text, as another app's clipboard holds it. */
const pasteText = (field: Locator, html: string) =>
  field.evaluate((element, html) => {
    const clipboardData = new DataTransfer()
    clipboardData.setData('text/html', html)
    element.dispatchEvent(new ClipboardEvent('paste', { clipboardData, cancelable: true }))
  }, html)

/** Logs in the creator, who has seen the medal already. */
async function asCreator(sample: Sample) {
  await sample.logIn(CREATOR)
  await sample.ask(medalList, { taskType: 'mvhUser' }, CREATOR)
}

/** Publishes, and gives what was sent. */
async function publish(page: Page) {
  const request = page.waitForRequest(/(strategy|shortVideo)\/(create|update)/)
  await button(page, '发布创作').click()
  await expect(page.getByText('请耐心等待运营人员审核').filter({ visible: true })).toBeVisible()
  await button(page, '我知道了').click()
  await expect(page).toHaveURL(/myCreate/)
  return (await request).postDataJSON()
}

async function choosePlace(page: Page, name: string) {
  await page.getByRole('searchbox', { name: '搜索地点' }).fill(name)
  await page
    .getByRole('radio', { name: new RegExp(`^${name}`) })
    .first()
    .check()
  await button(page, '确定').click()
}

async function selectToMark(page: Page, picture: string) {
  await button(page, '图片标记').click()
  await expect(page.getByText('选择一张图片标记')).toBeVisible()
  await screen(page).getByRole('button', { name: picture }).click()
}

async function apply(page: Page, nickname: string) {
  await button(page, '下一步').click()
  await page.getByLabel('账号名称').fill(nickname)
  await page.getByLabel('账号介绍').fill('爱看海')
  await pick(page, '账号头像', await photo(page, 'head'))
  await expect(page.getByAltText('已上传')).toHaveCount(1)
  await pick(page, '其他平台等级认证', await photo(page, 'proof'))
  await expect(page.getByAltText('已上传')).toHaveCount(2)
  await button(page, '下一步').click()
  await page.getByLabel('姓名').fill('顾清和')
  await page.getByLabel('联系邮箱').fill('gu@example.com')
  await page.getByPlaceholder('选择所在地区').click()
  await button(page, '确定').click()
  await page.getByLabel('详细地址').fill('海风路1号')
  await button(page, '上一步').click()
  await expect(page.getByLabel('账号名称')).toHaveValue(nickname)
  await button(page, '下一步').click()
  const medals = page.waitForResponse('**/queryMedal')
  await button(page, /^提交/).dblclick()
  await expect(page.getByText('您的Mirevo号申请已提交，请等待~')).toBeVisible()
  await medals
}

test('who has applied on another phone is led from the form to the verdict', async ({
  page,
  sample,
}) => {
  await sample.logIn('13900000001')
  await openLink(page, 'pages/myPKG/create/main')
  await button(page, '申请Mirevo号').click()
  const application = { nickname: '山间客', fullName: '顾清和' } as CreatorApplication
  await sample.ask(applyForAccount, application, '13900000001')
  await apply(page, '看海的人')
})

test('a user applies, is rejected, applies again and is let in', async ({
  page,
  sample,
  clock,
}) => {
  const applications: { id: string; address: string }[] = []
  page.on('request', (request) => {
    if (request.url().endsWith('/apply')) applications.push(request.postDataJSON())
  })
  await sample.logIn()
  await openLink(page, '/pages/myPKG/create/main')
  await button(page, '申请Mirevo号').click()
  await button(page, '发送验证码').click()
  await expect(button(page, /已发送\(\d+\)/)).toBeDisabled()
  await clock.advance(61_000)
  await expect(button(page, '重新发送')).toBeEnabled()
  await sample.rejectNext()
  await apply(page, '海边的人')

  await clock.advance(OPERATOR_DELAY)
  await page.reload()
  await expect(page.getByText('被驳回，原因为:认证图片不清晰')).toBeVisible()
  await button(page, '重新提交').click()
  await apply(page, '海边的小顾')
  expect(applications.map(({ id }) => Boolean(id))).toEqual([false, true])
  expect(applications[0].address).toMatch(/^[^海]+省.+海风路1号$/)

  await clock.advance(OPERATOR_DELAY)
  const letThrough = await holdBack(page, `**${medalList.path}`)
  await page.reload()
  await title(page).fill('海风')
  letThrough()
  // The medal does not come over what is being written.
  for (const text of ['海风路', '']) {
    await page.waitForResponse(`**${medalList.path}`)
    await expect(page.getByRole('dialog')).toBeHidden()
    await title(page).fill(text)
    await lookAway(page)
  }
  await expect(page.getByText('新锐创作者')).toBeVisible()
  await button(page, '关闭').click()
  await expect(button(page, '发布创作')).toBeVisible()
})

test('a guide with pictures, place, topic and marker goes through the review to its readers', async ({
  page,
  sample,
  clock,
  otherPhone,
}) => {
  await asCreator(sample)
  await allowPosition(page)
  await openLink(page, '/pages/myPKG/myCreate/main')
  await button(page, '新增攻略').click()
  await button(page, '发布创作').click()
  await expect(page.getByText('请输入攻略标题')).toBeVisible()

  const stored: string[] = []
  page.on('response', async (reply) => {
    if (reply.url().endsWith(uploadFile.path)) stored.push((await reply.json()).data)
  })
  await pick(page, '添加图片', [await photo(page, 'one'), await photo(page, 'two')])
  await expect(page.getByText('上传成功')).toHaveCount(2)
  await button(page, '设为封面').click()
  await title(page).fill('崖上的一天')
  await body(page).click()
  const keyboard = await page.context().newCDPSession(page)
  await keyboard.send('Input.imeSetComposition', {
    text: 'richu',
    selectionStart: 5,
    selectionEnd: 5,
  })
  await keyboard.send('Input.insertText', { text: '日出' })
  await page.keyboard.type(' at 6 <Day1>')
  await pick(page, '插入图片', await photo(page, 'three'))
  await expect(body(page).locator('img')).toBeVisible()
  await page.keyboard.insertText('值得早起')
  await paste(body(page), await photo(page, 'four'))
  await expect(body(page).locator('img')).toHaveCount(2)
  await body(page).locator('img').first().click()
  await page.getByRole('slider', { name: '图片宽度' }).fill('60')

  await button(page, '添加地点').click()
  await choosePlace(page, '鲸歌崖')
  await button(page, '选择话题').click()
  await button(page, '# 为日出早起').click()
  await selectToMark(page, '图片1')
  await button(page, '下一步').click()
  await choosePlace(page, '百灯巷')
  await button(page, '上一步').click()
  await choosePlace(page, '鲸歌崖')
  await button(page, '鲸歌崖').hover({ position: { x: 10, y: 10 } })
  const start = await button(page, '鲸歌崖').boundingBox()
  await page.mouse.down()
  await page.mouse.move((start?.x ?? 0) + 10 + 100, (start?.y ?? 0) + 10 - 80)
  await page.mouse.up()
  await button(page, '完成').click()
  await expect(button(page, '图片标记')).toContainText('鲸歌崖')

  const sent = await publish(page)
  expect(sent.detailProfile).toMatch(
    /^<p>日出 at 6 &#60;Day1&#62;<\/p><p><img src="[^"]+" .*60%.*<\/p><p>值得早起<\/p><p><img/,
  )
  expect(sent.detailProfile).toContain(`src="${stored[3]}"`)
  expect(sent.indexImg).toBe(stored[1])
  await expect(button(page, '崖上的一天')).toBeVisible()
  await button(page, '返回').click()
  await expect(page).not.toHaveURL(/myCreate/)

  await clock.advance(OPERATOR_DELAY)
  await openLink(page, '/pages/myPKG/notice/main')
  await expect(page.getByText('您的作品《崖上的一天》已通过审核')).toBeVisible()
  const reader = await otherPhone()
  await openLink(reader, `/pages/indexPKG/topic/main?id=${sent.topicLabel[0]}&name=x`)
  await expect(button(reader, '崖上的一天')).toBeVisible()
  await openLink(reader, '/pages/index/main')
  await button(reader, '崖上的一天').first().click()
  await expect(screen(reader).getByText('山野拾光')).toBeVisible()
  await expect(screen(reader).getByText('日出 at 6 <Day1>')).toBeVisible()
  const tag = button(reader, /鲸歌崖.*>/).first()
  await expect(tag).toHaveCSS('left', /^(189\.9|190)/)
  await expect(tag).toHaveCSS('top', /^(63\.9|64)/)
})

test('a video is published, and after an edit is one record that waits again', async ({
  page,
  sample,
  clock,
}) => {
  await asCreator(sample)
  await openLink(page, '/pages/myPKG/create/main')
  await button(page, '发布创作').click()
  await expect(page.getByText('请上传视频封面')).toBeVisible()
  await pick(page, '添加封面', await photo(page, 'cover'))
  await pick(page, '添加视频', 'backend/images/media/festival.mp4')
  await expect(page.getByText('上传成功')).toHaveCount(2)
  await title(page).fill('灯会的晚上')
  await page.getByPlaceholder('添加正文').fill('一整条街都亮了')
  const first = await publish(page)
  await expect(button(page, '灯会的晚上')).toBeVisible()

  await clock.advance(OPERATOR_DELAY)
  await tab(page, '审核通过').click()
  await expect(button(page, '灯会的晚上')).toBeVisible()
  await button(page, '灯会的晚上').click()
  await expect(page.getByRole('heading', { name: '审核通过' })).toBeVisible()
  await button(page, '我知道了').click()
  await button(page, '编辑').click()
  await expect(title(page)).toHaveValue('灯会的晚上')
  await title(page).fill('灯会的第二晚')
  expect(await publish(page)).toEqual({ ...first, id: expect.any(String), name: '灯会的第二晚' })
  await expect(button(page, '灯会的')).toHaveText([/灯会的第二晚/])
  const approved = await sample.ask(
    contentCalls.ugcvideo.page,
    { pageNo: 1, appAuditStatus: 2 },
    CREATOR,
  )
  expect(approved.records.filter(({ name }) => name.startsWith('灯会的'))).toEqual([])
})

test('what was written is given up only on purpose', async ({ page, sample }) => {
  await asCreator(sample)
  await openLink(page, '/pages/myPKG/myCreate/main')
  await button(page, '新增攻略').click()
  await title(page).fill('写到一半')
  const question = page.getByText('已填写的内容不会保留')
  for (const leave of [
    () => page.goBack(),
    () => button(page, '返回').click(),
    () => tab(page, '视频').click(),
  ]) {
    await leave()
    await expect(question).toBeVisible()
    await button(page, '取消').click()
    await expect(question).toBeHidden()
    await expect(title(page)).toHaveValue('写到一半')
  }
  await button(page, '返回').click()
  await button(page, '确定').click()
  await expect(page).toHaveURL(/myCreate/)
})

for (const change of ['编辑', '删除'])
  test(`after ${change} the open pages show what is true now`, async ({ page, sample }) => {
    await asCreator(sample)
    await allowPosition(page)
    const areaCode = cities.find(({ name }) => name === '云岫市')?.areaCode
    await openLink(page, `pages/indexPKG/globalSearch/search?searchKey=松风寺&areaCode=${areaCode}`)
    const result = screen(page).getByText(OWN_TITLE)
    await result.click()
    await button(page, change).click()
    if (change === '编辑') {
      await title(page).fill('后山的小路')
      await publish(page)
      await page.goBack()
      await expect(screen(page).getByText('后山的小路')).toBeVisible()
      await expect(button(page, '删除')).toBeVisible()
      await expect(button(page, '编辑')).toHaveCount(0)
      await page.goBack()
    } else await button(page, '确定').click()
    await expect(page).toHaveURL(/globalSearch/)
    await expect(screen(page).getByText('松风寺').first()).toBeVisible()
    await expect(result).toHaveCount(0)
  })

test('a rejected video tells why, and once deleted is gone from the list', async ({
  page,
  sample,
}) => {
  await asCreator(sample)
  await openLink(page, '/pages/index/main')
  await button(page, /^我的$/).click()
  await button(page, '我的创作').click()
  await expect(button(page, '新增攻略')).toBeVisible()
  await tab(page, '短视频').click()
  await tab(page, '未通过').click()
  await button(page, '雨里的墨溪').click()
  await button(page, '查看原因').click()
  await expect(page.getByText('封面不够清晰')).toBeVisible()
  await page.goBack()
  await button(page, '我知道了').click()
  await button(page, '删除').click()
  await button(page, '确定').click()
  await expect(button(page, '江边这间房')).toBeVisible()
  await expect(button(page, '雨里的墨溪')).toHaveCount(0)
})

test('a guide that the machine has rejected can be edited once its appeal is answered', async ({
  page,
  sample,
  clock,
}) => {
  await asCreator(sample)
  await openLink(page, '/pages/myPKG/myCreate/main')
  await tab(page, '未通过').click()
  await button(page, '金桂山下的民宿').click()
  await button(page, '查看原因').click()
  await expect(page.getByText('内容含有广告推广信息')).toBeVisible()
  await button(page, '可点此进行申诉').click()
  await page.getByRole('textbox', { name: '申诉理由' }).fill('只是推荐住过的店')
  await button(page, /^申诉$/).click()
  await expect(page).toHaveURL(/show-reason/)

  await clock.advance(OPERATOR_DELAY)
  await openLink(page, '/pages/myPKG/myCreate/main')
  await tab(page, '未通过').click()
  await button(page, '金桂山下的民宿').click()
  await button(page, '我知道了').click()
  await button(page, '山野拾光').click()
  await expect(screen(page).getByRole('heading', { name: '山野拾光' })).toBeVisible()
  await page.goBack()
  await button(page, '编辑').click()
  await expect(title(page)).toHaveValue(/^金桂山下的民宿/)
})

test('an edit loses nothing to a failed load, a nameless topic or a slow upload', async ({
  page,
  sample,
}) => {
  await asCreator(sample)
  await allowPosition(page)
  const stored = await sample.ask(guideDetail, { id: OWN_GUIDE })
  await page.route('**/strategy/details', (route) => route.abort())
  await page.route('**/queryBizLabelTree', (route) => route.abort())
  await openLink(page, `/pages/myPKG/create/main?type=strategy&id=${OWN_GUIDE}`)
  await expect(button(page, '重新加载')).toBeVisible()
  await expect(button(page, '发布创作')).toBeHidden()
  await page.unroute('**/strategy/details')
  await button(page, '重新加载').click()

  let arrive = () => {}
  const arrival = new Promise<void>((resolve) => {
    arrive = resolve
  })
  await page.route(`**${uploadFile.path}`, (route) => arrival.then(() => route.continue()))
  await pick(page, '添加图片', await photo(page, 'slow'))
  await expect(screen(page).getByText('上传中', { exact: true })).toBeVisible()
  await button(page, '发布创作').click()
  await expect(page.getByText('图片上传中，请稍候')).toBeVisible()
  await selectToMark(page, '图片2')
  await button(page, '下一步').click()
  await choosePlace(page, '鲸歌崖')
  await button(page, '完成').click()
  arrive()
  await expect(screen(page).getByText('上传成功')).toHaveCount(4)

  const sent = await publish(page)
  const { detailProfile, sections, topicLabel, locationName, imgTab = [] } = stored
  expect(sent).toMatchObject({ id: OWN_GUIDE, detailProfile, sections, topicLabel, locationName })
  expect(sent.imgTab).toMatchObject([
    imgTab[0],
    { point: expect.stringContaining('"x":83,"y":158.3') },
    imgTab[2],
    { point: '{}' },
  ])

  await button(page, '新增攻略').click()
  await pick(page, '添加图片', await photo(page, 'new'))
  await title(page).fill('另一篇')
  await body(page).fill('没有章节')
  await expect(screen(page).getByText('上传成功')).toHaveCount(1)
  expect((await publish(page)).sections).toEqual([])
})

test('a stored body is cleaned before it enters the editor', async ({ page, sample }) => {
  await asCreator(sample)
  const data = {
    name: '旧攻略',
    detailProfile:
      '<p>&lt;a <u style="color: red">正文</u><img src="/x" onerror="throw 1"><a href="javascript:1">点我</a></p><iframe src="/"></iframe>',
  }
  await page.route('**/strategy/details', (route) =>
    route.fulfill({ json: { errorCode: '00000', data } }),
  )
  await openLink(page, '/pages/myPKG/create/main?type=strategy&id=1')
  await expect(body(page)).toHaveText('<a 正文点我')
  expect(await body(page).innerHTML()).not.toMatch(/onerror|javascript|iframe/)
  await expect(body(page).locator('u')).toHaveCSS('color', 'rgb(255, 0, 0)')
})

test('pictures inside a pasted text are uploaded to their places', async ({ page, sample }) => {
  await asCreator(sample)
  await openLink(page, '/pages/myPKG/create/main?type=strategy')
  const { mimeType, buffer } = await photo(page, 'pasted')
  const picture = `<img src="data:${mimeType};base64,${buffer.toString('base64')}">`
  const text = `<p>上山${picture}</p><p style="color: #fff"><b>山顶</b><img src="file:///x.png"></p><p>${picture}下山</p>`
  await body(page).fill('早，晚')
  await body(page).press('ArrowLeft')
  await pasteText(body(page), text)
  await pasteText(body(page), '<i>随后</i>')
  await expect(page.getByText('有图片未能添加')).toBeVisible()
  await expect(body(page).locator('img')).toHaveCount(2)
  const html = await body(page).innerHTML()
  expect(html.replace(/<img src="[^"]*\/uploaded\/[^"]+">/g, '图')).toBe(
    '<p>早，上山图</p><p><strong>山顶</strong></p><p>图下山<em>随后</em>晚</p>',
  )
})

test('a comment that the machine has rejected tells why, and leads to its guide', async ({
  page,
  sample,
}) => {
  await sample.logIn()
  const about = { businessType: 2, businessId: OWN_GUIDE, businessName: '松风寺后山', coverImg: '' }
  const comment = { content: '想去的加我好友', parentId: '', level: 5, areaCodeList: [] }
  await sample.ask(createComment, { ...about, ...comment }, '13900000001')
  await openLink(page, '/pages/myPKG/myCreate/main?tabIndex=2')
  await tab(page, '未通过').click()
  await button(page, '想去的加我好友').click()
  await expect(page.getByText('审核不通过')).toBeVisible()
  await expect(page.getByText('内容含有广告推广信息')).toBeVisible()
  await button(page, '评论对象').click()
  await expect(page).toHaveURL(new RegExp(`strategyDetail/main\\?id=${OWN_GUIDE}`))
})

test('a creator edits the profile and stops the account', async ({ page, sample }) => {
  await asCreator(sample)
  const account = '**/mvh-user/queryForDetail'
  await page.route(account, (route) => route.abort())
  await openLink(page, '/pages/ugcPKG/main/index')
  await button(page, /^我的$/).click()
  await button(page, '编辑资料').click()
  // The user's own name and introduction would be saved over those of the account.
  await expect(button(page, '重新加载')).toBeVisible()
  await page.unroute(account)
  await button(page, '重新加载').click()
  const save = async (row: RegExp) => {
    await button(page, '保存').click()
    await expect(button(page, row)).toBeVisible()
  }
  await pick(page, '更换头像', {
    name: 'a.png',
    mimeType: 'image/png',
    buffer: Buffer.alloc(5_242_880, 'GIF'),
  })
  await expect(page.getByText('请上传5MB以内的图片')).toBeVisible()
  await button(page, '我知道了').click()
  await pick(page, '更换头像', await photo(page, 'head'))
  await expect(page.getByText('修改成功')).toBeVisible()

  await button(page, '名字').click()
  await page.getByPlaceholder('请输入名字').fill(' 山野@慢行 ')
  await save(/名字 山野慢行/)
  await button(page, '性别').click()
  await page.getByRole('radio', { name: '女' }).check()
  const toMemberCentre = page.waitForRequest('**/updateMUser')
  await save(/性别 女/)
  expect((await toMemberCentre).postDataJSON()).toMatchObject({ mobile: CREATOR, sex: 1 })
  await button(page, '生日').click()
  await button(page, '生日信息').click()
  await button(page, '确定').click()
  await page.getByRole('switch', { name: '展示生日标签' }).click()
  await page.getByRole('radio', { name: '展示星座' }).check()
  await save(/生日 \d{4}-/)
  await button(page, '简介').click()
  await page.getByPlaceholder('请输入简介').fill('')
  await save(/简介 快做个介绍吧~/)
  await button(page, '简介').click()
  await expect(page.getByPlaceholder('请输入简介')).toHaveValue('')
  await page.goBack()
  expect(await sample.ask(guideDetail, { id: OWN_GUIDE })).toMatchObject({
    publishName: '山野慢行',
  })
  expect(await sample.logIn(CREATOR)).toMatchObject({
    nick: '见溪',
    sex: 1,
    displayConstellation: 1,
  })

  const state = page.getByRole('switch', { name: '状态' })
  await state.click()
  await button(page, '取消').click()
  await expect(state).toBeChecked()
  await state.click()
  await button(page, '确认停用').click()
  await state.click()
  await expect(page.getByText('您的账号已停用，如需恢复请联系平台')).toBeVisible()
  await expect(state).not.toBeChecked()
  expect(await sample.ask(guideDetail, { id: OWN_GUIDE })).toBeNull()
  await openLink(page, '/pages/myPKG/create/main')
  await expect(page.getByRole('heading', { name: '您的账号已停用' })).toBeVisible()
})
