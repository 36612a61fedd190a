import type { Page } from '@playwright/test'
import dayjs from 'dayjs'
import { allowPosition, expect, openLink, screen, test } from './journey'

const button = (page: Page, name: string | RegExp) =>
  page.getByRole('button', { name, exact: true })

test('the news is narrowed by area and date, and an attachment is copied', async ({ page }) => {
  await allowPosition(page)
  await page.context().grantPermissions(['clipboard-read', 'clipboard-write'])
  const cards = screen(page).getByRole('article')
  await openLink(page, 'pages/playToolsPKG/dynamic/main')
  await button(page, '全部').click()
  await button(page, '云岫市').click()
  await button(page, '确定').click()
  await expect(cards).toHaveText([/本周三次云海/, /松风寺古松/])

  await button(page, '时间').click()
  await page.getByLabel('选择日期').getByText('确定').click()
  await expect(cards).toHaveText([/本周三次云海/])
  await button(page, dayjs().format('YYYY-MM-DD')).click()
  await button(page, '重置').click()
  await expect(button(page, '时间')).toBeVisible()
  await expect(cards).toHaveCount(2)

  await cards.last().click()
  await expect(page.getByRole('heading', { name: '新闻资讯' })).toBeVisible()
  await button(page, /^下载/).click()
  await expect(page.getByText('下载链接已复制，请打开浏览器粘贴链接下载')).toBeVisible()
  const file = await page.request.get(await page.evaluate(() => navigator.clipboard.readText()))
  expect(await file.text()).toContain('八百棵古松')
})

test('a link cannot make the news page call what changes something', async ({ page }) => {
  const asked: string[] = []
  page.on('request', (request) => asked.push(request.url()))
  await openLink(page, 'pages/playToolsPKG/dynamicDetail/main?id=1&url=/collection/like')
  await expect(page.getByText('内容不存在或已下架')).toBeVisible()
  expect(asked.filter((url) => url.endsWith('/collection/like') && !url.includes('#'))).toEqual([])
})

/** Opens a page of some host that holds a preview in a frame; gives the frame and a way to post. */
async function embed(page: Page, host: string, preview: string) {
  const body = `<iframe src="${preview}" width="375" height="700"></iframe>`
  await page.route(`${host}/editor`, (route) => route.fulfill({ contentType: 'text/html', body }))
  await page.goto(`${host}/editor`)
  const post = (data: unknown) => page.evaluate((sent) => frames[0].postMessage(sent, '*'), data)
  return { frame: page.frameLocator('iframe'), post }
}

test('a preview shows the last record that its editor posted', async ({ page, baseURL }) => {
  const preview = `${baseURL}/#/pages/indexPKG/strategyDetail/preview-main`
  const { frame, post } = await embed(page, String(baseURL), preview)
  await expect(frame.getByText('0/0')).toBeVisible()
  await post(JSON.stringify({ name: '初稿', publishName: '小编' }))
  await expect(frame.getByText('小编')).toBeVisible()
  await post(JSON.stringify({ name: '定稿' }))
  for (const ignored of [{ name: '对象' }, '{"name":', 'null']) await post(ignored)
  await expect(frame.getByText('预览模拟用户')).toBeVisible()
  await expect(frame.getByRole('heading', { name: '定稿' })).toBeVisible()
})

test('the preview of a news item fills in what its record lacks', async ({ page, baseURL }) => {
  const preview = `${baseURL}/#/pages/playToolsPKG/dynamicDetail/preview-main`
  const { frame, post } = await embed(page, String(baseURL), preview)
  await expect(frame.getByText('资讯详情')).toBeVisible()
  await post(JSON.stringify({ title: '开渔了', attachments: [{ name: '船期表', size: 1536 }] }))
  await expect(frame.getByRole('article')).toHaveText(
    /开渔了\s*发布者：管理员\s*\d{4}\/\d\d\/\d\d .*附件：船期表\s*1\.50KB/,
  )
})
