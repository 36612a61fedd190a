// @vitest-environment node
import { describe, expect, it } from 'vitest'
import type { Reply } from '../src/utils/endpoint'
import { app } from './app'
import { readReply } from './client'
import { issueToken } from './service'
import { world } from './world'
import { scenicNamed } from './world/scenic'

type Row = { id: string; areaCode: string; [field: string]: unknown }

async function ask<T = { records: Row[]; total: number }>(
  path: string,
  body: object = {},
  token = '',
) {
  const response = await app.request(`/tarn-manage${path}`, {
    method: 'POST',
    headers: { 'content-type': 'application/json', ...(token && { authorization: token }) },
    body: JSON.stringify(body),
  })
  return readReply<T>(await response.text())
}

const PLENTY = 23
const SOME = 12

/** Every content type: its list, the names of its id and area fields, and how many it has. */
const lists: [path: string, ids: string, areas: string, least: number][] = [
  ['/velmo-app/product/queryForPage', 'productIds', 'placeCode', PLENTY],
  ['/scenic-api/scenic/queryForPage', 'ids', 'areaCode', PLENTY],
  ['/hotel-front-api/hotel-search/searchHotels', 'idList', 'areaCode', PLENTY],
  ['/scenic-api/culture-content/queryForPage', 'ids', 'areaCode', PLENTY],
  ['/scenic-api/app-course/queryForPage', 'ids', 'areaCode', SOME],
  ['/scenic-api/delicious-food/queryForPage', 'ids', 'areaCode', PLENTY],
  ['/scenic-api/activity/queryForPage', 'ids', 'areaCode', PLENTY],
  ['/scenic-api/dynamics/queryForPage', 'ids', 'areaCode', PLENTY],
  ['/velmo-app/sub-mch/queryForPage', 'subMchIds', 'areaCode', SOME],
  ['/scenic-api/biz-video/queryForPage', 'ids', 'areaCodes', PLENTY],
  ['/scenic-api/shortVideo/queryForPage', 'ids', 'areaCode', SOME],
  ['/scenic-api/stream-media/queryForPage', 'ids', 'areaCode', SOME],
  ['/scenic-api/foodmap/pageList', 'storeIds', 'areaCode', PLENTY],
  ['/scenic-api/entertainment/pageList', 'ids', 'areaCode', SOME],
  ['/scenic-api/shopping/pageList', 'ids', 'areaCode', SOME],
  ['/scenic-api/traffic/queryAppPage', 'ids', 'areaCode', SOME],
  ['/scenic-api/travelAgency/queryAppPage', 'ids', 'areaCode', SOME],
  ['/scenic-api/strategy/queryForPage', 'ids', 'areaCode', PLENTY],
  ['/scenic-api/park-resource/queryAppPage', 'ids', 'areaCode', SOME],
  ['/scenic-api/inOut-resource/queryAppPage', 'ids', 'areaCode', SOME],
  ['/scenic-api/business/revolutionary-relics/queryForPage', 'ids', 'areaCode', SOME],
  ['/scenic-api/self-guide-route/queryForPage', 'ids', 'areaCodeList', SOME],
]

describe('content lists', () => {
  it.each(lists)(
    '%s pages, filters by area and keeps the order of ids',
    async (path, ids, areas, least) => {
      const first = await ask(path, { pageNo: 1, pageSize: 10 })
      const second = await ask(path, { pageNo: 2, pageSize: 10 })
      expect(first.errorCode).toBe('00000')
      expect(first.data.total).toBeGreaterThanOrEqual(least)
      const shown = [...first.data.records, ...second.data.records].map((row) => row.id)
      expect(new Set(shown).size).toBe(Math.min(first.data.total, 20))

      const province = await ask(path, { [areas]: '370000000000' })
      expect(province.data.total).toBe(first.data.total)
      const area = '370700000000'
      const inArea = await ask(path, {
        [areas]: areas.endsWith('s') || areas.endsWith('List') ? [area] : area,
      })
      expect(inArea.data.total).toBeGreaterThan(0)
      expect(inArea.data.records.every((row) => row.areaCode === area)).toBe(true)

      const wanted = shown.slice(2, 6).reverse()
      const picked = await ask(path, { [ids]: wanted, orderIds: true, topIds: [wanted[2]] })
      expect(picked.data.records.map((row) => row.id)).toEqual([
        wanted[2],
        ...wanted.filter((_, index) => index !== 2),
      ])
    },
  )

  it('selects spots by label and level, and orders them by distance', async () => {
    const labels = await ask<{ id: string; name: string }[]>('/scenic-api/biz-label/queryForList', {
      type: 'scenic',
    })
    const sea = labels.data.find((label) => label.name === '海滨')
    const { data } = await ask('/scenic-api/scenic/queryForPage', {
      labelIds: [sea?.id],
      scenicLevel: '05',
      sortType: '2',
      latitude: 37.13,
      longitude: 122.08,
    })
    expect(data.records.map((row) => row.scenicName)).toEqual(['迎日角', '银沙湾', '鲸歌崖'])
  })
})

