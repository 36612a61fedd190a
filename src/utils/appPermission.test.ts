import { beforeEach, expect, test, vi } from 'vitest'
import { showModal } from '@/platform/dialog'
import { chooseFiles } from '@/platform/files'
import { askPermission, permissionState } from '@/platform/permissions'
import { scanCode } from '@/platform/scan'
import { getChooseImage, getScanCode, pickPictures } from './appPermission'
import { open } from './open'

const phone = vi.hoisted(() => ({ platform: 'android' }))
vi.mock('@/platform/system', () => phone)
vi.mock('@/platform/dialog')
vi.mock('@/platform/files')
vi.mock('@/platform/scan')
vi.mock('@/platform/permissions')
vi.mock('./open')

beforeEach(() => {
  vi.resetAllMocks()
  phone.platform = 'android'
})

// The phone's state before and after it asked, the visitor's answers, and what follows.
test.each([
  ['ios', 'prompt', 'prompt', [], 'runs'],
  ['android', 'granted', 'granted', [], 'runs'],
  ['android', 'unknown', 'unknown', [], 'runs'],
  ['android', 'prompt', 'prompt', [false], 'stops'],
  ['android', 'prompt', 'granted', [true], 'runs'],
  ['android', 'prompt', 'prompt', [true], 'runs'],
  ['android', 'prompt', 'denied', [true, false], 'stops'],
  ['android', 'prompt', 'denied', [true, true], 'opens the guide'],
] as const)('%s, %s then %s, answers %j: %s', async (platform, before, after, answers, result) => {
  phone.platform = platform
  vi.mocked(permissionState).mockResolvedValueOnce(before).mockResolvedValue(after)
  vi.mocked(askPermission).mockResolvedValue(after === 'granted')
  for (const answer of answers) vi.mocked(showModal).mockResolvedValueOnce(answer)
  const operation = vi.fn()
  await getScanCode(operation)
  expect(showModal).toHaveBeenCalledTimes(answers.length)
  expect(operation).toHaveBeenCalledTimes(result === 'runs' ? 1 : 0)
  expect(vi.mocked(open).mock.calls).toEqual(
    result === 'opens the guide'
      ? [['/pages/myPKG/openSetting/main', { permission: 'camera' }]]
      : [],
  )
})

const photo = new File([], 'photo.png')

test.each([
  ['an upload', () => pickPictures(), ['storage', 'camera'], [photo]],
  ['a choice', () => getChooseImage({ count: 9 }), ['storage'], [photo]],
  ['a scan', () => getScanCode({}), ['camera'], 'code'],
  [
    'a scan with the album',
    () => getScanCode({ onlyFromCamera: false }),
    ['camera', 'storage'],
    'code',
  ],
])('%s settles its permissions in order, then runs', async (_, run, permissions, result) => {
  vi.mocked(permissionState).mockResolvedValue('prompt')
  vi.mocked(askPermission).mockResolvedValue(true)
  vi.mocked(showModal).mockResolvedValue(true)
  vi.mocked(chooseFiles).mockResolvedValue([photo])
  vi.mocked(scanCode).mockResolvedValue('code')
  expect(await run()).toEqual(result)
  expect(vi.mocked(askPermission).mock.calls.flat()).toEqual(permissions)
})
