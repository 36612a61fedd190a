import purifier from 'dompurify'
import { isElement } from '@/platform/elements'
import { px2vw } from '@/utils/filters'

const TAGS =
  'a abbr audio b blockquote br caption center code col colgroup dd del div dl dt em figcaption figure font h1 h2 h3 h4 h5 h6 hr i img ins li mark ol p pre s section small source span strike strong sub sup table tbody td tfoot th thead tr u ul video'
const TEXTS = 'alt author data-name data-type data-value title'
const ATTRIBUTES =
  'align autoplay color colspan controls data-poster height href id poster rowspan size span src start style valign width'

const LINE_BREAK = /\r\n|\\n|\n/g
/** In this order: the services escape some texts twice. */
const ESCAPES: [RegExp, string][] = [
  [/\\"/g, '"'],
  [/&amp;/g, '&'],
  [/&lt;/g, '<'],
  [/&gt;/g, '>'],
  [/&quot;/g, '"'],
  [/&#39;/g, "'"],
]

const unescapeHtml = (text: string, enterTobr = false) =>
  ESCAPES.reduce(
    (result, [written, meant]) => result.replace(written, meant),
    enterTobr ? text.replace(LINE_BREAK, '<br>') : text,
  )

/** Words in angle brackets, such as "<Day1>", which would be lost as a tag that nobody knows. */
const keepWords = (html: string) =>
  html.replace(/<(?![!?])(?:\/?([a-z][\w:-]*)(?=[\s/>]))?/gi, (start, name?: string) =>
    name && isElement(name) ? start : start.replace('<', '&lt;'),
  )

/** Some HTML without anything that could run or leave its place. */
export const cleanHtml = (html: string): DocumentFragment | null =>
  purifier.sanitize(keepWords(html), {
    ALLOWED_TAGS: TAGS.split(' '),
    ALLOWED_ATTR: [...TEXTS.split(' '), ...ATTRIBUTES.split(' ')],
    ADD_URI_SAFE_ATTR: TEXTS.split(' '),
    ALLOW_DATA_ATTR: false,
    ALLOW_ARIA_ATTR: false,
    RETURN_DOM_FRAGMENT: true,
  })

/** The same for what the services and their editors wrote, which may have been escaped on the way. */
export const cleanText = (text: string, enterTobr?: boolean) =>
  cleanHtml(unescapeHtml(text, enterTobr))

const STYLES =
  /^(background-color|border(?!-image).*|color|font-(size|style|weight)|height|letter-spacing|line-height|list-style-type|margin.*|max-width|padding.*|text-(align|decoration(-(color|line|style))?|indent)|vertical-align|white-space|width)$/

/** A length below nothing, or one that is reckoned only later: both can lay a text over another. */
const DRAWS_OVER = /-[\d.]|\b(?!rgb|hsl)\w+\(/i

/** Lines keep apart only where their height goes by the size of each text: a plain number. */
const isHarmless = (name: string, value: string) =>
  STYLES.test(name) && !DRAWS_OVER.test(value) && (name !== 'line-height' || Number(value) >= 1)

/**
 * The harmless part of an element's own style, in lengths that scale with the screen. Text that was
 * measured for a wide page takes more lines here, and so more height.
 */
export function cleanStyle({ style }: HTMLElement): Record<string, string> {
  const rules = Array.from(style, (name) => [name, style.getPropertyValue(name)])
  return Object.fromEntries(
    rules
      .filter(([name, value]) => isHarmless(name, value))
      .map(([name, value]) => [
        name === 'height' ? 'min-height' : name,
        value.replace(/([\d.]+)px/g, (_, size) => px2vw(size)),
      ]),
  )
}