describe('search', () => {
  const find = async (body: object) =>
    (await ask('/velmo-app/search/searchAll', { pageSize: 50, ...body })).data.records

  it('finds what bears the name, in the tabs and areas where it belongs', async () => {
    const found = await find({ key: '鲸歌崖' })
    expect(found[0]).toMatchObject({ src_type: 'scenic', name: '鲸歌崖' })
    expect(new Set(found.map((hit) => hit.src_type))).toEqual(
      new Set(['scenic', 'product', 'hotel', 'strategy']),
    )
    const tickets = await find({ key: '鲸歌崖', srcTypeList: ['product'], subTypeList: [1] })
    expect(tickets.map((hit) => hit.name)).toEqual(['鲸歌崖门票'])
    const inCity = await find({ key: '亲子', areaCode: '370200000000' })
    expect(new Set(inCity.map(({ areaCode }) => String(areaCode).slice(0, 4)))).toEqual(
      new Set(['3702']),
    )
    const elsewhere = await find({ key: '鲸歌崖', areaCode: '370200000000' })
    expect(elsewhere[0]).toMatchObject({ name: '鲸歌崖' })
  })

  it('finds by city and label together', async () => {
    const found = await find({ key: '星浦 亲子', srcTypeList: ['scenic'] })
    expect(found.map((hit) => hit.name)).toContain('银沙湾')
  })
})

describe('likes and favourites', () => {
  const path = '/scenic-api/collection'
  const list = '/scenic-api/culture-content/queryForPage'

  it('shows a like to its user, counts it for all and takes it back', async () => {
    const token = issueToken('13800000001', 'app')
    const [before] = (await ask(list)).data.records
    const body = { type: 5, sourceId: before?.id }
    await ask(`${path}/like`, { ...body, status: 1 }, token)
    await ask(`${path}/like`, { ...body, status: 1 }, token)

    const likes = (before?.thumbsUpNum as number) + 1
    const [mine] = (await ask(list, {}, token)).data.records
    expect(mine).toMatchObject({ liked: 1, thumbsUpNum: likes })
    const [others] = (await ask(list, {}, issueToken('13800000002', 'app'))).data.records
    expect(others).toMatchObject({ liked: 0, thumbsUpNum: likes })

    await ask(`${path}/like`, { ...body, status: 0 }, token)
    expect((await ask(list, {}, token)).data.records[0]).toEqual(before)
  })

  it('lists favourites by kind, oldest first', async () => {
    const token = issueToken('13800000003', 'app')
    const spots = ['千年渡', '银沙湾'].map(scenicNamed)
    for (const { id } of spots)
      await ask(`${path}/collect`, { type: 4, sourceId: id, status: 1 }, token)
    const { data } = await ask(`${path}/getCollectionPage`, { type: 4 }, token)
    expect(data.records.map((row) => row.title)).toEqual(['千年渡', '银沙湾'])
    const totals = await ask(`${path}/getCollectionTotal`, {}, token)
    expect(totals.data).toEqual({ scenicTotal: 2, strategyTotal: 0 })
  })

  it('asks visitors to log in, whoever they say they are', async () => {
    const refused = await ask(`${path}/like`, {
      type: 5,
      sourceId: '1',
      status: 1,
      velmoUser: '913800000001',
    })
    expect(refused.errorCode).toBe('00010')
  })
})

it('has something of every kind in every city', () => {
  for (const [kind, entries] of Object.entries<{ areaCode: string }[]>(world))
    expect([kind, new Set(entries.map((entry) => entry.areaCode)).size]).toEqual([kind, 12])
})

it('gives every record an id of its own', () => {
  const all = Object.values<{ id: string }[]>(world).flat()
  expect(new Set(all.map((entry) => entry.id)).size).toBe(all.length)
})

it('keeps an uploaded picture and serves any part of it', async () => {
  const form = new FormData()
  form.append('file', new Blob(['0123456789'], { type: 'image/png' }))
  const sent = await app.request('/tarn-manage/upload-api/upload', { method: 'POST', body: form })
  const { data } = (await sent.json()) as Reply<string>
  const part = await app.request(data, { headers: { range: 'bytes=2-4' } })
  expect(part.status).toBe(206)
  expect(part.headers.get('content-range')).toBe('bytes 2-4/10')
  expect(await part.text()).toBe('234')
})
