/*
 * Turns a cleaned DOM tree into Vue nodes. renderNodes and renderElement call each other down the
 * tree: text passes through as strings, elements keep their attributes, and media, pictures and
 * links get their own treatment. Clicks on pictures go to the caller's actions, clicks on links to
 * followLink.
 */
import { h, type VNodeChild } from 'vue'
import UiVideo from '@/components/ui-video/index.vue'
import { cleanStyle } from './clean'
import { followLink } from './link'
import UniAudio from './uni-audio.vue'

/**
 * Gives undefined instead of null, since Vue applies a prop's default only to undefined.
 */
const attribute = (element: Element, name: string) => element.getAttribute(name) ?? undefined

const sourceOf = (media: Element) =>
  attribute(media, 'src') ?? media.querySelector('source')?.getAttribute('src') ?? ''

interface Actions {
  preview(image: Element): void
}

/** A picture keeps its shape, and without room at its sides it stands as the text around it does. */
const IDLE_FOR_PICTURES = /^(min-height,|margin-(left|right),0(\.0+)?\D*$)/

/** Draws cleaned HTML as components and live links. */
export function renderNodes(parent: ParentNode, actions: Actions): VNodeChild[] {
  // Strings are inserted by Vue as text, never parsed as markup. An element outside HTML, such as
  // an svg, is reduced to its text.
  return Array.from(parent.childNodes, (node) =>
    node instanceof HTMLElement ? renderElement(node, actions) : node.textContent,
  )
}

function renderElement(element: HTMLElement, actions: Actions): VNodeChild {
  const tag = element.localName
  const props: Record<string, unknown> = Object.fromEntries(
    Array.from(element.attributes, ({ name, value }) => [name, value]),
  )
  // Replaces the raw style text that was just copied with the checked rules.
  props.style = cleanStyle(element)
  props.id = undefined
  switch (tag) {
    case 'audio':
      // Background music without controls stays silent.
      if (element.hasAttribute('autoplay') && !element.hasAttribute('controls')) return null
      return h(UniAudio, {
        id: attribute(element, 'id'),
        src: sourceOf(element),
        name: attribute(element, 'data-name'),
        poster: attribute(element, 'data-poster'),
        author: attribute(element, 'author'),
      })
    case 'video':
      return h(UiVideo, { src: sourceOf(element), cover: attribute(element, 'poster') })
    case 'img':
      // Each rule is tested as "name,value": "margin-left,0px" is dropped, "margin-left,0.5px"
      // stays.
      props.style = Object.fromEntries(
        Object.entries(cleanStyle(element)).filter((rule) => !IDLE_FOR_PICTURES.test(rule.join())),
      )
      // Inside a link the click belongs to the link alone.
      if (!element.closest('a')) props.onClick = () => actions.preview(element)
      // The order matters: a picture's own alt replaces the empty one, while loading cannot be
      // overridden.
      return h(tag, { alt: '', ...props, loading: 'lazy' })
    case 'a':
      // Without an href the browser does not navigate by itself; followLink still reads the
      // address from the source element. Focus and the Enter key are lost with the href, so the
      // lines below bring them back.
      props.href = undefined
      props.role = 'link'
      props.tabindex = 0
      props.onClick = () => followLink(element)
      props.onKeydown = ({ key }: KeyboardEvent) => key === 'Enter' && followLink(element)
      break
  }
  const drawn = h(tag, props, renderNodes(element, actions))
  return tag === 'table' ? h('div', { class: 'table' }, [drawn]) : drawn
}
