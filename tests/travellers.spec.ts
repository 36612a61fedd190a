/*
 * Takes the lists of travellers and addresses through adding, editing and deleting, and through
 * what their forms refuse. Each test logs in first and then opens a list or form by link. Where a
 * failure or a delay is wanted, only the request concerned is intercepted, so the remaining steps
 * run as usual.
 */
import type { Page } from '@playwright/test'
import { expect, holdBack, openLink, screen, test } from './journey'

const BOOK = 'pages/myPKG/contacts/main'
const button = (page: Page, name: string | RegExp) =>
  page.getByRole('button', { name, exact: true })

async function photograph(page: Page, buffer: Buffer) {
  // The wait starts before the click, because the event can fire while the click is still in
  // progress and a later wait would miss it.
  const chooser = page.waitForEvent('filechooser')
  await button(page, '拍摄正面').click()
  await (await chooser).setFiles({ name: 'card.png', mimeType: 'image/png', buffer })
}

test('a traveller is read from a card, becomes the default and is deleted', async ({
  page,
  sample,
}) => {
  await sample.logIn('13800000002')
  await openLink(page, BOOK)
  await button(page, '添加常用联系人').click()
  await expect(page.getByText('点击此处，可以拍照识别证件')).toBeVisible()
  await button(page, '拍照识别').click()
  await photograph(page, await page.screenshot())
  await expect(page.getByPlaceholder('请输入姓名')).toHaveValue('陆闻舟')
  await button(page, '提交').click()

  await page.getByLabel('手机号').fill('12800000000')
  await button(page, '保存').click()
  await expect(page.getByText('手机格式不正确')).toBeVisible()
  await page.getByLabel('手机号').fill('13900000000')
  await page.getByRole('switch').click()
  // The code is the one for success but the data is null, and the form has to treat that as a
  // failed save. With times set to 1 the second press of 保存 is no longer intercepted, so the same
  // form can succeed.
  const json = { errorCode: '00000', data: null }
  await page.route('**/createContact', (route) => route.fulfill({ json }), { times: 1 })
  await button(page, '保存').click()
  await expect(page.getByText('保存失败，请重试')).toBeVisible()
  await button(page, '保存').click()
  await expect(screen(page).getByRole('listitem').first()).toContainText(/陆闻舟\s*默认/)

  await button(page, /陆闻舟/).click()
  await button(page, '删除').click()
  await button(page, '确定').click()
  await expect(screen(page).getByRole('listitem')).toHaveCount(3)
})

test('a card that cannot be read, or sent, makes room for another photo', async ({
  page,
  sample,
}) => {
  await sample.logIn()
  await openLink(page, 'pages/myPKG/contacts/addContacts')
  await button(page, '拍照识别').click()
  for (const advice of ['请重新上传清晰的证件照正面', '请手动填入证件号']) {
    await photograph(page, await page.screenshot({ clip: { x: 0, y: 0, width: 2, height: 2 } }))
    await expect(page.getByText(advice)).toBeVisible()
    await button(page, '我知道了').click()
    // Set at the end of the round, so the first photo is really submitted and found unreadable,
    // while the second fails in sending and brings the other advice.
    await page.route('**/idCardOcr', (route) => route.abort())
  }
  await expect(button(page, '拍摄正面')).toBeVisible()
})

test('an address needs its region, and is still listed after a reload', async ({
  page,
  sample,
}) => {
  await sample.logIn()
  await openLink(page, `${BOOK}?isDialog=true&activeId=7`)
  await screen(page).getByRole('tab', { name: '收货地址' }).click()
  await button(page, '添加收货地址').click()
  await page.getByLabel('收货人').fill('陆闻舟')
  await page.getByLabel('手机号').fill('13900000000')
  await page.getByLabel('详细地址').fill('观澜路1号')
  await button(page, '保存').click()
  await expect(page.getByText('请选择所在地区')).toBeVisible()
  await page.getByPlaceholder('请选择').click()
  // The wheels are not turned: confirming takes the region they stand at.
  await button(page, '确定').click()
  await expect(page.getByText('请选择所在地区')).toBeHidden()
  await button(page, '保存').click()
  const address = screen(page).getByRole('listitem')
  await expect(address).toContainText('Orvane省澜川市望海区')
  // A reload drops what the page held in memory, so an entry that was only added on screen would
  // vanish here.
  await page.reload()
  await expect(address).toContainText('Orvane省澜川市望海区')
  await expect(page).toHaveURL(/\?isDialog=true&activeId=7&tab=1$/)
})

test('an edited address is left only knowingly, also while it is saved', async ({
  page,
  sample,
}) => {
  await sample.logIn('13800000002')
  await openLink(page, `${BOOK}?tab=1`)
  const edit = button(page, '编辑百灯巷18号2栋301')
  await edit.click()
  await expect(page.getByLabel('收货人')).toHaveValue('沈知行')
  // Nothing was changed, so the form closes without a question; the next click on the list depends
  // on that.
  await button(page, '取消').click()

  await edit.click()
  await page.getByLabel('收货人').fill('沈行知')
  await button(page, '取消').click()
  await expect(page.getByText('已填写的内容不会保留')).toBeVisible()
  // Going back here answers the question by staying: the form and its new name are still there for
  // 保存.
  await page.goBack()
  // The update is held so that the second goBack surely falls while saving is under way. Released
  // too early, the notice might never be seen.
  const letThrough = await holdBack(page, '**/user-address/update')
  await button(page, '保存').click()
  await page.goBack()
  await expect(page.getByText('正在提交，离开后仍可能成功')).toBeVisible()
  letThrough()
  await expect(screen(page).getByRole('listitem').first()).toContainText('沈行知')
  await expect(page.getByText('正在提交')).toBeHidden()
})

test('the wheels of a region begin with that of the address', async ({ page, sample }) => {
  await sample.logIn('13800000002')
  await openLink(page, `${BOOK}?tab=1`)
  await button(page, '编辑百灯巷18号2栋301').click()
  const region = page.getByLabel('所在地区')
  await region.click()
  await button(page, '确定').click()
  // The picker must be gone before the value is read. As no wheel was turned, one that started at
  // its first entry would have replaced 百灯区.
  await expect(button(page, '确定')).toBeHidden()
  await expect(region).toHaveValue('Orvane省澜川市百灯区')
})
