/*
 * Builds every page when the module loads and keeps the results in one map, keyed by id as text.
 * City pages, the two editorial pages, route themes, menu themes and shelves all pass through the
 * same function, which fills in defaults and serialises the widgets. A later page with the same id
 * would replace an earlier one without warning, so the id ranges must stay apart.
 */
import type { LayoutRecord } from '../../../src/subjects/layouts/api'
import { cities, PROVINCE_CODE } from '../cities'
import { picture } from '../entry'
import { themedRoutes } from '../routeThemes'
import { homeOf, mallOf, pages, placeOf } from './cities'
import { breakfast, dawn, themeSite } from './editorial'
import { headOf, LAST, shelf } from './picks'
import { pageIdOf, shelves, themes } from './themes'
import { content, type Widget } from './widgets'

export { blindBox } from './editorial'

interface Draft {
  id: number | string
  name: string
  /**
   * Left out or undefined, it falls back to the province.
   */
  areaCode?: string
  background?: LayoutRecord['background']
  sharePic?: string
  widgets: Widget[]
}

function layout({
  id,
  name,
  areaCode = PROVINCE_CODE,
  sharePic,
  background,
  widgets,
}: Draft): [string, LayoutRecord] {
  // Ids follow position, so page 5103 starts with 5103-1, and inserting a widget renumbers those
  // after it. A widget's own id would win, as it is spread last. The copy leaves shared widgets
  // untouched.
  const schema = widgets.map((widget, index) => ({ id: `${id}-${index + 1}`, ...widget }))
  return [
    String(id),
    { name, areaCode, background, shareTitle: name, sharePic, schema: JSON.stringify(schema) },
  ]
}

/** Every laid-out page by its id. The pages of a city end in its number. */
export const layouts = new Map<string, LayoutRecord>([
  ...pages.flatMap((page, index) => {
    const { city } = page
    // Comes from the order of the table, so moving a row changes the city's ids and its shop's
    // look. The third row gets 5103, 5203 and 5303.
    const number = index + 1
    const frame = { areaCode: city.areaCode, sharePic: city.coverUrl }
    return [
      layout({ ...frame, id: 5100 + number, name: city.name, widgets: homeOf(city, page) }),
      layout({
        ...frame,
        id: 5200 + number,
        name: `${city.name}，${page.lead}`,
        widgets: placeOf(city, page),
      }),
      layout({
        ...frame,
        id: 5300 + number,
        name: `${city.name}好物`,
        widgets: mallOf(city, page, number),
      }),
    ]
  }),
  layout({
    id: 5401,
    name: '天亮以前',
    background: { bgColor: '#fdf3ea' },
    sharePic: picture('scenic', 'dawn-theme', { wide: true, time: 'dawn', subject: 'lake' }),
    widgets: dawn(),
  }),
  layout({ id: 5402, name: '早餐地图', widgets: breakfast() }),
  ...themedRoutes.flatMap((theme) => {
    const [index, shop] = themeSite(theme)
    return [
      layout({ id: theme.indexSourceId, name: theme.name, widgets: index }),
      layout({ id: theme.shopSourceId, name: theme.shop, widgets: shop }),
    ]
  }),
  ...themes.flatMap((theme) => {
    const { name, scene, line, isLocal, body } = theme
    // The leading undefined makes the page for the province, and a local theme adds one for each
    // city. pageIdOf must give each area a different id.
    return [undefined, ...(isLocal ? cities : [])].map((city) =>
      layout({
        id: pageIdOf(theme, city?.areaCode),
        name,
        areaCode: city?.areaCode,
        widgets: [headOf(picture(...scene), name, line), ...body(city?.areaCode)],
      }),
    )
  }),
  ...shelves.map(({ id, name, scene, line }, index) =>
    layout({
      id,
      name,
      widgets: [
        headOf(picture(...scene), name, line),
        content({ ...shelf(name, LAST[index % 3]), filters: ['sales', 'price'] }),
      ],
    }),
  ),
])
