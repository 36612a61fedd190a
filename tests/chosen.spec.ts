import type { Page } from '@playwright/test'
import dayjs from 'dayjs'
import { ratePlans } from '../backend/world/hotelRooms'
import { showcase } from '../backend/world/products'
import { scenicNamed } from '../backend/world/scenic'
import { addToCart } from '../src/subjects/carts/api'
import { addressCalls, contactCalls } from '../src/subjects/contacts/api'
import { medalList } from '../src/subjects/member/api'
import { allowPosition, drop, expect, lookAway, openLink, screen, test } from './journey'
import type { Sample } from './sample'

const [CREATOR, GOLD] = ['13800000001', '13800000002']

const button = (page: Page, name: string | RegExp) => screen(page).getByRole('button', { name })
const sheet = (page: Page) => page.getByRole('dialog').filter({ visible: true })

/** Gives the member a second address, 云杉路8号, and answers the first. */
async function addAddress(sample: Sample) {
  const [known] = await sample.ask(addressCalls.list, {}, GOLD)
  await sample.ask(
    addressCalls.create,
    { ...known, id: null, address: '云杉路8号', areaName: '', defaultSelection: 0, source: '' },
    GOLD,
  )
  return known
}

test('a product and a recharge are still the ones that were chosen', async ({ page, sample }) => {
  await sample.logIn(GOLD)
  await openLink(page, `pages/shopPKG/shopDetail/main?id=${showcase.skus}`)
  await button(page, '加入购物车').click()
  await sheet(page).getByRole('button', { name: '月光白' }).click()
  await sheet(page).getByRole('button', { name: '增加数量' }).click()
  await drop(page)
  await button(page, '加入购物车').click()
  await expect(sheet(page).getByRole('button', { name: '月光白', pressed: true })).toBeVisible()
  await expect(sheet(page).getByRole('spinbutton')).toHaveValue('2')

  await openLink(page, 'pages/myPKG/recharge/main')
  const plan = button(page, '￥100')
  await plan.click()
  await drop(page)
  await expect(plan).toHaveAttribute('aria-pressed', 'true')
})

test('guests and their hour are still those of a hotel booking', async ({ page, sample }) => {
  const [{ id, hotel, room, supplier }] = ratePlans
  const [first, second] = await sample.ask(contactCalls.list, undefined, GOLD)
  await sample.logIn(GOLD)
  const plan = { id, dataSource: String(supplier), subMchId: hotel.id, roomId: room.id }
  await openLink(page, `pages/hotelPKG/order/confirm?${new URLSearchParams(plan)}`)
  const guests = screen(page).getByLabel('入住人信息')
  await guests.getByRole('button', { name: first.name, exact: true }).click()
  await guests.getByRole('button', { name: second.name, exact: true }).click()
  await button(page, /预计到店/).click()
  await sheet(page).getByRole('button', { name: '20:00' }).click()
  await drop(page)
  await expect(guests.getByRole('heading', { level: 3 })).toHaveText(second.name)
  await expect(button(page, /预计到店/)).toContainText('20:00')
  const guest = guests.getByRole('button', { name: second.name, exact: true })
  await guest.click()
  await drop(page)
  await expect(guest).toHaveAttribute('aria-pressed', 'false')
  await expect(guests.getByRole('heading', { level: 3 })).toHaveCount(0)
})

test('a reservation keeps who comes along, and leads to its record once it is made', async ({
  page,
  sample,
}) => {
  await allowPosition(page)
  await sample.logIn(GOLD)
  const [booker, , third] = await sample.ask(contactCalls.list, undefined, GOLD)
  await openLink(page, `pages/scenicPKG/detail/main?id=${scenicNamed('帆影渔村').id}`)
  await page.getByRole('button', { name: '我知道了' }).click()
  await screen(page).getByRole('tab', { name: '明天' }).click()
  const session = screen(page).getByRole('listitem').filter({ hasText: '09:00 - 11:00' })
  await session.getByRole('button', { name: '可预约' }).click()
  await button(page, booker.name).click()
  await button(page, '是').click()
  const company = screen(page).getByLabel('同行人')
  await company.getByRole('button', { name: '新增/编辑' }).click()
  await page.getByRole('checkbox', { name: third.name }).check()
  await button(page, '确定').click()
  await drop(page)
  await expect(company).toContainText(third.name)
  await button(page, '提交预约信息').click()
  await expect(page.getByRole('dialog', { name: '预约成功' })).toContainText(third.name)
  await drop(page)
  await expect(page).toHaveURL(/particulars/)
  await expect(screen(page).getByText(third.name)).toBeVisible()
})

