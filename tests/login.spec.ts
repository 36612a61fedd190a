/*
 * Logs in through the form itself: telephone number, sliding puzzle, code and agreement. The
 * puzzles are read from the network as the page receives them, and the sample service tells where
 * the hole is. The wait for a puzzle has to begin before the action that fetches it.
 */
import type { Page } from '@playwright/test'
import type { CaptchaPuzzle } from '../src/subjects/login/api'
import { expect, logIn, openLink, screen, test } from './journey'

const LOGIN = 'pages/indexPKG/login/main'

/** Drags the piece of the puzzle on the screen into its hole, or beside it. */
async function solvePuzzle(page: Page, puzzle: CaptchaPuzzle, miss = 0) {
  const answer = await page.request.post('/tarn-manage/sample/captcha', { data: { id: puzzle.id } })
  const { x } = (await answer.json()).data
  const handle = page.getByRole('slider')
  // Hovering scrolls the handle into view, so the position measured next is the one where the
  // mouse will press.
  await handle.hover()
  const {
    x: left,
    y: top,
    width,
  } = (await handle.boundingBox()) as { x: number; y: number; width: number }
  await page.mouse.move(left + 20, top + 20)
  await page.mouse.down()
  // The hole is given in units of the picture, and the handle's width stands for that of the
  // piece. With x 120, a piece of 60 and a handle 48 wide, the way is 120 × 48 / 60 = 96 pixels; a
  // miss of -30 makes it 72. The steps send moves in between, as a finger would.
  await page.mouse.move(left + 20 + ((x + miss) * width) / puzzle.pieceWidth, top + 24, {
    steps: 8,
  })
  await page.mouse.up()
}

/** The puzzle that the page gets next. */
const nextPuzzle = async (page: Page): Promise<CaptchaPuzzle> =>
  (await (await page.waitForResponse(/captcha\/puzzle/)).json()).data

test('logs a visitor in with a code', async ({ page }) => {
  await openLink(page, `${LOGIN}?redirect=${encodeURIComponent('/pages/my/main')}`)
  const phone = page.getByPlaceholder('请输入手机号')
  const askForCode = page.getByRole('button', { name: '获取验证码' })

  await phone.fill('1390000000')
  await askForCode.click()
  await expect(page.getByText('手机号码格式有误')).toBeVisible()

  await phone.fill('13900000001')
  const first = nextPuzzle(page)
  await askForCode.click()
  // Starts to wait once the first puzzle is there, so it cannot take that one for the second, and
  // before the drag that misses, whose new puzzle could otherwise slip by.
  const second = first.then(() => nextPuzzle(page))
  await solvePuzzle(page, await first, -30)
  await expect(page.getByText('没有对准')).toBeVisible()
  await solvePuzzle(page, await second)
  await expect(page.getByText('验证码已发送')).toBeVisible()
  await expect(page.getByRole('button', { name: /\d+秒后重发/ })).toBeVisible()

  const login = page.getByRole('button', { name: '登录' })
  await expect(page.getByPlaceholder('请输入验证码')).toBeFocused()
  // Wrong on purpose: the missing agreement has to be told first, and the wrong code once the box
  // is ticked.
  await page.getByPlaceholder('请输入验证码').fill('000000')
  await login.click()
  await expect(page.getByText('请勾选我已阅读并同意下方服务协议')).toBeVisible()
  await page.getByRole('checkbox', { name: '同意' }).click()
  await login.click()
  await expect(page.getByText('验证码错误')).toBeVisible()
  await page.getByPlaceholder('请输入验证码').fill('123456')
  await login.click()

  await expect(page).toHaveURL(/#\/pages\/my\/main$/)
  await expect(screen(page)).toContainText('139****0001')
  // The login has to outlast the page and not just live in its memory.
  await page.reload()
  await expect(screen(page)).toContainText('139****0001')
})

test('shows a recommendation and returns to where the visitor was', async ({ page }) => {
  await openLink(page, LOGIN)
  await logIn(page, '13800000002')
  await page.getByRole('button', { name: '为您推荐' }).click()
  await expect(page).toHaveURL(/#\/pages\/find\/main$/)
})
