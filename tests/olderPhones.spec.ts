import { showcase } from '../backend/world/products'
import { expect, openLink, screen, test } from './journey'

/** What browsers have learned since Chrome 87, the oldest that the app is built for. */
const YOUNGER = {
  'Array.prototype': 'at findLast findLastIndex toReversed toSorted toSpliced with',
  Array: 'fromAsync',
  'String.prototype': 'at isWellFormed toWellFormed',
  'Set.prototype':
    'difference intersection isDisjointFrom isSubsetOf isSupersetOf symmetricDifference union',
  'Iterator.prototype': 'drop every filter find flatMap forEach map reduce some take toArray',
  Object: 'groupBy hasOwn',
  Map: 'groupBy',
  Promise: 'try withResolvers',
  AbortSignal: 'any timeout',
  'AbortSignal.prototype': 'reason throwIfAborted',
  URL: 'canParse parse',
  Response: 'json',
  'Crypto.prototype': 'randomUUID',
  'Element.prototype': 'checkVisibility setHTMLUnsafe',
  'HTMLElement.prototype': 'hidePopover inert popover showPopover togglePopover',
  'HTMLInputElement.prototype': 'showPicker',
  'CanvasRenderingContext2D.prototype': 'reset roundRect',
  window: 'Iterator navigation reportError scheduler structuredClone',
}

test('an older phone opens the home tab, and buys something', async ({ page, sample }) => {
  await page.addInitScript((younger) => {
    for (const [path, names] of Object.entries(younger)) {
      const owner = path.split('.').reduce((owner, name) => Reflect.get(owner, name) ?? {}, window)
      for (const name of names.split(' ')) Reflect.deleteProperty(owner, name)
    }
  }, YOUNGER)
  await sample.logIn('13800000002')
  await openLink(page, 'pages/index/main')
  const button = (name: string | RegExp) => screen(page).getByRole('button', { name })
  await expect(
    screen(page).getByRole('region', { name: '发现' }).getByRole('button'),
  ).not.toHaveCount(0)

  await openLink(page, `pages/shopPKG/shopDetail/main?id=${showcase.plain}`)
  await button('立即购买').click()
  await screen(page).getByPlaceholder('请在此给商家留言').fill('周末再送')
  await screen(page).getByRole('radio', { name: /余额/ }).check()
  await button('提交订单').click()
  await expect(page).toHaveURL(/pay-success/)
})
