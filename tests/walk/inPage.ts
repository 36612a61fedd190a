import type Axe from 'axe-core'
import type { Services } from './variants'

// These functions run in the browser, each by itself: they can use nothing from around them.

declare global {
  interface Window {
    /** Short timers that have not run yet, such as the delay of a search. */
    soonDue?: Set<number>
    /** How the services answer. */
    services?: Services
    /** The page of the link that was followed last has been drawn, if only to lead on. */
    isOpened?: boolean
    axe: typeof Axe
  }
}

/** Runs before the app. It stands in for the services, since a route would switch the cache off. */
export function equip() {
  if (window !== top || !location.host) return
  localStorage.setItem('getLocation_permission', '"authorized"')

  const { searchParams } = new URL(location.href)
  window.services = (searchParams.get('services') as Services | null) ?? 'well'
  const send = fetch
  window.fetch = async (address, request) => {
    const { services } = window
    if (services === 'well' || !String(address).includes('/tarn-manage/'))
      return send(address, request)
    await new Promise((resolve) => setTimeout(resolve))
    if (services === 'unreachable') throw new TypeError('Failed to fetch')
    if (services === 'null') return Response.json({ errorCode: '00000', data: null })
    return Response.json({ errorCode: '50000', message: '服务繁忙', data: null })
  }

  const due = new Set<number>()
  const { setTimeout: start, clearTimeout: stop } = window as Window
  // What sets timers for ever, such as an animation, is not waited for.
  let patience = 60
  addEventListener('hashchange', () => {
    patience = 60
  })
  Object.assign(window, {
    soonDue: due,
    setTimeout(work: (...values: unknown[]) => void, delay = 0, ...values: unknown[]) {
      const timer = start(() => {
        due.delete(timer)
        work(...values)
      }, delay)
      if (delay <= 300 && patience-- > 0) due.add(timer)
      return timer
    },
    clearTimeout(timer: number) {
      due.delete(timer)
      stop(timer)
    },
  })
}

/** Follows a link in the running app. */
export function follow({ link, services }: { link: string; services: Services }) {
  Object.assign(window, { services, isOpened: false })
  new MutationObserver((changes, observer) => {
    const added = changes.flatMap((change) => [...change.addedNodes])
    if (!added.some((node) => node instanceof Element && node.matches('.page'))) return
    window.isOpened = true
    observer.disconnect()
  }).observe(document, { subtree: true, childList: true })
  location.hash = link
}

/** What the visitor sees with the next frame. */
export async function look() {
  await new Promise(requestAnimationFrame)
  const all = (selector: string, root: ParentNode = document) => [
    ...root.querySelectorAll<HTMLElement>(selector),
  ]
  const isSeen = (element: Element) => {
    if (!element.checkVisibility({ visibilityProperty: true })) return false
    const { top, bottom, left, right } = element.getBoundingClientRect()
    return bottom > Math.max(top, 0) && top < innerHeight && right > 0 && left < innerWidth
  }
  const hasText = (element: Element) =>
    [...element.childNodes].some((node) => node instanceof Text && node.data.trim())

  const body = all('.page-scroll').findLast(isSeen)
  const asks = all('[role=dialog]:not(.van-toast)').some(isSeen)
  const hasContent = (body ? all('*', body) : []).some(
    (element) =>
      (hasText(element) || element.matches('img, video, canvas, iframe, input, textarea')) &&
      !element.closest('.navigation-bar, .tab-bar') &&
      isSeen(element),
  )
  const spinner = all(
    '[aria-busy=true], [aria-label^=加载中], [alt^=加载中], .van-loading, .van-skeleton',
  ).find(isSeen)
  const labels = all('input, textarea, [alt], [aria-label]')
    .filter((element) => element.checkVisibility())
    .flatMap((element) => [
      (element as HTMLInputElement).value,
      ...['placeholder', 'alt', 'aria-label'].map((name) => element.getAttribute(name)),
    ])

  return {
    route: location.hash.slice(1).split('?')[0],
    isBusy: window.isOpened === false || Boolean(window.soonDue?.size),
    // Behind a question the page may wait for the answer.
    isBlank: !asks && !hasContent,
    spinner: asks ? undefined : spinner?.outerHTML.slice(0, 120),
    isAbsent: all('.absent').some(isSeen) || Boolean(body?.textContent.includes('没有加载出来')),
    // biome-ignore lint/performance/useDomNodeTextContent: only what is drawn counts
    text: [document.body.innerText, ...labels].filter(Boolean).join('\n'),
  }
}

/** What does not fit: a page that is wider than its screen, and words that an edge cuts in two. */
export async function misfits() {
  await new Promise(requestAnimationFrame)
  /** What moves through its window. */
  const PASSING = '.van-swipe, .van-notice-bar, .notice-bar, .van-picker, .leaflet-container'
  const found: string[] = []

  const isCut = (line: DOMRect, parent: Element) => {
    for (let box: Element | null = parent; box; box = box.parentElement) {
      const style = getComputedStyle(box)
      if (style.textOverflow === 'ellipsis' || style.webkitLineClamp !== 'none') return false
      const { left, right, top, bottom } = box.getBoundingClientRect()
      const crosses = (edge: number, from: number, to: number, slack: number) =>
        from + slack < edge && edge < to - slack
      const sideways = [left, right].some((edge) => crosses(edge, line.left, line.right, 2))
      // A line's box is higher than its glyphs.
      const upright = [top, bottom].some((edge) =>
        crosses(edge, line.top, line.bottom, line.height / 4),
      )
      const hides = (overflow: string) => /hidden|clip/.test(overflow)
      if ((sideways && hides(style.overflowX)) || (upright && hides(style.overflowY))) return true
      if (/auto|scroll/.test(style.overflow)) return false
    }
    return false
  }

  const page = [...document.querySelectorAll('.page')].findLast((page) =>
    page.checkVisibility({ visibilityProperty: true }),
  )
  const body = page?.querySelector('.page-scroll')
  if (body && body.scrollWidth > body.clientWidth + 1) found.push('the page is too wide')
  const texts = document.createTreeWalker(page ?? document.body, NodeFilter.SHOW_TEXT)
  const range = document.createRange()
  while (texts.nextNode()) {
    const { textContent, parentElement: parent } = texts.currentNode
    const isDrawn = parent?.checkVisibility({
      visibilityProperty: true,
      opacityProperty: true,
      contentVisibilityAuto: true,
    })
    if (!textContent?.trim() || !parent || !isDrawn || parent.closest(PASSING)) continue
    range.selectNode(texts.currentNode)
    if ([...range.getClientRects()].some((line) => isCut(line, parent)))
      found.push(`"${textContent.trim().slice(0, 20)}" is cut`)
  }
  return found
}

/** The serious findings of axe-core, which has been put into the page. */
export async function barriers() {
  const { violations } = await window.axe.run({
    resultTypes: ['violations'],
    iframes: false,
    // A page is scrolled by a finger.
    rules: { 'scrollable-region-focusable': { enabled: false } },
  })
  return violations
    .filter(({ impact }) => impact === 'serious' || impact === 'critical')
    .map(
      ({ id, nodes }) =>
        `${id}, ${nodes.length} times: ${nodes[0].html} ${nodes[0].failureSummary}`,
    )
}

/** Gives fades and layouts by script a second's frames. */
export async function settle() {
  for (let frame = 0; frame < 60; frame++) await new Promise(requestAnimationFrame)
}
