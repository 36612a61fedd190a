import { expect, test, vi } from 'vitest'
import { makePhoneCall, platformOf, versionCode } from './system'

test.each([
  ['1.2.3', 10203],
  ['1.2.9', 10209],
  ['1.2.10', 10210],
  ['1.10.2', 11002],
  ['2.0.15', 20015],
  ['1.05.3', 100503],
])('version %s has the code %d', (name, code) => {
  expect(versionCode(name)).toBe(code)
})

const MAC = 'Mozilla/5.0 (Macintosh; Intel Mac OS X 10_15_7) Version/18.0 Safari/605.1.15'

test.each([
  ['Mozilla/5.0 (iPhone; CPU iPhone OS 18_0 like Mac OS X)', 5, 'ios'],
  [MAC, 5, 'ios'],
  [MAC, 0, 'web'],
  ['Mozilla/5.0 (Linux; Android 14)', 5, 'android'],
])('%s with %i fingers is %s', (userAgent, maxTouchPoints, platform) => {
  expect(platformOf({ userAgent, maxTouchPoints } as Navigator)).toBe(platform)
})

test.each([
  ['+86 0532-100', 'tel:+860532100'],
  ['总机(0532)100转8001', 'tel:0532100'],
  ['0532-100、0532-200', 'tel:0532100'],
  ['*72 13900000000', ''],
  ['##002#', ''],
  ['0532-100#', ''],
  ['请到店咨询', ''],
])('what rings for "%s": %s', (number, address) => {
  const location = { href: '' }
  vi.stubGlobal('location', location)
  makePhoneCall(number)
  vi.unstubAllGlobals()
  expect(location.href).toBe(address)
})
