import { $callPhone } from '@/utils/globalMethods'
import { $routeDrop } from '@/utils/routeDrop'

/**
 * Follows a link of a text: a phone number, a web address, a page of the app ("mp_path?" and its
 * address) or a target of the router (its type, "?" and its query).
 */
export function followLink(link: Element) {
  if (link.getAttribute('data-type') === 'tel')
    return $callPhone(link.getAttribute('data-value') ?? '')
  const href = link.getAttribute('href')
  if (!href) return
  if (/^(http|\/\/)/i.test(href)) return $routeDrop('h5', { id: href })
  const [head, ...rest] = href.split('?')
  const tail = rest.join('?')
  return head.includes('mp_path')
    ? $routeDrop('passUrl', 'id=0', true, tail)
    : $routeDrop(head, tail)
}
