import { onEvent } from '@/platform/events'
import { onShow, usePage } from '@/platform/lifecycle'

declare module '@/platform/events' {
  interface GlobalEvents {
    loginChanged: [hasEnded: boolean]
  }
}

/** When a login begins or ends; a covered page hears of it once it shows again. */
export function onLoginChange(work: (hasEnded: boolean) => unknown) {
  const page = usePage()
  let news: { hasEnded: boolean } | undefined
  function tell() {
    if (news) work(news.hasEnded)
    news = undefined
  }
  onEvent('loginChanged', (hasEnded) => {
    news = { hasEnded: hasEnded || Boolean(news?.hasEnded) }
    if (page.isShown) tell()
  })
  onShow(tell)
}
