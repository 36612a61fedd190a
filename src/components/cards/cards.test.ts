import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, expect, test, vi } from 'vitest'
import { type Component, createApp, h } from 'vue'
import { pageKey } from '@/platform/lifecycle'
import { Page } from '@/platform/page'
import { useMainStore } from '@/store/main'
import type { CultureRecord } from '@/subjects/content/api'
import { $goLogin, $productDetail } from '@/utils/globalMethods'
import { $http } from '@/utils/http'
import { open } from '@/utils/open'
import Culture from './Culture.vue'
import Hotel from './Hotel.vue'
import Product from './Product.vue'
import Scenic from './Scenic.vue'
import Store from './Store.vue'

vi.mock('@/utils/globalMethods', () => ({
  $goLogin: vi.fn(() => Promise.resolve()),
  tellOn: vi.fn(),
  $productDetail: vi.fn(),
}))
vi.mock('@/utils/open')

const pinia = createPinia()
beforeEach(() => {
  setActivePinia(pinia)
  vi.restoreAllMocks()
})

function draw(component: Component, props: object, page = new Page({ path: '/' })) {
  const root = document.createElement('div')
  createApp({ render: () => h(component, props) })
    .use(pinia)
    .provide(pageKey, page)
    .mount(root)
  return root
}

const names = (element: Element) =>
  [...element.querySelectorAll('.name')].map(({ textContent }) => textContent)

test.each([
  ['waterfall', ['135', '24']],
  ['twoList', ['12345']],
])('the layout %s keeps the order of the list', (type, columns) => {
  const list = [1, 2, 3, 4, 5].map((id) => ({ id: `${id}`, name: `${id}`, coverUrl: '' }))
  const drawn = [...draw(Scenic, { list, type }).querySelectorAll('.card-list > ul')]
  expect(drawn.map((column) => names(column).join(''))).toEqual(columns)
})

test('a layout without a name is one column of spots and two of hotels', () => {
  const layout = (component: Component) =>
    draw(component, { list: [{ id: '1' }], type: 'list' }).querySelector('.card-columns')
  expect(layout(Scenic)).toBeNull()
  expect(layout(Hotel)).not.toBeNull()
})

test.each([
  ['1', '¥30.00起'],
  [1, '¥30.00起'],
  ['5', '¥30.00'],
])('a product of the business type %j costs %s', (businessTypeId, text) => {
  const root = draw(Product, { list: [{ id: '1', currentPrice: 3000, businessTypeId }] })
  expect(root.querySelector('.product-price')?.textContent?.trim()).toBe(text)
})

test('points are promised for what takes them: not in a flash sale, and alone in a group buy', () => {
  const [start, end] = ['2020-01-01 00:00:00', '2099-01-01 00:00:00']
  const plain = { id: '1', currentPrice: 3000, pointCost: 150 }
  const flash = { openSeckill: 1, seckillPrice: 9, seckillStartTime: start, seckillEndTime: end }
  const group = {
    joinCollageActivity: 1,
    collageActivityPrice: 9,
    useStartTime: start,
    useEndTime: end,
  }
  const list = [plain, { ...plain, ...flash }, { ...plain, ...group }]
  const promised = (props = {}) =>
    [...draw(Product, { list, ...props }).querySelectorAll('.offer')].map((offer) =>
      offer.querySelector('.points')?.textContent?.trim(),
    )
  const text = '可用积分抵扣1.5元'
  expect(promised()).toEqual([text, undefined, text])
  expect(promised({ compact: true })).toEqual([text, undefined, undefined])
})

test('a tap on a store opens it anywhere but on its products', () => {
  const product = { id: '2', name: '灯笼', currentPrice: 5800 }
  const root = draw(Store, { list: [{ subMchId: '9', name: '小铺', productInfos: [product] }] })

  root.querySelector<HTMLElement>('[aria-label="灯笼"]')?.click()
  expect($productDetail).toHaveBeenCalledWith(product)
  expect(open).not.toHaveBeenCalled()

  root.querySelector<HTMLElement>('.products')?.click()
  expect(open).toHaveBeenCalledExactlyOnceWith('/pages/shopPKG/storeDetail/main', { id: '9' })
})

test('a like counts once the service has taken it', async () => {
  const list: CultureRecord[] = [{ id: '5', name: '皮影戏', cover: '', liked: 1, thumbsUpNum: 10 }]
  const page = new Page({ path: '/' })
  const root = draw(Culture, { list }, page)
  const heart = root.querySelector('[aria-label^="点赞"]') as HTMLElement
  const post = vi.spyOn($http, 'post')
  const tap = async (errorCode: string) => {
    post.mockResolvedValue({ errorCode, data: null })
    heart.click()
    heart.click()
    await new Promise((resolve) => setTimeout(resolve))
    return `${heart.getAttribute('aria-pressed')} ${heart.textContent?.trim()}`
  }

  await tap('00000')
  expect($goLogin).toHaveBeenCalled()
  expect(post).not.toHaveBeenCalled()

  useMainStore().setUserInfo({ token: 't' })
  expect(await tap('99999')).toBe('true 10')
  expect(await tap('00000')).toBe('false 9')
  // After the refusal the service was asked what it has.
  expect(post).toHaveBeenCalledTimes(3)
  expect(post.mock.lastCall?.[1]).toMatchObject({ type: 5, sourceId: '5', status: 0 })
  // A card that is drawn anew still knows the like; a page that is opened later has newer records.
  expect(draw(Culture, { list }, page).querySelector('.liked')).toBeNull()
  expect(draw(Culture, { list }).querySelector('.liked')).not.toBeNull()
})
