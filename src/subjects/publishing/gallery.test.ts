import { expect, test } from 'vitest'
import { setUp } from '../../../tests/mount'
import { useGallery } from './gallery'

test('an empty address among the stored pictures keeps no guide from being sent', () => {
  const { result: gallery } = setUp(useGallery)
  gallery.restore({ img: ['', 'a'], imgTab: [] })
  expect(gallery.uploads.objection).toBe(false)
  expect(gallery.fields.img).toEqual(['a'])
})
