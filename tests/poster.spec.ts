/*
 * Checks posters by reading their QR codes back from the pixels, both for the drawing alone and
 * for the pages that offer it. For the drawing, `bundle` packs the entry script, a plain page
 * loads it, and `poster.draw` returns the picture in Base64 for Node to decode. The other tests go
 * through the app: one saves the poster by a long press, and one follows a scanned link on a
 * second phone up to a paid order.
 */
import { once } from 'node:events'
import { createServer } from 'node:http'
import type { AddressInfo } from 'node:net'
import { resolve } from 'node:path'
import type { Page } from '@playwright/test'
import decodeQR from 'qr/decode.js'
import sharp from 'sharp'
import { build, type Rolldown } from 'vite'
import { dishes, restaurants } from '../backend/world/food'
import { showcase } from '../backend/world/products'
import { orderList } from '../src/subjects/orders/api'
import { allowPosition, expect, openLink, screen, test, withPictures } from './journey'
import { payByWeChat } from './paying'

test.use(withPictures)

/** The drawing alone, as a script that sets `poster`. */
async function bundle() {
  // `write: false` keeps the result in memory, and a library build answers with an array, one item
  // per format. The "iife" format with this `name` puts the exports on a global `poster`, which
  // the tests call.
  const [{ output }] = (await build({
    configFile: false,
    logLevel: 'error',
    resolve: { alias: { '@': resolve('src') } },
    build: {
      write: false,
      lib: { entry: 'tests/posterEntry.ts', name: 'poster', formats: ['iife'] },
    },
  })) as Rolldown.RolldownOutput[]
  return output[0].code
}

/**
 * Only a type for the compiler. The value exists in the browser once the script tag has run, so
 * `poster` may be used only inside `evaluate`.
 */
declare const poster: typeof import('./posterEntry')

test('the code on a poster, full or short, reads back as its link', async ({ page }) => {
  await page.goto('/tarn-manage/h5/welcome.html')
  await page.addScriptTag({ content: await bundle() })
  const [{ name, coverPath, address }] = restaurants
  const link = 'https://mirevo.example/tarn-manage/pmsCode?id=141234567&name=%E7%81%AF%E4%B8%8B'

  for (const [isShort, height] of [
    [false, 840],
    [true, 740],
  ] as const) {
    // The arguments are copied into the browser, so they have to be plain data; the cast keeps the
    // tuple in step with the parameters of `draw`.
    const file = await page.evaluate((args) => poster.draw(...args), [
      { name, coverPath, address, tags: ['海鲜', '老字号'] },
      link,
      isShort,
    ] as Parameters<typeof poster.draw>)
    const picture = sharp(Buffer.from(file, 'base64')).raw()
    const { data, info } = await picture.toBuffer({ resolveWithObject: true })
    expect([info.width, info.height]).toEqual([600, height])
    // The decoder needs raw pixels with their width and height, which `info` supplies. Equality
    // with the link also proves that its percent-encoded name comes through unchanged.
    expect(decodeQR({ ...info, data })).toBe(link)
  }
})

test('a picture that the phone keeps without leave to draw it is asked for anew', async ({
  page,
}) => {
  const picture = await sharp({
    create: { width: 60, height: 60, channels: 3, background: '#ff0000' },
  })
    .png()
    .toBuffer()
  // Cloud storage names nobody who may draw a picture unless the request names an origin.
  const storage = createServer(({ headers: { origin } }, reply) => {
    // A plain image request sends no Origin header, so its reply lacks the permission, and the
    // next header lets the browser keep that reply for an hour. Drawing from this copy would be
    // refused, which is the state that the test needs.
    if (origin) reply.setHeader('Access-Control-Allow-Origin', origin)
    reply.setHeader('Cache-Control', 'max-age=3600')
    reply.setHeader('Content-Type', 'image/png')
    reply.end(picture)
  }).listen(0)
  // Port 0 lets the system choose a free port, which is known only once the server is listening.
  await once(storage, 'listening')
  const coverPath = `http://localhost:${(storage.address() as AddressInfo).port}/cover.png`
  await page.goto('/tarn-manage/h5/welcome.html')
  await page.addScriptTag({ content: await bundle() })
  const file = await page.evaluate(async (cover) => {
    const shown = new Image()
    shown.src = cover
    // Makes sure that the picture has arrived without the permission before the poster asks for
    // the same address.
    await shown.decode()
    return poster.draw({ name: '灯下', coverPath: cover, address: '', tags: [] }, 'link', true)
  }, coverPath)
  storage.close()
  const { dominant } = await sharp(Buffer.from(file, 'base64'))
    .extract({ left: 200, top: 100, width: 50, height: 50 })
    .stats()
  expect(dominant.r).toBeGreaterThan(200)
})

