import type { Page } from '@playwright/test'
import dayjs, { type Dayjs } from 'dayjs'
import { idOf } from '../backend/world/entry'
import { scenicNamed } from '../backend/world/scenic'
import { doTask } from '../src/subjects/rewards/api'
import { allowPosition, expect, openLink, screen, test } from './journey'

const GOLD = '13800000002'

const button = (page: Page, name: string) => screen(page).getByRole('button', { name })

test('at midnight each open page turns to the new day, and a booking says so', async ({
  page,
  sample,
  context,
  clock,
}) => {
  const today = dayjs().add(1, 'day')
  const tomorrow = today.add(1, 'day')
  const departure = today.add(3, 'day')
  await sample.logIn(GOLD)
  await clock.advance(today.endOf('day').subtract(10, 'minute').diff())
  await sample.ask(doTask, { taskType: 'sign', source: '' }, GOLD)

  const member = await context.newPage()
  await openLink(member, 'pages/myPKG/memberCenter/main')
  await expect(button(member, '已签到')).toBeVisible()
  const visitor = await context.newPage()
  await allowPosition(visitor)
  await openLink(visitor, `pages/scenicPKG/detail/main?id=${scenicNamed('帆影渔村').id}`)
  const firstDay = screen(visitor).getByRole('tab', { name: '今天' })
  await expect(firstDay).toContainText(today.format('MM-DD'))

  await allowPosition(page)

  await openLink(
    page,
    `pages/hotelPKG/hotelDetail/main?id=${idOf('hotel', '观澜客舍')}&dataSource=1`,
  )
  await button(page, '共1晚').click()
  const calendar = screen(page).getByRole('dialog', { name: '选择日期' })
  const choose = (day: Dayjs) =>
    calendar
      .getByRole('grid')
      .nth(day.isSame(today, 'month') ? 0 : 1)
      .getByRole('gridcell', { name: new RegExp(`^${day.date()}(\\D|$)`) })
      .click()
  await choose(today)
  await choose(departure)
  await calendar.getByRole('button', { name: '确定（共3晚）' }).click()
  await button(page, '雅致大床房').click()
  await button(page, '在线订').nth(1).click()
  await expect(screen(page).getByText(`入离日期：${today.format('YYYY-MM-DD')}`)).toBeVisible()

  await clock.advance(20 * 60_000)
  const dates = `${tomorrow.format('YYYY-MM-DD')}至${departure.format('YYYY-MM-DD')}`
  const news = page.getByRole('dialog', { name: '日期有变' })
  await expect(news).toContainText(
    `${[tomorrow, departure].map((day) => day.format('M月D日')).join('至')}，共2晚`,
  )
  await news.getByRole('button', { name: '我知道了' }).click()
  await expect(screen(page).getByText(`入离日期：${dates}`)).toBeVisible()
  await page.goBack()
  await expect(button(page, '共2晚')).toContainText(`今日${tomorrow.format('YYYY-MM-DD')}`)

  await expect(button(member, '去签到')).toBeVisible()
  await expect(firstDay).toContainText(tomorrow.format('MM-DD'))
})
