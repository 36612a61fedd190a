import { beforeEach, expect, test, vi } from 'vitest'
import { byHand, settled, setUp } from '../../tests/mount'
import { $toast, $uploadFileImg } from './globalMethods'
import { MEGABYTE, useUploads } from './uploads'

vi.mock('./globalMethods')

let host: ReturnType<typeof byHand<string>>
beforeEach(() => {
  host = byHand<string>()
  vi.mocked($uploadFileImg).mockImplementation(host.call)
  URL.createObjectURL = (file) => `blob:${(file as File).name}`
  URL.revokeObjectURL = vi.fn()
})

async function picking(sizes: number[], options: Parameters<typeof useUploads>[0] = {}) {
  const files = sizes.map((size, index) => new File(['x'.repeat(size)], `${index}`))
  const { result, unmount } = setUp(() => useUploads({ ...options, choose: async () => files }))
  result.pick()
  await settled()
  return { uploads: result, unmount }
}

test('pictures go up one by one, and the form waits for the last', async () => {
  const { uploads } = await picking([1, 1])
  expect(host.asked).toHaveLength(1)
  await host.asked[0].fail()
  expect(uploads.objection).toBeTruthy()
  await host.asked[1].answer('b')
  expect(uploads.entries.map(({ status }) => status)).toEqual(['failed', 'success'])
  expect(uploads.urls).toEqual(['b'])
  expect(uploads.objection).toContain('上传失败')

  uploads.retry(uploads.entries[0])
  await host.asked[2].answer('a')
  expect(uploads.urls).toEqual(['a', 'b'])
  expect(uploads.objection).toBe(false)
})

test('an answer finds its entry after others were removed or moved', async () => {
  const { uploads } = await picking([1, 1, 1, 1])
  const [running, waiting, , last] = uploads.entries
  uploads.remove(running)
  uploads.remove(waiting)
  uploads.moveToFront(last)
  for (const [index, url] of ['removed', 'third', 'last'].entries())
    await host.asked[index].answer(url)
  expect(host.asked).toHaveLength(3)
  expect(uploads.urls).toEqual(['last', 'third'])
})

test('files that are too large or too many are left out', async () => {
  const tooLarge = vi.fn()
  const { uploads } = await picking([4, 3, 5, 1, 1], { max: 2, maxSize: 3, tooLarge })
  expect(uploads.entries.map(({ preview }) => preview)).toEqual(['blob:1', 'blob:3'])
  expect(tooLarge).toHaveBeenCalledOnce()
  expect($toast).toHaveBeenCalledExactlyOnceWith('最多可添加2张，有1张未添加')
})

test('a file that is too large keeps its tile, which says why it is not sent', async () => {
  const { uploads } = await picking([6 * MEGABYTE, 1])
  await host.asked[0].answer('small')
  expect(uploads.entries.map(({ reason }) => reason)).toEqual(['超过5MB', undefined])
  expect(uploads.urls).toEqual(['small'])
  expect(uploads.objection).toContain('上传失败')
})

test('a form that closes ends its uploads and frees their files', async () => {
  const { unmount } = await picking([1, 1])
  unmount()
  expect(vi.mocked($uploadFileImg).mock.lastCall?.[2]?.signal?.aborted).toBe(true)
  expect(URL.revokeObjectURL).toHaveBeenCalledTimes(2)
})
