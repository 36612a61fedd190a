import { contentCalls } from '../../src/subjects/content/api'
import { drivingRoute, routeSuggestion, routeThemes } from '../../src/subjects/routes/api'
import guideMap from '../h5/guideMap.html?raw'
import { answer, door, serve } from '../service'
import { wayBetween } from '../world/driving'
import { daysOf, routes } from '../world/routes'
import { themedRoutes, themeWith } from '../world/routeThemes'
import type { Scenic } from '../world/scenic'
import { sightsOf } from '../world/sights'
import { paragraphsOf } from '../world/stories'
import { listOf, metresBetween, orders } from './lists'
import { pointAt } from './nearby'

const tours = listOf(routes, {
  sorts: { 1: orders.best, 2: orders.near },
  keep: (route, { playDays }) => !playDays || Number(playDays) === route.playDays,
})

function wayText(from: Scenic, to: Scenic) {
  const km = Math.ceil((metresBetween(from, to) * 1.3) / 1000)
  if (km <= 2) return `步行约${km * 12}分钟`
  return `驾车${km}公里，约${km < 45 ? `${Math.ceil(km / 3) * 5}分钟` : `${Math.round(km / 45) / 2}小时`}`
}

function dayOf(spots: Scenic[]) {
  const [first, last] = [spots[0], spots[spots.length - 1]]
  return {
    desc:
      first === last
        ? `整天都留给${first.name}，晚上住在${last.areaName}。`
        : `早上从${first.name}开始，傍晚到${last.name}，晚上住在${last.areaName}。`,
    planList: spots.map((spot, index) => ({
      // A text wherever the spot speaks for itself.
      scenicId: Number(spot.id) as unknown as string,
      scenicName: spot.name,
      reason: paragraphsOf(spot).join('\n'),
      toNext: spots[index + 1] && wayText(spot, spots[index + 1]),
    })),
  }
}

const stationsOf = (days: Scenic[][]) => [...new Set(days.flat())]

export default [
  answer(contentCalls.tour.page, tours.page),
  answer(contentCalls.tour.areas, tours.areas),
  answer(contentCalls.tour.detail, (query, call) => {
    const route = tours.detail(query, call)
    if (!route) return null
    const days = daysOf(route)
    const views = stationsOf(days).map(({ cover }) => cover)
    return { ...route, imgList: views.slice(0, 5), tripList: days.map(dayOf) }
  }),

  // The editors have told each route once more, as an article.
  answer(routeSuggestion, ({ id }) => {
    const route = routes.find((one) => one.id === id)
    if (!route) return null
    const days = daysOf(route)
    const told = days.map(
      (spots, index) =>
        `<h3>第${index + 1}天 ${spots.map(({ name }) => name).join(' → ')}</h3>
        ${spots.map(({ intro }) => `<p>${intro}</p>`).join('')}
        <p><img src="${spots[0].cover}" alt="${spots[0].name}"></p>`,
    )
    return {
      name: route.name,
      indexImg: route.cover,
      status: 1,
      labels: [`${route.playDays}天`, ...route.labels.map(({ name }) => name)],
      richText: `<p>${route.intro}</p>${told.join('')}`,
      pictures: stationsOf(days).flatMap(({ pictures }) => pictures),
    }
  }),

  answer(routeThemes, () =>
    themedRoutes.map(({ id, name, cover, tag, introduction }) => ({
      id,
      name,
      cover,
      tag,
      introduction,
    })),
  ),

  answer(drivingRoute, ({ origin, destination }) => {
    const polyline = wayBetween(pointAt(origin), pointAt(destination))
      .map(({ longitude, latitude }) => `${longitude.toFixed(6)},${latitude.toFixed(6)}`)
      .join(';')
    return { paths: [{ steps: [{ polyline }] }] }
  }),

  serve('h5-map/index.html', (context) => context.html(guideMap)),
  // What that page shows: the sights of a spot, or the stations of a theme and the way between.
  door('/guide-map', ({ scenicId = '', routeId }: { scenicId?: string; routeId?: string }) => {
    const spots = themeWith(routeId)?.spots
    if (!spots) return { places: sightsOf(scenicId), way: [] }
    return {
      places: spots.map((spot) => ({ ...spot, image: spot.cover })),
      way: spots.slice(1).flatMap((spot, index) => wayBetween(spots[index], spot)),
    }
  }),
]
