import { storage } from '@/platform/storage'
import { platform } from '@/platform/system'
import { useMainStore } from '@/store/main'
import { px2vw, pxtorpx } from '@/utils/filters'

const stored = (key: string) => {
  const height = storage.get(key)
  return typeof height === 'number' ? height : 0
}

/**
 * Heights of the bar in rpx, 750 to the screen's width. They are measured once for an installation
 * and kept in storage, where pages read them to stay clear of the bar.
 */
export function barHeights() {
  const known = {
    total: stored('navHeight'),
    status: stored('statusBarHeight'),
    title: stored('titleBarHeight'),
  }
  if (known.total && known.status && known.title) return known

  const status = pxtorpx(useMainStore().windowInfo?.statusBarHeight) || 0
  const title = pxtorpx(44) || 0
  const total = status + title
  storage.set('isIOS', platform === 'ios')
  storage.set('navHeight', total)
  storage.set('statusBarHeight', status)
  storage.set('titleBarHeight', title)
  return { total, status, title }
}

/** The style of a page whose sticky parts stop below its own bar. */
export const underBar = () => ({ '--sticky-top': px2vw(barHeights().total, true) })
