/*
 * Builds the five tabs of the app's bar for a city, with the icons for both states and the layout
 * page behind each tab that has one.
 */
import type { AppMenuItem } from '../../src/subjects/cities/api'
import { cities } from './cities'
import { image } from './images'

const tabs = [
  { name: '首页', route: 'index', icon: 'house', layouts: 5100 },
  { name: '发现', route: 'find', icon: 'compass' },
  { name: '详情', route: 'place', icon: 'mountains', layouts: 5200 },
  { name: '商城', route: 'shop', icon: 'handbag', layouts: 5300 },
  { name: '我的', route: 'my', icon: 'user' },
]

/** The tab bar of a city. Its home, place and mall pages have layouts of their own: 5101, 5102... */
export function menuOf(areaCode: string): AppMenuItem[] {
  // Counts from 1, so the first city gets 5101, 5201 and 5301. An unknown code gives -1 + 1 = 0
  // and falls back to 5100, 5200 and 5300.
  const number = cities.findIndex((city) => city.areaCode === areaCode) + 1
  return tabs.map(({ name, route, icon, layouts }) => ({
    name,
    url: `pages/${route}/main`,
    iconPath: image(`/icon/${icon}.svg?color=747a8a`),
    iconActivePath: image(`/icon/${icon}-fill.svg?color=1fa9c2`),
    pageId: layouts ? String(layouts + number) : '',
  }))
}
