import { BlockEmbed } from 'quill/blots/block'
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
import Script from 'quill/formats/script'
import Strike from 'quill/formats/strike'
import Underline from 'quill/formats/underline'
import Clipboard from 'quill/modules/clipboard'
import { cleanHtml } from '@/components/parser/clean'
import { uploadPictures } from '@/utils/uploadPicture'

const { Scope, StyleAttributor } = Quill.import('parchment')

/** Readers take the width of a picture from its style. */
class SizedImage extends Image {
  static override formats(picture: HTMLElement) {
    const { width } = picture.style
    return { ...Image.formats(picture), ...(width && { width }) }
  }
  override format(name: string, value: string) {
    super.format(name, value)
    if (name === 'width') this.domNode.style.width = value
  }
}

/** What the page adds to an element of the text. */
const MARKS = / (contenteditable="false"|data-missed="\d+")/g

/** The library cannot edit these: they stay as they are, make no sound, and can only be deleted. */
class Whole extends BlockEmbed {
  static override blotName = 'whole'
  static override tagName = ['AUDIO', 'FIGURE', 'HR', 'TABLE', 'VIDEO']
  static override create(html: string) {
    const element = cleanHtml(html)?.firstElementChild as Element
    return Object.assign(element, { contentEditable: 'false', muted: true })
  }
  static override value = ({ outerHTML }: Element) => outerHTML.replace(MARKS, '')
}

const styled = (name: string, scope: number) => new StyleAttributor(name, name, { scope })

/** Also what only other editors offer. What is not here, such as boxes and margins, an edit takes away. */
const FORMATS = [
  ...[AlignStyle, BackgroundStyle, ColorStyle, Indent, styled('font-size', Scope.INLINE)],
  ...[styled('line-height', Scope.BLOCK), styled('text-indent', Scope.BLOCK)],
  ...[Blockquote, Bold, Header, SizedImage, Italic, Link, List, Script, Strike, Underline, Whole],
]
for (const format of FORMATS) Quill.register(format, true)

/** The library writes an indent as a tab too. */
const withoutTab = ({ style }: HTMLElement, delta: Delta) =>
  Number.parseFloat(style.textIndent) > 0 ? delta.slice(1) : delta

/** It also ends a line where there is none, behind such a piece at the end of its paragraph. */
const withoutLine = ({ lastChild }: Element, delta: Delta) =>
  Whole.tagName.includes(lastChild?.nodeName ?? '') && delta.ops.at(-1)?.insert === '\n'
    ? delta.slice(0, delta.length() - 1)
    : delta

/** One that only another app can open becomes an empty file, which is told of like a broken one. */
async function fileOf({ src }: HTMLImageElement) {
  const read = fetch(src).then((reply) => reply.blob())
  const data = await read.catch(() => new Blob())
  return new File([data], `pasted.${data.type.replace(/.*\//, '')}`, { type: data.type })
}

/** A pasted text once its pictures are uploaded. */
async function hosted(html: string) {
  const pasted = new DOMParser().parseFromString(html, 'text/html')
  // Colours and sizes were chosen for another page.
  for (const { style } of pasted.querySelectorAll<HTMLElement>('[style]'))
    for (const name of ['color', 'background-color', 'font-size', 'line-height'])
      style.removeProperty(name)
  const pictures = [...pasted.images].filter(
    (picture) => !/^(https?:)?\//.test(picture.getAttribute('src') ?? ''),
  )
  const addresses = await uploadPictures(await Promise.all(pictures.map(fileOf)))
  pictures.forEach((picture, at) => {
    picture.src = addresses[at] ?? ''
    if (!addresses[at]) picture.remove()
  })
  return pasted.documentElement.outerHTML
}

const shift = (text: string, signs: RegExp, by: number) =>
  text.replace(signs, (sign) => String.fromCodePoint(Number(sign.codePointAt(0)) + by))

class PictureClipboard extends Clipboard {
  private last?: Promise<unknown>

  /** What is pasted while pictures of an earlier paste are uploaded comes after them. */
  inTurn(paste: () => unknown) {
    this.last = Promise.allSettled([this.last]).then(paste)
  }

  override onPaste(_: Range, { html, text }: { html?: string; text?: string }) {
    this.inTurn(async () => {
      const content = { html: html && (await hosted(html)), text }
      super.onPaste(this.quill.getSelection(true), content)
    })
  }

  /** The library takes the wide blanks that Chinese lines begin with for white space: they hide from it. */
  override convertHTML(html: string) {
    const { ops } = super.convertHTML(shift(html, /[\u2000-\u200a\u3000]/g, 0xf0000))
    return new Delta(JSON.parse(shift(JSON.stringify(ops), /[\u{f2000}-\u{f3000}]/gu, -0xf0000)))
  }
}

Quill.register('modules/clipboard', PictureClipboard, true)

interface Options {
  placeholder: string
  /** Takes picture files that are pasted or dropped into the text at the cursor. */
  insert: (files: File[]) => unknown
}

/** Makes an element an editor that holds some HTML, cleaned. */
export function openEditor(element: HTMLElement, html: string, { placeholder, insert }: Options) {
  const editor = new Quill(element, {
    placeholder,
    modules: {
      clipboard: {
        matchers: [
          ['[style]', withoutTab],
          ['*', withoutLine],
        ],
      },
      uploader: {
        mimetypes: ['image/jpeg', 'image/png', 'image/webp', 'image/gif'],
        handler({ index }: Range, files: File[]) {
          editor.setSelection(index)
          clipboard.inTurn(() => insert(files))
        },
      },
    },
  })
  const clipboard = editor.clipboard as PictureClipboard
  // Nothing plays or loads in a template.
  const holder = element.ownerDocument.createElement('template')
  holder.content.append(cleanHtml(html) ?? '')
  editor.setContents(clipboard.convert({ html: holder.innerHTML }))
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
    .replace(MARKS, '')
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
