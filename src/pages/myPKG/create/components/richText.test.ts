import { expect, test } from 'vitest'
import { htmlOf, openEditor } from './richText'

test.each([
  ['wide blanks', '<p>　　清早　空一格</p><p>\u2003晚上</p>'],
  ['an indent', '<p style="text-indent: 2em;">清早</p>'],
  ['sizes', '<p><span style="font-size: 24px;">大</span>H<sub>2</sub>O</p>'],
  [
    'the width of a picture',
    '<p><img src="/a.webp" style="width: 50%;"></p>',
    '<p><img src="/a.webp" width="50%" style="width: 50%;"></p>',
  ],
  [
    'a line and a video',
    '<p>上</p><hr><p><video src="/a.mp4"></video></p><p>下</p>',
    '<p>上</p><hr><video src="/a.mp4"></video><p>下</p>',
  ],
  ['a table', '<table><tbody><tr><td>早　班</td><td><img src="/a.webp"></td></tr></tbody></table>'],
])('an edit leaves %s', (_, stored, kept = stored) => {
  const box = document.createElement('div')
  const editor = openEditor(box, stored, { placeholder: '', insert() {} })
  // The mark of a picture that did not load.
  for (const picture of box.querySelectorAll('img')) picture.dataset.missed = '2'
  expect(htmlOf(editor)).toBe(kept)
})
