import type { Locator, Page } from '@playwright/test'
import { ratePlans } from '../backend/world/hotelRooms'
import { showcase } from '../backend/world/products'
import { hotelOrderPage } from '../src/subjects/hotelOrders/api'
import { orderList } from '../src/subjects/orders/api'
import { test as base, expect, openLink, screen } from './journey'

const GOLD = '13800000002'
const GOODS = `pages/myPKG/order/order-pay?id=${showcase.plain}`
const [{ id, hotel, room, supplier }] = ratePlans
const stay = { id, dataSource: `${supplier}`, subMchId: hotel.id, roomId: room.id }
const HOTEL = `pages/hotelPKG/order/confirm?${new URLSearchParams(stay)}`

/** One call never ends; time passes until something shows all the same. */
const test = base.extend<{ inTime(sight: Locator): Promise<void> }>({
  inTime: ({ clock }, use) =>
    use((sight) =>
      expect(async () => {
        await clock.advance(1000)
        await expect(sight).toBeVisible({ timeout: 100 })
      }).toPass({ intervals: [100], timeout: 15_000 }),
    ),
})
const hang = (page: Page, { path }: { path: string }) => page.route(`**${path}`, () => {})

const button = (page: Page, name: string) => screen(page).getByRole('button', { name, exact: true })

for (const [what, call, link] of [
  ['the earlier orders', orderList, GOODS],
  ['the earlier hotel orders', hotelOrderPage, HOTEL],
] as const)
  test(`the first tap of a checkout orders, though ${what} never come`, async ({
    page,
    sample,
    inTime,
  }) => {
    await sample.logIn(GOLD)
    await hang(page, call)
    await openLink(page, link)
    await inTime(button(page, '提交订单'))
    await button(page, '提交订单').click()
    await inTime(page.getByRole('button', { name: '确认跳转' }))
  })