test('a time slot is none of another day, and the visitor is told', async ({
  page,
  sample,
  clock,
}) => {
  await sample.logIn(GOLD)
  await clock.advance(dayjs().endOf('day').add(8, 'hour').diff())
  await openLink(page, `pages/myPKG/order/order-pay?id=${showcase.ticket}`)
  const slot = button(page, '11:00-14:00')
  await slot.click()
  await expect(slot).toHaveAttribute('aria-pressed', 'true')
  await lookAway(page)
  await page.goto('about:blank')
  await clock.advance(24 * 60 * 60_000)
  await page.goBack()
  await page.getByRole('dialog', { name: '日期有变' }).getByRole('button').click()
  await expect(slot).toHaveAttribute('aria-pressed', 'false')
})

test('a cart keeps its remark, and goes to the address that is tapped in a list made anew', async ({
  page,
  sample,
}) => {
  const field = screen(page).getByPlaceholder('请在此给商家留言')
  await sample.logIn(GOLD)
  const known = await addAddress(sample)
  const [first, second] = [known.address, '云杉路8号'].map((address) =>
    button(page, new RegExp(`^(?!编辑).*${address}`)),
  )
  await sample.ask(addToCart, { productId: showcase.plain, skuId: '', quantity: 1 }, GOLD)
  await openLink(page, 'pages/shopPKG/shoppingCart/main')
  await page.getByRole('checkbox', { name: '全选' }).check()
  await button(page, '去结算').click()
  await field.fill('周末再送')
  await first.click()
  await drop(page)
  await second.click()
  await expect(field).toHaveValue('周末再送')
  await drop(page)
  await second.click()

  await page.goBack()
  await expect(field).toBeVisible()
  await page.goForward()
  await first.click()
  await expect(field).toBeVisible()
  await expect(first).toBeVisible()
})

test('goods go to the address that was tapped, of which only its id is kept, and to no other', async ({
  page,
  sample,
}) => {
  await sample.logIn(GOLD)
  const known = await addAddress(sample)
  await openLink(page, `pages/myPKG/order/order-pay?id=${showcase.plain}`)
  await button(page, new RegExp(known.address)).click()
  await button(page, /^云杉路8号/).click()
  await page.route(`**${addressCalls.page.path}`, (route) =>
    route.fulfill({ json: { errorCode: '00000', data: { list: [known] } } }),
  )
  await page.route(`**${addressCalls.detail.path}`, (route) => route.abort(), { times: 1 })
  await drop(page)
  await button(page, '收货地址加载失败，点此重试').click()
  await expect(button(page, /云杉路8号/)).toBeVisible()
  const state = await page.evaluate(() => JSON.stringify(history.state))
  for (const text of ['云杉路', known.address, known.name]) expect(state).not.toContain(text)

  const [, { id }] = await sample.ask(addressCalls.list, {}, GOLD)
  await sample.ask(addressCalls.delete, { id }, GOLD)
  await drop(page)
  await button(page, '请选择收货地址').click()
  await button(page, new RegExp(`^(?!编辑).*${known.address}`)).click()
  await expect(button(page, '提交订单')).toBeVisible()
  await expect(button(page, new RegExp(known.address))).toBeVisible()
})

for (const [route, name] of [
  ['find', '美食'],
  ['myPKG/order', '待支付'],
])
  test(`${route} still shows its tab ${name}`, async ({ page, sample }) => {
    const tab = screen(page).getByRole('tab', { name })
    await allowPosition(page)
    await sample.logIn(GOLD)
    await openLink(page, `pages/${route}/main`)
    await tab.click()
    await drop(page)
    await expect(tab).toHaveAttribute('aria-selected', 'true')
  })

for (const route of ['home', 'search'])
  test(`the hotel ${route} takes a city that is tapped after a reload`, async ({ page }) => {
    await allowPosition(page)
    await openLink(page, `pages/hotelPKG/${route}/main`)
    await button(page, /澜川市/).click()
    await drop(page)
    await button(page, '云岫市').click()
    await expect(page).toHaveURL(new RegExp(route))
    await expect(button(page, /云岫市/)).toBeVisible()
  })

test('a guide takes a topic that is tapped after a reload', async ({ page, sample }) => {
  await sample.logIn(CREATOR)
  await sample.ask(medalList, { taskType: 'mvhUser' }, CREATOR)
  await openLink(page, 'pages/myPKG/create/main')
  await screen(page).getByRole('tab', { name: '图文' }).click()
  await button(page, '选择话题').click()
  await drop(page)
  await button(page, '# 为日出早起').click()
  await expect(button(page, '选择话题')).toContainText('为日出早起')
  await expect(button(page, '图片标记')).toBeVisible()
})

test('an address that is tapped in a list opened by a link is for no later checkout', async ({
  page,
  sample,
}) => {
  await sample.logIn(GOLD)
  const known = await addAddress(sample)
  await openLink(page, 'pages/myPKG/contacts/main?tab=1&isDialog=true')
  await button(page, /^云杉路8号/).click()
  await expect(page).toHaveURL(/index\/main/)
  await openLink(page, `pages/myPKG/order/order-pay?id=${showcase.plain}`)
  await expect(button(page, new RegExp(known.address))).toBeVisible()
})
