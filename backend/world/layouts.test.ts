/*
 * Checks the generated pages against the rest of the sample data. The first test walks through all
 * the values of all layouts and verifies each picture, jump and content query with the matching
 * function of known. The second checks the number of city pages, their least length and the
 * variety of widgets on the editors' page.
 */
import { expect, test } from 'vitest'
import { type ContentQuery, readWidgets } from '../../src/subjects/layouts/widgets'
import type { Jump } from '../../src/subjects/targets/api'
import { drawingAt, MEDIA } from '../images'
import { pathOf } from './appPages'
import { cities, PROVINCE_CODE } from './cities'
import { VOUCHER_GROUP, wheels } from './draws'
import { kinds } from './entry'
import { entryOf, world } from './index'
import { allLabels } from './labels'
import { blindBox, layouts } from './layouts'
import { menuOf } from './menus'
import { themeWith } from './routeThemes'

/**
 * An id without a layout reads as an empty list, so a missing page fails the second test for
 * having too few widgets.
 */
const widgetsOf = (id: string) => readWidgets(JSON.parse(layouts.get(id)?.schema ?? '[]'))

/** Every record and text inside a value. */
function* inside(value: unknown): Generator<unknown> {
  // The container is yielded before its parts, so a jump is seen whole as a record and its strings
  // are seen again one by one.
  yield value
  if (value && typeof value === 'object')
    for (const part of Object.values(value)) yield* inside(part)
}

const known = {
  jump({ type, sourceId }: Jump) {
    // Ids occur as numbers and as text, while the lookups below compare text.
    const id = String(sourceId)
    if (type === 'applet_path') return pathOf(id) !== undefined
    if (type === 'custom') return layouts.has(id)
    if (type === 'coupon_activity_group') return id === VOUCHER_GROUP
    if (type === 'lucky_draw') return wheels.some((wheel) => wheel.id === id)
    if (type === 'line_suggestion') return entryOf(id)?.kind === 'tour'
    if (type === 'route_theme') return layouts.has(themeWith(id)?.indexSourceId ?? '')
    // An entry that exists under another kind is a fault too: its kind must lead to the jump type
    // that was written.
    return kinds[entryOf(id)?.kind ?? 'person'].jump === type
  },
  query({ type, pullType, ids, labels, tops, areaCode }: ContentQuery) {
    const rows = world[type ?? 'person']
    const hasIds = [...ids, ...tops].every((id) => rows.some((row) => row.id === id))
    if (pullType === 'ids') return ids.length > 0 && hasIds
    const hasLabels = labels.every((id) => allLabels().some((label) => label.id === id))
    return hasIds && hasLabels && rows.length > 0 && areaCode === PROVINCE_CODE
  },
  picture(address: string) {
    // The base is there because a relative address cannot be parsed alone; nothing is fetched from
    // it.
    const url = new URL(address, 'http://images')
    const path = url.pathname.replace('/tarn-manage/img', '')
    return MEDIA.includes(path.replace('/media/', '')) || drawingAt(path, url.searchParams) !== null
  },
}

test('whatever a layout points at is there', () => {
  // Faults are collected, not asserted one by one, so a single run names them all with their page.
  const faults: string[] = []
  for (const id of layouts.keys())
    for (const part of inside(widgetsOf(id))) {
      const record = (part ?? {}) as Jump & ContentQuery
      // The order decides the check: a picture address first, then anything with a sourceId as a
      // jump, then anything with a pullType as a query. Values that are none of these pass.
      const isSound =
        typeof part === 'string' && part.startsWith('/tarn-manage/img/')
          ? known.picture(part)
          : record.sourceId
            ? known.jump(record)
            : !record.pullType || known.query(record)
      if (!isSound) faults.push(`${id}: ${JSON.stringify(part)}`)
    }
  expect(faults).toEqual([])
})

test('every city has its three pages; one page shows all kinds of widgets', () => {
  const named = cities.flatMap(({ areaCode }) =>
    menuOf(areaCode).flatMap(({ pageId }) => pageId || []),
  )
  // Twelve cities with three pages each.
  expect(named).toHaveLength(36)
  expect(named.filter((id) => widgetsOf(id).length < 4)).toEqual([])

  const shown = new Set(widgetsOf('5401').map(({ component }) => component))
  expect(shown.size).toBe(13)
  expect(JSON.stringify(widgetsOf('5401'))).toContain(blindBox.id)
})
