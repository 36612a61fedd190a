import { useMainStore } from '@/store/main'
import type { AreaOption, AreasCall, ContentFilter } from '@/subjects/content/api'
import { ask } from '@/utils/ask'

/**
 * The areas in which a service has content, as choices of the filter bar. Rejects with the list of
 * all cities, which can stand in.
 */
export async function getPickCitys(
  call: AreasCall,
  params: ContentFilter = { status: 1 },
): Promise<AreaOption[]> {
  const areas = await ask(call, params).catch(() => Promise.reject(useMainStore().cityList))
  return (areas ?? []).map(({ areaName, areaCode }) => ({
    name: areaName,
    value: areaCode,
    areaCode,
  }))
}
