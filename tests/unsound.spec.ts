/*
 * Spoils one list per row of the table by putting malformed records among the genuine ones, and
 * expects the page to go on showing a button that does not depend on them. The route lets the real
 * reply come first and changes only its data, so the rest of the page works with ordinary content.
 */
import { allowPosition, expect, openLink, screen, test } from './journey'
import { IN_TOWN } from './takingPart'

test.use({ geolocation: IN_TOWN, permissions: ['geolocation'] })

interface Row {
  link: string
  /** The call that answers the list, or the configured property that holds it. */
  call: string
  /**
   * Left out where the reply's data is itself the array.
   */
  list?: string
  unsound: unknown[]
  /** Buttons that are there all the same. */
  sound: string | RegExp
}

const nowhere = { name: '无处可寻', address: '', distance: 1 }

for (const { link, call, list, unsound, sound } of [
  { link: 'my/main', call: 'myConfig', list: 'serviceList', unsound: [null], sound: '我的订单' },
  {
    link: 'playToolsPKG/trip/main?tab=05',
    call: 'trafficConfig',
    list: 'dataList',
    unsound: [null, { ids: null }],
    sound: /充电/,
  },
  {
    link: 'servicePKG/rescueMap/main',
    call: '/amap/searchPoiToAround',
    unsound: [null, nowhere, { ...nowhere, location: '东经,北纬' }],
    sound: /医院/,
  },
  {
    link: 'playToolsPKG/jddk/main',
    call: '/clockIn/point',
    unsound: [null, { id: '1', content: null, latitude: 36.06, longitude: 120.38 }],
    sound: '起了个大早，值了。',
  },
  {
    link: 'myPKG/order/cart-pay?productList=[{"productId":"333941482"}]',
    call: '/queryProductShopList',
    unsound: [{ subMchId: '1' }],
    sound: '提交订单',
  },
  {
    link: 'myPKG/order/order-pay?id=331431072&mchId=63703',
    call: '/queryTicketSurplusStock',
    unsound: [{ sessionId: '1' }],
    sound: /^\d\d:\d\d-/,
  },
] as Row[])
  test(`an unsound record of ${call} costs only itself`, async ({ page, sample }) => {
    await sample.logIn()
    await allowPosition(page)
    let isSpoilt = false
    await page.route('**/tarn-manage/**', async (route) => {
      const request = route.request()
      const isProperty = request.url().endsWith('/property/getValue')
      // Properties share one address and are told apart by the key in the request body; other
      // calls are recognised by how their address ends.
      const asked = isProperty ? request.postDataJSON().k : request.url()
      if (!asked.endsWith(call)) return route.fallback()
      const response = await route.fetch()
      const reply = await response.json()
      // A property's value is JSON inside JSON, so it is parsed here and turned into a string
      // again on the way out.
      const data = isProperty ? JSON.parse(reply.data) : reply.data
      const rows: unknown[] = list ? data[list] : data
      // In front, so that a loop that breaks at a bad record loses the sound ones too.
      rows.unshift(...unsound)
      isSpoilt = true
      await route.fulfill({
        response,
        json: { ...reply, data: isProperty ? JSON.stringify(data) : data },
      })
    })
    await openLink(page, `pages/${link}`)
    await expect(screen(page).getByRole('button', { name: sound }).first()).toBeVisible()
    // Without this a call that was never made would let the test pass with nothing spoilt.
    expect(isSpoilt).toBe(true)
  })
