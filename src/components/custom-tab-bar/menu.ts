import type { AppMenuItem } from '@/subjects/cities/api'
import { cityMenu } from '@/subjects/cities/api'
import { ask } from '@/utils/ask'

/** The last menu of each city: a tab opened for the first time has its bar at once. */
const known = new Map<string, AppMenuItem[]>()

export const knownMenu = (areaCode: string) => known.get(areaCode)

export async function loadMenu(areaCode: string) {
  const data = await ask(cityMenu, { areaCode })
  if (!data) throw new Error('no menu')
  known.set(areaCode, data)
  return data
}
