import type { AppMenuItem } from '@/subjects/cities/api'
import { $http } from '@/utils/http'

/** The last menu of each city: a tab opened for the first time has its bar at once. */
const known = new Map<string, AppMenuItem[]>()

export const knownMenu = (areaCode: string) => known.get(areaCode)

export async function loadMenu(areaCode: string) {
  const { data } = await $http.post<AppMenuItem[]>('/appMenu/queryForList', { areaCode })
  known.set(areaCode, data)
  return data
}
