/*
 * Checks how a newer version is announced, put off and installed. The tests replace the server's
 * answer through offer, which has to be in place before the app asks, and then look for the popup.
 * In these tests a compulsionUpdate of 1 stays silent, 2 can be closed and 3 cannot. The Android
 * group also intercepts the package itself, to steer whether its download fails, stalls or
 * succeeds.
 */
import type { Page } from '@playwright/test'
import { pageUrl } from '../src/platform/query'
import type { LatestVersion } from '../src/subjects/version/api'
import { expect, lookAway, openLink, screen, setHidden, test } from './journey'

const PACKAGE = 'https://packages.example/mirevo.apk'

/** Lets the server offer a newer version; answers how often the app has asked. */
async function offer(page: Page, more: Partial<LatestVersion> = {}) {
  let asked = 0
  const data: LatestVersion = {
    versionNum: '99.0.10',
    updateContent: '首页更快\n新增语音讲解\n修复分享问题',
    compulsionUpdate: 2,
    uploadApk: PACKAGE,
    apkSize: 4,
    ...more,
  }
  await page.route('**/app-version/getLastVersion', (route) => {
    asked += 1
    return route.fulfill({ json: { errorCode: '00000', message: '', data } })
  })
  // A function rather than the number, since the count goes on rising after offer has returned.
  return () => asked
}

const popup = (page: Page) => page.getByRole('dialog', { name: '版本更新提醒' })

test('a newer version is announced once per launch', async ({ page }) => {
  const asked = await offer(page)
  await page.goto('/')
  await expect(popup(page)).toContainText('99.0.10')
  // The content holds two line breaks and so becomes three paragraphs.
  await expect(popup(page).getByRole('paragraph')).toHaveText([
    '首页更快',
    '新增语音讲解',
    '修复分享问题',
  ])

  // The phone closes it with the app, so it is due again.
  await setHidden(page, true)
  await expect(popup(page)).toBeHidden()
  await setHidden(page, false)
  await popup(page).getByRole('button', { name: '关闭' }).click()
  await expect(popup(page)).toBeHidden()

  // Read only now, as the steps above have asked an unstated number of times. One more means that
  // the return asked again, so it is the earlier closing that keeps the popup away.
  const before = asked()
  await setHidden(page, true)
  await setHidden(page, false)
  await expect.poll(asked).toBe(before + 1)
  // A hidden popup proves nothing while the reply may still be on its way.
  await page.waitForLoadState('networkidle')
  await expect(popup(page)).toBeHidden()

  // A reload counts as a new launch, and the closing is not remembered beyond it.
  await page.reload()
  await expect(popup(page)).toBeVisible()
})

test('the settings alone tell of a silent version', async ({ page }) => {
  const asked = await offer(page, { compulsionUpdate: 1 })
  await page.goto('/')
  await expect.poll(asked).toBe(1)
  await page.waitForLoadState('networkidle')
  await expect(popup(page)).toBeHidden()
})

test('an upgrade asks before it drops what is half-written', async ({ page, sample }) => {
  await sample.logIn()
  await openLink(page, 'pages/myPKG/contacts/addContacts')
  await page.getByRole('button', { name: '我知道了' }).click()
  // It does not come back.
  const idNumber = page.getByRole('textbox', { name: '身份证' })
  await idNumber.fill('99010')
  // Offered only after the field is filled, so that the popup meets a half-written form.
  await offer(page)
  await lookAway(page)
  // 暂不 must keep the entry and leave the upgrade on offer for the second round; 重新打开 starts
  // afresh, which empties the field.
  for (const [answer, left] of [
    ['暂不', '99010'],
    ['重新打开', ''],
  ]) {
    await popup(page).getByRole('button', { name: '立即升级' }).click()
    await page.getByRole('button', { name: answer }).click()
    await expect(idNumber).toHaveValue(left)
  }
})

