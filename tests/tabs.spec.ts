/*
 * Drives the tab bar in a browser and checks the marked tab together with the hash route, so
 * neither can drift from the other. Two further tests enter by link, once before a city was chosen
 * and once to replace a chosen one.
 */
import { cities } from '../backend/world/cities'
import { allowPosition, expect, openLink, screen, test } from './journey'

test('the five tabs open on a clean phone and leave no trace behind the back button', async ({
  page,
}) => {
  await allowPosition(page)
  // This puts a known history entry beneath the app. A tab that pushed its own entry would make
  // the single goBack below land on an app page.
  await page.goto('about:blank')
  await page.goto('/')
  const tab = (name: string) => screen(page).getByRole('button', { name, exact: true })
  await expect(tab('首页')).toHaveAttribute('aria-current', 'page')

  for (const [name, route] of [
    ['发现', 'find'],
    ['详情', 'place'],
    ['商城', 'shop'],
    ['我的', 'my'],
    ['首页', 'index'],
    ['我的', 'my'],
  ]) {
    await tab(name).click()
    await expect(page).toHaveURL(new RegExp(`#/pages/${route}/main$`))
    await expect(tab(name)).toHaveAttribute('aria-current', 'page')
  }

  await page.goBack()
  expect(page.url()).toBe('about:blank')
})

test('a tab opened from a link has its tab bar before any city was chosen', async ({ page }) => {
  await page.goto('/#/pages/my/main')
  await screen(page).getByRole('button', { name: '首页', exact: true }).click()
  await expect(page).toHaveURL(/#\/pages\/index\/main$/)
})

test('a link to a city counts again after another one was chosen', async ({ page }) => {
  const [, linked, other] = cities
  const follow = () => openLink(page, `pages/index/main?areaCode=${linked.areaCode}`)
  const chosen = ({ name }: typeof linked) =>
    screen(page).getByRole('button', { name: new RegExp(`^${name} .*°`) })
  await follow()
  await chosen(linked).click()
  await page.getByRole('button', { name: other.name, exact: true }).press('Enter')
  await expect(chosen(other)).toBeVisible()
  // The address is the one followed before, so reacting only to a changed link would keep the
  // other city.
  await follow()
  await expect(chosen(linked)).toBeVisible()
})
