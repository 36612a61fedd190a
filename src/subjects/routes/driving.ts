import { shallowRef, watch } from 'vue'
import { pointOf } from '@/platform/map/point'
import type { MapLine, Point } from '@/platform/map/types'
import { ask } from '@/utils/ask'
import { reportIfBug } from '@/utils/failure'
import { useLatest } from '@/utils/latest'
import { locationOf } from '../nearby/choosePlace'
import { drivingRoute } from './api'

async function getDrivingRoute(from: Point, to: Point): Promise<MapLine> {
  const route = await ask(drivingRoute, {
    origin: locationOf(from),
    destination: locationOf(to),
    strategy: 2,
  })
  const points = (route?.paths?.[0]?.steps ?? [])
    .flatMap(({ polyline }) => polyline?.split(';') ?? [])
    .flatMap((pair) => {
      const [longitude, latitude] = pair.split(',')
      return pointOf({ latitude, longitude }) ?? []
    })
  return { width: 4, color: '#08a8f7', points }
}

/** The way by car from each point to the next. Each line shows as soon as it has come. */
export function useDrivingLines(points: () => readonly Point[]) {
  const lines = shallowRef<MapLine[]>([])
  const newest = useLatest()
  watch(
    points,
    (list) => {
      const isNewest = newest()
      const add = (line: MapLine) => {
        if (isNewest()) lines.value = [...lines.value, line]
      }
      lines.value = []
      for (let index = 1; index < list.length; index++)
        getDrivingRoute(list[index - 1], list[index]).then(add, reportIfBug)
    },
    { immediate: true },
  )
  return lines
}
