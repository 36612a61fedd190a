import { expect, test } from 'vitest'
import { bookingLabel, cardLevel, detailLevel, guideUrl } from './site'

test.each([
  ['05', '5A', '5A景区'],
  ['01', 'A级', '1A景区'],
  ['00', '其他', ''],
  ['06', '6A', ''],
  [undefined, '其他', ''],
])('the level %s reads %s on the card and "%s" on the detail page', (code, card, detail) => {
  expect([cardLevel(code), detailLevel(code)]).toEqual([card, detail])
})

test.each([
  [1, false, '预约'],
  [2, true, ''],
  [3, false, '预约购票'],
  [4, true, '购票'],
  [4, false, ''],
  [undefined, true, ''],
] as const)('reservation type %s, tickets %s: the entry is "%s"', (type, hasTicket, label) => {
  expect(bookingLabel(type, hasTicket)).toBe(label)
})

const MAP = '/pages/h5PKG/h5Map/main?scenicId=7'
test.each([
  [{}, undefined],
  [{ spotCreated: true }, MAP],
  [{ routeCreated: true, smartGuideType: 2, h5Url: '' }, `${MAP}&smartGuideType=2`],
  [{ smartGuideType: 1, mapType: 0 }, undefined],
  [{ smartGuideType: '1', mapType: 2 }, `${MAP}&smartGuideType=1`],
  [{ smartGuideType: 2, h5Url: '' }, undefined],
  [
    { smartGuideType: 2, h5Url: 'https://a.test/?b=1' },
    '/pages/indexPKG/webView/main?url=https%3A%2F%2Fa.test%2F%3Fb%3D1',
  ],
  [{ smartGuideType: 3 }, `${MAP}&smartGuideType=3`],
])('the guide of %j is %s', (info, url) => {
  expect(guideUrl('7', info)).toBe(url)
})
