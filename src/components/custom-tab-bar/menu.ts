import type { Component } from 'vue'
import { cityMenu } from '@/subjects/cities/api'
import { ask } from '@/utils/ask'
import { list, record, text } from '@/utils/sound'
import IconCompass from '~icons/ph/compass'
import IconHandbag from '~icons/ph/handbag'
import IconHouse from '~icons/ph/house'
import IconMountains from '~icons/ph/mountains'
import IconUser from '~icons/ph/user'

const entry = { name: text, url: text, iconPath: text, iconActivePath: text, pageId: text }
const readMenu = list(record(entry, 'name', 'url'))
type Menu = ReturnType<typeof readMenu>

export type Tab = Menu[number] | { name: string; url: string; icon: Component }

/** For when no menu comes; it needs no network. */
export const ownMenu: Tab[] = [
  { name: '首页', url: 'pages/index/main', icon: IconHouse },
  { name: '发现', url: 'pages/find/main', icon: IconCompass },
  { name: '详情', url: 'pages/place/main', icon: IconMountains },
  { name: '商城', url: 'pages/shop/main', icon: IconHandbag },
  { name: '我的', url: 'pages/my/main', icon: IconUser },
]

/** The last menu of each city: a tab opened for the first time has its bar at once. */
const known = new Map<string, Menu>()

export const knownMenu = (areaCode: string) => known.get(areaCode)

export async function loadMenu(areaCode: string) {
  const data = await ask(cityMenu, { areaCode })
  if (!data) throw new Error('no menu')
  const menu = readMenu(data)
  known.set(areaCode, menu)
  return menu
}
