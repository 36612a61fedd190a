import { beforeEach, expect, test, vi } from 'vitest'
import { $jumpMp } from '@/utils/globalMethods'
import { open } from '@/utils/open'
import { payDispatch } from './payDispatch'

vi.hoisted(() => vi.stubEnv('VITE_MINI_PROGRAM_ID', 'wx0000000000000001'))
const phone = vi.hoisted(() => ({ isWeChat: false }))
vi.mock('@/platform/system', async (original) => {
  const system = await original<typeof import('@/platform/system')>()
  return Object.defineProperty({ ...system }, 'isWeChat', { get: () => phone.isWeChat })
})
vi.mock('@/utils/globalMethods')
vi.mock('@/utils/open')
beforeEach(() => void vi.clearAllMocks())

const OWN = "this app's own pay page"

test.each([
  ['MD5', 32, 'a browser', 'the mini program'],
  ['RSA', 344, 'a browser', OWN],
  ['MD5', 32, 'WeChat', OWN],
])(
  'signed by %s, with %i characters, an order in %s is paid in %s',
  async (signType, length, place, way) => {
    phone.isWeChat = place === 'WeChat'
    vi.mocked($jumpMp).mockResolvedValue(true)
    const unifiedOrderSignRsp = {
      appId: 'wx0000000000000001',
      timeStamp: '1700000000',
      nonceStr: 'n'.repeat(32),
      package: `prepay_id=${'p'.repeat(36)}`,
      signType,
      paySign: 's'.repeat(length),
    }
    await payDispatch({ weChatAdvancedOrderRespVO: { unifiedOrderSignRsp } })
    const [taken, other] = way === OWN ? [open, $jumpMp] : [$jumpMp, open]
    expect(taken).toHaveBeenCalledWith(expect.stringMatching(/^\/pages\/pay\/main\?data=/))
    expect(other).not.toHaveBeenCalled()
  },
)
