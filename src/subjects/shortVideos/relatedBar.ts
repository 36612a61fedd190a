import type { RelatedRows } from '@/subjects/related/related'

const NAME_LENGTH = 8

function shortened(name = '') {
  const signs = [...name]
  return signs.length > NAME_LENGTH ? `${signs.slice(0, NAME_LENGTH).join('')}...` : name
}

/** The bar over a video that names what is linked to it; nothing where nothing is. */
export function relatedBarOf({ pList, sList }: RelatedRows) {
  const [first, ...others] = [...pList, ...sList]
  if (!first) return undefined
  const text = shortened(first.name) + (others.length ? ` | ${others.length + 1}个` : '')
  if (pList.length && sList.length) return { text: `清单 | ${text}` }
  return { text, mark: pList.length ? 'r-product' : 'r-scenic' }
}
