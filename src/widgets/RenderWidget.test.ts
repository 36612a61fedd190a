import { afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest'
import DiyPage from '@/components/diy-page/index.vue'
import { processEnvInit } from '@/process.env'
import { readWidgets } from '@/subjects/layouts/widgets'
import { mount } from '../../tests/mount'
import { widgets } from './widgets'

beforeAll(async () => {
  await Promise.all([import('./McVideo/index.vue'), import('./McContent/index.vue')])
}, 60_000)
beforeEach(() => {
  processEnvInit()
  for (const name of ['IntersectionObserver', 'ResizeObserver'])
    vi.stubGlobal(
      name,
      class {
        observe() {}
        disconnect() {}
      },
    )
  vi.stubGlobal('fetch', async () => Response.json({ errorCode: '00000', data: null }))
})
afterEach(() => vi.unstubAllGlobals())

const jump = { type: 'scenic', sourceId: 7, sourceName: '鲸歌崖' }
const end = { component: 'McTitle', value: { title: '末尾' } }

/** What is seen of a layout, and what its buttons are called. */
async function seen(...schema: unknown[]) {
  const pageData = { schema: readWidgets(schema), background: {} }
  const { element } = mount(DiyPage, { pageData })
  await vi.waitFor(() => expect(element.textContent).toContain('末尾'))
  await new Promise((resolve) => setTimeout(resolve, 20))
  const buttons = [...element.querySelectorAll('button')].map((button) => button.ariaLabel)
  return { text: element.textContent, buttons }
}

/** Entries that are not sound, beside one that is. */
const among = (sound: object) => [null, 5, {}, 'text', [], sound]

test.each([
  ['McTab', { tabList: among({ label: '看海', jump }) }, '看海'],
  [
    'McSwiper',
    {
      attrs: { showTitle: 1 },
      list: among({ title: '看海', jump: null, resource: { data: { imgUrl: null } } }),
    },
    '看海',
  ],
  [
    'McVideo',
    { videos: [...among({ video: { url: '/a.mp4', name: '看海' } }), { video: {} }] },
    '看海',
  ],
  [
    'McContent',
    {
      type: 'group',
      contentGroupData: among({ label: '看海', data: { type: 'news', show: true, filters: null } }),
    },
    '看海',
  ],
  ['McHotspotImg', { hotspot: { hotspots: among({ x: 0, y: '0', w: 9, h: 9, jump }) } }, '鲸歌崖'],
  [
    'McCapCube',
    { cube: { list: among({ top: 0, left: 0, right: 6, bottom: 2, jump }) } },
    '鲸歌崖',
  ],
  ['McTitle', { styles: 'none', attrs: 3, value: { title: '看海', info: {} } }, '看海'],
])('%s shows the sound entry among others', async (component, settings, sound) => {
  const { text, buttons } = await seen(
    null,
    'text',
    { component: 'McNew' },
    { component, ...settings },
    end,
  )
  expect([text, ...buttons].join(' ')).toContain(sound)
})

test.each(Object.keys(widgets))('%s is drawn without any settings', async (component) => {
  expect((await seen({ component }, end)).text).toContain('末尾')
})
