import { onEvent } from '@/platform/events'
import { onHide, usePage } from '@/platform/lifecycle'

declare module '@/platform/events' {
  interface GlobalEvents {
    /** A tab page was entered; without `from` its tab bar has just been created. */
    tabItemClick: [route: string, from?: string]
    /** The same for the tabs of a scenic spot's mini-site. */
    scenicTabItemClick: [route: string, from?: string]
  }
}

/** Each time the visitor comes back to this tab page from another tab, not at its first opening. */
export function onTabReturn(listener: () => void) {
  const { route } = usePage()
  let wasLeft = false
  onHide(() => {
    wasLeft = true
  })
  onEvent('tabItemClick', (entered) => {
    if (entered !== route || !wasLeft) return
    wasLeft = false
    listener()
  })
}
