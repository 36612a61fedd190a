import { beforeAll, expect, test, vi } from 'vitest'
import { processEnv } from '@/process.env'
import { isTrusted, trustedPicture, webAddress, withVisitor } from './webAddress'

beforeAll(() => {
  Object.assign(processEnv, {
    HOST: 'https://app.mirevo.example',
    VISIT_HOST: 'https://www.mirevo.example:8443',
    CENTER_HOST: '',
    APPID: 'wx1',
    MINIAPP_NAME: '小程序',
  })
  vi.stubEnv('VITE_TRUSTED_HOSTS', 'Pay.partner.example, maps.example:444,')
})

test.each([
  ['https://app.mirevo.example/h5/?x=1', true],
  ['https://www.mirevo.example:8443', true],
  ['https://pay.partner.example/cashier', true],
  ['https://maps.example:444/', true],
  ['https://www.mirevo.example/', false],
  ['https://app.mirevo.example:8080/', false],
  ['https://app.mirevo.example.evil.example/', false],
  ['https://evil-app.mirevo.example/', false],
  ['https://app.mirevo.example@evil.example/', false],
  ['https://evil.example\\@app.mirevo.example/', false],
  ['https://evil.example/?app.mirevo.example', false],
])('%s learns who the visitor is: %s', (address, trusted) => {
  expect(isTrusted(webAddress(address) as URL)).toBe(trusted)
})

test.each([
  ['/advert.jpg', 'https://app.mirevo.example/advert.jpg'],
  ['https://evil.example/advert.jpg', undefined],
  ['', undefined],
])('a link that names the picture "%s" shows %s', (text, picture) => {
  expect(trustedPicture(text)).toBe(picture)
})

test.each([
  'javascript:alert(1)',
  ' java\nscript:alert(1)',
  'data:text/html,hi',
  '/h5',
  '',
  undefined,
])('%s is no web address', (text) => {
  expect(webAddress(text)).toBeUndefined()
})

test('an address without a scheme is a secure one', () => {
  expect(webAddress('//a.example/p?x=1')?.href).toBe('https://a.example/p?x=1')
})

const user = { id: '7', nick: '小 满', phone: '138' }
const added = (id: string) =>
  `appId=wx1&appName=%E5%B0%8F%E7%A8%8B%E5%BA%8F&${id}userName=%E5%B0%8F%20%E6%BB%A1&userPhone=138`

test.each([
  ['https://a.example/p', `https://a.example/p?${added('userId=7&')}`],
  ['https://a.example/p?x=1+2', `https://a.example/p?x=1%202&${added('userId=7&')}`],
  ['https://a.example/?userId=0&x=1', `https://a.example/?userId=7&x=1&${added('')}`],
  ['https://a.example/#/p?x=1', `https://a.example/#/p?x=1&${added('userId=7&')}`],
  ['https://a.example/?x=1#/p?y=2', `https://a.example/?x=1&${added('userId=7&')}#/p?y=2`],
])('adds the visitor to %s', (address, expected) => {
  expect(withVisitor(address, user)).toBe(expected)
})

test('tells nothing of a visitor without a login', () => {
  expect(withVisitor('https://a.example/', {})).toBe(
    'https://a.example/?appId=wx1&appName=%E5%B0%8F%E7%A8%8B%E5%BA%8F',
  )
})
