/*
 * Plays the quiz game through the browser: a full round with its counts and ranking, the countdown
 * to the next level, and two replies of the service that cut a game short. Taps on answers go
 * through `answer`, and `goOn` takes the full round from level to level. Replies are faked before
 * the game is opened, so that its requests meet them.
 */
import type { Page } from '@playwright/test'
import { allowPosition, expect, openLink, screen, test } from './journey'
import { button, openService, shown } from './takingPart'

const game = (page: Page) => screen(page).getByRole('article').filter({ hasText: '文明出游' })

async function answer(page: Page, ...keys: string[]) {
  for (const key of keys) await button(page, new RegExp(`^${key}:`)).click()
}

/** The button waits for the answer to be recorded. */
const goOn = (page: Page, next: string) =>
  expect(async () => {
    // The level may also change by itself when the countdown ends, so each try looks for the
    // button afresh and is content with the text alone.
    if (await button(page, '下一关').isVisible()) await button(page, '下一关').click()
    await expect(page.getByText(next)).toBeVisible({ timeout: 1000 })
  }).toPass()

test.beforeEach(({ page }) => allowPosition(page))

test('a player gets true counts, starts again clean and stands in the ranking', async ({
  page,
  sample,
}) => {
  const { nick = '' } = await sample.logIn()
  await openService(page, '问答游戏')
  await game(page).getByRole('button', { name: '开始游戏' }).click()

  // The second tap on B takes it back, which leaves C and A, the right answer.
  await answer(page, 'C', 'B', 'A', 'B')
  await button(page, '确定').click()
  await shown(page, '回答正确！')
  await goOn(page, '第2关')
  // One tap settles this question: A counts, and B comes too late.
  await answer(page, 'A', 'B')
  await shown(page, '回答错误！您的答案：A')
  await shown(page, '正确答案：B')
  await goOn(page, '第3关')
  await answer(page, 'C')
  await shown(page, '正确数量：2')
  await shown(page, '错误数量：1')
  await shown(page, '您的本次排名是第4名')

  await button(page, '再来一次').click()
  await answer(page, 'A')
  await button(page, '确定').click()
  // The end of the text is part of the pattern, so a C left over from the first round would fail
  // here.
  await shown(page, /您的答案：A\s*$/)
  await shown(page, '正确答案：A、C')

  await page.goBack()
  await game(page).getByRole('button', { name: '排行榜' }).click()
  // Counted from zero, so 3 is the fourth place announced above.
  const fourth = screen(page).getByRole('article').nth(3)
  await expect(fourth).toContainText(nick)
  await expect(fourth).toContainText(/139\*{4}0001\s*正确题量：2/)
})

test('the next level comes six seconds after a right answer', async ({ page, sample }) => {
  await sample.logIn()
  await page.clock.install()
  await openLink(page, 'pages/indexPKG/qa/level?id=8601')
  await shown(page, '鲸歌崖在哪座城市')
  // From here the page's time stands still and moves only by `runFor`.
  await page.clock.pauseAt(Date.now() + 60_000)
  await answer(page, 'A')
  await expect(async () => {
    // One second a try, checked without waiting, so that the zero is not run past.
    await page.clock.runFor(1000)
    expect(await page.getByText('倒计时0秒下一关').isVisible()).toBe(true)
  }).toPass({ intervals: [50] })
  await shown(page, '第1关')
  await page.clock.runFor(1000)
  await shown(page, '第2关')
})

test('an answer that is not recorded leads back to the house', async ({ page, sample }) => {
  await sample.logIn()
  await page.route('**/userAnswer', (route) =>
    route.fulfill({ json: { errorCode: '00001', message: '游戏已下线' } }),
  )
  await openLink(page, 'pages/indexPKG/qa/index')
  await button(page, '开始游戏').first().click()
  await answer(page, 'A')
  await shown(page, '欢迎来到问答游戏屋！')
})

test('nobody is congratulated on a game that the service does not have', async ({
  page,
  sample,
}) => {
  await sample.logIn()
  // The call succeeds but brings no game, which must not pass for a finished one.
  await page.route('**/queryExcuseForPage', (route) =>
    route.fulfill({ json: { errorCode: '00000', data: null } }),
  )
  await openLink(page, 'pages/indexPKG/qa/level?id=8601')
  await shown(page, '内容不存在或已下架')
})
