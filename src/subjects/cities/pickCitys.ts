import { useMainStore } from '@/store/main'
import type { AreaOption, AreaRecord } from '@/subjects/content/api'
import { $http } from '@/utils/http'

/**
 * The areas in which a service has content, as choices of the filter bar. Rejects with the list of
 * all cities, which can stand in.
 */
export async function getPickCitys({
  url,
  params = { status: 1 },
}: {
  url: string
  params?: Record<string, unknown>
}): Promise<AreaOption[]> {
  const { data } = await $http
    .post<AreaRecord[] | null>(url, params)
    .catch(() => Promise.reject(useMainStore().cityList))
  return (data ?? []).map(({ areaName, areaCode }) => ({
    name: areaName,
    value: areaCode,
    areaCode,
  }))
}
