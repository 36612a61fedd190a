import type { Page } from '@playwright/test'
import encodeQR from 'qr'
import { expect, screen } from './journey'

/** A street of the capital. */
export const IN_TOWN = { latitude: 36.0668, longitude: 120.3775 }

export const button = (page: Page, name: string | RegExp) =>
  page.getByRole('button', { name, exact: true }).filter({ visible: true })

export const shown = (page: Page, text: string | RegExp) =>
  expect(page.getByText(text).filter({ visible: true })).toBeVisible()

/** Goes from the home tab to one of the services of 我的. */
export async function openService(page: Page, name: string) {
  await page.goto('/')
  await button(page, '我的').click()
  await screen(page).getByRole('button', { name, exact: true }).click()
}

export async function addPhotos(page: Page, count: number, tile: string | RegExp = /^添加图片/) {
  const chooser = page.waitForEvent('filechooser')
  await button(page, tile).click()
  await (await chooser).setFiles(
    Array.from({ length: count }, (_, index) => ({
      name: `${index}.gif`,
      mimeType: 'image/gif',
      buffer: Buffer.from(encodeQR(`照片${index}`, 'gif')),
    })),
  )
}

/** Keeps the uploads waiting; gives what lets them through. */
export async function holdUploads(page: Page) {
  let release = () => {}
  const released = new Promise<void>((resolve) => {
    release = resolve
  })
  await page.route(/\/upload(\?|$)/, (route) => released.then(() => route.continue()))
  return release
}

/** Answers the place chooser, which is open. */
export async function choosePlace(page: Page, name: string) {
  await page.getByRole('searchbox', { name: '搜索地点' }).fill(name)
  await expect(page.getByRole('radio', { name })).toBeChecked()
  await button(page, '确定').click()
}

/** Turns the picker that is open, and confirms it. */
export async function pick(page: Page, option: string) {
  const picker = page.getByRole('dialog').filter({ visible: true })
  await picker.getByRole('button', { name: option, exact: true }).click()
  await picker.getByRole('button', { name: '确定' }).click()
}
