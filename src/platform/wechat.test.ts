import { beforeEach, expect, test, vi } from 'vitest'
import { showToast } from './dialog'

vi.mock('./dialog')
vi.mock('./system', () => ({ openExternal: vi.fn() }))
beforeEach(() => {
  vi.resetModules()
  vi.clearAllMocks()
})

test("WeChat's side of the page may come later than the page", async () => {
  const { weChatBridge } = await import('./wechat')
  const found = vi.fn()
  const bridge = {}
  weChatBridge().then(found)
  await Promise.resolve()
  expect(found).not.toHaveBeenCalled()
  vi.stubGlobal('WeixinJSBridge', bridge)
  document.dispatchEvent(new Event('WeixinJSBridgeReady'))
  await vi.waitFor(() => expect(found).toHaveBeenCalledWith(bridge))
})

test.each([
  [512, 1],
  [513, 0],
])(
  'a link to the mini program with %i characters of query is opened %i times',
  async (length, times) => {
    vi.stubEnv('VITE_MINI_PROGRAM_ID', 'wx0000000000000001')
    const { openExternal } = await import('./system')
    const { fitsMiniProgram, launchMiniProgram } = await import('./wechat')
    const path = `/pages/pay/main?data=${'%'.repeat(length - 5)}`
    await launchMiniProgram(path)
    expect(openExternal).toHaveBeenCalledTimes(times)
    expect(showToast).toHaveBeenCalledTimes(1 - times)
    expect(fitsMiniProgram(path)).toBe(Boolean(times))
  },
)