test('a link cannot forge the popup', async ({ page }) => {
  const query = { version: '9.9.9', content: '伪造', force: 1, downloadUrl: PACKAGE, apkSize: 4 }
  const redirectUrl = pageUrl('/pages/version/index', { query })
  await openLink(
    page,
    pageUrl('/pages/indexPKG/openPage/main', { data: { countdown: 1, redirectUrl } }),
  )
  await expect(page).toHaveURL(/#\/pages\/index\/main$/)
  await expect(screen(page).getByRole('button', { name: '我的', exact: true })).toBeVisible()

  // The first attempt went through the redirect of an opening page; this one changes the hash
  // inside the running app. Both must end at the home tab.
  await page.evaluate((hash) => {
    location.hash = hash
  }, redirectUrl)
  await expect(page).toHaveURL(/#\/pages\/index\/main$/)
  await expect(popup(page)).toBeHidden()
})

test.describe('on Android', () => {
  test.use({ userAgent: 'Mozilla/5.0 (Linux; Android 14) Chrome/130.0 Mobile' })

  test('a forced version cannot be closed and installs at the second try', async ({ page }) => {
    await offer(page, { compulsionUpdate: 3 })
    // The route reads this at each request, so changing it later turns the retry into a success.
    let status = 500
    await page.route(PACKAGE, (route) =>
      route.fulfill({ status, body: 'apk!', headers: { 'access-control-allow-origin': '*' } }),
    )
    await page.goto('/')
    await expect(popup(page)).toContainText('升级后可继续使用')
    await expect(popup(page).getByRole('button', { name: '关闭' })).toHaveCount(0)
    await page.evaluate(() => history.back())
    // The expected result is that nothing changes, which leaves no event to wait for. Checked at
    // once, the popup would be seen before the step back took effect.
    await page.waitForTimeout(300)
    await expect(popup(page)).toBeVisible()

    await popup(page).getByRole('button', { name: '立即升级' }).click()
    await expect(page.getByText('升级失败，请稍候重试')).toBeVisible()
    status = 200
    const download = page.waitForEvent('download')
    await page.getByRole('button', { name: '重试' }).click()
    expect((await download).suggestedFilename()).toBe('Mirevo-99.0.10.apk')
  })

  test('a package that no page may read goes to the phone itself', async ({ page }) => {
    await offer(page)
    // This header names another origin, so the browser withholds the reply from the app's script,
    // whatever its status.
    const closed = { 'access-control-allow-origin': 'https://elsewhere.example' }
    let reply = { status: 404, headers: { ...closed, 'content-type': 'text/html' }, body: 'gone' }
    await page.route(PACKAGE, (route) => route.fulfill(reply))
    await page.goto('/')
    await popup(page).getByRole('button', { name: '立即升级' }).click()
    await expect(page.getByText('升级失败，请稍候重试')).toBeVisible()
    const type = 'application/vnd.android.package-archive'
    reply = { status: 200, headers: { ...closed, 'content-type': type }, body: 'apk!' }
    const download = page.waitForEvent('download')
    await page.getByRole('button', { name: '重试' }).click()
    // The download carries the package's own address, so the browser fetched it directly instead
    // of saving data that the page had collected.
    expect((await download).url()).toBe(PACKAGE)
    await expect(popup(page)).toBeVisible()
  })

  test('a download that stands still ends after a minute', async ({ page, clock }) => {
    await offer(page)
    // A handler that neither answers nor aborts keeps the request open without end.
    await page.route(PACKAGE, () => {})
    await page.goto('/')
    await popup(page).getByRole('button', { name: '立即升级' }).click()
    await expect(popup(page).getByRole('progressbar')).toBeVisible()
    // The test's clock is moved on by 60,000 ms, so the minute need not really pass.
    await clock.advance(60_000)
    await expect(page.getByText('升级失败，请稍候重试')).toBeVisible()
  })

  test('a package is never fetched without encryption', async ({ page }) => {
    // Listening starts before the app loads, so no early request escapes the list.
    const fetched: string[] = []
    page.on('request', (request) => fetched.push(request.url()))
    const uploadApk = PACKAGE.replace('https', 'http')
    await offer(page, { uploadApk })
    await page.goto('/')
    await popup(page).getByRole('button', { name: '立即升级' }).click()
    await expect(page.getByText('升级失败，请稍候重试')).toBeVisible()
    expect(fetched).not.toContain(uploadApk)
  })
})
