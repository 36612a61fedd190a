import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { showToast } from '@/platform/dialog'
import { processEnvInit } from '@/process.env'
import { setUp } from '../../tests/mount'
import { tellFailure } from './failure'
import { $uploadFileImg } from './globalMethods'
import { setupHttp } from './http'
import { uploadMessages, useUploads } from './uploads'

vi.mock('@/platform/dialog')

let request: FakeRequest
class FakeRequest {
  status = 0
  responseText = ''
  headers: Record<string, string> = {}
  upload = { onprogress(_: { loaded: number; total: number }) {} }
  onloadend() {}
  open() {}
  setRequestHeader(name: string, value: string) {
    this.headers[name] = value
  }
  send() {
    request = this
  }
  abort() {
    this.onloadend()
  }
  answer(reply: object) {
    this.status = 200
    this.responseText = JSON.stringify(reply)
    this.onloadend()
  }
}

const file = new Blob(['picture'])
const onLoginExpired = vi.fn()

beforeEach(() => {
  vi.clearAllMocks()
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] })
  vi.stubGlobal('XMLHttpRequest', FakeRequest)
  processEnvInit()
  setupHttp({ logins: () => ({ token: 'user', shopToken: 'shop' }), onLoginExpired })
})
afterEach(() => vi.useRealTimers())

test('an upload takes any time while it moves, and carries the user’s own token', async () => {
  const onProgress = vi.fn()
  const upload = $uploadFileImg(file, 'img', { onProgress })
  for (const loaded of [1, 2, 3]) {
    vi.advanceTimersByTime(59_000)
    request.upload.onprogress({ loaded, total: 3 })
  }
  request.answer({ errorCode: '00000', data: '/stored.png' })
  expect(await upload).toBe('/stored.png')
  expect(onProgress.mock.calls.flat()).toEqual([33, 66, 100])
  expect(request.headers.Authorization).toBe('user')
  expect(request.headers).not.toHaveProperty('Content-Type')
})

test.each<[string, (giveUp: AbortController) => unknown, string[]]>([
  ['stands still', () => vi.advanceTimersByTime(60_000), ['上传失败']],
  ['is refused', () => request.answer({ errorCode: '00001', message: '太大' }), ['太大']],
  ['is refused without a word', () => request.answer({ errorCode: '00001' }), ['上传失败']],
  ['gives no address', () => request.answer({ errorCode: '00000' }), ['上传失败']],
  ['is given up', (giveUp) => giveUp.abort(), []],
])('an upload that %s rejects', async (_, happen, toasts) => {
  const giveUp = new AbortController()
  const upload = $uploadFileImg(file, 'img', { signal: giveUp.signal })
  happen(giveUp)
  const failure = await upload.then(
    () => undefined,
    (reason) => reason,
  )
  expect(failure).toBeTruthy()
  tellFailure(failure, uploadMessages.failed)
  expect(vi.mocked(showToast).mock.calls.map(([text]) => text)).toEqual(toasts)
})

test('whoever has gone on hears of an upload that fails once they are back', async () => {
  URL.createObjectURL = () => 'blob:picture'
  const choose = async () => [new File([file], 'picture')]
  const { result: uploads, page } = setUp(() => useUploads({ choose }))
  page.emit('show')
  const upload = uploads.pick()
  await vi.waitFor(() => expect(uploads.busy).toBe(true))
  page.emit('hide')
  vi.advanceTimersByTime(60_000)
  await upload
  expect(showToast).not.toHaveBeenCalled()
  page.emit('show')
  await vi.waitFor(() => expect(showToast).toHaveBeenCalledExactlyOnceWith('上传失败'))
})

test('an upload notices an expired login', async () => {
  const upload = $uploadFileImg(file)
  request.answer({ errorCode: '00002', message: '登录失效' })
  await expect(upload).rejects.toBeTruthy()
  expect(onLoginExpired).toHaveBeenCalledWith(false)
})
