/*
 * Checks the map addresses, the plugin path and the messages that must open nothing. The address
 * counters live in the tested module and outlast a call, so the order of the calls in the first
 * test matters.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { processEnv } from '@/process.env'
import { guideMapAddress, handOffUrl, pluginPath, travelMapAddress } from './address'

afterEach(() => vi.unstubAllEnvs())

test('each map counts its addresses, and carries its service encoded twice', () => {
  // Production makes the address start from H5_HOST, whatever development base is set.
  Object.assign(processEnv, {
    NODE_ENV: 'production',
    H5_HOST: 'https://h5.test',
    SCENIC_API: 'https://a.test/s',
    BASE_URL: 'https://a.test/b',
  })
  const map = 'https://h5.test/h5-map/index.html#/?'
  expect(
    guideMapAddress({ scenicId: "7(')", showDetail: '1' }, { latitude: 36, longitude: 120 }),
  ).toBe(
    `${map}scenicId=7%28%27%29&api=https%253A%252F%252Fa.test%252Fs&latitude=36&longitude=120&app=tarn&times=1`,
  )
  // The second guide address counts 2, while the travel map below starts at 1 on its own counter.
  expect(guideMapAddress({}, {})).toMatch(/\?api=[^&]+&app=tarn&times=2$/)
  // The empty spotId stays in the query; undefined values are left out.
  expect(travelMapAddress({ spotId: '', routeId: '3' }, {})).toBe(
    `${map}spotId=&api=https%253A%252F%252Fa.test%252Fb&routeId=3&app=tarn&times=1`,
  )
})

test('the plugin takes only the spots of its table whose guide is of its kind', () => {
  vi.stubEnv('VITE_GUIDE_PLUGIN_ID', 'wx1')
  vi.stubEnv('VITE_GUIDE_PLUGIN_SPOTS', '7=70&8=70')
  expect(pluginPath({ scenicId: '8', smartGuideType: '3' })).toMatch(
    /^plugin-private:\/\/wx1\/pages\/home\/index\?sid=70&theme=/,
  )
  // Spot 8 is in the table but of another kind; spot 9 is the reverse.
  expect(pluginPath({ scenicId: '8', smartGuideType: '1' })).toBeUndefined()
  expect(pluginPath({ scenicId: '9', smartGuideType: '3' })).toBeUndefined()
})

test.each([null, 'text', { navigateTo: 7 }, { navigateTo: '/pages/indexPKG/webView/main?url=x' }])(
  'the message %j opens nothing',
  (message) => expect(handOffUrl(message)).toBeUndefined(),
)
