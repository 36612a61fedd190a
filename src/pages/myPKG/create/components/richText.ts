import Quill, { Delta, type Range } from 'quill/core'
import { AlignStyle } from 'quill/formats/align'
import { BackgroundStyle } from 'quill/formats/background'
import Blockquote from 'quill/formats/blockquote'
import Bold from 'quill/formats/bold'
import { ColorStyle } from 'quill/formats/color'
import Header from 'quill/formats/header'
import Image from 'quill/formats/image'
import Indent from 'quill/formats/indent'
import Italic from 'quill/formats/italic'
import Link from 'quill/formats/link'
import List from 'quill/formats/list'
import Strike from 'quill/formats/strike'
import Underline from 'quill/formats/underline'
import Clipboard from 'quill/modules/clipboard'
import { cleanHtml } from '@/components/parser/clean'
import { uploadPictures } from '@/utils/uploadPicture'

/** Readers take the width of a picture from its style. */
class SizedImage extends Image {
  override format(name: string, value: string) {
    super.format(name, value)
    if (name === 'width') this.domNode.style.width = value
  }
}

/** Also what only other editors offer: no edit takes it away from a stored text. */
const FORMATS = [
  ...[AlignStyle, BackgroundStyle, ColorStyle, Indent],
  ...[Blockquote, Bold, Header, SizedImage, Italic, Link, List, Strike, Underline],
]
for (const format of FORMATS) Quill.register(format, true)

const isHosted = (picture: Element) => /^(https?:)?\//.test(picture.getAttribute('src') ?? '')

/** The data of a picture would swell the record. */
const hostedOnly = (picture: Element, delta: Delta) => (isHosted(picture) ? delta : new Delta())

/** One that only another app can open becomes an empty file, which is told of like a broken one. */
async function fileOf({ src }: HTMLImageElement) {
  const read = fetch(src).then((reply) => reply.blob())
  const data = await read.catch(() => new Blob())
  return new File([data], `pasted.${data.type.replace(/.*\//, '')}`, { type: data.type })
}

/** Pictures that come inside a pasted text are uploaded before it enters. */
class PictureClipboard extends Clipboard {
  override async onPaste(_: Range, { html, text }: { html?: string; text?: string }) {
    const pasted = new DOMParser().parseFromString(html ?? '', 'text/html')
    // Colours were chosen for another ground.
    for (const { style } of pasted.querySelectorAll<HTMLElement>('[style]'))
      for (const name of ['color', 'background-color']) style.removeProperty(name)
    const unhosted = [...pasted.images].filter((picture) => !isHosted(picture))
    const addresses = await uploadPictures(await Promise.all(unhosted.map(fileOf)))
    unhosted.forEach((picture, at) => {
      picture.src = addresses[at] ?? ''
    })
    const content = { html: html && pasted.documentElement.outerHTML, text }
    super.onPaste(this.quill.getSelection(true), content)
  }
}

Quill.register('modules/clipboard', PictureClipboard, true)

interface Options {
  placeholder: string
  /** Takes picture files that are pasted or dropped into the text at an index. */
  insert: (index: number, files: File[]) => unknown
}

/** Makes an element an editor that holds some HTML, cleaned. */
export function openEditor(element: HTMLElement, html: string, { placeholder, insert }: Options) {
  const editor = new Quill(element, {
    placeholder,
    modules: {
      clipboard: { matchers: [['img', hostedOnly]] },
      uploader: {
        mimetypes: ['image/jpeg', 'image/png', 'image/webp', 'image/gif'],
        handler: ({ index }: Range, files: File[]) => insert(index, files),
      },
    },
  })
  const holder = element.ownerDocument.createElement('div')
  holder.append(cleanHtml(html) ?? '')
  editor.setContents(editor.clipboard.convert({ html: holder.innerHTML }))
  editor.history.clear()
  return editor
}

/** The library has no way of its own to end an editor. */
export const closeEditor = (editor: Quill) => editor.scroll.detach()

/** Readers take an escaped sign for one of a tag, but not where its number stands for it. */
const NUMBERS = { '&amp;': '&#38;', '&lt;': '&#60;', '&gt;': '&#62;', '&quot;': '&#34;' }

/** What an editor holds; empty where that is nothing but blanks. */
export function htmlOf(editor: Quill) {
  const { ops } = editor.getContents()
  if (ops.every(({ insert }) => typeof insert === 'string' && !insert.trim())) return ''
  // The library ties all words together, not only blanks that would not show, and writes empty lines
  // that would not show either.
  return editor
    .getSemanticHTML()
    .replace(/([^>;])&nbsp;(?!&nbsp;|<)/g, '$1 ')
    .replace(/&(amp|lt|gt|quot);/g, (sign) => NUMBERS[sign as keyof typeof NUMBERS])
    .replace(/<p><\/p>/g, '<p><br></p>')
}

/** Puts a picture on a line of its own, and the cursor on the line below. */
export function insertPicture(editor: Quill, index: number, image: string) {
  const [, column] = editor.getLine(index)
  const inserted = new Delta()
    .insert(column ? '\n' : '')
    .insert({ image }, { width: '100%', alt: '插图' })
    .insert('\n')
  editor.updateContents(new Delta().retain(index).concat(inserted), 'user')
  editor.setSelection(index + inserted.length(), 0, 'user')
}

/** Where in the text one of its elements stands. */
export function indexOf(editor: Quill, element: Element) {
  const blot = editor.scroll.find(element)
  return blot ? editor.getIndex(blot) : -1
}
