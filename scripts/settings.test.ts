import { expect, test } from 'vitest'
import { faultsIn, leftAsInSample, sample } from './settings'

const deployment = {
  ...sample,
  VITE_HOST: 'https://app.example:8443',
  VITE_CENTER_HOST: 'http://localhost:8080',
  VITE_TRUSTED_HOSTS: 'https://editor.example, maps.example:444,',
  VITE_SOURCE: '200000000000000002',
  VITE_WECHAT_CASHIER: '',
}

test('the sample and a deployment are free of faults', () => {
  expect([sample, deployment].flatMap(faultsIn)).toEqual([])
})

test.each([
  ['VITE_HOST', 'app.example', 'http://app.example', 'https://app.example/', 'https://a.example/b'],
  ['VITE_TEST_HOST', 'http://localhost.example', 'http://localhost:8080/'],
  ['VITE_TRAVEL_MAP_DEVELOPMENT', 'maps.example', 'https://maps.example/travel/'],
  ['VITE_WECHAT_CASHIER', 'pay.example', 'http://pay.example', 'https://pay.example/?a=1'],
  ['VITE_MAP_TILES', 'https://tiles.example/{z}/{x}.png', 'tiles.example/{z}/{x}/{y}.png'],
  ['VITE_TRUSTED_HOSTS', 'https://maps.example/', 'a.example; b.example', 'a.example b.example'],
  ['VITE_HOTEL_IMAGE_HOST', 'https://images.example'],
  [
    'VITE_MEMBER_KEY',
    '',
    'fifteen-letters',
    'seventeen-letters',
    '十六个字的钥匙会变成更多的字节吗',
  ],
  ['VITE_SOURCE', '', '12345'],
  ['VITE_APPID', '', 'wx123'],
  ['VITE_MINI_PROGRAM_ID', 'wx123'],
  ['VITE_HOTLINE', ''],
])('%s is refused as %j', (name, ...values) => {
  for (const value of values)
    expect(faultsIn({ ...deployment, [name]: value }), value).toEqual([
      expect.stringMatching(`^${name} has to be `),
    ])
})

test('beside the hosts of others, the settings of the sample are named', () => {
  const left = leftAsInSample(deployment)
  expect(left).toEqual(expect.arrayContaining(['VITE_VISIT_HOST', 'VITE_MEMBER_KEY']))
  expect(left).not.toContain('VITE_SOURCE')
  expect(left).not.toContain('VITE_WECHAT_CASHIER')
  expect(leftAsInSample({ ...sample, VITE_SOURCE: deployment.VITE_SOURCE })).toEqual([])
})
