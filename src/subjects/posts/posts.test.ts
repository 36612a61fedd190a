import { expect, test, vi } from 'vitest'
import { storage } from '@/platform/storage'
import { open } from '@/utils/open'
import { openPost } from './posts'

vi.mock('@/utils/open')

test('the player is handed the videos of a list, and the place of the tapped one', () => {
  const list = [0, 1, 2, 3, 4, 5].map((place) => ({
    id: String(place),
    src_type: place % 2 ? 'shortvideo' : 'strategy',
    createUser: '9',
  }))
  openPost(list[5], { list, pageNo: 2, total: 0 })
  expect(storage.get('myVideoList')).toEqual({
    list: [list[1], list[3], list[5]],
    pageNo: 2,
    total: 0,
  })
  expect(open).toHaveBeenCalledWith('/pages/ugcPKG/shortVideo/main', {
    videoIndex: 2,
    createUser: '9',
    urlType: 'myshortvideo',
  })
})
