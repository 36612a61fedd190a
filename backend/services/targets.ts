/*
 * Resolves configured ids to an applet path or to a menu target with its area, from two small
 * tables.
 */
import { appletPath, type MenuTarget, menuTarget } from '../../src/subjects/targets/api'
import { answer } from '../service'
import { pathOf } from '../world/appPages'
import { cities } from '../world/cities'

const appletPaths: Record<string, string> = {
  '71001': '/pages/myPKG/scanPay/index/main',
  '71002': '/pages/playToolsPKG/around/main',
  '71003': 'pages/home/index?appid=wx0000000000000001',
}

const menus: Record<string, MenuTarget> = {
  '76001': { areaCode: cities[1].areaCode, url: 'pages/place/main' },
}

/** What the app asks before it can open a configured page or menu. */
export default [
  answer(appletPath, ({ id }) => {
    // The table here wins over the app's own pages; an id that neither knows answers null.
    const path = appletPaths[id] ?? pathOf(id)
    return path ? { path } : null
  }),
  answer(menuTarget, ({ id }) => menus[id]),
]