test('a long press saves the poster', async ({ page }) => {
  const [{ id }] = dishes
  await allowPosition(page)
  await openLink(page, `pages/playToolsPKG/pms/detail?id=${id}`)
  await screen(page).getByText('分享', { exact: true }).first().click()
  await page.getByRole('button', { name: '分享海报' }).click()
  const saved = page.waitForEvent('download')
  await page.getByRole('img', { name: '海报', exact: true }).hover()
  // The button is not released, which is what makes this a long press. The wait for the download
  // began earlier, as the file may come before the message.
  await page.mouse.down()
  await expect(page.getByText('海报已保存，快去分享给好友吧!')).toBeVisible()
  const picture = sharp(await (await saved).path()).raw()
  const { data, info } = await picture.toBuffer({ resolveWithObject: true })
  expect(decodeQR({ ...info, data })).toContain(`pmsCode?id=${id}`)
})

test('in the sample that link opens the page', async ({ request }) => {
  // With redirects off, the reply is the redirect itself and its target can be read from the
  // header.
  const reply = await request.get('/tarn-manage/pmsCode?id=13', { maxRedirects: 0 })
  expect(reply.headers().location).toBe('/#/pages/playToolsPKG/pms/detail?id=13')
})

const PRODUCT = 'pages/shopPKG/shopDetail/main'
const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name })

/** What a friend's camera reads on the poster. */
async function scanPoster(page: Page) {
  const pixels = await page.getByRole('img', { name: '海报' }).evaluate(async (poster) => {
    const picture = poster as HTMLImageElement
    await picture.decode()
    // Cuts a square from the bottom left corner, 0.4 of the width on each side. For a poster of
    // 600 by 840 the side is 240, and the picture is drawn at y = 240 - 840 = -600, so only its
    // last 240 rows land on the canvas.
    const side = Math.round(picture.naturalWidth * 0.4)
    const context = new OffscreenCanvas(side, side).getContext('2d')
    context?.drawImage(picture, 0, side - picture.naturalHeight)
    return {
      width: side,
      height: side,
      data: [...(context?.getImageData(0, 0, side, side).data ?? [])],
    }
  })
  // The pixels leave the browser as a plain array of numbers and are turned into bytes again for
  // the decoder.
  return decodeQR({ ...pixels, data: Uint8Array.from(pixels.data) })
}

test("a friend buys from a poster's link, and the order carries the sharer", async ({
  page,
  sample,
  otherPhone,
}) => {
  const sharer = await sample.logIn('13900000001')
  // The sharer's own page carries a `boxOrderId`. The pattern below ends right after
  // `shareUserId`, so the poster's link must not pass it on.
  await openLink(page, `${PRODUCT}?id=${showcase.shareReward}&boxOrderId=7`)
  await button(page, '分享商品').click()
  await expect(page.getByText('好友购买成功后我可获得金钱或积分奖励')).toBeVisible()
  await button(page, '分享海报').click()
  const link = await scanPoster(page)
  expect(link).toMatch(
    new RegExp(
      `/shopDetailCode\\?id=${showcase.shareReward}&shareUserId=${sharer.platformUserId}$`,
    ),
  )

  const friend = await otherPhone('13800000002')
  await openLink(friend, `${PRODUCT}?q=${encodeURIComponent(link)}`)
  await expect(friend.getByRole('heading', { name: '灯塔小夜灯' })).toBeVisible()
  await expect(button(friend, '加入购物车')).toBeHidden()
  await button(friend, '立即购买').click()
  await expect(button(friend, /138\*{4}0002/)).toBeVisible()
  await button(friend, '提交订单').click()
  // No amount is given, so the cashier only has to show some text with "¥".
  await payByWeChat(friend)
  const { list } = await sample.ask(orderList, { pageNo: 1, pageSize: 1 }, '13800000002')
  // Arrays must agree in length, so exactly one order has to come back, and it must name the
  // sharer.
  expect(list).toMatchObject([{ productName: '灯塔小夜灯', shareId: sharer.platformUserId }])
})
