import { findPage, push, switchTab } from './pageStack'
import { outsideUrl } from './query'
import { openExternal } from './system'

/** The mini program that belongs to this app; without an id its pages open here. */
const ownId: string = import.meta.env.VITE_MINI_PROGRAM_ID

export const hasMiniProgram = Boolean(ownId)

const versions: Record<string, string> = { development: 'develop', test: 'trial' }

/** Opens a mini program in WeChat at one of its pages. */
export function launchMiniProgram(path: string, appId = ownId, mode = 'production') {
  if (appId) {
    const [page, query = ''] = path.replace(/^\//, '').split('?')
    const link = new URLSearchParams({
      appid: appId,
      path: page,
      query,
      env_version: versions[mode] ?? 'release',
    })
    return openExternal(`weixin://dl/business/?${link}`)
  }
  const url = outsideUrl(path)
  return findPage(url)?.tab ? switchTab(url) : push(url)
}
