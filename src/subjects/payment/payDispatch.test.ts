import { beforeEach, expect, test, vi } from 'vitest'
import { $jumpMp } from '@/utils/globalMethods'
import { open } from '@/utils/open'
import { payDispatch } from './payDispatch'

vi.hoisted(() => vi.stubEnv('VITE_MINI_PROGRAM_ID', 'wx0000000000000001'))
vi.mock('@/utils/globalMethods')
vi.mock('@/utils/open')
beforeEach(() => void vi.clearAllMocks())

test.each([
  ['MD5', 32, 'the mini program'],
  ['RSA', 344, "this app's own pay page"],
])('an order signed by %s, with %i characters, is paid in %s', async (signType, length) => {
  vi.mocked($jumpMp).mockResolvedValue()
  const unifiedOrderSignRsp = {
    appId: 'wx0000000000000001',
    timeStamp: '1700000000',
    nonceStr: 'n'.repeat(32),
    package: `prepay_id=${'p'.repeat(36)}`,
    signType,
    paySign: 's'.repeat(length),
  }
  await payDispatch({ weChatAdvancedOrderRespVO: { unifiedOrderSignRsp } })
  const [way, other] = signType === 'MD5' ? [$jumpMp, open] : [open, $jumpMp]
  expect(way).toHaveBeenCalledWith(expect.stringMatching(/^\/pages\/pay\/main\?data=/))
  expect(other).not.toHaveBeenCalled()
})
